using System.Text;

namespace Troupe.Engine;

/// <summary>
/// Characters set into lines: tags are read, words kept whole, places worked out. Setting again allocates nothing
/// once it has held as much before.
/// </summary>
internal sealed class TextLines
{
    /// <summary>
    /// The part of the font size that a line takes, and how high its middle lies over the baseline: that is where
    /// kanji, capitals and digits have theirs, so that labels look centred.
    /// </summary>
    public const float LineHeight = 1.3f, Middle = 0.37f;

    /// <summary>A glyph with its pen's distance from the line's start.</summary>
    public struct Placed { public Glyph Glyph; public float X; public int Style, Character; public bool IsSpace; }

    /// <summary>
    /// A run of glyphs, and the character of the text with which it begins. Baseline and top count down from the
    /// text's top.
    /// </summary>
    public struct Line { public int First, Count, Character; public float Width, Baseline, Top, Height; }

    /// <summary>A space stays behind on the line that it ends.</summary>
    private const string NeverFirst = " \u3000、。，．,.)]｝〕〉》」』】〙〗〟｠»”’）！？!?‼⁇⁈⁉：；:;/％%ー…‥・〜～‐゠–々〻ゝゞヽヾ゛゜" +
        "ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶㇰㇱㇲㇳㇴㇵㇶㇷㇸㇹㇺㇻㇼㇽㇾㇿ";

    private const string NeverLast = "([｛〔〈《「『【〘〖〝｟«（“‘";

    /// <summary>What a phrase ends with. One begins with a bracket, too.</summary>
    private const string PhraseEnds = "、。】」』！？";

    /// <summary>A word ends with one of these where no more hiragana follow.</summary>
    private const string Particles = "はがをにのでとへもて";

    private Placed[] glyphs = new Placed[16];
    private int count;
    private readonly List<Line> lines = [];
    private readonly List<TextStyle> styles = [];
    private readonly List<int> open = [];

    public ReadOnlySpan<Placed> Glyphs => glyphs.AsSpan(0, count);
    public List<Line> Lines => lines;
    public TextStyle StyleOf(in Placed placed) => styles[placed.Style];
    public float Width { get; private set; }
    public float Height { get; private set; }

    /// <param name="room">The width at which lines break; infinite for no breaks but the text's own.</param>
    /// <param name="phrases">Breaks between phrases wherever one fits into a line, or else after a word that can be told.</param>
    public void Set(ReadOnlySpan<char> text, TextStyle style, float room, float spacing, bool tags, bool phrases = false)
    {
        count = 0;
        lines.Clear();
        styles.Clear();
        open.Clear();
        styles.Add(style);
        open.Add(0);
        Width = 0;
        Height = 0;
        int first = 0, breakAt = 0, phraseAt = 0, wordAt = 0, begin = 0;
        float x = 0;
        for (int i = 0; i < text.Length;)
        {
            if (tags && text[i] == '<' && TextTag.TryRead(text[i..], out var tag))
            {
                Apply(tag);
                i += tag.Length;
                continue;
            }
            Rune.DecodeFromUtf16(text[i..], out var rune, out int length);
            int at = i;
            i += length;
            if (rune.Value == '\n')
            {
                EndLine(begin, first, count, spacing);
                first = count;
                breakAt = count;
                begin = i;
                x = 0;
                continue;
            }
            int now = open[^1];
            var glyph = FontFace.Of(styles[now].Weight)[rune.Value];
            float advance = glyph.Advance * styles[now].Size;
            bool isSpace = rune.Value is ' ' or '\u3000';
            if (count > first && MayBreak(text, glyphs[count - 1].Character, at))
            {
                breakAt = count;
                if (phrases)
                {
                    int end = count - 1;
                    while (end > first && glyphs[end].IsSpace) end--;
                    char last = text[glyphs[end].Character], next = text[at];
                    if (PhraseEnds.Contains(last) || next == '（') phraseAt = count;
                    if (Particles.Contains(last) && next is < 'ぁ' or > 'ん') wordAt = count;
                }
            }
            while (x + advance > room + 0.01f && !isSpace && count > first)
            {
                if (phraseAt > first) breakAt = phraseAt;
                else if (wordAt > first) breakAt = wordAt;
                else if (breakAt <= first) breakAt = count;
                EndLine(begin, first, breakAt, spacing, wrapped: true);
                first = breakAt;
                begin = first < count ? glyphs[first].Character : at;
                x -= first < count ? glyphs[first].X : x;
                for (int g = count - 1; g >= first; g--) glyphs[g].X -= glyphs[first].X;
            }
            if (count == glyphs.Length) Array.Resize(ref glyphs, count * 2);
            glyphs[count++] = new Placed { Glyph = glyph, X = x, Style = now, Character = at, IsSpace = isSpace };
            x += advance;
        }
        EndLine(begin, first, count, spacing);
    }

    private void EndLine(int character, int first, int end, float spacing, bool wrapped = false)
    {
        float size = 0;
        for (int i = first; i < end; i++) size = MathF.Max(size, styles[glyphs[i].Style].Size);
        if (first == end) size = styles[open[^1]].Size;
        float height = size * LineHeight * (lines.Count == 0 ? 1 : spacing);
        int last = end - 1;
        while (wrapped && last > first && glyphs[last].IsSpace) last--;
        float width = end == first ? 0 : glyphs[last].X + glyphs[last].Glyph.Advance * styles[glyphs[last].Style].Size;
        float baseline = Height + height - size * (LineHeight / 2 - Middle);
        lines.Add(new Line
        {
            First = first, Count = end - first, Character = character,
            Width = width, Baseline = baseline, Top = Height, Height = height,
        });
        Height += height;
        Width = MathF.Max(Width, width);
    }

    /// <summary>Whether a line may end between two neighbours: after spaces, and around all that is no latin word.</summary>
    private static bool MayBreak(ReadOnlySpan<char> text, int before, int after)
    {
        char a = text[before], b = text[after];
        if (a == ' ') return true;
        if (NeverFirst.Contains(b) || NeverLast.Contains(a)) return false;
        return IsWide(a) || IsWide(b);
    }

    private static bool IsWide(char c) => c >= '\u2E80';

    private void Apply(in TextTag tag)
    {
        if (tag.Closes)
        {
            if (open.Count > 1) open.RemoveAt(open.Count - 1);
            return;
        }
        open.Add(styles.Count);
        styles.Add(tag.Change(styles[open[^2]]));
    }
}
