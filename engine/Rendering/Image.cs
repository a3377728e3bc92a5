namespace Troupe.Engine;

public enum FillKind { None, Horizontal, Vertical, Radial }

/// <summary>Shows a sprite, or a plain rectangle without one.</summary>
public sealed class Image : Graphic
{
    private Sprite? sprite;
    private FillKind fill;
    private float fillAmount = 1;
    private bool fillReversed, keepAspect;
    private Vector4 slice;
    private float sliceScale = 1;

    [Set] public Sprite? Sprite { get => sprite; set { if (!ReferenceEquals(sprite, value)) { sprite = value; Rebuild(); } } }

    /// <summary>Along which way <see cref="FillAmount"/> cuts: from the left, from below, or with the clock from the top.</summary>
    [Set] public FillKind Fill { get => fill; set => Change(ref fill, value); }

    /// <summary>From 0 to 1.</summary>
    [Set] public float FillAmount { get => fillAmount; set => Change(ref fillAmount, value); }

    /// <summary>Fills from the right, from the top or against the clock.</summary>
    [Set] public bool FillReversed { get => fillReversed; set => Change(ref fillReversed, value); }

    [Set] public bool KeepAspect { get => keepAspect; set => Change(ref keepAspect, value); }

    /// <summary>
    /// How wide the edges of the sprite are, in its pixels: left, bottom, right, top. Their corners keep their shape while
    /// the rest stretches, as frames and speech bubbles need it.
    /// </summary>
    [Set] public Vector4 Slice { get => slice; set => Change(ref slice, value); }

    /// <summary>Units for each pixel of the sliced edges.</summary>
    [Set] public float SliceScale { get => sliceScale; set => Change(ref sliceScale, value); }

    /// <summary>The pointer passes through pixels that are less opaque than this. For a sprite that plainly fills the rectangle.</summary>
    [Set] public float HitsFromAlpha { get; set; }

    internal override bool IsSolidAt(Vector2 own) => HitsFromAlpha <= 0 || sprite == null
        || sprite.Texture.AlphaAt(sprite.Area.Min + (own - Object.Rect.Min) / Object.Size * sprite.Area.Size) >= HitsFromAlpha;

    /// <summary>Takes the size of the sprite.</summary>
    public void UseNativeSize() { if (sprite != null) Object.Size = sprite.Area.Size; }

    protected override Texture? MainTexture => sprite != null ? sprite.Texture : null;

    protected override void Build(MeshBuilder mesh)
    {
        var area = Object.Rect;
        var uv = new Rect(0, 0, 1, 1);
        if (sprite != null)
        {
            uv = sprite.Uv;
            if (keepAspect) area = Inside(area, sprite.Area.Size);
        }
        float amount = Math.Clamp(fillAmount, 0, 1);
        if (slice != default && sprite != null) BuildSlices(mesh, area, uv);
        else if (fill == FillKind.None || amount == 1) mesh.Quad(area, uv, Color);
        else if (amount == 0) return;
        else if (fill == FillKind.Radial) BuildPie(mesh, area, uv, amount);
        else mesh.Quad(Part(area, amount), Part(uv, amount), Color);
    }

    /// <summary>The largest rectangle of the picture's shape in the middle of the area.</summary>
    private static Rect Inside(Rect area, Vector2 picture)
    {
        if (picture.X <= 0 || picture.Y <= 0) return area;
        var size = picture * MathF.Min(area.Width / picture.X, area.Height / picture.Y);
        return new Rect(area.Center - size / 2, size);
    }

    private Rect Part(Rect whole, float amount)
    {
        var size = fill == FillKind.Horizontal ? whole.Size * new Vector2(amount, 1) : whole.Size * new Vector2(1, amount);
        return new Rect(fillReversed ? whole.Max - size : whole.Min, size);
    }

    private void BuildSlices(MeshBuilder mesh, Rect area, Rect uv)
    {
        var size = sprite!.Area.Size;
        // Where there is no room for the edges, they shrink together.
        var room = area.Size / Vector2.Max(Vector2.One, new Vector2(slice.X + slice.Z, slice.Y + slice.W));
        float fit = MathF.Min(sliceScale, MathF.Min(room.X, room.Y));
        ReadOnlySpan<float> x = [area.X, area.X + slice.X * fit, area.Right - slice.Z * fit, area.Right];
        ReadOnlySpan<float> y = [area.Y, area.Y + slice.Y * fit, area.Top - slice.W * fit, area.Top];
        ReadOnlySpan<float> u = [uv.X, uv.X + uv.Width * slice.X / size.X, uv.Right - uv.Width * slice.Z / size.X, uv.Right];
        ReadOnlySpan<float> v = [uv.Y, uv.Y + uv.Height * slice.Y / size.Y, uv.Top - uv.Height * slice.W / size.Y, uv.Top];
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                var cell = new Rect(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]);
                if (cell.Width <= 0 || cell.Height <= 0) continue;
                mesh.Quad(cell, new Rect(u[column], v[row], u[column + 1] - u[column], v[row + 1] - v[row]), Color);
            }
        }
    }

    /// <summary>A fan from the middle through the corners that the angle has passed.</summary>
    private void BuildPie(MeshBuilder mesh, Rect area, Rect uv, float amount)
    {
        int middle = Corner(0, 0), last = Corner(0, 1);
        float end = amount * 8;
        // Half edges are numbered from the top; each odd one ends in a corner of the rectangle.
        for (int half = 1; half < end; half += 2) Next(OnEdge(half));
        Next(OnEdge(end));

        void Next(Vector2 at)
        {
            int next = Corner(at.X, at.Y);
            if (fillReversed) mesh.Triangle(middle, next, last);
            else mesh.Triangle(middle, last, next);
            last = next;
        }

        int Corner(float x, float y)
        {
            var at = new Vector2(fillReversed ? 1 - x : 1 + x, 1 + y) / 2;
            return mesh.Vertex(area.Min + area.Size * at, Color, uv.Min + uv.Size * at);
        }
    }

    /// <summary>Where the ray at so many eighths of a turn, with the clock from the top, leaves the square from -1 to 1.</summary>
    private static Vector2 OnEdge(float eighths)
    {
        var (sin, cos) = MathF.SinCos(eighths * MathF.PI / 4);
        return new Vector2(sin, cos) / MathF.Max(MathF.Abs(sin), MathF.Abs(cos));
    }
}
