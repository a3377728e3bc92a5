namespace Kv.Work;

/// <summary>A scouted card to announce.</summary>
public sealed record IdolScoutAction(int CardId) : IAction;
