/*
 * Shows a background, plays music and lets the guide talk, with all three chosen by whether the
 * tutorial stands at LIVE_TEST. After the live, the end of the talk moves the state to IDOL_STORY
 * and asks for the next screen. Before it, the state stays as it is and the practice live opens.
 */
using static Troupe.Client.KvScreenDef;
using static Troupe.Client.KvTutorialManager;

namespace Troupe.Client;

/// <summary>The guide speaks on an empty stage, between two parts of the tutorial, and leads on.</summary>
public class KvScreenTutorialExplanation : Component
{
    private const int c_EXPLANATION_LIVE_PRACTICE_ID = 16, c_EXPLANATION_LIVE_END_ID = 25;
    private const string c_LESSON_BACKGROUND_PATH = "SPLesson/BG_normal.png", c_LIVE_BACKGROUND_PATH = "05_Song/background_017.png";

    /// <summary>
    /// Evaluated on each use, not kept: LIVE_TEST picks set 25 and the song background, any other
    /// state set 16 and the lesson background.
    /// </summary>
    private static bool IsAfterLive => I!.GetTutorialState() == eTUTORIAL.LIVE_TEST;

    protected override void OnCreated() => KvLoadCounter.LoadOnAwake(this, loads =>
        KvSpriteManager.RequestSprite(IsAfterLive ? c_LIVE_BACKGROUND_PATH : c_LESSON_BACKGROUND_PATH,
            loads.Add<Sprite?>(sprite => KvCommonBgManager.I!.ShowImageBackground(sprite!)), nameof(KvScreenTutorialExplanation)));

    protected override void OnStarted()
    {
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.PRODUCE, Object.Name,
            IsAfterLive ? KvAcbManager.eBGM_CUE_ID.BGM0018_JOBRESULT : KvAcbManager.eBGM_CUE_ID.BGM0024_JOBEND, true, 0, 0.3f);
        if (IsAfterLive)
            I!.ShowTutorialExplanation(c_EXPLANATION_LIVE_END_ID, () => PutTutorialState(eTUTORIAL.IDOL_STORY, I.ReqNextScreen));
        else I!.ShowTutorialExplanation(c_EXPLANATION_LIVE_PRACTICE_ID,
            () => KvUIManager.ReqScreen(eSCREENPATHTYPE.PRACTICE_LIVE, KvLoadingManager.eLOADTYPE.SCREEN_SHORT));
    }

    protected override void OnDestroyed() => KvCommonBgManager.I?.HideImageBackground();
}
