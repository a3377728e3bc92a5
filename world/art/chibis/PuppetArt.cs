/*
 * Paints one figure, taken apart into separately movable pieces, onto a single square WebP sheet.
 * Sheet sets the scale once, then has the body, the head and a microphone drawn, each piece
 * through In, which clips to a cell and shifts the origin, so that painters work in their own
 * coordinates. Skin is left bare where eyes and lips belong, and those are cut from whole faces
 * drawn in other moods into cells of their own. Pieces that share a cell depend on the order of
 * drawing.
 */
using SkiaSharp;
using Troupe.Client;
using Troupe.World.Cast;
using static Troupe.Client.KvChibiPose;

namespace Troupe.World.Art;

/// <summary>Draws the parts of a <see cref="Chibi"/> on the sheet from which the game moves her, see <see cref="KvChibiSheet"/>.</summary>
internal sealed class PuppetArt(Look look, Outfit outfit)
{
    private const float PixelsOfAUnit = 1.5f;

    /// <summary>A figure that moves needs more body than one that stands, or her arms would be lost beside the head.</summary>
    private const float BodyZoom = 1.3f, Soles = 138, FaceHeight = 162;

    // In the measure of the face.
    private static readonly SKRect EyeLeft = new(-46, -18, -6, 26), EyeRight = new(6, -18, 46, 26), Lips = new(-13, 29.5f, 13, 50);

    public byte[] Sheet()
    {
        const int Side = (int)(KvChibiSheet.c_SIDE * PixelsOfAUnit);
        return Canvas.WebP(Side, Side, canvas =>
        {
            canvas.Scale(PixelsOfAUnit);
            DrawBody(canvas);
            DrawHead(canvas);
            In(canvas, KvChibiSheet.Mic, 1, 0, Microphone);
        });
    }

    private void DrawBody(SKCanvas canvas)
    {
        var chibi = new Chibi(look, outfit, Mood.Normal);
        // Shares the body's cell, so it has to come first for the body to be painted over it.
        if (outfit.Grand) In(canvas, KvChibiSheet.Body, BodyZoom, Soles * BodyZoom, Train);
        (KvChibiSheet.Cell, Chibi.Part)[] parts =
        [
            (KvChibiSheet.Body, Chibi.Part.Body), (KvChibiSheet.ArmLeft, Chibi.Part.ArmLeft), (KvChibiSheet.ArmRight, Chibi.Part.ArmRight),
            (KvChibiSheet.LegLeft, Chibi.Part.LegLeft), (KvChibiSheet.LegRight, Chibi.Part.LegRight),
        ];
        // The pen goes unused: DrawPart paints on the same canvas, which In has already clipped,
        // moved and zoomed.
        foreach (var (cell, part) in parts) In(canvas, cell, BodyZoom, Soles * BodyZoom, _ => chibi.DrawPart(canvas, part));
        In(canvas, KvChibiSheet.HairBack, 1, FaceHeight, _ => chibi.DrawPart(canvas, Chibi.Part.HairBack));
    }

    /// <summary>A grand dress has a great bow in the back, whose ends trail beside the skirt.</summary>
    private void Train(Pen pen)
    {
        // The sign mirrors the bow. Its hanging end comes first, notched at y 120 between tips at
        // 125 and 127, and the loop then covers where it starts.
        foreach (int s in (int[])[-1, 1])
            foreach (var silk in (SKPath[])[Curve.Loop((0, 84), (s * 32, 92), (s * 42, 125, 1), (s * 32, 120, 1), (s * 22, 127, 1)),
                Curve.Loop((0, 84, 1), (s * 24, 66), (s * 41, 70), (s * 39, 92), (s * 22, 92))])
            {
                pen.Fill(silk, outfit.Ribbon.Light(0.5f), outfit.Ribbon);
                pen.Line(silk, outfit.Ribbon.Ink(), 1.8f);
                pen.Fill(Shapes.Glint(s * 35, 78, 5), SKColors.White);
            }
    }

