namespace Troupe.Client;

/// <summary>The last performance of a marathon's show.</summary>
public class KvMarathonStageLastPerformance : KvEventStageLastPerformance;
