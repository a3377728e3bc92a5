using Troupe.Client;

namespace Troupe.Server;

/// <summary>The rewards that some points have just reached, in order. They lie in the present box.</summary>
internal sealed record Gain(List<KvResponseEventPointReward> Rewards, List<KvResponseEventIteratingPointReward> Repeats);
