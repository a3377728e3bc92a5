namespace Troupe.Engine;

/// <summary>A described rectangle: round corners, gradient, border, shadow and glow, sharp at any size.</summary>
public sealed class Box : Graphic
{
    /// <summary>From this half size on, the plain inside is worth a drawing of its own, and no shadow is drawn under it.</summary>
    private const float LargeInside = 28;

    private float radius = 14, border, shadowSize, glow;
    private Color? lower;
    private Color borderColor = Color.White, shadowColor = new(0.17f, 0.19f, 0.31f, 0.25f), glowColor = Color.White;
    private Vector2 shadowOffset = new(0, -4);
    private bool hollow;

    /// <summary>Never more than half the shorter side, so that a large one makes a pill or a circle.</summary>
    [Set] public float Radius { get => radius; set => Change(ref radius, value); }

    /// <summary>The colour at the lower edge; null for no gradient.</summary>
    [Set] public Color? Lower { get => lower; set => Change(ref lower, value); }

    /// <summary>Lies inside the rectangle.</summary>
    [Set] public float Border { get => border; set => Change(ref border, value); }
    [Set] public Color BorderColor { get => borderColor; set => Change(ref borderColor, value); }

    [Set] public Vector2 ShadowOffset { get => shadowOffset; set => Change(ref shadowOffset, value); }

    /// <summary>How far the shadow fades; 0 for none.</summary>
    [Set] public float ShadowSize { get => shadowSize; set => Change(ref shadowSize, value); }
    [Set] public Color ShadowColor { get => shadowColor; set => Change(ref shadowColor, value); }

    /// <summary>How far light reaches around the box; 0 for none.</summary>
    [Set] public float Glow { get => glow; set => Change(ref glow, value); }
    [Set] public Color GlowColor { get => glowColor; set => Change(ref glowColor, value); }

    /// <summary>Leaves out the inside and shows only border, shadow and glow.</summary>
    [Set] public bool Hollow { get => hollow; set => Change(ref hollow, value); }

    protected override void Build(MeshBuilder mesh)
    {
        var area = Object.Rect;
        var half = area.Size / 2;
        if (half.X <= 0 || half.Y <= 0 || Alpha <= 0) return;
        float round = Math.Clamp(radius, 0, MathF.Min(half.X, half.Y));
        uint upperColor = hollow ? 0 : Color.Packed, lowerColor = hollow ? 0 : (lower ?? Color).Packed;
        if (lower is { } end && !hollow) lowerColor = end.WithAlpha(end.A * Alpha).Packed;
        // Within this distance from the edge lie the border and all of the corners' curves.
        float rim = MathF.Max(border, round * 0.293f + border * 0.708f) + 1.5f;
        var inside = Grown(area, -rim);
        bool isLarge = !hollow && MathF.Min(half.X, half.Y) >= rim + LargeInside;
        bool hidesShadow = isLarge && (upperColor & lowerColor) >= 0xFF000000;

        if (shadowSize > 0) Soft(shadowOffset, shadowSize, shadowColor);
        if (glow > 0) Soft(Vector2.Zero, glow, glowColor);
        var shape = new Vector4(half, round, border);
        // One unit more on each side leaves room for the smooth edge.
        var outer = Grown(area, 1);
        if (isLarge) Frame(outer, area.Center, upperColor, lowerColor, Faded(borderColor), shape, true);
        else mesh.Shape(outer, area.Center, upperColor, lowerColor, Faded(borderColor), shape);

        // Nine cells share all their corners, so that a turned box has no gaps between them.
        void Frame(Rect all, Vector2 centre, uint upper, uint lower, uint edge, Vector4 shape, bool filled)
        {
            ReadOnlySpan<float> x = [all.X, inside.X, inside.Right, all.Right], y = [all.Y, inside.Y, inside.Top, all.Top];
            for (int row = 0; row < 3; row++)
            {
                uint low = Blend(lower, upper, (y[row] - all.Y) / all.Height);
                uint high = Blend(lower, upper, (y[row + 1] - all.Y) / all.Height);
                for (int column = 0; column < 3; column++)
                {
                    var cell = new Rect(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]);
                    if (row != 1 || column != 1) mesh.Shape(cell, centre, high, low, edge, shape);
                    else if (filled) mesh.Fill(cell, high, low);
                }
            }
        }

        void Soft(Vector2 offset, float size, Color shade)
        {
            uint packed = Faded(shade);
            var place = new Rect(area.Min + offset, area.Size);
            var all = Grown(place, size);
            var soft = new Vector4(half, MathF.Max(round, size / 2), -size);
            bool isAround = all.Contains(inside.Min) && all.Contains(inside.Max);
            if (hidesShadow && isAround) Frame(all, place.Center, packed, packed, 0, soft, false);
            else mesh.Shape(all, place.Center, packed, packed, hollow ? uint.MaxValue : 0, soft);
        }

        uint Faded(Color shade) => shade.WithAlpha(shade.A * Alpha).Packed;
    }

    /// <summary>Between two packed colours.</summary>
    private static uint Blend(uint from, uint to, float share)
    {
        uint result = 0;
        for (int shift = 0; shift < 32; shift += 8)
        {
            float a = from >> shift & 0xFF, b = to >> shift & 0xFF;
            result |= (uint)(a + (b - a) * share + 0.5f) << shift;
        }
        return result;
    }

    private static Rect Grown(Rect area, float by) => new(area.X - by, area.Y - by, area.Width + 2 * by, area.Height + 2 * by);
}
