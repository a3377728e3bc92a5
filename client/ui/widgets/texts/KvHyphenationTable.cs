namespace Troupe.Client;

/// <summary>Which characters may not begin or end a line, and which form words that stay whole.</summary>
public static class KvHyphenationTable
{
    /// <summary>Never at the beginning: closing brackets, small kana, marks of repetition, punctuation.</summary>
    public const string Front =
        ",)]｝、〕〉》」』】〙〗〟’”｠»ゝゞーァィゥェォッャュョヮヵヶぁぃぅぇぉっゃゅょゎゕゖㇰㇱㇲㇳㇴㇵㇶㇷㇸㇹㇷ゚ㇺㇻㇼㇽㇾㇿ々〻" +
        "‐゠–〜～?!‼⁇⁈⁉？！・:;/。.×）…‥％：；，．";

    /// <summary>Never at the end: opening brackets.</summary>
    public const string Back = "([｛〔〈《「『【〘〖〝‘“｟«（";

    public const string Latin = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789<>=/().,#";

    public static bool CheckHypFront(char c) => Front.Contains(c);

    public static bool CheckHypBack(char c) => Back.Contains(c);

    public static bool IsLatin(char c) => Latin.Contains(c);

    /// <summary>
    /// Sets words into lines of a width. Blanks at a break are dropped, and a word that is wider than a whole line is cut
    /// where the line ends.
    /// </summary>
    internal static string Format(List<string> words, float lineWidth, Func<string, float> measure)
    {
        // Sums of widths are not exact.
        float room = lineWidth + 0.01f, width = 0;
        using var text = new KvStringBuilder();
        foreach (string whole in words)
        {
            // A line feed is a word of its own, or ends one that began with a bracket.
            string word = whole.TrimEnd('\n');
            if (width > 0 && width + measure(word) > room)
            {
                text.Append('\n');
                width = 0;
                word = word.TrimStart(' ');
            }
            width += AppendWord(text, word, room, measure);
            if (!whole.EndsWith('\n')) continue;
            text.Append('\n');
            width = 0;
        }
        return text.ToString();
    }

    /// <summary>Returns the width of what stands on the last line.</summary>
    private static float AppendWord(KvStringBuilder text, string word, float room, Func<string, float> measure)
    {
        float width = measure(word);
        int begin = 0;
        for (int end = 2; width > room && end <= word.Length; end++)
        {
            if (end < word.Length && char.IsLowSurrogate(word[end]) || measure(word[begin..end]) <= room) continue;
            int cut = char.IsLowSurrogate(word[end - 1]) ? end - 2 : end - 1;
            if (cut <= begin) continue;
            text.Append(word[begin..cut]).Append('\n');
            begin = cut;
            width = measure(word[begin..]);
        }
        text.Append(word[begin..]);
        return width;
    }
}
