/*
 * Paints the face for a head that has its own shape, and sets eyes, mouth and brows by given
 * values in place of the mood's. DrawFeatures passes a guise's eyes and lips on to DrawEyes and
 * DrawMouth. DrawBareSkin takes the place of DrawSkin but already holds nose and blush, so a later
 * DrawFeatures would paint those twice.
 */
using SkiaSharp;
using Troupe.World.Figures;
using Shape = Troupe.World.Figures.Mouth;

namespace Troupe.World.Art;

/// <summary>The face in parts, for a head with volume: that brings its own contour, ears and light.</summary>
internal partial class Face
{
    public void DrawBareSkin()
    {
        // A plain square with no face outline: the head it goes on has to limit it.
        pen.Fill(Shapes.Box(-60, -60, 120, 120, 0), look.Skin.Light(0.3f), look.Skin, -20, 50);
        foreach (int side in (int[])[-1, 1])
        {
            pen.Soft(Pen.Oval(side * 27.5f, 28.5f, 10.5f, 6), new SKColor(255, 104, 112, 100), 4.2f);
            pen.At(side * -2, 0, 0, 1, 1, () => Blush(side));
        }
        pen.Soft(Pen.Oval(0.6f, 26.6f, 2.2f, 1.3f), Shadow.Fade(0.9f), 0.9f);
        pen.Brush(contour.Fade(0.75f), 1.1f, (0.7f, 24.6f), (1.1f, 26), (0.2f, 27));
        pen.Dot(-0.9f, 23.4f, 0.8f, 1.3f, SKColors.White.Fade(0.8f));
    }

    public void DrawEyes(Eyes eyes)
    {
        foreach (int side in (int[])[-1, 1])
            switch (eyes)
            {
                // The guard keeps one eye open in a wink. WinkLeft closes side 1, the viewer's
                // right; for side -1 the guard fails and the default opens that eye. Smile passes
                // on both sides.
                case Eyes.Smile or Eyes.WinkLeft or Eyes.WinkRight when eyes != (side > 0 ? Eyes.WinkRight : Eyes.WinkLeft):
                    ClosedEye(side);
                    break;
                case Eyes.Closed: RestingEye(side); break;
                case Eyes.Half: OpenEye(side, 0.3f); break;
                case Eyes.Soft: OpenEye(side, 0.76f); break;
                // OpenEye multiplies by look.EyeOpen in most moods, so dividing here cancels it
                // and all such looks open to 1.07. EyeOpen must not be zero.
                case Eyes.Wide: OpenEye(side, 1.07f / look.EyeOpen); break;
                default: OpenEye(side); break;
            }
    }

    /// <summary>
    /// Rest falls back to the mood's mouth, which may be open. Shape is an alias because Mouth is a
    /// method in this class.
    /// </summary>
    public void DrawMouth(Shape shape)
    {
        switch (shape)
        {
            case Shape.Rest: Mouth(); break;
            case Shape.A: Open(7, 33.6f, 10.4f); break;
            case Shape.I: Open(7.6f, 35, 4.6f); break;
            case Shape.U: Round(2.7f, 2.9f, 37); break;
            case Shape.E: Open(7.4f, 34.4f, 7); break;
            case Shape.O: Round(4.3f, 5.2f, 38); break;
            case Shape.Smile: Open(8.6f, 34, 9.4f); break;
            default: pen.Brush(contour.Shade(0.3f), 1.7f, (-6, 34.8f), (-3, 36.8f), (0, 37.4f), (3, 36.8f), (6, 34.8f)); break;
        }
    }

    public void DrawBrows(Brows brows)
    {
        // Negative values raise an end, as y points down: Worried lifts the inner end by 4.5 and
        // drops the outer by 2.
        var (inner, outer) =
            brows switch { Brows.Raised => (-3.5f, -2f), Brows.Worried => (-4.5f, 2), Brows.Firm => (0.8f, -1.5f), _ => (0, 0) };
        foreach (int side in (int[])[-1, 1]) Brow(side, inner, outer);
    }

    /// <summary>An eye closed in a blink, or in a quiet line of the song.</summary>
    private void RestingEye(int side)
    {
        // Half the tilt of an open eye. The lash line sags to about y = 17, where ClosedEye arches
        // up to about 4.
        Node P(float x, float y, int corner = 0) => new(side * (EyeX + x * Size), EyeY + (y - look.EyeTilt * x / 24) * Size, corner != 0);
        pen.Fill(Curve.Loop(P(-11.6f, 2.6f, 1), P(-6, 5.4f), P(1, 6.2f), P(8, 4.6f), P(14, 0.6f, 1), P(8.6f, 7.2f), P(1, 9.2f),
            P(-6.6f, 7.4f)),
            lash);
        pen.Taper(lash, -1.9f, P(10.4f, 4.4f), P(15.8f, 6));
        pen.Taper(lash, -1.7f, P(7.4f, 6.6f), P(11, 10.4f));
        pen.Brush(contour.Fade(0.5f), 1, P(-5, -5), P(1.6f, -6.6f), P(8, -5.4f));
    }
}
