using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <content>In the tutorial home is the hub: it leads on to the next step's screen, and shows only where it guides itself.</content>
public partial class KvScreenMyPage
{
    private void GoOnWithTutorial()
    {
        var tutorial = KvTutorialManager.I!;
        if (tutorial.GetTutorialState() == KvTutorialManager.eTUTORIAL.LIVE_START)
        {
            var live = responseLiveResume?.main;
            if (CanResumeLiveForTutorial()) KvZethLiveRestarter.RestartStandardLive(live!.songDifficultyId, live.questId);
            else KvScreenWorkGroup.Delete(KvTutorialDef.Restart);
            return;
        }
        KvTutorialDef.DeleteLocalWorkCacheIfNecessary();
        var next = tutorial.GetNextTutorialScene();
        if (next == eSCREENPATHTYPE.MY_PAGE) KvLoadingManager.EndLoading();
        else KvUIManager.ReqScreen(next);
    }

    /// <summary>The run that led to the live is still known here.</summary>
    private bool CanResumeLiveForTutorial() => responseLiveResume is { main: { questId: not 0 } live }
        && KvScreenWorkGroup.LoadInputParamByLocal()?.MakeQuestInfo().GetQuestId() == live.questId;
}
