namespace Troupe.Client;

/// <summary>A member's appeal in a marathon's show.</summary>
public class KvMarathonStageAppealEffect : KvEventStageAppealEffect;
