namespace Kv.Work;

/// <summary>Two who worked as a pair have come closer.</summary>
public sealed record IdolFriendshipGetAction(Idol Idol1, Idol Idol2, int Exp) : IAction;
