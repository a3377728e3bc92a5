/*
 * Holds a colour as four floats and converts it from and to hex text, and to packed integers for
 * drawing. Parts are kept as given, even outside 0 to 1; only the conversions out clamp them. Hex
 * text carries straight alpha, while Packed multiplies it in.
 */
using System.Globalization;

namespace Troupe.Engine;

/// <summary>A colour with parts from 0 to 1, not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>
    /// The share is not clamped, so a t outside 0 to 1 runs past a or b.
    /// </summary>
    public static Color Lerp(Color a, Color b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>From "#rrggbb" or "#rrggbbaa".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        // Text that fails the checks below leaves white in the result.
        color = White;
        if (text.Length is not (7 or 9) || text[0] != '#' ||
            !uint.TryParse(text[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value)) return false;
        // Six digits get an opaque alpha byte, so "#102030" becomes 0x102030FF and both lengths
        // unpack alike.
        if (text.Length == 7) value = value << 8 | 0xFF;
        color = new Color((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
        return true;
    }

    /// <summary>From "#rrggbb" or "#rrggbbaa"; throws for anything else.</summary>
    public static Color Parse(ReadOnlySpan<char> text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"'{text}' is no colour");

    public override string ToString() => $"#{Byte(R):x2}{Byte(G):x2}{Byte(B):x2}{Byte(A):x2}";

    /// <summary>Premultiplied, a byte for each part, red lowest.</summary>
    internal uint Packed
    {
        get
        {
            // Alpha scales each part, and adding 0.5 rounds the cast: (1, 0.5, 0, 0.5) gives bytes
            // 128, 64, 0, 128.
            float scale = Math.Clamp(A, 0, 1) * 255;
            return (uint)(Math.Clamp(R, 0, 1) * scale + 0.5f) | (uint)(Math.Clamp(G, 0, 1) * scale + 0.5f) << 8 |
                   (uint)(Math.Clamp(B, 0, 1) * scale + 0.5f) << 16 | (uint)(scale + 0.5f) << 24;
        }
    }

    private static int Byte(float part) => (int)MathF.Round(Math.Clamp(part, 0, 1) * 255);
}
