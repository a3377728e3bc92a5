namespace Troupe.Engine;

/// <summary>
/// The one texture that holds all glyphs in use, as distances in two sizes. When it is full it starts afresh and
/// every text is built again.
/// </summary>
internal static class GlyphAtlas
{
    public const int Side = 4096, SmallEm = 40, LargeEm = 104;

    /// <summary>A glyph's place: texels in the atlas, and the same rectangle around the pen in parts of the font size.</summary>
    public sealed record Entry(Rect Texels, Rect Box, int Em);

    private static readonly DistanceField Field = new();
    private static readonly List<Shelf> Shelves = [];
    private static readonly List<Glyph> Held = [];
    private static byte[] pixels = [];
    private static int top;
    private static bool isFull;

    private struct Shelf { public int Y, Height, Used; }

    public static Texture Texture { get; } = Texture.Single(Side, Side, "glyphs");

    /// <summary>The glyph's place, drawn at first use; null for what shows nothing.</summary>
    public static Entry? Get(Glyph glyph, bool large) =>
        large ? glyph.Large ??= Draw(glyph, LargeEm) : glyph.Small ??= Draw(glyph, SmallEm);

    /// <summary>Empties a full atlas; called before the drawing, so that no mesh is left with old places.</summary>
    public static void Tidy()
    {
        if (!isFull) return;
        foreach (var glyph in Held) glyph.Small = glyph.Large = null;
        Held.Clear();
        Shelves.Clear();
        top = 0;
        isFull = false;
        BuildTextsAgain();
    }

    /// <summary>After glyphs have moved, or when a window of another size may need larger or smaller ones.</summary>
    public static void BuildTextsAgain()
    {
        foreach (var root in Scene.Roots)
            foreach (var text in root.GetAllBelow<Lettering>(true)) text.Rebuild();
    }

    private static readonly Entry Nothing = new(default, default, SmallEm);

    private static Entry Draw(Glyph glyph, int em)
    {
        using var path = glyph.GetPath();
        if (path is null || path.IsEmpty) return Nothing;
        const int pad = DistanceField.Outside + 1;
        float scale = em / 1000f;
        var bounds = path.TightBounds;
        int left = (int)MathF.Floor(bounds.Left * scale) - pad, right = (int)MathF.Ceiling(bounds.Right * scale) + pad;
        int bottom = (int)MathF.Floor(-bounds.Bottom * scale) - pad, up = (int)MathF.Ceiling(-bounds.Top * scale) + pad;
        int width = right - left, height = up - bottom;
        Held.Add(glyph);
        if (!Place(width, height, out int x, out int y)) return Nothing;
        if (pixels.Length < width * height) pixels = new byte[width * height];
        var area = pixels.AsSpan(0, width * height);
        Field.Fill(path, scale, new Vector2(-left, -bottom), width, height, area);
        Texture.Update(x, y, width, height, area);
        return new Entry(new Rect(x, y, width, height),
            new Rect(left / (float)em, bottom / (float)em, width / (float)em, height / (float)em), em);
    }

    /// <summary>Finds room on the shelf that fits best, or opens one.</summary>
    private static bool Place(int width, int height, out int x, out int y)
    {
        int best = -1;
        for (int i = 0; i < Shelves.Count; i++)
        {
            if (Shelves[i].Height < height || Shelves[i].Height > height * 1.3f + 4 || Shelves[i].Used + width > Side) continue;
            if (best < 0 || Shelves[i].Height < Shelves[best].Height) best = i;
        }
        if (best < 0)
        {
            int tall = (height + 3) / 4 * 4;
            if (top + tall > Side)
            {
                isFull = true;
                x = 0;
                y = 0;
                return false;
            }
            best = Shelves.Count;
            Shelves.Add(new Shelf { Y = top, Height = tall });
            top += tall;
        }
        var shelf = Shelves[best];
        x = shelf.Used;
        y = shelf.Y;
        shelf.Used += width;
        Shelves[best] = shelf;
        return true;
    }
}
