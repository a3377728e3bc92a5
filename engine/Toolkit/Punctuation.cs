using SkiaSharp;

namespace Troupe.Engine;

/// <summary>
/// Dots belong halfway up a Japanese line, and a dash reaches the next one; the typeface has them only as Latin texts want them.
/// </summary>
public static class Punctuation
{
    /// <summary>What is done to the outline that a font has for a character.</summary>
    public static SKMatrix FitOf(SKFont font, int character)
    {
        if (character is not ('…' or '―') || BoundsOf(font, character) is not { Width: > 0 } bounds) return SKMatrix.Identity;
        if (character == '…') return SKMatrix.CreateTranslation(0, BoundsOf(font, '・').MidY - bounds.MidY);
        // A little further than its room, or two would show their seam.
        float over = font.Size * 0.015f, wider = (font.GetGlyphWidths([font.GetGlyph(character)])[0] + 2 * over) / bounds.Width;
        return SKMatrix.CreateScaleTranslation(wider, 1, -over - bounds.Left * wider, 0);
    }

    private static SKRect BoundsOf(SKFont font, int character)
    {
        using var path = font.GetGlyphPath(font.GetGlyph(character));
        return path?.TightBounds ?? default;
    }
}
