namespace Troupe.Engine;

/// <summary>One sound of a sheet.</summary>
public sealed record Cue(string Name, int Id, long LengthMs);
