/*
 * Reads one tag at the start of a span and turns it into a change of style. TextLines calls
 * TryRead at each '<', skips Length characters on success and sets the '<' as an ordinary
 * character on failure. It then applies Change to the innermost open style, while a closing tag
 * only drops that style, whatever its kind.
 */
using System.Globalization;

namespace Troupe.Engine;

/// <summary>One tag of a text. What is no tag shows as it stands.</summary>
internal readonly record struct TextTag(TextTag.Kind What, int Length, bool Closes, float Size = 0, Color Color = default)
{
    public enum Kind { Bold, Italic, Size, Color }

    private static readonly Dictionary<string, Color> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = Color.White, ["black"] = Color.Black, ["red"] = new(1, 0, 0), ["green"] = new(0, 0.5f, 0),
        ["blue"] = new(0, 0, 1), ["yellow"] = new(1, 1, 0), ["orange"] = new(1, 0.65f, 0), ["grey"] = new(0.5f, 0.5f, 0.5f),
    };

    /// <summary>
    /// Finds a colour by a slice of the text without allocating a string, still ignoring case.
    /// </summary>
    private static readonly Dictionary<string, Color>.AlternateLookup<ReadOnlySpan<char>> ByName =
        Names.GetAlternateLookup<ReadOnlySpan<char>>();

    /// <summary>Reads the tag at the start of the text.</summary>
    public static bool TryRead(ReadOnlySpan<char> text, out TextTag tag)
    {
        tag = default;
        int end = text.IndexOf('>');
        // Refuses a missing '>' (-1) and "<>" (1).
        if (end < 2) return false;
        var inner = text[1..end];
        bool closes = inner[0] == '/';
        if (closes) inner = inner[1..];
        int equals = inner.IndexOf('=');
        var value = equals < 0 ? default : inner[(equals + 1)..].Trim('"');
        var name = equals < 0 ? inner : inner[..equals];
        float size = 0;
        var color = Color.White;
        Kind kind;
        switch (name)
        {
            case "b": kind = Kind.Bold; break;
            case "i": kind = Kind.Italic; break;
            // A closing tag needs no value; an opening one whose value cannot be read is no tag.
            case "size" when closes || float.TryParse(value, CultureInfo.InvariantCulture, out size): kind = Kind.Size; break;
            case "color" or "font" when closes || Color.TryParse(value, out color) || ByName.TryGetValue(value, out color):
                kind = Kind.Color;
                break;
            default: return false;
        }
        tag = new TextTag(kind, end + 1, closes, size, color);
        return true;
    }

    /// <summary>
    /// Returns a varied copy. Nested bold adds up: 400 becomes 600, 800, then stops at 900.
    /// </summary>
    public TextStyle Change(TextStyle style) => What switch
    {
        Kind.Bold => style with { Weight = Math.Min(900, style.Weight + 200) },
        Kind.Italic => style with { Italic = true },
        Kind.Size => style with { Size = Size },
        _ => style with { Color = Color, Tinted = true },
    };
}
