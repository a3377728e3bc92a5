namespace Troupe.Engine;

/// <summary>A text of one line for values that change each frame: fed from characters, it allocates nothing.</summary>
public sealed class StyledText : Lettering
{
    private char[] characters = [];
    private int length;

    public StyledText() => Weight = 900;

    /// <summary>What it shows, tags included.</summary>
    [Set] public string Content { get => new(characters, 0, length); set => SetCharacters(value ?? ""); }

    /// <summary>
    /// May begin with &lt;font="#rrggbb"&gt; or &lt;color=#rrggbb&gt;, closed by &lt;/font&gt; or &lt;/color&gt;.
    /// </summary>
    public void SetCharacters(ReadOnlySpan<char> text)
    {
        if (text.SequenceEqual(characters.AsSpan(0, length))) return;
        if (characters.Length < text.Length) characters = new char[Math.Max(16, text.Length)];
        text.CopyTo(characters);
        length = text.Length;
        Relayout();
    }

    public void SetCharacters(char[] buffer, int start, int length) => SetCharacters(buffer.AsSpan(start, length));

    public float PreferredWidth => Lines.Width;

    private protected override void SetLines(TextLines lines, float room) =>
        lines.Set(characters.AsSpan(0, length), Style, room, 1, tags: true);
}
