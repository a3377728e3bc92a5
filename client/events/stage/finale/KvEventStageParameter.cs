namespace Troupe.Client;

/// <summary>What a finished run hands to its event stage.</summary>
/// <param name="motivations">In the order of the deck.</param>
/// <param name="autoEnabled">Whether the run's auto mode was on; the stage has a switch of its own.</param>
public abstract record KvEventStageParameter(Kv.Work.IStageViewSettings stageViewSettings, KvMasterMarathonQuest masterQuest,
    KvResponseMarathonEventStageResult result, KvUserDeck marathonDeck, IEnumerable<KvMotivation> motivations,
    KvResponseEventAppealTime? electedAppealTime, bool autoEnabled);
