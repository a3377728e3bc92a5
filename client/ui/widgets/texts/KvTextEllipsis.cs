/*
 * Listens to the layout changes of the text beside it and, when the preferred width exceeds the
 * rectangle, overwrites the content with a shortened one, so the full text is not kept here.
 */
namespace Troupe.Client;

/// <summary>Cuts the one-line text beside it to the width of its rectangle and puts three dots at the cut.</summary>
public class KvTextEllipsis : Component
{
    private Text? target;

    protected override void OnCreated()
    {
        target = Get<Text>();
        if (target == null) return;
        target.LayoutChanged += DoEllipsis;
        target.Relayout();
    }

    protected override void OnDestroyed()
    {
        if (target != null) target.LayoutChanged -= DoEllipsis;
    }

    public void DoEllipsis()
    {
        if (target == null || !target.IsActiveAndEnabled || !NeedsEllipsis(target)) return;
        string text = target.Content;
        float width = target.Object.Size.X;
        // Grows while two characters more than it still fit, so the last one that would fit gives
        // way to the dots: of ten characters with room for six, five stay.
        int length = 0;
        while (length < text.Length && GetPreferredWidth(text[..Math.Min(length + 2, text.Length)]) <= width) length++;
        // A cut inside a surrogate pair would leave half a character before the dots.
        if (length > 0 && char.IsHighSurrogate(text[length - 1])) length--;
        target.Content = length < text.Length ? text[..length] + "..." : text;
    }

    public static bool NeedsEllipsis(Text text) => IsOverSize(text.Object.Size.X, text.PreferredWidth);

    public static bool IsOverSize(float textBoxWidth, float preferredWidth) => textBoxWidth < preferredWidth;

    public float GetPreferredWidth(string str) => target!.WidthOf(str);
}
