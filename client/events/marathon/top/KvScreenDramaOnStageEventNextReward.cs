namespace Troupe.Client;

/// <summary>The next reward among the episodes of a drama on stage.</summary>
public class KvScreenDramaOnStageEventNextReward : KvScreenMarathonEventNextReward;
