using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>A marathon's event stage. It leads to the event's live where the run has won one, else to the event's top.</summary>
public class KvScreenMarathonEventStage : KvScreenEventStageBase
{
    public sealed record Parameter(Kv.Work.IStageViewSettings stageViewSettings, KvMasterMarathonQuest masterQuest,
        KvResponseMarathonEventStageResult result, KvUserDeck marathonDeck, IEnumerable<KvMotivation> motivations,
        KvResponseEventAppealTime? electedAppealTime, bool autoEnabled)
        : KvEventStageParameter(stageViewSettings, masterQuest, result, marathonDeck, motivations, electedAppealTime, autoEnabled);

    /// <summary>An event stage that another screen owns.</summary>
    public interface IEventStageProcess : IDisposable
    {
        /// <summary>While the screen is being created.</summary>
        void Init();

        /// <summary>When its loading has ended.</summary>
        void Run();
    }

    private static readonly KvHandover<Parameter?> s_input = new();

    public static void SetParameter(Parameter parameter) => s_input.Leave(parameter);

    protected override KvEventStageParameter? TakeParameter() => s_input.Take();

    protected override void ReqNextScreen()
    {
        bool hasLive = stageParam.result.user.marathon.eventLive.levelId != -1;
        if (hasLive) KvScreenMarathonStageOpening.SetInputParameter(KvStage.Detail.user);
        KvUIManager.ReqScreen(hasLive ? eSCREENPATHTYPE.MARATHON_STAGE_OPENING : eSCREENPATHTYPE.MARATHON_TOP);
    }
}
