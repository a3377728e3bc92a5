using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The event stage of a drama on stage. It always leads to the event's top.</summary>
public class KvScreenDramaOnStageEventStage : KvScreenEventStageBase
{
    public sealed record Parameter(Kv.Work.IStageViewSettings stageViewSettings, KvMasterMarathonQuest masterQuest,
        KvResponseMarathonEventStageResult result, KvUserDeck marathonDeck, IEnumerable<KvMotivation> motivations,
        KvResponseEventAppealTime? electedAppealTime, bool autoEnabled)
        : KvEventStageParameter(stageViewSettings, masterQuest, result, marathonDeck, motivations, electedAppealTime, autoEnabled);

    [OfPlayer] private static Parameter? StageParameter;

    public static void SetParameter(Parameter parameter) => StageParameter = parameter;

    protected override KvEventStageParameter? TakeParameter() => Interlocked.Exchange(ref StageParameter, null);

    protected override void ReqNextScreen() => KvUIManager.ReqScreen(eSCREENPATHTYPE.DRAMA_ON_STAGE_EVENT_TOP);
}
