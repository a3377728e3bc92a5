namespace Kv.Sugoroku;

/// <summary>Which picture stands over each kind of cell; a kind without one has no ornament.</summary>
public sealed class CellOrnamentSpriteSet
{
    private readonly Sprite?[] sprites = new Sprite?[(int)CellKind.Max];

    public void Set(CellKind kind, Sprite? sprite) => sprites[(int)kind] = sprite;

    public Sprite? Get(CellKind kind) => sprites.ElementAtOrDefault((int)kind);
}
