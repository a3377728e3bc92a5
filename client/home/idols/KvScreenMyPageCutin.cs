/*
 * Shows one partner of a talk: her picture, placed by her costume, and her bubble. SetCutinData
 * has to run first, since it loads the bubble and builds the keys of both slides from the home
 * screen's settings and this partner's way. PlayAnimation then starts one of the two slides, and
 * IsEndCutinAnimation tells when neither is running.
 */
namespace Troupe.Client;

/// <summary>A partner who slides in from the side, with her bubble.</summary>
public class KvScreenMyPageCutin : Component
{
    /// <summary>Each costume knows where its picture stands in these windows.</summary>
    public enum eCUTIN_LAYOUT_POSITION { LEFT, UPPER_LEFT, BOTTOM_LEFT, RIGHT = 10 }

    public enum eCUTIN_ANIM_TYPE { TYPE_POPUP, TYPE_CLOSE }

    [Set] public Image charaImage;
    [Set] public SceneObject charaBgTransform, serifParent;
    [Set] public KvAnimPlayer cutinAnimation, cutinReverseAnimation;
    public eCUTIN_LAYOUT_POSITION cutinLayoutPosition;

    /// <summary>There once she has her data.</summary>
    public KvScreenMyPageSerif cutinSerif { get; private set; }

    /// <summary>Makes her one of a group's partners; she waits beside the screen.</summary>
    public void SetCutinData(KvScreenMyPageCutinGroup pGroup, int sCutinIndex, KvScreenMyPageCutinParam pParam, Action cbStopAutoVoice)
    {
        // Must be below the number of partners in the group, which may be less than two; beyond it
        // this throws.
        var data = pGroup.subCutData[sCutinIndex];
        var layout = pGroup.talkLayout;
        var home = KvScreenMyPage.I!;
        var card = data.cardData.GetMasterCard();
        var costume = KvDef.GetCardCostumeFromUserCard(data.cardData);
        costume.GetSpriteFullScreen(charaImage.Expect(bNativeSize: true));
        if (!card.HasFullSprite()) KvCommonCardBg.Load(charaBgTransform).SetBg(card, false);
        // A costume without a row for this side falls back to a new row's defaults. The enum's
        // number is compared, so RIGHT looks for pattern 10, not 3.
        var place = KvMasterManager.GetMasterData<KvMasterCardCostumeTalkCutins>().Values
            .FirstOrDefault(row => row.costumeId == costume.keyId && row.cutinPattern == (int)cutinLayoutPosition) ?? new();
        charaImage.Object.LocalPosition = new(place.GetPosition(), 0);
        charaImage.Object.Scale = new(place.GetScale(), 1);

        // The bubble's shape and place come from the main idol's layout, by partner index, while
        // the picture's place comes from the partner's own costume.
        cutinSerif =
            KvScreenMyPageSerif.LoadSerif((KvScreenMyPageSerif.eSERIF_WINDOW_TYPE)layout.GetSubCutinWordType(sCutinIndex), serifParent);
        cutinSerif.SetData(data, layout.GetSubCutinWordPosition(sCutinIndex), pGroup.wordType, cbStopAutoVoice);
        cutinAnimation.animKeys = home.paramCutinAnimParamList.ConvertAll(slide => slide.MakeKey(pParam, false));
        cutinReverseAnimation.animKeys = home.paramCutinReverseAnimParamList.ConvertAll(slide => slide.MakeKey(pParam, true));
        // Comes after the new keys are set, so that she waits at the start of this way.
        cutinAnimation.ResetAll();
    }

    public void PlayAnimation(eCUTIN_ANIM_TYPE eType) =>
        (eType == eCUTIN_ANIM_TYPE.TYPE_POPUP ? cutinAnimation : cutinReverseAnimation).PlayAll();

    public bool IsEndCutinAnimation() => cutinAnimation.IsEnd() && cutinReverseAnimation.IsEnd();
}
