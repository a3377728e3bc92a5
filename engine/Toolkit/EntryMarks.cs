namespace Troupe.Engine;

/// <summary>Caret, selection, and the line under what an input method is working on, drawn over an edited text.</summary>
internal sealed class EntryMarks : Graphic
{
    private const float Blink = 0.5f;
    private static readonly Color Chosen = Color.Parse("#2fb3bd59");

    private Text text = null!;
    private int caret, other;
    private bool isWorking, isLit;
    private double since;

    public static EntryMarks On(Text text)
    {
        var at = new SceneObject("marks", text.Object);
        at.Fill();
        var marks = at.Add<EntryMarks>();
        marks.text = text;
        return marks;
    }

    /// <summary>Marks from one character to another, with the caret at the first.</summary>
    public void Set(int caret, int other, bool isWorking)
    {
        this.caret = caret;
        this.other = other;
        this.isWorking = isWorking;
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
        int first = Math.Min(caret, other);
        int last = Math.Max(caret, other);
        for (int i = first; i < last; i++)
        {
            Rect from = text.CaretAt(i), to = text.CaretAt(i + 1);
            // The last character of a line reaches as far as it is wide.
            float width = to.Y == from.Y ? to.X - from.X : text.FontSize;
            var area = new Rect(from.X, from.Y, width, from.Height);
            mesh.Quad(isWorking ? area with { Height = 2 } : area, default, isWorking ? text.Color : Chosen);
        }
        var at = text.CaretAt(caret);
        if (isLit) mesh.Quad(new Rect(at.X - 1, at.Y + at.Height * 0.08f, 2, at.Height * 0.84f), default, text.Color);
    }
}
