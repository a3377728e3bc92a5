/*
 * Paints help pictures in which three cards side by side show the steps of an action. All reads
 * the pages from a text table, one record for each row, and Make turns a record into a JPEG:
 * place, heading, then card by card. A step is a text of two words, the first naming the drawing
 * that Draw puts on the card and the second the label beneath it. The small Draw helpers share the
 * idol's figure, the rings and the notes between the drawings, and "memos" borrows from ItemArt.
 */
using SkiaSharp;
using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>The picture of a page of rules that shows how something goes, in three steps.</summary>
internal sealed record PrimerArt(string Name, string Heading, string Place, Idol Idol, string[] Steps)
{
    /// <summary>
    /// Three cards and two gaps take 772 of the 820 units, which leaves 24 at each side; a change
    /// here has to keep that sum in bounds.
    /// </summary>
    private const float Width = 244, Height = 274, Gap = 20;

    private static readonly SKColor Ink = new(43, 49, 80), Gold = new(255, 207, 74);

    /// <summary>
    /// Columns are name, heading, place, idol number and steps, with the steps parted by a comma
    /// and a space. It is read once, when the type is first used, so a row with a missing column or
    /// a bad number makes every use of the type fail.
    /// </summary>
    public static IReadOnlyList<PrimerArt> All { get; } = TextTable.Read("art/primers", f =>
        new PrimerArt(f[0], f[1], f[2], Roster.Idol(int.Parse(f[3])), f[4].Split(", ")));

    public byte[] Make() => Canvas.Jpeg(820, 400, canvas =>
    {
        var pen = new Pen(canvas);
        canvas.DrawPlace(Place, new SKRect(0, 0, 820, 400));
        // Pales the place so that the cards and the heading stand out from it.
        canvas.DrawColor(SKColors.White.Fade(0.3f), SKBlendMode.SrcOver);
        pen.Title(Heading, 410, 66, 44, Idol.Colour.Shade(0.1f), Idol.Colour.Shade(0.45f), Ink, 700);
        foreach (var (i, step) in Steps.Index())
        {
            // The second card is centred on 410, the others 264 to each side, at 146 and 674. A
            // fourth step would fall at 938, outside the picture.
            float x = 410 + (i - 1) * (Width + Gap);
            var card = Shapes.Box(x - Width / 2, 100, Width, Height, 20);
            // The shadow lies 8 lower than the card and must be drawn before it.
            pen.Soft(Shapes.Box(x - Width / 2, 108, Width, Height, 20), Ink.Fade(0.3f), 8);
            pen.Fill(card, SKColors.White.Fade(0.97f));
            pen.Line(card, Idol.Colour, 4);
            // Only the first two words count: a label with a space loses its rest, and a step
            // without a label throws at words[1].
            string[] words = step.Split(' ');
            // The clip keeps a drawing from spilling over its card, and the shift lets Draw work
            // around (0, 0). Label and number come afterwards, outside the clip, so they lie on
            // top.
            pen.Inside(card, () => pen.At(x, 210, 0, 1, 1, () => Draw(pen, words[0])));
            pen.Fill(Shapes.Box(x - Width / 2 + 10, 322, Width - 20, 42, 21), Idol.Colour.Shade(0.12f), Idol.Colour.Shade(0.3f));
            pen.Write(words[1], x, 352, 25, SKColors.White, Width - 44, centre: true);
            pen.Fill(Pen.Oval(x - Width / 2 + 14, 112, 21, 21), Idol.Colour.Shade(0.3f));
            pen.Write($"{i + 1}", x - Width / 2 + 14, 121, 26, SKColors.White, centre: true);
            // The arrow belongs to the card it points to, so the first card has none.
            if (i == 0) continue;
            float left = x - Width / 2;
            // Fills the gap of 20 and laps 3 over this card: for the second one it runs from 269
            // to 291. Drawn after the card, or its tip would be covered.
            pen.Fill(Curve.Loop((left - 19, 214, 1), (left + 3, 232, 1), (left - 19, 250, 1)), Idol.Colour.Shade(0.3f));
        }
    });

