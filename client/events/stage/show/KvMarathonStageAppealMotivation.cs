namespace Troupe.Client;

/// <summary>A member's motivation in a marathon's show.</summary>
public class KvMarathonStageAppealMotivation : KvEventStageAppealMotivation;
