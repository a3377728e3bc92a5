using SkiaSharp;

namespace Troupe.Engine;

/// <summary>One character of one font weight. All measures are parts of the font size.</summary>
internal sealed class Glyph(FontFile? font, ushort id)
{
    public readonly float Advance = font?.AdvanceOf(id) ?? 0;

    /// <summary>Its places in the atlas; null until drawn.</summary>
    public GlyphAtlas.Entry? Small, Large;

    /// <summary>What is done to the font's outline.</summary>
    public SKMatrix Fit { private get; init; } = SKMatrix.Identity;

    /// <summary>The outline for a font size of 1000, y down; null for what shows nothing.</summary>
    public SKPath? GetPath()
    {
        var path = font?.OutlineOf(id);
        path?.Transform(Fit);
        return path;
    }
}
