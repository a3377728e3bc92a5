/*
 * Builds small ornaments and hands them to its shell as skins, cushions and balls. Bow, Star and
 * Flower set a frame first and build round its origin, while End and Bead work in whatever frame
 * the caller is in. The Pull passed along ties a shape to the bones. End takes one for each place
 * along the ribbon, so that a long end can bend; the others take a single one. Within a shape y
 * runs downwards, so a negative y is up.
 */
using System.Numerics;
using SkiaSharp;
using Troupe.World.Art;

namespace Troupe.World.Figures;

/// <summary>Bows, stars and flowers for hair and dress. Each lies flat about the origin of its frame and looks along z.</summary>
internal sealed class Trims(Shell shell, Swatches sheet)
{
    public static readonly SKColor Gold = new(255, 206, 92);

    /// <summary>Folds that run together at y = 0, for any colour.</summary>
    private Swatches.Swatch Creases => sheet.Get("creases", 96, 96, new SKRect(-1, 0, 1, 1), SKColors.White, pen =>
    {
        var dark = SKColors.White.Shade(0.62f);
        pen.Fill(Shapes.Box(-2, -1, 4, 3, 0), SKColors.White.Shade(0.3f), SKColors.White, 0, 0.5f);
        pen.At(0, 0, 0, 0.01f, 0.01f, () =>
        {
            pen.Taper(dark, -22, (-16, 0), (-20, 30), (-22, 66));
            pen.Taper(dark, -14, (40, 0), (40, 24), (38, 48));
        });
    });

    /// <summary>Two puffed loops, a knot and two ends: 50 wide.</summary>
    /// <param name="ends">How long the ends are; 0 for none.</param>
    public void Bow(Matrix4x4 frame, SKColor colour, Pull pull, float ends = 27) => shell.In(frame, () =>
    {
        Paint paint = new(colour.Light(0.06f), colour.Ink(), 0.8f, -0.1f);
        var creases = Creases;
        foreach (int side in (int[])[-1, 1])
        {
            shell.Skin(shell.Pick<float[]>([0, 0.25f, 0.55f, 0.8f, 0.95f, 1], [0, 0.55f, 0.88f, 1]), shell.Ring(8, 4), (t, angle) =>
            {
                var (sin, cos) = MathF.SinCos(angle);
                float height = Spline.Value(t, (0, 2.5f), (0.25f, 7), (0.55f, 11.6f), (0.8f, 13), (0.95f, 10.5f), (1, shell.Pick(5, 7)));
                // The depth is 0 in the last row, so front and back meet there and close the loop.
                float depth = Spline.Value(t, (0, 1.6f), (0.55f, 4.8f), (0.8f, 5), (0.95f, 3), (1, 0));
                // With sin = -1 for up, the far end lies 26.6 from the middle at its upper rim and
                // 23.4 at its lower.
                var at = new Vector3(side * (1 + 24 * t - 1.6f * t * sin), sin * height - 2.6f * t, 3 + cos * depth - 2.5f * t * t);
                return new Corner(at, paint, pull) { Uv = creases(sin, t) };
            });
            if (ends > 0) End([new(side, 1, 2), new(side * 7, ends * 0.5f, 2.4f), new(side * 11.5f, ends, 1.4f)], 2, 6, colour, _ => pull);
        }
        // Reaches 4.8 to each side and so hides the open inner ends of the loops, which start at x
        // = 1 and -1.
        shell.Ball(new(0, 0, 4.4f), new(4.8f, 5.6f, 4), paint with { Tint = colour.Light(0.16f) }, pull);
    });

    /// <summary>The end of a ribbon along a line, growing between two half widths, with a notch cut into it.</summary>
    public void End(Vector3[] line, float from, float to, SKColor colour, Func<float, Pull> pull) =>
        shell.Skin(Spline.Steps(line.Length - shell.Pick(0, 1)), shell.Ring(4, 4), (t, angle) =>
        {
            var (sin, cos) = MathF.SinCos(angle);
            var along = Spline.Along(line, t);
            var across = Vector3.Normalize(Vector3.Cross(along, Measure.Out));
            // In the last row the middle is drawn back along the ribbon instead of being
            // thickened, while the two corners, where cos is 0, stay where they are. That cuts the
            // notch.
            var middle = t < 1 ? Vector3.Cross(across, along) * cos * 1.1f : -along * to * 0.8f * MathF.Abs(cos);
            var paint = new Paint(colour.Shade(0.2f * (1 - t)), colour.Ink(), 0.7f, -0.1f);
            return new Corner(Spline.Through(line, t) + across * sin * float.Lerp(from, to, t) + middle, paint, pull(t));
        });

    /// <summary>
    /// Ten nodes alternate between the full radius and 0.52 of it, which gives five points, the
    /// first straight up.
    /// </summary>
    public void Star(Matrix4x4 frame, float radius, SKColor colour, Pull pull) => shell.In(frame, () =>
        shell.Cushion(Around(10, k => k % 2 == 0 ? radius : radius * 0.52f), (0, 0), radius * 0.3f, colour, _ => pull));

    public void Flower(Matrix4x4 frame, float radius, SKColor colour, Pull pull) => shell.In(frame, () =>
    {
        // Each petal starts in the notch at 0.62 and the index starts over with the next, so five
        // of them make a closed outline of 25 or 15 nodes.
        float[] petal = shell.Pick<float[]>([0.62f, 1, 1.14f, 1.14f, 1], [0.62f, 1.1f, 1.1f]);
        var outline = Around(5 * petal.Length, k => radius * petal[k % petal.Length]);
        shell.Cushion(outline, (0, 0), radius * 0.2f, colour.Light(0.2f), _ => pull);
        shell.Ball(new(0, 0, radius * 0.2f), new Vector3(radius * 0.3f), new Paint(Gold, Gold.Ink(), 0.6f), pull);
    });

    /// <summary>A glossy ball.</summary>
    public void Bead(Vector3 at, float radius, SKColor colour, Pull pull)
    {
        shell.Ball(at, new Vector3(radius), new Paint(colour, colour.Ink(), 0.7f, -0.1f), pull);
        if (!shell.Fine) return;
        // This centre lies 0.89 of the radius from the bead's own, up and in front, so the small
        // ball breaks through the surface as a highlight.
        var light = at + new Vector3(-0.3f, -0.36f, 0.76f) * radius;
        shell.Ball(light, new Vector3(0.3f, 0.24f, 0.2f) * radius, new Paint(SKColors.White, SKColors.White, 0, -1), pull);
    }

    /// <summary>An outline by its radii at even angles, from the top.</summary>
    public static Node[] Around(int count, Func<int, float> radius) => [.. Enumerable.Range(0, count).Select(k =>
        new Node(MathF.Sin(k * MathF.Tau / count), -MathF.Cos(k * MathF.Tau / count)) * radius(k))];
}
