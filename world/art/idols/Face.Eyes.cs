/*
 * Paints eyes and brows, each written once for a side of 1 and mirrored for -1. OpenEye shapes the
 * white, clips the iris to it, then lays lashes and lights on top; its local function P places the
 * points and is passed on to Lashes, so that lid and lashes sink together. Iris and Lights both
 * ask IrisOf where the iris lies. ClosedEye stands alone and replaces all of this when the eye is
 * shut in a smile or wink.
 */
using SkiaSharp;

namespace Troupe.World.Art;

internal partial class Face
{
    /// <summary>
    /// The middle of the eye on side 1 and the scale of its drawing; points inside an eye are
    /// offsets from here, multiplied by Size.
    /// </summary>
    private const float EyeX = 21.4f, EyeY = 10.5f, Size = 1.12f;

    private readonly SKColor lash = look.Hair.Ink().Mix(new SKColor(58, 28, 48), 0.66f);

    /// <summary>Brows show through the fringe.</summary>
    public void DrawBrows()
    {
        // Offsets for the two ends of a brow, where negative is up. Sad lifts the inner end by 4
        // and drops the outer by 3.
        var (inner, outer) = mood switch
        {
            Mood.Sad => (-4f, 3f),
            Mood.Surprised => (-4.5f, -3f),
            Mood.Smile => (-2.5f, -1f),
            Mood.Wink => (-1.5f, -1f),
            Mood.Sing => (-3.5f, 0f),
            _ => (0f, 0f),
        };
        foreach (int side in (int[])[-1, 1]) Brow(side, inner, outer);
    }

    /// <summary>
    /// Heights count from the face's middle and not from EyeY, and Size is not applied. With no
    /// offsets and no tilt the brow runs through y = -16.5, -20.5 and -16. A positive EyeTilt
    /// lowers the inner end and lifts the outer.
    /// </summary>
    private void Brow(int side, float inner, float outer)
    {
        float tilt = look.EyeTilt * 0.9f;
        Node P(float x, float y) => new(side * (EyeX + x), y - 4.5f);
        var colour = look.Hair.Ink().Mix(look.Hair, 0.2f).Fade(0.72f);
        // The 1.02 keeps the root above zero at t = 1, so the brow thins from about 1.36 to 0.19
        // without reaching a negative root.
        pen.Fill(Curve.Ribbon([P(-9, -12 + inner + tilt * 0.6f), P(1, -16 + (inner + outer) / 2), P(11.5f, -11.5f + outer - tilt)],
            t => 1.35f * MathF.Sqrt(1.02f - t)), colour);
    }

    /// <summary>
    /// A delegate of its own because Func cannot carry the optional corner argument that Lashes
    /// leaves out.
    /// </summary>
    private delegate Node Place(float x, float y, int corner = 0);

    /// <summary>
    /// The opening is raised times the mood's share, so a guise's lid still works with the mood:
    /// Sing opens to at least 0.96 before raised is applied.
    /// </summary>
    private void OpenEye(int side, float raised = 1)
    {
        float open = raised * mood switch
        {
            Mood.Surprised => 1.06f,
            Mood.Sad => look.EyeOpen * 0.92f,
            Mood.Sing => Math.Max(look.EyeOpen, 0.96f),
            _ => look.EyeOpen,
        };
        float tilt = mood == Mood.Sad ? -2.6f : look.EyeTilt;
        // x runs outward from the middle of the eye; the upper lid sinks as the eye closes
        Node P(float x, float y, int corner = 0)
        {
            // Points above y = 4 are drawn towards that line and the rest stay. At open = 0.3 the
            // top of the white moves from -13 to 4 - 17 * 0.3 = -1.1, while the lower lid keeps
            // its place.
            float lid = y < 4 ? 4 - (4 - y) * open : y;
            return new Node(side * (EyeX + x * Size), EyeY + (lid - tilt * x / 12) * Size, corner != 0);
        }

        var white = Curve.Loop(P(-11, 1.4f, 1), P(-8.4f, -8.4f), P(-0.4f, -13), P(8, -10.6f), P(12, -1.6f, 1), P(10.2f, 8), P(3.2f, 12.8f),
            P(-5.6f, 11.6f), P(-9.6f, 7));
        pen.Fill(white, new SKColor(226, 218, 238), new SKColor(255, 254, 253), EyeY - 12, EyeY + 2);
        pen.Inside(white, () => Iris(side));
        Lashes(P, side);
        // Lights stay with the iris and do not sink with the lid. At 0.3 the lid's top lies near y
        // = 9 but the main light near y = 5, so without the clip it would shine on the closed
        // part.
        if (raised < 1) pen.Inside(white, () => Lights(side));
        else Lights(side);
    }

    /// <summary>
    /// Independent of how far the eye is open: a sinking lid hides the iris and does not squash it.
    /// Surprise shrinks it to 0.8.
    /// </summary>
    private (float X, float Y, float Rx, float Ry) IrisOf(int side)
    {
        float small = mood == Mood.Surprised ? 0.8f : 1;
        return (side * (EyeX - 0.4f), EyeY + 0.6f, 9.9f * small * Size, 13 * small * Size);
    }

