/*
 * Supplies what the shared event-stage screen leaves open for a drama: SetParameter leaves the
 * input in a static handover, TakeParameter passes it to the base class, and ReqNextScreen names
 * the screen that follows.
 */
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The event stage of a drama on stage. It always leads to the event's top.</summary>
public class KvScreenDramaOnStageEventStage : KvScreenEventStageBase
{
    public sealed record Parameter(Kv.Work.IStageViewSettings stageViewSettings, KvMasterMarathonQuest masterQuest,
        KvResponseMarathonEventStageResult result, KvUserDeck marathonDeck, IEnumerable<KvMotivation> motivations,
        KvResponseEventAppealTime? electedAppealTime, bool autoEnabled)
        : KvEventStageParameter(stageViewSettings, masterQuest, result, marathonDeck, motivations, electedAppealTime, autoEnabled);

    /// <summary>
    /// Static, so the input can be left before an instance of the screen exists; SetParameter has
    /// to run before the screen takes it.
    /// </summary>
    private static readonly KvHandover<Parameter?> s_input = new();

    public static void SetParameter(Parameter parameter) => s_input.Leave(parameter);

    protected override KvEventStageParameter? TakeParameter() => s_input.Take();

    protected override void ReqNextScreen() => KvUIManager.ReqScreen(eSCREENPATHTYPE.DRAMA_ON_STAGE_EVENT_TOP);
}
