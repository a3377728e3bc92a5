using System.Buffers.Binary;
using SkiaSharp;

namespace Troupe.Engine;

/// <summary>One font of the system. Advances come from its own table: asking for them would load whole outlines.</summary>
internal sealed class FontFile
{
    private const uint Header = 0x68686561, Advances = 0x686D7478; // "hhea", "hmtx"
    private readonly SKFont font;
    private readonly byte[] advances;
    private readonly int last;

    /// <summary>Outlines come in thousandths of the font size.</summary>
    public FontFile(SKTypeface typeface)
    {
        font = new SKFont(typeface, 1000) { Hinting = SKFontHinting.None, LinearMetrics = true, Subpixel = true };
        advances = typeface.TryGetTableData(Advances, out byte[]? table) ? table : [];
        last = typeface.TryGetTableData(Header, out byte[]? header) && header.Length >= 36
            ? BinaryPrimitives.ReadUInt16BigEndian(header.AsSpan(34)) - 1 : 0;
    }

    /// <summary>0 for what the font lacks.</summary>
    public ushort Find(int character) => font.GetGlyph(character);

    public float AdvanceOf(ushort id)
    {
        int at = Math.Min(id, last) * 4;
        if (at + 2 > advances.Length) return 1;
        return BinaryPrimitives.ReadUInt16BigEndian(advances.AsSpan(at)) / (float)font.Typeface.UnitsPerEm;
    }

    public SKPath? OutlineOf(ushort id) => font.GetGlyphPath(id);

    public SKMatrix FitOf(int character) => Punctuation.FitOf(font, character);
}
