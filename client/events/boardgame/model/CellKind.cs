namespace Kv.Sugoroku;

/// <summary>What a cell of the birthday board does.</summary>
public enum CellKind { Unknown, Normal, Chance, Shop, Silhouette, Max }
