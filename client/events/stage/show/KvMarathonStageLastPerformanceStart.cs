namespace Troupe.Client;

/// <summary>The lead-in to the last performance of a marathon's show.</summary>
public class KvMarathonStageLastPerformanceStart : KvEventStageLastPerformanceStart;
