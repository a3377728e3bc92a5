namespace Kv.Sugoroku;

/// <summary>A place on a board. Two cells with the same number and kind are the same cell.</summary>
public sealed record Cell(int Number, CellKind Kind);
