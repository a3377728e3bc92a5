namespace Kv.Work;

/// <summary>One who worked alone trusts her producer more.</summary>
public sealed record IdolTrustGetAction(Idol Idol, int Exp) : IAction;
