namespace Kv.Sugoroku;

/// <summary>One step, in one direction.</summary>
public sealed record Route(Cell Current, Cell Next);
