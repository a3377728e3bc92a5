namespace Troupe.Engine;

/// <summary>
/// A text in M PLUS 1. With <see cref="Tags"/> it understands &lt;color=#rrggbb&gt;, &lt;size=24&gt;, &lt;b&gt; and
/// &lt;i&gt;; what other people wrote goes through <see cref="Plain"/> first.
/// </summary>
public partial class Text : Lettering, IArranges
{
    private static readonly TextLines Scratch = new();

    private string content = "";
    private bool wrap = true, phrases, tags = true, fits, shrinks;
    private float lineSpacing = 1, preferredWidth = -1;

    [Set] public string Content { get => content; set => Lay(ref content, value ?? ""); }

    /// <summary>Breaks lines at the width of the rectangle: latin words stay whole, Japanese breaks between characters.</summary>
    [Set] public bool Wrap { get => wrap; set => Lay(ref wrap, value); }

    /// <summary>
    /// Lines break after 、 or 】 and the like, and before （, wherever that is possible, so that names stay whole. A phrase that is
    /// too long for a line breaks after a particle.
    /// </summary>
    [Set] public bool Phrases { get => phrases; set => Lay(ref phrases, value); }

    [Set] public bool Tags { get => tags; set => Lay(ref tags, value); }

    [Set] public float LineSpacing { get => lineSpacing; set => Lay(ref lineSpacing, value); }

    /// <summary>The object takes the size that the text needs; with <see cref="Wrap"/> only the height.</summary>
    [Set] public bool Fits { get => fits; set => Lay(ref fits, value); }

    /// <summary>Sets a text that is too large for its rectangle in smaller type: too wide, or with <see cref="Wrap"/> too high.</summary>
    [Set] public bool Shrinks { get => shrinks; set => Lay(ref shrinks, value); }

    /// <summary>The width that the text would take without any wrapping or shrinking.</summary>
    public float PreferredWidth => preferredWidth >= 0 ? preferredWidth : preferredWidth = WidthOf(content);

    /// <summary>The height that the text takes in the width that it has.</summary>
    public float PreferredHeight => content.Length == 0 ? 0 : Lines.Height;

    /// <summary>
    /// Runs after the text has asked for a new layout: its content, type or rectangle changed, or it became active.
    /// </summary>
    public event Action? LayoutChanged;

    public override void Relayout()
    {
        preferredWidth = -1;
        base.Relayout();
        if (fits) Layout.Due(this);
        LayoutChanged?.Invoke();
    }

    /// <summary>The width that another text would take here, tags and all.</summary>
    public float WidthOf(ReadOnlySpan<char> other)
    {
        Scratch.Set(other, Style, float.PositiveInfinity, lineSpacing, tags);
        return Scratch.Width;
    }

    /// <summary>The width of one line in a size and weight.</summary>
    public static float Measure(ReadOnlySpan<char> line, float size, int weight = 700)
    {
        var face = FontFace.Of(weight);
        float width = 0;
        foreach (var rune in line.EnumerateRunes()) width += face[rune.Value].Advance;
        return width * size;
    }

    /// <summary>Makes the tags in somebody's text inert: it shows as it was written.</summary>
    public static string Plain(string text) => text.Contains('<') ? text.Replace("<", "<\u200B") : text;

    protected override void OnEnabled() => LayoutChanged?.Invoke();

    protected override void OnResized() => Relayout();

    private protected override float Room => wrap ? Object.Size.X : float.PositiveInfinity;

    private protected override void SetLines(TextLines lines, float room)
    {
        lines.Set(content, Style, room, lineSpacing, tags, phrases);
        if (!shrinks) return;
        if (wrap)
        {
            // Smaller type also breaks elsewhere, so the height has to be tried.
            for (float size = FontSize * 0.95f; lines.Height > Object.Size.Y && size > FontSize / 2; size *= 0.95f)
                lines.Set(content, Style with { Size = size }, room, lineSpacing, tags, phrases);
            return;
        }
        float width = Object.Size.X;
        if (width <= 0 || lines.Width <= width) return;
        lines.Set(content, Style with { Size = FontSize * width / lines.Width }, room, lineSpacing, tags);
    }

    bool IArranges.IsOn => fits;

    void IArranges.Arrange()
    {
        float height = PreferredHeight;
        Object.Size = new Vector2(wrap ? Object.Size.X : PreferredWidth, height);
    }
}
