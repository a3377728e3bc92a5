using SkiaSharp;
using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>
/// The picture behind the title: the curtain is up, nine idols greet the morning, and the logo has its place below them. It lies finished
/// under resources; after a change of the idols "./play --make-title" draws it anew.
/// </summary>
public static class TitleArt
{
    public const int Width = 1624, Height = 1000;

    /// <summary>From the back row to the front.</summary>
    private static readonly (int Idol, float X, float Y, float Scale, int Pose, Mood Mood)[] Ensemble =
    [
        (18, 462, 218, 1.14f, 1, Mood.Normal), (39, 1162, 218, 1.14f, 2, Mood.Smile), (42, 696, 214, 1.14f, 4, Mood.Smile),
        (33, 928, 214, 1.14f, 0, Mood.Normal),
        (15, 352, 396, 1.5f, 2, Mood.Normal), (12, 1272, 396, 1.5f, 3, Mood.Wink), (9, 566, 430, 1.64f, 4, Mood.Sing),
            (29, 1058, 430, 1.64f, 0, Mood.Normal),
        (1, 812, 458, 1.86f, 0, Mood.Sing),
    ];

    /// <param name="folder">The resources' folder.</param>
    public static void Write(string folder) => File.WriteAllBytes(Path.Combine(folder, "Common/Title/KeyVisual.jpg"), Make());

    private static byte[] Make() => Canvas.Jpeg(Width, Height, canvas =>
    {
        var pen = new Pen(canvas);
        var area = new SKRect(0, 0, Width, Height);
        canvas.DrawPlace("theatre", area, blur: 2.5f);
        Light.Glow(pen, 812, 360, 900);
        Light.Rays(pen, 812, 380, 0.2f, 0.5f);
        Atmosphere.Drift(pen, "stage", 4, area, 90, new SKPoint(812, 380), 0);
        Atmosphere.Drift(pen, "spring", 5, area, 60, new SKPoint(812, 380), 0);
        canvas.Save();
        canvas.Scale(0.9f, 0.9f, 812, 590);
        foreach (var (idol, x, y, scale, pose, mood) in Ensemble)
        {
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees((x - 812) * 0.012f);
            canvas.Scale(x > 812 ? -scale : scale, scale);
            Figure.Of(Roster.Idol(idol), true, pose, mood).Draw(canvas, new SKColor(255, 250, 230, 180));
            canvas.Restore();
        }
        canvas.Restore();
        // the lower part steps back behind the logo
        pen.Fill(Shapes.Box(0, 620, Width, 380, 0.1f), SKColors.White.Fade(0), new SKColor(255, 240, 214, 210));
        Atmosphere.Near(pen, "spring", 2, area);
        Light.Grade(pen, area);
    }, 88);
}
