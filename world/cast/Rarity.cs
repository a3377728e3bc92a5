namespace Troupe.World.Cast;

/// <summary>How rare a card is; the numbers are those of the master tables.</summary>
public enum Rarity { N, R, SR, SSR }
