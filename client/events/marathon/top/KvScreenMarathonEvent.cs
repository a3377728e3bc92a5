using Kv.Work;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>A marathon's top, which also leads to the event live that a stage has reached.</summary>
public class KvScreenMarathonEvent : KvScreenEventTopBase
{
    [Set] public KvButtonFast eventLiveButton;

    public static KvScreenMarathonEvent? I { get; private set; }

    protected override eSCREENPATHTYPE Top => eSCREENPATHTYPE.MARATHON_TOP;

    protected override KvDef.eHEADER_TYPE HeaderType => KvDef.eHEADER_TYPE.EVENT_TOP;

    protected override WorkContinuationDataExtension.QuestType OwnRuns => WorkContinuationDataExtension.QuestType.Marathon;

    protected override void GoToEpisodeSelect()
    {
        // Index and way back are static, so they are set before the screen is requested.
        KvScreenMarathonEpisodeSelectGroup.SetScreenIndex(KvScreenMarathonEpisodeSelectGroup.eSCREEN_INDEX.EPISODE_SELECT, Top);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.MARATHON_EPISODE_SELECT);
    }

    /// <summary>
    /// Auto mode is read at the moment of resuming; the base switches it off when the screen
    /// starts.
    /// </summary>
    protected override void ResumeWork(KvMasterMarathonQuest pQuest, IWorkContextProvider pProvider, IWorkContextRepository pRepository) =>
        MarathonWorkStarter.StartMarathonWork(
            pQuest, pProvider, pRepository, KvWorkAutoMode.IsAuto, c_AUTO_INPUT_INTERVAL, null, Progress.appealTime);

    protected override void OnCreated()
    {
        I = this;
        base.OnCreated();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        // A levelId of -1 means that there is no live to enter, so the button stays hidden even
        // while the event is open.
        eventLiveButton.Object.Active = Detail.GetMarathonStatus() == KvDef.eEVENT_STATUS.OPEN && Progress.eventLive.levelId != -1;
        eventLiveButton.OnClickUp(() =>
        {
            KvScreenMarathonEventLiveTop.SetMarathonId(Detail.marathon.id, Progress.eventLive.levelId);
            KvUIManager.ReqScreen(eSCREENPATHTYPE.MARATHON_EVENT_LIVE_TOP);
        });
    }

    protected override void OnDestroyed()
    {
        I = null;
        base.OnDestroyed();
    }
}
