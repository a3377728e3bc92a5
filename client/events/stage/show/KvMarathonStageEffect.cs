namespace Troupe.Client;

/// <summary>The main piece of a marathon's show.</summary>
public class KvMarathonStageEffect : KvEventStageEffect;
