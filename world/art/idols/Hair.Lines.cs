using SkiaSharp;

namespace Troupe.World.Art;

/// <summary>The lines along which the locks are drawn, for hair with volume.</summary>
internal partial class Hair
{
    /// <summary>A blunt lock is cut straight across.</summary>
    public readonly record struct LockLine(Node[] Line, float Width, bool Blunt = false);

    public SKColor ShineColour => gloss;
    public SKColor TipColour => hair.Mix(gloss, 0.24f).Mix(look.Colour, Tips);

    /// <summary>The x from which the fringe springs, and the y down to which the forehead is covered there.</summary>
    public (float X, float Y) Parting => (Cut(look.Fringe).Parting, Cut(look.Fringe).Hairline);

    /// <summary>The undermost first.</summary>
    public IEnumerable<LockLine> FringeLines() =>
        Blades().Select(b => new LockLine(Spine(Parting.X, b), b.Width, look.Fringe == "straight" && b.Y < 5));

    public IEnumerable<LockLine> SideLines()
    {
        if (look.Sides == "hime")
            return from s in (int[])[-1, 1] select new LockLine([(s * 45, -28), (s * 48, -2), (s * 48.5f, 22), (s * 47, 47)], 17, true);
        locks.Clear();
        Sides();
        return locks.ConvertAll(x => new LockLine(x.Line, x.Width));
    }
}
