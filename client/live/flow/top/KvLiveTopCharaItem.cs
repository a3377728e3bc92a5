/*
 * Fills one idol's place from the KvScreenLiveTop that is open. SetListItemIndex has to run first,
 * since it loads the face icon and keeps the index; SetSongId then uses both whenever the screen
 * reports another song.
 */
namespace Troupe.Client;

/// <summary>One idol on the live top: her card, her motivation, and whether she is on stage and performs her bond.</summary>
public class KvLiveTopCharaItem : Component, INameScope
{
    [Set] public SceneObject iconPosObj, kizunaObj, motivationParent;

    private KvFaceIcon faceIcon = null!;
    private int index;

    public void SetListItemIndex(int sIndex)
    {
        var top = KvScreenLiveTop.I!;
        var card = top.GetUnitMemberCard(index = sIndex);
        var gauge = KvMotivationGauge.Load(motivationParent);
        gauge.Initialize();
        gauge.SetCurrentMotivation(new KvMotivation(top.GetCardMotivation(card.cardId)));
        faceIcon = KvFaceIcon.LoadFaceIconM(iconPosObj);
        faceIcon.SetCardData(card, false, false);
        faceIcon.SetKizunaButtonActive(false);
        faceIcon.SetHold(() =>
        {
            KvDialogIdolDetail.SetInputParam(card, new()
            {
                userCharacter = card.GetUserCharacter(), isActionButtonVisiable = false, isZorviLiveConditionVisiable = false,
                isMarathonSpecialVisiable = false, isDisplayMaxStatus = false,
            }, true);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.DECK_EDIT_CHARA_DETAIL);
        });
        kizunaObj.Active = top.CheckIsKizunaPerforamnce(sIndex);
    }

    /// <summary>
    /// Lit when the place's onstage number lies below the song's count: with a count of 3, for 0, 1
    /// and 2. A song that isn't found gives null, and a comparison with null is false, so the label
    /// goes out.
    /// </summary>
    public void SetSongId(int songId) =>
        faceIcon.SetOnstageLabelActive(KvUserDeck.OnstageNumbers[index] < KvDef.FindMasterLiveBySongId(songId)?.onstageCharacterCount);
}
