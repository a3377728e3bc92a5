using SkiaSharp;
using Troupe.World.Art;

namespace Troupe.World.Stages;

/// <summary>The small shapes that a <see cref="Decor"/> can name, and the pictures of what falls, circles and sparkles.</summary>
internal static class Motifs
{
    /// <summary>About 2 across around the origin, with y downwards.</summary>
    public static SKPath Of(string motif) => motif switch
    {
        "heart" => Shapes.Heart(0, 0, 0.95f),
        "glint" => Shapes.Glint(0, 0, 1.15f),
        "diamond" => Curve.Mirror((0, -1, 1), (0.7f, 0, 1), (0, 1, 1)),
        "drop" => Curve.Mirror((0, -1, 1), (0.6f, 0.25f), (0.42f, 0.8f), (0, 0.95f)),
        "petal" => Curve.Mirror((0, -0.7f, 1), (0.3f, -0.98f), (0.66f, -0.3f), (0.45f, 0.5f), (0, 1, 1)),
        "moon" => Pen.Oval(0, 0, 0.9f, 0.9f).Op(Pen.Oval(0.4f, -0.25f, 0.76f, 0.76f), SKPathOp.Difference),
        "bubble" => Pen.Oval(0, 0, 0.9f, 0.9f).Op(Pen.Oval(0.05f, 0.06f, 0.74f, 0.74f), SKPathOp.Difference),
        "cog" => Shapes.Star(0, 0, 1, 9, 0.74f).Op(Pen.Oval(0, 0, 0.36f, 0.36f), SKPathOp.Difference),
        "flower" => Around(5, () => Pen.Oval(0, -0.55f, 0.35f, 0.44f)),
        "snow" => Around(6, () => Curve.Mirror((0, -1, 1), (0.07f, -0.66f, 1), (0.27f, -0.76f, 1), (0.07f, -0.44f, 1), (0.1f, 0, 1),
            (0, 0))),
        _ => Shapes.Star(0, 0, 1, 5, 0.5f),
    };

    /// <summary>White with a faint halo, for the game to colour.</summary>
    public static byte[] Picture(SKPath shape) => Canvas.WebP(96, 96, canvas =>
    {
        var pen = new Pen(canvas);
        pen.At(48, 48, 0, 36, 36, () =>
        {
            pen.Soft(shape, SKColors.White.Fade(0.5f), 0.1f);
            pen.Fill(shape, SKColors.White, new SKColor(232, 232, 240));
        });
    });

    /// <summary>A light that is out of focus.</summary>
    public static byte[] Mote() => Canvas.WebP(64, 64, canvas => new Pen(canvas).Soft(Pen.Oval(32, 32, 24, 24), SKColors.White, 2.6f));

    private static SKPath Around(int count, Func<SKPath> spoke) => Enumerable.Range(0, count).Select(i =>
    {
        var path = spoke();
        path.Transform(SKMatrix.CreateRotationDegrees(i * 360f / count));
        return path;
    }).Aggregate((all, one) => all.Op(one, SKPathOp.Union));
}
