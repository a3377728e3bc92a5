namespace Troupe.Server;

/// <summary>How far a mission has come in the round that began at <paramref name="Start"/>.</summary>
public sealed record MissionProgress(long Start, int Count = 0, bool IsRewarded = false);