    /// <summary>Around the middle of its card, some 200 wide and 190 high.</summary>
    private void Draw(Pen pen, string what)
    {
        // There is no default: an unknown name leaves the card blank apart from label and number.
        switch (what)
        {
            case "wish":
                DrawIdol(pen, -36, -18, 0.88f, false);
                pen.Fill(Curve.Loop((26, 4, 1), (44, -14, 1), (52, 2, 1)), Idol.Colour.Light(0.7f));
                pen.Fill(Pen.Oval(62, -42, 46, 42), Idol.Colour.Light(0.7f));
                pen.Fill(Shapes.Heart(62, -38, 30), new SKColor(240, 113, 138));
                break;
            case "magnet":
                pen.Fill(Shapes.Box(-108, -78, 112, 150, 10), Idol.Colour.Light(0.75f));
                pen.Fill(Shapes.Box(-108, -78, 112, 32, 10), Idol.Colour);
                pen.Line(Pen.Oval(-52, 14, 38, 38), Idol.Colour, 4);
                DrawFace(pen, 72, 14);
                // The arrow's tip is on the left, so it leads from the face to the panel; it fits
                // between the panel's edge at 4 and the face's rim at 32.
                pen.Fill(Curve.Loop((9, 14, 1), (27, -2, 1), (27, 30, 1)), Ink);
                break;
            case "rise":
                DrawIdol(pen, -42, -18, 0.88f, false);
                pen.Fill(Shapes.Heart(56, -16, 52), new SKColor(255, 143, 166), new SKColor(238, 95, 127));
                pen.Write("100%", 56, -8, 28, SKColors.White, centre: true);
                pen.Fill(Curve.Loop((56, -96, 1), (78, -70, 1), (34, -70, 1)), new SKColor(238, 95, 127));
                break;
            case "tap":
                DrawRing(pen, 0, 14);
                DrawNote(pen, 0, 14, new(238, 95, 127));
                pen.Dot(0, 14, 12, 12, SKColors.White);
                // Each ray is turned about the note's middle and runs from 72 to 92 away from it,
                // outside the ring.
                foreach (int turn in (int[])[-50, -18, 18, 50])
                    pen.At(0, 14, turn, 1, 1, () => pen.Line(Curve.Line((0, -72), (0, -92)), Gold, 8));
                break;
            case "hold":
                DrawRing(pen, 0, 40);
                // The bar ends at 40, the middle of the lower note, and comes before both notes so
                // that they cover its ends.
                pen.Fill(Shapes.Box(-24, -78, 48, 118, 24), new SKColor(255, 233, 154), new SKColor(245, 177, 51));
                DrawNote(pen, 0, -62, new(245, 177, 51));
                DrawNote(pen, 0, 40, new(245, 177, 51));
                foreach (int y in (int[])[-62, 40]) pen.Line(Pen.Oval(0, y, 15, 15), SKColors.White, 7);
                break;
            case "flick":
                DrawRing(pen, -34, 14);
                // Three chevrons fade out to the right, with opacities 0.9, 0.65 and 0.4.
                for (int i = 0; i < 3; i++) DrawChevron(pen, 34 + i * 24, 14, new SKColor(34, 166, 180).Fade(0.9f - 0.25f * i), 11);
                DrawNote(pen, -34, 14, new(34, 166, 180));
                DrawChevron(pen, -44, 14, SKColors.White, 8);
                DrawChevron(pen, -26, 14, SKColors.White, 8);
                break;
            case "memos":
                // Grade 1 gives a single sheet. The second memo comes later and so lies over the
                // first.
                pen.At(-34, -20, -8, 1.1f, 1.1f, () => ItemArt.Draw(pen, "memo 4aa8e8 1"));
                pen.At(30, 8, 6, 1.2f, 1.2f, () => ItemArt.Draw(pen, "memo f0718a 1"));
                break;
            case "stamps":
                // Nine fields in rows of three, of which the first seven are stamped. The
                // remainder gives each star a fixed tilt between -15 and 14 degrees, uneven yet
                // the same on every run: field 4 gets -13.
                for (int i = 0; i < 9; i++)
                {
                    float x = (i % 3 - 1) * 62, y = (i / 3 - 1) * 58 - 6;
                    pen.Fill(Shapes.Box(x - 27, y - 25, 54, 50, 10), Idol.Colour.Light(0.8f));
                    if (i < 7) pen.At(x, y, i * 23 % 30 - 15, 1, 1, () => pen.Fill(Shapes.Star(0, 0, 22), new SKColor(240, 113, 138)));
                }
                break;
            case "dress":
                pen.Fill(Pen.Oval(0, 0, 92, 88), Gold.Light(0.6f), SKColors.White);
                DrawIdol(pen, 0, -20, 0.95f, true);
                foreach (var (x, y, r) in ((float, float, float)[])[(-78, -50, 18), (80, -34, 22), (72, 46, 14), (-80, 34, 14)])
                    pen.Fill(Shapes.Glint(x, y, r), Gold);
                break;
        }
    }

    /// <summary>
    /// Draws on the pen's own canvas within At, so shift and scale apply to the figure as well.
    /// </summary>
    private void DrawIdol(Pen pen, float x, float y, float scale, bool isChanged) => pen.At(x, y, 0, scale, scale, () =>
        Chibi.Of(Idol, isChanged, Mood.Smile).Draw(pen.Canvas, new Chibi.Pose(16, 132, 0, 0, -4)));

    /// <summary>
    /// The rim is drawn after the clipped idol, so that it covers the cut edge.
    /// </summary>
    private void DrawFace(Pen pen, float x, float y)
    {
        var rim = Pen.Oval(x, y, 40, 40);
        pen.Fill(rim, Idol.Colour.Light(0.7f));
        pen.Inside(rim, () => DrawIdol(pen, x, y + 6, 0.72f, false));
        pen.Line(rim, Idol.Colour, 5);
    }

    /// <summary>
    /// The stroke of 6 at radius 58 reaches from 55 to 61, which hides the edge of the pale disc at
    /// 60.
    /// </summary>
    private static void DrawRing(Pen pen, float x, float y)
    {
        pen.Fill(Pen.Oval(x, y, 60, 60), new SKColor(52, 43, 110).Fade(0.12f));
        pen.Line(Pen.Oval(x, y, 58, 58), new SKColor(109, 96, 190), 6);
    }

    /// <summary>
    /// Three discs, each smaller than the last, leave a dark edge of 2 and a white band of 6 around
    /// the coloured middle.
    /// </summary>
    private static void DrawNote(Pen pen, float x, float y, SKColor colour)
    {
        pen.Fill(Pen.Oval(x, y, 40, 40), colour.Shade(0.35f));
        pen.Fill(Pen.Oval(x, y, 38, 38), SKColors.White);
        pen.Fill(Pen.Oval(x, y, 32, 32), colour.Light(0.4f), colour);
    }

    /// <summary>
    /// The tip points right, 8 from x, and the arms reach back to 6 on the other side.
    /// </summary>
    private static void DrawChevron(Pen pen, float x, float y, SKColor colour, float width) =>
        pen.Line(Curve.Line((x - 6, y - 15, 1), (x + 8, y, 1), (x - 6, y + 15, 1)), colour, width);
}
