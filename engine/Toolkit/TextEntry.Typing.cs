/*
 * Turns the strokes of a frame into edits of the one field being edited. Each stroke is committed
 * text, an input method's composition, a command or a plain key, and edits made here end in
 * Replace, which rebuilds the content and collapses the selection. The selection lies between
 * caret and anchor, in either order, both being indices into content. A composition stays out of
 * content until it is committed or settled, and while it has length other keys are dropped.
 */
using System.Globalization;

namespace Troupe.Engine;

public sealed partial class TextEntry
{
    private Input.Composition composition = Input.Composition.None;
    private int caret, anchor;

    /// <summary>Hands what was typed in this frame to the field that is edited.</summary>
    internal static void TakeStrokes()
    {
        if (current is null) return;
        Input.Eat(Key.Escape);
        // The loop reads current anew for each stroke, since a stroke or a listener may end the
        // editing or begin it in another field, which then gets the rest.
        Input.Eat(Key.Return);
        while (current is { } entry && Input.TakeStroke(out var stroke)) entry.Take(stroke);
        current?.Follow();
    }

    private void Take(in Input.Stroke stroke)
    {
        if (stroke.Text is { } text)
        {
            // Cleared before Insert, whose Show would otherwise draw the composition beside the
            // committed text.
            composition = Input.Composition.None;
            Insert(text);
        }
        else if (stroke.Composition is { } working)
        {
            // Only a composition with length replaces the selection; an empty one leaves it alone.
            if (working.Length > 0 && caret != anchor) Insert("");
            composition = working;
            Show();
        }
        else if (composition.Length > 0) { /* The input method has the keys. */ }
        else if (stroke.IsCommand && stroke.Key is Key.A or Key.C or Key.V or Key.X) Obey(stroke.Key);
        else Take(stroke.Key);
    }

    /// <summary>Takes what the input method is working on as it stands.</summary>
    private void Settle()
    {
        if (composition.Length == 0) return;
        // Read first, because Interrupt empties the composition.
        string text = composition.Text;
        Interrupt();
        Insert(text);
    }

    /// <summary>Gives up what the input method is working on.</summary>
    private void Interrupt()
    {
        if (composition.Length == 0) return;
        composition = Input.Composition.None;
        Input.Interrupt();
    }

    private void Obey(Key command)
    {
        if (command == Key.A) SelectAll();
        else if (command == Key.V) Insert(Desktop.Clipboard);
        else if (caret != anchor)
        {
            Desktop.Clipboard = content[Math.Min(caret, anchor)..Math.Max(caret, anchor)];
            if (command == Key.X) Insert("");
        }
    }

    private void Take(Key key)
    {
        int first = Math.Min(caret, anchor);
        int last = Math.Max(caret, anchor);
        switch (key)
        {
            case Key.Escape: End(canceled: true); break;
            case Key.Return when MultiLine: Insert("\n"); break;
            case Key.Return: EndEdit(); break;
            case Key.Tab:
                WasTabbed = true;
                EndEdit();
                break;
            // With nothing selected, the range grows back by one visible character; at 0 it stays
            // empty and nothing changes.
            case Key.Backspace: Replace(first == last ? Before(first) : first, last, ""); break;
            case Key.Delete: Replace(first, first == last ? After(last) : last, ""); break;
            case Key.Left: PutCaret(first == last ? Before(caret) : first, select: false); break;
            case Key.Right: PutCaret(first == last ? After(caret) : last, select: false); break;
            case Key.Home: PutCaret(0, select: false); break;
            case Key.End: PutCaret(content.Length, select: false); break;
            case Key.Up: PutCaretBeside(1); break;
            case Key.Down: PutCaretBeside(-1); break;
        }
    }

    /// <summary>Puts text in place of what is selected, as much as the limit allows.</summary>
    private void Insert(string text)
    {
        // Control characters are dropped, so a pasted "\r\n" becomes "\n" in a multi-line field
        // and nothing in others.
        string clean = new([.. text.Where(c => !char.IsControl(c) || c == '\n' && MultiLine)]);
        int first = Math.Min(caret, anchor);
        int last = Math.Max(caret, anchor);
        // What is selected makes room: with a limit of 10, 8 characters and 3 of them selected, 5
        // fit.
        int room = maxLength - (content.Length - (last - first));
        Replace(first, last, maxLength <= 0 ? clean : room <= 0 ? "" : Cut(clean, room));
    }

    private void Replace(int first, int last, string text)
    {
        string changed = string.Concat(content.AsSpan(0, first), text, content.AsSpan(last));
        bool isNew = changed != content;
        content = changed;
        caret = anchor = first + text.Length;
        Show();
        // Told last, when content and caret agree, as a listener may set Content or end the
        // editing.
        if (isNew) Tell(Changed);
    }

    private void PutCaret(int at, bool select)
    {
        caret = Math.Clamp(at, 0, content.Length);
        if (!select) anchor = caret;
        Show();
    }

    private void PutCaretBeside(int lines)
    {
        if (!MultiLine || Label == null) return;
        var at = Label.CaretAt(caret);
        PutCaret(Label.CharacterAt(new Vector2(at.X, at.Center.Y + at.Height * lines)), select: false);
    }

    /// <summary>One character as the player sees it, which may be several in the text.</summary>
    private int After(int at) => at + StringInfo.GetNextTextElementLength(content.AsSpan(at));

    private int Before(int at)
    {
        // Walks from the start, because text elements are measured forwards only. In "e", a
        // combining accent and "x", 3 leads to 2, and 2 to 0.
        int before = 0;
        while (before < at && After(before) is var next && next < at) before = next;
        return before;
    }
}
