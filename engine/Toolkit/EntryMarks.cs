namespace Troupe.Engine;

/// <summary>Caret, selection, and the line under what an input method is working on, drawn over an edited text.</summary>
internal sealed class EntryMarks : Graphic
{
    private const float Blink = 0.5f;
    private static readonly Color Chosen = Color.Parse("#2fb3bd59");

    private Text text = null!;
    private int caret, other, first, last;
    private bool isLit;
    private double since;

    public static EntryMarks On(Text text)
    {
        var at = new SceneObject("marks", text.Object);
        at.Fill();
        var marks = at.Add<EntryMarks>();
        marks.text = text;
        return marks;
    }

    /// <summary>Chooses from the caret to another character, and underlines from the first to the last.</summary>
    public void Set(int caret, int other, int first, int last)
    {
        (this.caret, this.other, this.first, this.last) = (caret, other, first, last);
        since = Time.Real;
        isLit = true;
        Rebuild();
    }

    protected override void OnFrame()
    {
        bool lit = (int)((Time.Real - since) / Blink) % 2 == 0;
        if (lit == isLit) return;
        isLit = lit;
        Rebuild();
    }

    protected override void Build(MeshBuilder mesh)
    {
        for (int i = Math.Min(caret, other); i < Math.Max(caret, other); i++) mesh.Quad(AreaOf(i), default, Chosen);
        for (int i = first; i < last; i++) mesh.Quad(AreaOf(i) with { Height = 2 }, default, text.Color);
        var at = text.CaretAt(caret);
        if (isLit) mesh.Quad(new Rect(at.X - 1, at.Y + at.Height * 0.08f, 2, at.Height * 0.84f), default, text.Color);
    }

    private Rect AreaOf(int character)
    {
        Rect start = text.CaretAt(character), end = text.CaretAt(character + 1);
        // The last character of a line reaches as far as it is wide.
        return start with { Width = end.Y == start.Y ? end.X - start.X : text.FontSize };
    }
}
