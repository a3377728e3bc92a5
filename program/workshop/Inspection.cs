using System.Numerics;
using System.Text.RegularExpressions;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe;

/// <summary>What a careful eye would find wrong with the texts on the screen.</summary>
internal static partial class Inspection
{
    /// <summary>No type is set smaller, and none ends up smaller than the second by shrinking to its box.</summary>
    private const float SmallestType = 18, SmallestShrunk = 12;

    /// <summary>Lines have some air around their glyphs.</summary>
    private const float Slack = 6;

    public static bool LooksLikeCode(string text) => Code().IsMatch(text);

    public static List<string> OfTexts()
    {
        var faults = new List<string>();
        foreach (var (graphic, mask, fade) in DrawOrder.Sections.SelectMany(section => section.Entries).ToList())
        {
            if (graphic is not Lettering { Alpha: > 0 } text || fade is { Alpha: 0 }) continue;
            bool scrolls = text.GetAbove<KvListBase>() is not null || text.GetAbove<ScrollView>() is not null;
            if (FaultOf(text, mayBeOutside: scrolls || mask is not null) is not { } fault) continue;
            string words = (Sight.TextOn(text.Object) ?? "").ReplaceLineEndings(" ");
            faults.Add($"{Sight.PathOf(text.Object)} \"{(words.Length > 20 ? words[..20] + "…" : words)}\" {fault}");
        }
        return faults;
    }

    private static string? FaultOf(Lettering text, bool mayBeOutside)
    {
        var (area, lines, size) = text.Extent();
        var at = text.Object;
        var box = text.Object.Rect;
        if (size == 0 || at.WorldScale.Y == 0) return null;
        if (Sight.TextOn(at) is { } words && at.GetAbove<TextEntry>() is null && (LooksLikeCode(words) || Gap().IsMatch(words)))
            return "shows a code or a gap instead of a text";
        if (text.FontSize * MathF.Max(1, at.WorldScale.Y) < SmallestType) return $"has font size {text.FontSize}, below {SmallestType}";
        if (size < SmallestShrunk && size < text.FontSize) return $"shrinks to {size:0} to fit its box";
        // A box without width, or lower than its one line, only says where the text stands.
        bool isTooWide = box.Width > 0 && area.Width > box.Width + Slack, isTooHigh = lines > 1 && area.Height > box.Height + size / 2;
        if ((isTooWide || isTooHigh) && at.GetAbove<TextEntry>() is null)
            return $"is cut off: it needs {area.Width:0} x {area.Height:0}, its box is {box.Width:0} x {box.Height:0}";
        Vector2 a = Sight.OnScreen(at, area.Min), b = Sight.OnScreen(at, area.Max);
        var beyond = Vector2.Max(-Vector2.Min(a, b), Vector2.Max(a, b) - Screen.Size);
        return !mayBeOutside && MathF.Max(beyond.X, beyond.Y) is > Slack and var far ? $"is off the screen by {far:0}" : null;
    }

    [GeneratedRegex(@"^[a-z][a-z0-9_]+(/[a-z][a-z0-9_]*)+$")]
    private static partial Regex Code();

    [GeneratedRegex(@"\{\d+(:[^}]*)?\}")]
    private static partial Regex Gap();
}
