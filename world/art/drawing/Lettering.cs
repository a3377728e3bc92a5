using System.Collections.Concurrent;
using SkiaSharp;
using Troupe.Engine;

namespace Troupe.World.Art;

/// <summary>Text in pictures, set in the house's typeface.</summary>
internal static class Lettering
{
    private const string NeverFirst = "。、！？♪」ー";

    private static readonly ConcurrentDictionary<SKFontStyleWeight, SKTypeface> Faces = new();

    private static SKFont Font(float size, SKFontStyleWeight weight) => new(Faces.GetOrAdd(weight, w =>
        SKFontManager.Default.MatchFamily("M PLUS 1", new SKFontStyle(w, SKFontStyleWidth.Normal,
        SKFontStyleSlant.Upright)) ?? SKTypeface.Default), size)
    { Subpixel = true, Hinting = SKFontHinting.None };

    /// <summary>The typeface has no notes.</summary>
    private static string Settable(string text) => text.Replace("♪", "");

    public static float Measure(string text, float size, SKFontStyleWeight weight = SKFontStyleWeight.Black)
    {
        using var font = Font(size, weight);
        return font.MeasureText(Settable(text));
    }

    /// <summary>The outline of a text whose middle stands at x (or which starts there) on the line y.</summary>
    public static SKPath Path(string text, float x, float y, float size, SKFontStyleWeight weight = SKFontStyleWeight.Black,
        bool centre = true)
    {
        using var font = Font(size, weight);
        text = Settable(text);
        if (centre) x -= font.MeasureText(text) / 2;
        using var path = new SKPathBuilder();
        foreach (var sign in text.EnumerateRunes())
        {
            ushort id = font.GetGlyph(sign.Value);
            using var outline = font.GetGlyphPath(id);
            if (outline is not null) path.AddPath(outline, Punctuation.FitOf(font, sign.Value).PostConcat(SKMatrix.CreateTranslation(x, y)));
            x += font.GetGlyphWidths([id])[0];
        }
        return path.Detach();
    }

    /// <summary>Plain text, made smaller where it would be wider than <paramref name="fit"/>.</summary>
    public static void Write(this Pen pen, string text, float x, float y, float size, SKColor colour, float fit = 9999,
        SKFontStyleWeight weight = SKFontStyleWeight.Bold, bool centre = false)
    {
        size *= Math.Min(1, fit / Math.Max(1, Measure(text, size, weight)));
        using var path = Path(text, x, y, size, weight, centre);
        pen.Fill(path, colour);
    }

    /// <summary>A heading: gradient letters with a white and a coloured rim.</summary>
    public static void Title(this Pen pen, string text, float x, float y, float size, SKColor top, SKColor bottom, SKColor rim,
        float fit = 9999)
    {
        size *= Math.Min(1, fit / Math.Max(1, Measure(text, size)));
        using var path = Path(text, x, y, size);
        using var shadow = Path(text, x, y + size * 0.07f, size);
        pen.Line(shadow, rim.Shade(0.25f).Fade(0.9f), size * 0.3f);
        pen.Line(path, rim, size * 0.28f);
        if (top.Brightness() < 0.85f) pen.Line(path, SKColors.White, size * 0.15f);
        pen.Fill(path, top, bottom);
    }

    /// <summary>Breaks a text into lines of at most <paramref name="width"/>, at a pause where that is near.</summary>
    public static List<string> Wrap(string text, float size, float width, SKFontStyleWeight weight = SKFontStyleWeight.Bold)
    {
        var lines = new List<string>();
        while (text.Length > 0)
        {
            int n = 1;
            while (n < text.Length && Measure(text[..(n + 1)], size, weight) <= width) n++;
            if (n < text.Length)
            {
                int pause = n;
                while (pause > 0 && !IsPause(text, pause)) pause--;
                if (pause > n * 0.35f) n = pause;
                else while (n > 1 && (NeverFirst.Contains(text[n]) || (IsKanji(text[n - 1]) && IsKanji(text[n])))) n--;
            }
            lines.Add(text[..n].Trim());
            text = text[n..];
        }
        return lines;

        static bool IsKanji(char sign) => sign is >= '一' and <= '龯';
    }

    /// <summary>Whether one who reads a text aloud breathes before this character. Dots after a sentence belong to the next one.</summary>
    public static bool IsPause(string text, int at)
    {
        if (at < 1 || !"。、！？…♪".Contains(text[at - 1]) || NeverFirst.Contains(text[at])) return false;
        return text[at - 1] != '…' || (at > 1 && !"。！？ ".Contains(text[at - 2]));
    }
}
