using SkiaSharp;

namespace Troupe.Engine;

/// <summary>
/// One weight of the game's typeface, M PLUS 1 as the system has it. Characters that it lacks come from whatever
/// font of the system has them.
/// </summary>
internal sealed class FontFace
{
    private const string Family = "M PLUS 1";

    private static readonly FontFace?[] Faces = new FontFace?[10];
    private static readonly Dictionary<string, FontFile> Others = [];

    private readonly Dictionary<int, Glyph> glyphs = [];
    private readonly SKFontStyle style;
    private readonly FontFile font;

    private FontFace(int weight)
    {
        style = new SKFontStyle(weight, (int)SKFontStyleWidth.Normal, SKFontStyleSlant.Upright);
        var typeface = SKFontManager.Default.MatchFamily(Family, style);
        if (typeface is null) Log.Warning($"the typeface {Family} is not installed; texts look different");
        font = new FontFile(typeface ?? SKTypeface.Default);
    }

    /// <summary>The face whose weight (100 to 900) is nearest.</summary>
    public static FontFace Of(int weight)
    {
        int step = Math.Clamp((weight + 50) / 100, 1, 9);
        return Faces[step] ??= new FontFace(step * 100);
    }

    public Glyph this[int character] =>
        glyphs.TryGetValue(character, out var glyph) ? glyph : glyphs[character] = Find(character);

    private Glyph Find(int character)
    {
        if (IsInvisible(character)) return new Glyph(null, 0);
        if (font.Find(character) is > 0 and var id) return new Glyph(font, id) { Fit = font.FitOf(character) };
        var other = SKFontManager.Default.MatchCharacter(null, style, null, character);
        if (other is null) return new Glyph(font, font.Find('□'));
        if (!Others.TryGetValue(other.FamilyName, out var stand)) Others[other.FamilyName] = stand = new FontFile(other);
        return new Glyph(stand, stand.Find(character));
    }

    /// <summary>Control characters, joiners and variation selectors take no room.</summary>
    private static bool IsInvisible(int c) =>
        c is < ' ' or >= 0x7F and < 0xA0 or 0xAD or >= 0x200B and <= 0x200F or >= 0x2028 and <= 0x202E
            or >= 0x2060 and <= 0x206F or 0xFEFF or >= 0xFE00 and <= 0xFE0F or >= 0xE0000 and <= 0xE01EF;
}