    /// <summary>Deep above, bright below, with a second hue where light falls through.</summary>
    private void Iris(int side)
    {
        var c = look.Eyes;
        var (x, y, rx, ry) = IrisOf(side);
        var iris = Pen.Oval(x, y, rx, ry);
        var deep = c.Shade(0.78f);
        using (var shader = SKShader.CreateLinearGradient(new SKPoint(x, y - ry), new SKPoint(x, y + ry),
            [deep, c.Shade(0.5f), c.Shade(0.08f), c.Light(0.34f)], [0.1f, 0.38f, 0.64f, 0.96f], SKShaderTileMode.Clamp))
            pen.Fill(iris, shader);
        pen.Inside(iris, () =>
        {
            c.ToHsl(out float h, out _, out _);
            // Adding 338 and taking the remainder turns the hue back by 22 degrees without going
            // below zero: 10 becomes 348.
            pen.Soft(Pen.Oval(x, y + ry * 0.72f, rx * 0.86f, ry * 0.36f), SKColor.FromHsl((h + 338) % 360, 90, 76).Fade(0.75f), 1.8f);
            pen.Soft(Pen.Oval(x, y + ry * 0.8f, rx * 0.55f, ry * 0.2f), SKColors.White.Fade(0.75f), 1.2f);
            for (int i = -3; i <= 3; i++)
            {
                // The angle counts from straight down, so the seven rays spread about 62 degrees
                // to either side across the lower iris.
                var (sin, cos) = MathF.SinCos(i * 0.36f);
                pen.Taper(SKColors.White.Fade(0.3f), 1.3f, (x + sin * rx * 0.5f, y + cos * ry * 0.45f),
                    (x + sin * rx * 0.86f, y + cos * ry * 0.86f));
            }
            pen.Soft(Pen.Oval(x, y - 0.6f, rx * 0.46f, ry * 0.44f), deep.Shade(0.5f), 0.8f);
            pen.Soft(Pen.Oval(x, y - ry * 1.04f, rx * 1.2f, ry * 0.56f), deep.Shade(0.4f).Fade(0.85f), 1.6f);
        });
        pen.Line(iris, deep.Shade(0.2f), 1.3f);
    }

    /// <summary>The lights in an eye lie over its lashes; both eyes catch them on the same side.</summary>
    private void Lights(int side)
    {
        var (x, y, rx, ry) = IrisOf(side);
        pen.Fill(Pen.Oval(x - rx * 0.34f, y - ry * 0.42f, rx * 0.4f, ry * 0.27f, -24), SKColors.White);
        pen.Dot(x + rx * 0.46f, y + ry * 0.3f, rx * 0.19f, ry * 0.15f, SKColors.White.Fade(0.95f));
        pen.Dot(x + rx * 0.16f, y - ry * 0.66f, rx * 0.1f, ry * 0.08f, SKColors.White.Fade(0.85f));
    }

    private void Lashes(Place p, int side)
    {
        var warm = lash.Mix(new SKColor(196, 92, 84), 0.4f);
        var lid = Curve.Loop(p(-12.4f, 1.2f, 1), p(-9.2f, -9), p(-0.4f, -15.4f), p(9, -13.4f), p(15.6f, -6.2f, 1),
            p(13.4f, -4.4f), p(13.8f, 1.8f, 1), p(8.4f, -8.8f), p(-0.2f, -12), p(-8, -8));
        // Taken through p, so on side -1 the gradient runs from right to left and the warm ends
        // still fall on both corners.
        var from = p(-13, 0);
        var to = p(15, 0);
        using (var shader = SKShader.CreateLinearGradient(new SKPoint(from.X, 0), new SKPoint(to.X, 0), [warm, lash, lash, warm],
            [0, 0.25f, 0.8f, 1], SKShaderTileMode.Clamp))
            pen.Fill(lid, shader);
        pen.Fill(Curve.Loop(p(7.6f, -12.8f, 1), p(12.6f, -12.4f), p(17, -13.4f, 1), p(13.8f, -8.6f), p(10, -7, 1)), lash);
        // Most of these points lie below y = 4 and stay put as the eye closes, unlike the upper
        // lashes and the crease.
        pen.Brush(lash.Mix(contour, 0.4f).Fade(0.9f), 1.4f, p(12, 3.4f), p(9.4f, 9.6f), p(3.4f, 13));
        pen.Taper(lash.Mix(contour, 0.4f).Fade(0.8f), -1.2f, p(10.4f, 8), p(13.2f, 9.4f));
        pen.Brush(contour.Fade(0.75f), 1.1f, p(-3.6f, -18), p(3, -19.6f), p(11, -16.6f));
    }

    /// <summary>An eye closed in a smile.</summary>
    private void ClosedEye(int side)
    {
        // Neither EyeTilt nor EyeOpen enters here, so this eye has the same shape for each look.
        Node P(float x, float y, int corner = 0) => new(side * (EyeX + x * Size), EyeY + y * Size, corner != 0);
        pen.Fill(Curve.Loop(P(-12, 6.4f, 1), P(-7, -2.4f), P(1, -6), P(8.4f, -3), P(14.4f, 4.6f, 1), P(7.8f, 0.4f), P(1, -2.2f), P(-6, 1)),
            lash);
        pen.Taper(lash, -1.9f, P(10, 0.8f), P(15.8f, -1));
        pen.Taper(lash, -1.7f, P(12, 3), P(17, 4.8f));
        pen.Brush(contour.Fade(0.6f), 1, P(-5, -8), P(1.6f, -10.6f), P(8, -8.4f));
    }
}
