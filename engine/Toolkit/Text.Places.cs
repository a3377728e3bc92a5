namespace Troupe.Engine;

public partial class Text
{
    /// <summary>Where a caret before the character stands, in the object's own space: upright and without width.</summary>
    internal Rect CaretAt(int character)
    {
        var text = Lines;
        var rect = Object.Rect;
        int number = text.Lines.Count - 1;
        while (number > 0 && text.Lines[number].Character > character) number--;
        var line = text.Lines[number];
        float x = line.Width;
        foreach (ref readonly var placed in text.Glyphs.Slice(line.First, line.Count))
        {
            if (placed.Character < character) continue;
            x = placed.X;
            break;
        }
        return new Rect(LeftOf(line, rect) + x, TopOf(text, rect) - line.Top - line.Height, 0, line.Height);
    }

    /// <summary>The character before which a caret belongs that was put at a point of the object's own space.</summary>
    internal int CharacterAt(Vector2 own)
    {
        var text = Lines;
        var rect = Object.Rect;
        float down = TopOf(text, rect) - own.Y;
        int number = 0;
        while (number < text.Lines.Count - 1 && down > text.Lines[number].Top + text.Lines[number].Height) number++;
        var line = text.Lines[number];
        float x = own.X - LeftOf(line, rect);
        foreach (ref readonly var placed in text.Glyphs.Slice(line.First, line.Count))
            if (x < placed.X + placed.Glyph.Advance * text.StyleOf(placed).Size / 2) return placed.Character;
        if (number == text.Lines.Count - 1) return Content.Length;
        // Before the break: the next line's first character, or the line feed in front of it.
        int next = text.Lines[number + 1].Character;
        return next > 0 && Content[next - 1] == '\n' ? next - 1 : next;
    }
}