    private void DrawHead(SKCanvas canvas)
    {
        Hair? hair = null;
        // Must run before the front hair, which reuses the Hair made in here; In calls its painter
        // at once, so the variable is set by then.
        In(canvas, KvChibiSheet.Skin, 1, FaceHeight, pen =>
        {
            var face = new Face(pen, look, Mood.Normal);
            face.DrawSkin();
            (hair = new Hair(pen, look)).DrawFringeShadow(face.Shadow);
            // Clipped only after the skin is painted, so the holes show plain skin instead of
            // features. The Restore in In lifts these clips.
            foreach (var apart in (SKRect[])[EyeLeft, EyeRight, Lips]) canvas.ClipRect(apart, SKClipOperation.Difference);
            face.DrawFeatures();
        });
        In(canvas, KvChibiSheet.HairFront, 1, FaceHeight, pen =>
        {
            hair!.DrawFront();
            new Face(pen, look, Mood.Normal).DrawBrows();
        });
        foreach (var eyes in Enum.GetValues<eEYES>()) In(canvas, KvChibiSheet.Eyes(eyes), 1, FaceHeight, pen => Eyes(pen, eyes));
        foreach (var mouth in Enum.GetValues<eMOUTH>()) In(canvas, KvChibiSheet.Mouth(mouth), 1, FaceHeight, pen => Mouth(pen, mouth));
    }

    private void Eyes(Pen pen, eEYES eyes)
    {
        // Lids that have sunk are smiling ones upside down.
        if (eyes == eEYES.SHUT) pen.Canvas.Scale(1, -0.7f, 0, 13);
        var mood = eyes switch { eEYES.OPEN => Mood.Normal, eEYES.WINK => Mood.Wink, _ => Mood.Smile };
        foreach (var eye in (SKRect[])[EyeLeft, EyeRight]) Cut(pen, eyes == eEYES.SHUT ? eye with { Top = 2 } : eye, look, mood);
    }

    /// <summary>
    /// A closed mouth also swaps the temper, so that her own does not shape it.
    /// </summary>
    private void Mouth(Pen pen, eMOUTH mouth) => Cut(pen, Lips, mouth == eMOUTH.CLOSED ? look with { Temper = Temper.Gentle } : look,
        mouth switch { eMOUTH.LAUGH => Mood.Smile, eMOUTH.SING => Mood.Sing, eMOUTH.ROUND => Mood.Surprised, _ => Mood.Normal });

    /// <summary>
    /// Draws every feature but keeps one. Without the Restore the second eye's clip would intersect
    /// the first and leave nothing.
    /// </summary>
    private static void Cut(Pen pen, SKRect feature, Look of, Mood mood)
    {
        pen.Canvas.Save();
        pen.Canvas.ClipRect(feature);
        new Face(pen, of, mood).DrawFeatures();
        pen.Canvas.Restore();
    }

    private void Microphone(Pen pen)
    {
        var handle = Shapes.Box(-3.4f, -14, 6.8f, 26, 3);
        var ball = Pen.Oval(0, -18, 7.6f, 8);
        var ink = new SKColor(70, 60, 96);
        pen.Fill(handle, look.Colour.Light(0.3f), look.Colour.Shade(0.3f));
        pen.Line(handle, ink, 1.5f);
        pen.Fill(ball, new SKColor(240, 242, 250), new SKColor(132, 136, 166));
        pen.Line(Curve.Line((-7, -15.5f), (0, -14), (7, -15.5f)), ink.Fade(0.7f), 1.3f);
        pen.Line(ball, ink, 1.6f);
        pen.Dot(-2.6f, -21.5f, 2.2f, 1.6f, SKColors.White);
    }

    /// <summary>Draws into a cell, in a measure whose origin lies so high above the soles.</summary>
    private static void In(SKCanvas canvas, KvChibiSheet.Cell cell, float zoom, float origin, Action<Pen> draw)
    {
        // Places count upwards from the sheet's lower edge, the canvas downwards from its top.
        float bottom = KvChibiSheet.c_SIDE - cell.Place.Y;
        canvas.Save();
        // Set before the shift, thus in sheet units; the inset keeps a clear unit along each side
        // of the cell.
        canvas.ClipRect(new SKRect(cell.Place.X + 1, bottom - cell.Area.Height + 1, cell.Place.X + cell.Area.Width - 1, bottom - 1));
        // The origin is subtracted before zooming, so callers pass it already zoomed: body soles
        // at 138 become 179.4, less 179.4, and land on bottom + Area.Y.
        canvas.Translate(cell.Place.X - cell.Area.X, bottom + cell.Area.Y - origin);
        canvas.Scale(zoom);
        draw(new Pen(canvas));
        canvas.Restore();
    }
}
