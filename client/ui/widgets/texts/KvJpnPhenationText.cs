namespace Troupe.Client;

/// <summary>A text that breaks its lines by the Japanese rules, at the width that its rectangle has when it is set.</summary>
public class KvJpnPhenationText : Text
{
    private const char s_EMPTY_CHAR = '\0';

    /// <summary>The text as shown. One that brings its own line breaks is shown unchanged.</summary>
    public string text
    {
        get => Content;
        set => Content = value?.Contains('\n') == true ? value : FormatText(value);
    }

    protected override void OnStarted() => Wrap = false;

    public static bool IsLatinJpnPhenation(char c) => KvHyphenationTable.IsLatin(c);

    public static bool IsFrontJpnPhenation(char c) => KvHyphenationTable.CheckHypFront(c);

    public static bool IsBackJpnPhenation(char c) => KvHyphenationTable.CheckHypBack(c);

    public string FormatText(string? pStr) =>
        string.IsNullOrEmpty(pStr) ? "" : KvHyphenationTable.Format(GetWordList(pStr), Object.Size.X, GetTextWidth);

    /// <summary>Cuts a text wherever a line may end.</summary>
    public List<string> GetWordList(string pStr)
    {
        var words = new List<string>();
        int begin = 0;
        for (int i = 0; i < pStr.Length; i++)
        {
            char c = pStr[i], next = i + 1 < pStr.Length ? pStr[i + 1] : s_EMPTY_CHAR;
            bool mayEnd = !char.IsHighSurrogate(c) && !IsFrontJpnPhenation(next)
                && (!IsLatinJpnPhenation(c) || !IsLatinJpnPhenation(next) || IsFrontJpnPhenation(c));
            if (!mayEnd && !IsBackJpnPhenation(next) && next != s_EMPTY_CHAR) continue;
            words.Add(pStr[begin..(i + 1)]);
            begin = i + 1;
        }
        return words;
    }

    public float GetTextWidth(string pStr) => WidthOf(pStr);
}
