namespace Troupe.Client;

/// <summary>
/// Breaks the lines of the <see cref="Text"/> beside it by the Japanese rules, again whenever its rectangle changes its
/// width. Give the text to this component, not to the one beside it.
/// </summary>
public class KvJpnHyphenationProxy : Component
{
    [Set] private string text = "";
    private Text? uiText;

    public SceneObject RectTrs => Object;

    public Text UiText => uiText ??= Get<Text>()!;

    /// <summary>The text without the breaks.</summary>
    public string Text
    {
        get => text;
        set => UpdateText(text = value ?? "");
    }

    protected override void OnCreated() => Text = text.Length > 0 ? text : UiText.Content;

    protected override void OnResized() => UpdateText(text);

    /// <summary>The same as setting <see cref="Text"/>.</summary>
    public void GetText(string text) => Text = text;

    public void UpdateText(string text) => UiText.Content = GetFormatedText(text);

    public string GetFormatedText(string? message)
    {
        // A text that fits itself would give up its width without wrapping.
        UiText.Wrap = UiText.Fits;
        return string.IsNullOrEmpty(message) ? "" : KvHyphenationTable.Format(GetWordList(message), RectTrs.Size.X, GetTextWidth);
    }

    /// <summary>Cuts a text wherever a line may end.</summary>
    public List<string> GetWordList(string tmpText)
    {
        var words = new List<string>();
        int begin = 0;
        for (int i = 0; i < tmpText.Length; i++)
        {
            char before = i > 0 ? tmpText[i - 1] : '\0', now = tmpText[i], next = i + 1 < tmpText.Length ? tmpText[i + 1] : '\0';
            bool afterBracket = !KvHyphenationTable.IsLatin(now) && KvHyphenationTable.CheckHypBack(before);
            bool mayEnd = !char.IsHighSurrogate(now) && !KvHyphenationTable.CheckHypFront(next)
                && (afterBracket || !KvHyphenationTable.IsLatin(next) && !KvHyphenationTable.CheckHypBack(now));
            if (next != '\0' && !char.IsControl(now) && !mayEnd) continue;
            words.Add(tmpText[begin..(i + 1)]);
            begin = i + 1;
        }
        return words;
    }

    public float GetTextWidth(string message) => UiText.WidthOf(message);
}
