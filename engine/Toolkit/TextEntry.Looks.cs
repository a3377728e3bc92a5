namespace Troupe.Engine;

public sealed partial class TextEntry
{
    private EntryMarks? marks;
    private float shift;
    private int? candidatesAt;

    /// <summary>Shows text, selection and caret as they are now.</summary>
    private void Show()
    {
        if (Placeholder != null) Placeholder.Enabled = content.Length == 0 && composition.Length == 0 && !IsEditing;
        if (Label == null) return;
        Label.Tags = false;
        int at = Math.Min(caret, content.Length);
        Label.Content = composition.Length == 0 ? content : content.Insert(at, composition.Text);
        if (!IsEditing)
        {
            if (marks != null) marks.Object.Active = false;
            Slide(0);
            return;
        }
        if (marks == null) marks = EntryMarks.On(Label);
        marks.Object.Active = true;
        marks.Set(at + composition.Last, anchor + composition.First, at, at + composition.Length);
    }

    /// <summary>Keeps the caret in sight, with what is being chosen, and the input method's candidates beside the word.</summary>
    private void Follow()
    {
        if (Label == null) return;
        if (!MultiLine)
        {
            KeepInSight(Label, caret + composition.First);
            KeepInSight(Label, caret + composition.Last);
        }
        if (Label.Object.GetAbove<Canvas>(true)?.DrawnBy is not { } camera) return;
        // The candidates stay where the word began. When ibus is told of another place it holds back the next letter, and in a text that is
        // centred, or too long for its field, every letter moves the word.
        int? wordAt = composition.Length > 0 ? caret : null;
        if (wordAt is not null && wordAt == candidatesAt && Input.TextArea is not null) return;
        candidatesAt = wordAt;
        var at = Label.CaretAt(Math.Min(caret, anchor));
        var matrix = Label.Object.WorldMatrix;
        var low = camera.WorldToScreen(Vector3.Transform(new Vector3(at.Min, 0), matrix)).XY();
        var high = camera.WorldToScreen(Vector3.Transform(new Vector3(at.Max, 0), matrix)).XY();
        Input.TextArea = new Rect(low, high - low);
    }

    private void KeepInSight(Text label, int character)
    {
        var rect = label.Object.Rect;
        float at = label.CaretAt(character).X;
        if (label.PreferredWidth <= rect.Width) Slide(0);
        else if (at + shift > rect.Right) Slide(rect.Right - at);
        else if (at + shift < rect.X) Slide(rect.X - at);
    }

    /// <summary>A line that is longer than its field moves under it; the field's mask cuts it.</summary>
    private void Slide(float to)
    {
        if (to == shift) return;
        Label!.Object.AnchoredPosition += new Vector2(to - shift, 0);
        shift = to;
    }
}
