/*
 * Serves three steps of the tutorial, read from the manager's state: LIVE_TEST, IN_PRODUCE and
 * IDOL_SELECT. The first two show a picture of their own, let the guide talk and then lead on.
 * IDOL_SELECT uses the common background and leaves the guidance to the gasha tutorial component.
 */
using static Troupe.Client.KvScreenDef;
using static Troupe.Client.KvTutorialManager;
using static Troupe.Client.KvUIAudioPlayer.eBGM_TYPE;

namespace Troupe.Client;

/// <summary>The guide speaks on an empty stage, between two parts of the tutorial, and leads on.</summary>
public class KvScreenTutorialExplanation : Component
{
    private const int c_EXPLANATION_LIVE_PRACTICE_ID = 16, c_EXPLANATION_LIVE_END_ID = 25;
    private const string c_LESSON_BACKGROUND_PATH = "SPLesson/BG_normal.png", c_LIVE_BACKGROUND_PATH = "05_Song/background_017.png";

    [Set] public KvScreenGashaTutorial gashaTutorial;

    /// <summary>
    /// Read from the manager each time, so it follows a state change made while the screen is open.
    /// </summary>
    private static eTUTORIAL Step => I!.GetTutorialState();

    protected override void OnCreated() => KvLoadCounter.LoadOnAwake(this, loads =>
    {
        // Only these two steps have a picture to load; every other one switches on the common
        // background and requests no sprite.
        if (Step is eTUTORIAL.LIVE_TEST or eTUTORIAL.IN_PRODUCE)
            KvSpriteManager.RequestSprite(Step == eTUTORIAL.LIVE_TEST ? c_LIVE_BACKGROUND_PATH : c_LESSON_BACKGROUND_PATH,
                loads.Add<Sprite?>(sprite => KvCommonBgManager.I!.ShowImageBackground(sprite!)), nameof(KvScreenTutorialExplanation));
        else KvCommonBgManager.I!.SetCommonBgActive(true);
    });

    protected override void OnStarted()
    {
        switch (Step)
        {
            case eTUTORIAL.LIVE_TEST:
                PlayMusic(PRODUCE, KvAcbManager.eBGM_CUE_ID.BGM0018_JOBRESULT);
                // The state moves to IDOL_STORY first, and the request for the next screen is
                // passed along as the follow-up.
                I!.ShowTutorialExplanation(c_EXPLANATION_LIVE_END_ID, () => PutTutorialState(eTUTORIAL.IDOL_STORY, I.ReqNextScreen));
                break;
            case eTUTORIAL.IN_PRODUCE:
                PlayMusic(PRODUCE, KvAcbManager.eBGM_CUE_ID.BGM0024_JOBEND);
                // The state is left alone here, so the tutorial is still at IN_PRODUCE when the
                // practice live is requested.
                I!.ShowTutorialExplanation(c_EXPLANATION_LIVE_PRACTICE_ID, () => KvUIManager.ReqScreen(eSCREENPATHTYPE.PRACTICE_LIVE));
                break;
            case eTUTORIAL.IDOL_SELECT:
                PlayMusic(BGM, KvAcbManager.eBGM_CUE_ID.BGM0026_GASHA_DRAW);
                gashaTutorial.TutorialCheck();
                break;
        }
    }

    protected override void OnDestroyed()
    {
        // Both backgrounds are turned off whichever was used, since the step may have changed
        // since OnCreated chose one.
        KvCommonBgManager.I?.HideImageBackground();
        KvCommonBgManager.I?.SetCommonBgActive(false);
    }

    private void PlayMusic(KvUIAudioPlayer.eBGM_TYPE eType, KvAcbManager.eBGM_CUE_ID eCue) =>
        KvUIAudioPlayer.PlayBgmAfterLoading(eType, Object.Name, eCue, true, 0, 0.3f);
}
