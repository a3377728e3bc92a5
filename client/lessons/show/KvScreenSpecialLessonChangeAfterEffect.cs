/*
 * Shows a card's change as one clip that carries both pictures. PlayEffect fills in the texts, the
 * pictures and the rarity before it starts the clip, and the clip's end starts the music and calls
 * cbCompleted. The audience sound that the caller passes in is kept here until CbSwitchAudienceSe,
 * or the end of this component, stops it.
 */
namespace Troupe.Client;

/// <summary>The card as it was, a flash, and the card as it is now.</summary>
public class KvScreenSpecialLessonChangeAfterEffect : Component
{
    private const string c_ANIM_NAME = "change_2";
    private const float c_BGM_FADE_IN_TIME = 0.5f;

    [Set] public KvClipAnimation stageAnimation;
    [Set] public SceneObject rarityParent;
    [Set] public Image stairsImage, beforeChara, afterChara, beforeBackground, afterBackground;
    [Set] public Text nameText, flavorText;

    private KvAudioSource? beforeAudienceSe;

    public void PlayEffect(KvUserCard pCard, KvSpLessonCardChangeSet pSet, KvAudioSource? pAudienceSe, Action cbCompleted, float fStartTime)
    {
        beforeAudienceSe = pAudienceSe;
        var master = pCard.GetMasterCard();
        var costume = KvDef.GetCardCostumeFromMasterCard(master, KvDef.eCHANGE_STATE.CHANGE);
        nameText.Content = master.GetSplitNames(true)[1];
        flavorText.Content = costume?.flavorText ?? "";
        stairsImage.Expect()(pSet.stairs);
        Show(beforeChara, beforeBackground, pSet.changeBeforeCard, isChanged: false);
        Show(afterChara, afterBackground, pSet.changeAfterCard, isChanged: true);
        KvRarityIcon.Load(rarityParent).SetCardData(pCard, false, false);

        stageAnimation.Replay(() =>
        {
            KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.BGM, Object.Name, KvAcbManager.eBGM_CUE_ID.BGM0008_TRAININGMENU,
                true, 0, c_BGM_FADE_IN_TIME);
            cbCompleted();
        }, c_ANIM_NAME);
        // Set after Replay has started the clip, so that it goes on from fStartTime.
        stageAnimation.State!.Time = fStartTime;

        // Plain cards are a figure before a common ground, the others one picture.
        void Show(Image figure, Image background, Sprite? picture, bool isChanged)
        {
            // Without a costume this is false, and the card is shown as one picture.
            bool isPlain = costume?.UseCommonBgImage() == true;
            // One of the two images gets the picture and the other null, so the same card picture
            // never appears twice.
            figure.Expect(bNativeSize: true)(isPlain ? picture : null);
            background.Expect()(isPlain ? null : picture);
            if (isPlain) KvCommonCardBg.Load(background.Object).SetBg(master, isChanged);
        }
    }

    /// <summary>Called by the clip: the waiting crowd breaks into cheers.</summary>
    public void CbSwitchAudienceSe()
    {
        StopAudience();
        KvUIAudioPlayer.PlayAnimationSe(AnimationSeCueType.SE_ANI_CHANGE_05_B);
    }

    protected override void OnDestroyed() => StopAudience();

    private void StopAudience()
    {
        if (beforeAudienceSe != null) beforeAudienceSe.Stop(0.2f);
        // Forgetting the sound makes a second call harmless: OnDestroyed usually follows a stop
        // that the clip has already made.
        beforeAudienceSe = null;
    }
}
