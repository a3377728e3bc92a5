/*
 * Plays queued limit breaks one card at a time, as a state machine that OnFrame drives: a step
 * starts a clip and moves to its wait, and the wait moves on when the clip has stopped. A user
 * calls Create first, then adds cards and sets the end callback with InitAnimation, and calls Play
 * last. A card stops at END until a tap reaches CbNext, which goes to the next card. After the
 * last one Finish hides the show and runs the callback.
 */
namespace Troupe.Client;

/// <summary>
/// The show of limit breaks, card after card: she slides in, the words cut in, and the count rises step by step. A tap hurries the
/// entrance, and goes on after the last step. There is one at most, which each user takes over by <see cref="Create"/>.
/// </summary>
public class KvLimitBreakAnimation : Component
{
    /// <summary>
    /// The order matters, because animationProcess++ leads from a step to its wait and from a wait
    /// to the next step.
    /// </summary>
    public enum eANIM_PROCESS
    {
        SLIDE_IDOL, WAIT_SLIDE_IDOL, LIMIT_BREAK_CUTIN, WAIT_LIMIT_BREAK_CUTIN, LIMIT_BREAK_COUNT_UP, WAIT_LIMIT_BREAK_COUNT_UP, END
    }

    [Set] public KvButtonFast nextProcessButton;
    [Set] public KvLimitBreakAnimationItem stage;

    private readonly List<KvLimitBreakCardData> limitBreakCardList = [];
    /// <summary>
    /// Equals the list's length once all cards are done; currentLimitBreakCard must not be read
    /// then.
    /// </summary>
    private int currentLimitBreakCardIndex;
    private bool isPlayAnimation, isWhiteOut;
    private eANIM_PROCESS animationProcess;
    private Action? cbAnimationEnd;

    public static KvLimitBreakAnimation? I { get; private set; }

    private KvLimitBreakCardData currentLimitBreakCard => limitBreakCardList[currentLimitBreakCardIndex];

    /// <summary>With nothing queued.</summary>
    public static KvLimitBreakAnimation Create(SceneObject pParent)
    {
        var show = I != null ? I! : KvDef.LoadObjectTemplate<KvLimitBreakAnimation>("Prefab/LimitBreakEffect", pParent)!;
        show.Object.SetParent(pParent, false);
        show.Object.Active = true;
        show.limitBreakCardList.Clear();
        show.isPlayAnimation = false;
        // Clears the callback of the user before, which will then not be run.
        show.InitAnimation(false, null);
        return show;
    }

    protected override void OnCreated()
    {
        I = this;
        nextProcessButton.OnClickUp(CbNext);
    }

    protected override void OnDestroyed()
    {
        I = null;
        // Without an audio player the voices are left alone.
        if (KvUIAudioPlayer.I == null) return;
        foreach (var card in limitBreakCardList) KvUIAudioPlayer.UnloadSystemVoice(card.GetMasterCard().characterId);
    }

    /// <summary>Only the two highest rarities get a show.</summary>
    public void AddLimitBreakDatasWithFiltering(List<KvLimitBreakCardData> pCards) =>
        limitBreakCardList.AddRange(pCards.Where(card => card.IsPlayAnimationRarity()));

    /// <param name="bIsWhiteOut">The screen before has gone white, and the first card comes out of that.</param>
    public void InitAnimation(bool bIsWhiteOut, Action? pCbAnimationEnd)
    {
        isWhiteOut = bIsWhiteOut;
        cbAnimationEnd = pCbAnimationEnd;
        InitAnimation();
    }

    public void InitAnimation()
    {
        animationProcess = eANIM_PROCESS.SLIDE_IDOL;
        currentLimitBreakCardIndex = 0;
        stage.SetDisable();
    }

    public void Play() => isPlayAnimation = Object.Active = nextProcessButton.Object.Active = true;

    public bool IsAnimation() => currentLimitBreakCardIndex < limitBreakCardList.Count;

    public bool IsEndAnimation() => !IsAnimation() && !isPlayAnimation;

    protected override void OnFrame()
    {
        if (!isPlayAnimation) return;
        // The rarity filter can leave the queue empty. The first frame then finishes the show, and
        // the callback still runs.
        if (!IsAnimation())
        {
            Finish();
            return;
        }
        var card = currentLimitBreakCard;
        switch (animationProcess)
        {
            // Until the picture has come no case matches, so the show stays at this step and tries
            // again in the next frame.
            case eANIM_PROCESS.SLIDE_IDOL when card.HasPicture:
                stage.InitAnimationCardData(card);
                Begin(currentLimitBreakCardIndex > 0 ? "startLimitBreakAfterSecondTime"
                    : isWhiteOut ? "startLimitBreakFromWhiteOut" : "startLimitBreak");
                break;
            case eANIM_PROCESS.LIMIT_BREAK_CUTIN:
                Begin("limitBreakCountCutin");
                break;
            case eANIM_PROCESS.LIMIT_BREAK_COUNT_UP:
                // Counted up before the stage is filled, since the stage shows the count and the
                // one before it. From 2 to 4, the first pass shows 2 and 3, the second 3 and 4.
                card.UpdateCount();
                stage.InitAnimationCardData(card);
                stage.AddSystemVoice(card.GetMasterCard().characterId, KvAcbManager.eSYSTEM_VOICE_CUE_ID.SYSTEM05001_LIMITBREAKING);
                // Reaching the maximum outranks reaching the last step. With a maximum of 4, a
                // card going from 2 to 4 plays limitBreakCount and then limitBreakCountMax, while
                // 2 to 3 plays limitBreakCountLast.
                Begin(card.IsMaxLimitBreak() ? "limitBreakCountMax" : card.IsLimitBreakEnd() ? "limitBreakCountLast" : "limitBreakCount");
                break;
            case eANIM_PROCESS.WAIT_SLIDE_IDOL or eANIM_PROCESS.WAIT_LIMIT_BREAK_CUTIN when !stage.IsPlaying():
                animationProcess++;
                break;
            case eANIM_PROCESS.WAIT_LIMIT_BREAK_COUNT_UP when !stage.IsPlaying():
                // Goes back to count up again until the card is at its end or its maximum.
                animationProcess = card.IsLimitBreakEnd() || card.IsMaxLimitBreak()
                    ? eANIM_PROCESS.END : eANIM_PROCESS.LIMIT_BREAK_COUNT_UP;
                break;
        }

        // Each step is followed by the wait for its clip.
        void Begin(string clip)
        {
            stage.Play(clip);
            animationProcess++;
        }
    }

    private void CbNext()
    {
        // Skip moves the clip to its end, and OnFrame then sees it stop. A tap in the other waits
        // does nothing.
        if (animationProcess == eANIM_PROCESS.WAIT_SLIDE_IDOL) stage.Skip();
        if (animationProcess != eANIM_PROCESS.END) return;
        KvUIAudioPlayer.StopSe(0);
        KvUIAudioPlayer.StopAllVoice(0);
        // Must come before the index moves, which would point to the next card or past the end.
        KvUIAudioPlayer.UnloadSystemVoice(currentLimitBreakCard.GetMasterCard().characterId);
        currentLimitBreakCardIndex++;
        animationProcess = eANIM_PROCESS.SLIDE_IDOL;
        // Finishing here also clears isPlayAnimation, so OnFrame does not finish a second time.
        if (!IsAnimation()) Finish();
    }

    private void Finish()
    {
        stage.SetDisable();
        // Switched off before the callback, so that a callback that starts the show again is not
        // undone.
        isPlayAnimation = nextProcessButton.Object.Active = Object.Active = false;
        cbAnimationEnd?.Invoke();
    }
}
