/*
 * Turns each row of a text table into an 820 by 400 JPEG. All reads the rows once, and Make paints
 * one of them when it is called. Painting goes from back to front: the faded place, the board with
 * its heading and motifs, then the idol at the left.
 */
using SkiaSharp;
using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>The picture of a page of rules: an idol explains, with the things that it is about.</summary>
internal sealed record RuleArt(string Name, string Heading, string Place, Idol Idol, string[] Motifs)
{
    /// <summary>
    /// Five fields a row: name, heading, place, idol id, and the motifs parted by a comma and a
    /// space.
    /// </summary>
    public static IReadOnlyList<RuleArt> All { get; } = TextTable.Read("art/rules", f =>
        new RuleArt(f[0], f[1], f[2], Roster.Idol(int.Parse(f[3])), f[4].Split(", ")));

    public byte[] Make() => Canvas.Jpeg(820, 400, canvas =>
    {
        var pen = new Pen(canvas);
        canvas.DrawPlace(Place, new SKRect(0, 0, 820, 400));
        canvas.DrawColor(SKColors.White.Fade(0.25f), SKBlendMode.SrcOver);
        var board = Shapes.Box(268, 52, 516, 296, 20);
        pen.Soft(Shapes.Box(268, 60, 516, 296, 20), new SKColor(43, 49, 80, 80), 8);
        pen.Fill(board, SKColors.White.Fade(0.96f));
        pen.Line(board, Idol.Colour, 4);
        pen.Fill(Curve.Loop((272, 190, 1), (236, 214, 1), (272, 226, 1)), SKColors.White);
        pen.Title(Heading, 526, 124, 40, Idol.Colour.Shade(0.1f), Idol.Colour.Shade(0.45f), new SKColor(43, 49, 80), 450);
        int n = Motifs.Length;
        for (int i = 0; i < n; i++)
        {
            // Spreads the motifs evenly around 526, the middle of the board: three land at 376,
            // 526 and 676.
            float x = 526 + (i - (n - 1) / 2f) * 150;
            pen.Fill(Pen.Oval(x, 238, 62, 62), Idol.Colour.Light(0.82f), Idol.Colour.Light(0.6f));
            pen.At(x, 238, 0, 0.86f, 0.86f, () => ItemArt.Draw(pen, Motifs[i]));
            if (i > 0) pen.Fill(Curve.Loop((x - 82, 224, 1), (x - 66, 238, 1), (x - 82, 252, 1)), Idol.Colour);
        }
        canvas.Translate(136, 206);
        canvas.Scale(1.22f);
        Chibi.Of(Idol, true, Name.Length % 2 == 0 ? Mood.Smile : Mood.Sing).Draw(canvas, new Chibi.Pose(16, 132, 0, 0, -4));
    });
}
