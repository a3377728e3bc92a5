/*
 * Lays out an existing text box in two stages. Turn, scale, size, place and colour are set on the
 * target itself; font, line spacing, alignment and outline need a Text on it. Since omitted values
 * are filled with defaults, a line that gives only a colour also resets the place and size.
 * SetStyle looks for the font among the built-in ones first, then asks the data provider.
 */
namespace Kv;

/// <summary>Places a text box and sets its type. What the line leaves out goes back to its default.</summary>
public sealed class CommandTextConfig(IExternalDataProvider externalDataProvider) : ICharagekiCommand
{
    public string CommandName => "textConfig";

    public void Execute(string[] arguments, Program program)
    {
        var line = new Arguments(arguments);
        var position = new Vector3(line.Float("x"), line.Float("y"), 0);
        var size = new Vector2(line.Float("w"), line.Float("h"));
        var scale = new Vector3(line.Float("sx", 1), line.Float("sy", 1), 1);
        float turn = line.Float("rz");
        int fontSize = line.Int("size", 40);
        float spacing = line.Float("lineSpacing", 1);
        // Either spelling will do: LastKey tells which one the line uses.
        float outline = line.Float(line.LastKey("outline", "outLine") ?? "outline");
        if (line.Target is not { } target) return;
        target.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(turn));
        target.Scale = scale;
        target.Size = size;
        target.LocalPosition = position;
        CommandCommon.SetColorAfterAll(target, line.Word("color", CommandCommon.c_WHITE), CommandCommon.TargetType.Text);
        if (target.Get<Text>() is not { } text) return;

        text.FontSize = Math.Max(1, fontSize);
        text.LineSpacing = spacing;
        SetStyle(text, line.Name("style", "Normal"), line.Name("font", "Arial"));
        int column = Array.IndexOf(["left", "center", "right"], line.Word("alignX", "left").ToLowerInvariant());
        int row = Array.IndexOf(["top", "middle", "bottom"], line.Word("alignY", "top").ToLowerInvariant());
        // Alignments count row by row, three to a row: "center" (1) and "middle" (1) give 1 * 3 +
        // 1 = 4. An unknown word for either axis leaves both as they are.
        if (column >= 0 && row >= 0) text.Align = (TextAlign)(row * 3 + column);

        // An outline that is there keeps its width.
        if (outline <= 0 || text.Outline <= 0) text.Outline = Math.Max(0, outline);
        string color = line.Word(line.LastKey("outlineColor", "outLineColor") ?? "outlineColor", "000000ff");
        if (outline > 0) CommandCommon.SetColorAfterAll(target, color, CommandCommon.TargetType.TextOutline);
    }

    /// <summary>A font that is found nowhere, as the default one, is the game's typeface.</summary>
    private void SetStyle(Text text, string style, string fontPath)
    {
        // An unknown style leaves the font, weight and slant alone.
        if (style is not ("Normal" or "Bold" or "Italic" or "BoldAndItalic")) return;
        var font = CommandCommon.BuiltIn<CharagekiFont>(fontPath) ?? externalDataProvider.ProvideFont(fontPath) ?? new();
        // "BoldAndItalic" passes both this test and the next.
        text.Weight = style.StartsWith("Bold") ? font.bold : font.normal;
        text.Italic = style.EndsWith("Italic");
    }
}
