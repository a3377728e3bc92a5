namespace Troupe.Engine;

/// <summary>What all texts share: type, place in the rectangle, outline and shadow, and their drawing.</summary>
public abstract class Lettering : Graphic
{
    /// <summary>Glyphs above this size, in pixels of the window, come from the finer drawings of the atlas.</summary>
    private const float LargeFrom = 44;

    /// <summary>How far italics move to the right for each unit upwards.</summary>
    private const float Lean = 0.2f;

    private float fontSize = 24, outline;
    private int weight = 700;
    private TextAlign align = TextAlign.MiddleCenter;
    private Color outlineColor = Color.White, shadowColor = Color.Clear;
    private Vector2 shadowOffset;
    private float shadowBlur;
    private TextLines? lines;
    private float setIn = -1, revealed = 1;
    private bool italic;

    /// <summary>In reference pixels; "size" is the rectangle's.</summary>
    [Set] public float FontSize { get => fontSize; set => Lay(ref fontSize, value); }

    /// <summary>From 100 (thin) to 900 (black).</summary>
    [Set] public int Weight { get => weight; set => Lay(ref weight, value); }

    [Set] public TextAlign Align { get => align; set => Change(ref align, value); }

    /// <summary>In pixels, up to a quarter of the font size; 0 for none.</summary>
    [Set] public float Outline { get => outline; set => Change(ref outline, value); }

    [Set] public Color OutlineColor { get => outlineColor; set => Change(ref outlineColor, value); }

    /// <summary>Where the shadow falls; it shows once <see cref="ShadowColor"/> is set.</summary>
    [Set] public Vector2 ShadowOffset { get => shadowOffset; set => Change(ref shadowOffset, value); }

    [Set] public Color ShadowColor { get => shadowColor; set => Change(ref shadowColor, value); }

    /// <summary>How far the shadow's edge fades, in pixels.</summary>
    [Set] public float ShadowBlur { get => shadowBlur; set => Change(ref shadowBlur, value); }

    [Set] public bool Italic { get => italic; set => Lay(ref italic, value); }

    /// <summary>The part of the characters that is drawn, from the first one on; the others keep their room.</summary>
    public float Revealed { get => revealed; set => Change(ref revealed, value); }

    protected override Texture MainTexture => GlyphAtlas.Texture;

    /// <summary>Changes something that moves the characters.</summary>
    private protected void Lay<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Relayout();
    }

    /// <summary>Sets the text anew before it is drawn or measured next.</summary>
    public virtual void Relayout()
    {
        setIn = -1;
        Rebuild();
    }

    /// <summary>Sets the characters; an infinite room means no wrapping.</summary>
    private protected abstract void SetLines(TextLines lines, float room);

    /// <summary>The width at which lines break.</summary>
    private protected virtual float Room => float.PositiveInfinity;

    private protected TextStyle Style => new(fontSize, weight, Color.White) { Italic = italic };

    /// <summary>The text as it stands in its rectangle now.</summary>
    private protected TextLines Lines
    {
        get
        {
            float room = Room;
            lines ??= new TextLines();
            if (setIn == room) return lines;
            SetLines(lines, room);
            setIn = room;
            return lines;
        }
    }

    /// <summary>What the characters cover in the object's own space, how many lines they take, and their largest size.</summary>
    internal (Rect Area, int Lines, float Size) Extent()
    {
        var text = Lines;
        var rect = Object.Rect;
        float size = 0;
        foreach (ref readonly var placed in text.Glyphs) size = MathF.Max(size, text.StyleOf(placed).Size);
        var corner = new Vector2(LeftOf(new() { Width = text.Width }, rect), TopOf(text, rect) - text.Height);
        return (new Rect(corner, new Vector2(text.Width, text.Height)), text.Lines.Count, size);
    }

    /// <summary>Where the first line's box begins, as high as it is; the lines hang below.</summary>
    private protected float TopOf(TextLines text, Rect rect) => ((int)align / 3) switch
    {
        0 => rect.Top,
        1 => rect.Center.Y + text.Height / 2,
        _ => rect.Y + text.Height,
    };

    private protected float LeftOf(in TextLines.Line line, Rect rect) => ((int)align % 3) switch
    {
        0 => rect.X,
        1 => rect.Center.X - line.Width / 2,
        _ => rect.Right - line.Width,
    };

    protected override void Build(MeshBuilder mesh)
    {
        var text = Lines;
        if (text.Glyphs.Length == 0 || Color.A <= 0) return;
        var rect = Object.Rect;
        // Whole layers, so that no glyph's shadow or outline falls on its neighbour.
        if (shadowColor.A > 0) DrawLayer(mesh, text, rect, shadowOffset, shadowColor, outline, shadowBlur);
        if (outline > 0 && outlineColor.A > 0) DrawLayer(mesh, text, rect, default, outlineColor, outline, 0);
        DrawLayer(mesh, text, rect, default, null, 0, 0);
    }

    private void DrawLayer(MeshBuilder mesh, TextLines text, Rect rect, Vector2 offset, Color? color, float grow, float blur)
    {
        float top = TopOf(text, rect);
        int left = (int)MathF.Round(revealed * text.Glyphs.Length);
        foreach (ref readonly var line in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(text.Lines))
        {
            // On whole pixels, where horizontal strokes are sharpest.
            var start = new Vector2(MathF.Round(LeftOf(line, rect)), MathF.Round(top - line.Baseline)) + offset;
            foreach (ref readonly var placed in text.Glyphs.Slice(line.First, line.Count))
            {
                if (left-- <= 0) return;
                var style = text.StyleOf(placed);
                var paint = color is { } layer ? layer.WithAlpha(layer.A * Color.A)
                    : style.Tinted ? style.Color.WithAlpha(style.Color.A * Color.A) : Color;
                Draw(mesh, placed.Glyph, start + new Vector2(placed.X, 0), style, paint, grow, blur);
            }
        }
    }

    private static void Draw(MeshBuilder mesh, Glyph glyph, Vector2 pen, in TextStyle style, Color color, float grow, float blur)
    {
        // Outlines and blurs are smooth, so the coarse drawing will do, and it reaches further.
        if (GlyphAtlas.Get(glyph, style.Size * Screen.Scale > LargeFrom && grow == 0 && blur == 0) is not { Em: > 0 } at) return;
        float texel = style.Size / at.Em;
        blur = MathF.Min(blur / texel, DistanceField.Outside);
        grow = MathF.Min(grow / texel, DistanceField.Outside - 2 - blur / 2);
        // Only as much of the margin as can be seen.
        float cut = MathF.Max(0, DistanceField.Outside - MathF.Max(0, grow + blur / 2) - 4);
        var box = new Rect(at.Box.X * style.Size + cut * texel, at.Box.Y * style.Size + cut * texel,
            at.Box.Width * style.Size - 2 * cut * texel, at.Box.Height * style.Size - 2 * cut * texel);
        const float one = 1f / GlyphAtlas.Side;
        var uv = new Rect((at.Texels.X + cut) * one, (at.Texels.Y + cut) * one,
            (at.Texels.Width - 2 * cut) * one, (at.Texels.Height - 2 * cut) * one);
        float lean = style.Italic ? Lean : 0;
        var place = new Rect(pen.X + box.X + box.Y * lean, pen.Y + box.Y, box.Width, box.Height);
        mesh.Glyph(place, box.Height * lean, uv, color, grow, blur, hollow: grow > 0 && blur == 0);
    }
}
