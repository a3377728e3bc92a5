using Kv.Work;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The top of a drama on stage.</summary>
public class KvScreenDramaOnStageEventTop : KvScreenEventTopBase
{
    [Set] public KvButtonFast rankNoteButton;

    public static KvScreenDramaOnStageEventTop? I { get; private set; }

    protected override eSCREENPATHTYPE Top => eSCREENPATHTYPE.DRAMA_ON_STAGE_EVENT_TOP;

    protected override KvDef.eHEADER_TYPE HeaderType => KvDef.eHEADER_TYPE.DramaOnStage_TOP;

    protected override WorkContinuationDataExtension.QuestType OwnRuns => WorkContinuationDataExtension.QuestType.DOS;

    protected override void GoToEpisodeSelect()
    {
        // Left before the request, so that the episode screen finds its first page and its way
        // back when it is created.
        KvScreenDramaOnStageEpisodeSelectGroup.SetScreenIndex(KvScreenDramaOnStageEpisodeSelectGroup.eSCREEN_INDEX.EPISODE_SELECT, Top);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.DRAMA_ON_STAGE_EPISODE_SELECT);
    }

    /// <summary>
    /// Provider and repository come from the caller and are passed on, so the resumed run goes on
    /// with the same ones.
    /// </summary>
    protected override void ResumeWork(KvMasterMarathonQuest pQuest, IWorkContextProvider pProvider, IWorkContextRepository pRepository) =>
        MarathonWorkStarter.StartDramaOnStageWork(
            pQuest, pProvider, pRepository, KvWorkAutoMode.IsAuto, c_AUTO_INPUT_INTERVAL, null, Progress.appealTime);

    protected override void OnCreated()
    {
        I = this;
        base.OnCreated();
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        rankNoteButton.Object.Active = true;
        rankNoteButton.OnClickUp(() => KvUIManager.ReqScreen(eSCREENPATHTYPE.DRAMA_ON_STAGE_EVENT_RANKING));
    }

    protected override void OnDestroyed()
    {
        I = null;
        base.OnDestroyed();
    }
}
