namespace Troupe.Engine;

/// <summary>
/// A field that the player writes in, in place, with the system's input method. Editing eats Escape, which gives the
/// old text back, and Return, which is done with it or, with <see cref="MultiLine"/>, begins a line. A press elsewhere
/// is done with it too. Only one field is edited at a time.
/// </summary>
public sealed partial class TextEntry : Component, IPointerTarget, IDragTarget
{
    private static TextEntry? current;

    private string content = "", original = "";
    private int maxLength;

    [Set] public Text? Label { get; set; }

    /// <summary>Shown while the field is empty.</summary>
    [Set] public Graphic? Placeholder { get; set; }

    /// <summary>In characters as <see cref="string.Length"/> counts them; 0 for no limit. No pair is ever cut in two.</summary>
    [Set] public int MaxLength { get => maxLength; set { maxLength = value; Content = Cut(content, maxLength); } }
    [Set] public bool MultiLine { get; set; }
    [Set] public bool Interactable { get; set; } = true;

    [Set]
    public string Content
    {
        get => content;
        set
        {
            value = Cut(value ?? "", maxLength);
            if (content == value) return;
            content = value;
            Interrupt();
            caret = anchor = value.Length;
            Show();
            Tell(Changed);
        }
    }

    public bool IsEditing => ReferenceEquals(current, this);

    /// <summary>The last editing was given up with Escape, or its screen went away.</summary>
    public bool WasCanceled { get; private set; }

    /// <summary>The player has ended the last editing to go on to the next field.</summary>
    public bool WasTabbed { get; private set; }

    /// <summary>After every change, by the player or by code.</summary>
    public event Action<string>? Changed;

    /// <summary>The player has finished; the field keeps its text.</summary>
    public event Action<string>? Ended;

    public void Edit()
    {
        if (IsEditing || !IsActiveAndEnabled) return;
        current?.EndEdit();
        current = this;
        original = content;
        WasCanceled = WasTabbed = false;
        caret = anchor = content.Length;
        Show();
    }

    /// <summary>What is typed next replaces the whole text.</summary>
    public void SelectAll()
    {
        anchor = 0;
        PutCaret(content.Length, select: true);
    }

    public void EndEdit() => End(canceled: false);

    private void End(bool canceled)
    {
        if (!canceled) Settle();
        // Whoever was told of the settled text may have ended the editing.
        if (!IsEditing) return;
        current = null;
        Input.TextArea = null;
        WasCanceled = canceled;
        Interrupt();
        anchor = caret;
        if (canceled) Content = original;
        Show();
        Tell(Ended);
    }

    private void Tell(Action<string>? listeners)
    {
        try { listeners?.Invoke(content); }
        catch (Exception e) { Log.Exception(e, this); }
    }

    /// <summary>Ends the editing when something outside the field was pressed; true when it did.</summary>
    internal static bool Leave(SceneObject? pressed)
    {
        if (current is not { } entry) return false;
        // What came in with the press was typed before it.
        TakeStrokes();
        if (current is { } now && !now.Object.Contains(pressed)) now.EndEdit();
        return !entry.IsEditing;
    }

    protected override void OnStarted() => Show();

    protected override void OnDisabled() => End(canceled: true);

    // ---- pointer -----------------------------------------------------------------------------------------

    bool IDragTarget.DragsAtOnce => IsEditing;

    void IPointerTarget.OnPointerDown(PointerEvent e) => PutCaretUnder(e, select: false);

    void IDragTarget.OnDrag(PointerEvent e) => PutCaretUnder(e, select: true);

    private void PutCaretUnder(PointerEvent e, bool select)
    {
        if (!IsEditing || Label == null) return;
        Settle();
        PutCaret(Label.CharacterAt(e.In(Label.Object)), select);
    }

    void IPointerTarget.OnPointerClick(PointerEvent e)
    {
        if (Interactable) Edit();
    }

    /// <summary>The start of a text in so many characters, without half a pair at its end.</summary>
    private static string Cut(string text, int most)
    {
        if (most <= 0 || text.Length <= most) return text;
        return text[..(char.IsHighSurrogate(text[most - 1]) ? most - 1 : most)];
    }
}
