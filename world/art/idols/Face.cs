/*
 * Paints the face in layers that the caller must order: DrawSkin, the fringe's shadow in the
 * Shadow colour, DrawFeatures, the front hair, then DrawBrows. DrawFeatures sets nose, mouth, eyes
 * and blush, taking eyes and lips from a guise where it has them and from the mood where it has
 * not. Mouth chooses by mood, and for Normal also by temper, and builds on Open and Round, which
 * DrawMouth uses too. All coordinates share one origin in the middle of the face, and the drawing
 * goes through the pen given to the constructor.
 */
using SkiaSharp;
using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>
/// Draws a face around (0, 0), 91 wide at the cheeks, the chin at y = 52. Eyes and mouth come with
/// <see cref="DrawFeatures"/>, so that the shadow of the fringe can lie between skin and eyes.
/// </summary>
internal sealed partial class Face(Pen pen, Look look, Mood mood)
{
    private readonly SKColor contour = new(176, 88, 84);

    /// <summary>
    /// The right half from crown to chin, mirrored. One path serves all faces, and SKPath can be
    /// changed and disposed, so users must do neither.
    /// </summary>
    public static SKPath Outline { get; } = Curve.Mirror((0, -58), (31, -50), (45, -24), (46, -1), (44, 15), (36.4f, 30.5f), (21.5f, 43.6f),
        (7.6f, 50.8f), (0, 51.6f));

    /// <summary>What moves in it, with room for a look aside; lips lie below the line.</summary>
    public static SKRect Features { get; } = new(-50, -19, 50, 50);

    /// <summary>
    /// Lies between the nose, whose stroke ends at 27.4, and the highest point of a mouth, the
    /// raised corners in Sing at 35.6 - 3 - 2.4 = 30.2. A new mouth has to stay below it.
    /// </summary>
    public const float LipLine = 29.5f;

    /// <summary>Some are never quite silent.</summary>
    public static bool HasOpenMouth(Look look, Mood mood) =>
        mood is Mood.Smile or Mood.Wink or Mood.Sing || mood == Mood.Normal && look.Temper is Temper.Sunny or Temper.Lively;

    public SKColor Shadow => look.Skin.Mix(new SKColor(233, 130, 138), 0.44f);

    public void DrawSkin()
    {
        var skin = look.Skin;
        // Ears come first, so that the face's fill covers their inner edge at x = 43.
        foreach (int side in (int[])[-1, 1])
        {
            var ear = Curve.Loop((side * 43, 0), (side * 51, -5), (side * 52, 8), (side * 45, 20));
            pen.Fill(ear, skin.Mix(Shadow, 0.45f));
            pen.Line(ear, contour, 1.1f);
            pen.Brush(contour.Fade(0.6f), 1.2f, (side * 49, -1), (side * 47, 6), (side * 47, 12));
        }
        pen.Fill(Outline, skin.Light(0.3f), skin, -20, 50);
        pen.Inside(Outline, () =>
        {
            // the far cheek and the chin turn away from the light
            pen.Soft(Curve.Loop((52, -30), (44, 8), (36, 32), (16, 50), (-20, 52), (0, 66), (60, 60)), Shadow.Fade(0.5f), 4.5f);
            foreach (int side in (int[])[-1, 1])
                pen.Soft(Pen.Oval(side * 29.5f, 29, 11.5f, 6.4f), new SKColor(255, 104, 112, 104), 4.6f);
        });
        // Drawn outside the clip, which would cut off the outer half of the line.
        pen.Line(Outline, contour, 1.2f);
    }

    /// <param name="guise">What they show in place of the mood.</param>
    public void DrawFeatures(Guise? guise = null)
    {
        Nose();
        // Lips and eyes fall back separately: a guise with only lips keeps the mood's eyes.
        if (guise?.Lips is { } lips) DrawMouth(lips);
        else Mouth();
        // Stands outside the loop because DrawEyes does both sides itself; the loop then adds just
        // the blush.
        if (guise?.Eyes is { } eyes) DrawEyes(eyes);
        foreach (int side in (int[])[-1, 1])
        {
            if (guise?.Eyes is null)
            {
                // In a wink side 1 closes, the same one as for Eyes.WinkLeft.
                if (mood == Mood.Wink && side == 1 || mood == Mood.Smile) ClosedEye(side);
                else OpenEye(side);
            }
            Blush(side);
        }
    }

    private void Nose()
    {
        pen.Soft(Pen.Oval(1.8f, 26.6f, 2.4f, 1.3f), Shadow.Fade(0.9f), 0.9f);
        pen.Taper(contour.Fade(0.85f), 1.5f, (2.2f, 24.6f), (2.9f, 26.4f), (1.2f, 27.4f));
        pen.Dot(-0.4f, 23.4f, 1, 1.5f, SKColors.White.Fade(0.8f));
    }

    private void Blush(int side)
    {
        for (int i = -1; i <= 1; i++)
        {
            // Three strokes 3.9 apart around x = 30. They slant the same way on both cheeks, since
            // only the middle is mirrored.
            float x = side * 30 + i * 3.9f;
            pen.Brush(new SKColor(238, 88, 100, 120), 1.05f, (x + 1.1f, 27.2f), (x - 1.1f, 31));
        }
        pen.Dot(side * 35.5f, 26.6f, 1.5f, 1, SKColors.White.Fade(0.6f));
    }

    /// <summary>
    /// The cases that call Open are those for which HasOpenMouth is true, so change both together;
    /// the round mouths do not count there. Normal with a temper not listed ends in the default
    /// line.
    /// </summary>
    private void Mouth()
    {
        const float y = 35.6f;
        var ink = contour.Shade(0.3f);
        switch (mood)
        {
            case Mood.Smile or Mood.Wink: Open(8.4f, y - 1.6f, 9.4f); break;
            case Mood.Sing: Open(7, y - 3, 11.6f); break;
            case Mood.Surprised: Round(3.4f, 4.4f, y + 1); break;
            case Mood.Sad: pen.Brush(ink, 1.8f, (-4.6f, y + 2), (0, y - 0.2f), (4.6f, y + 2)); break;
            case Mood.Normal when look.Temper is Temper.Sunny or Temper.Lively:
                Open(6.8f, y - 1.2f, 6.6f);
                // Follows Open, so that the small tooth lies over the teeth and the lip line.
                if (look.Temper == Temper.Lively)
                    pen.Fill(Curve.Loop((2.6f, y - 0.6f, 1), (5.4f, y - 1.2f, 1), (4.2f, y + 2.2f, 1)), SKColors.White);
                break;
            case Mood.Normal when look.Temper == Temper.Mischievous:
                pen.Brush(ink, 1.7f, (-7.4f, y - 1.6f), (-3.8f, y + 1.8f), (0, y - 0.6f), (3.8f, y + 1.8f), (7.4f, y - 1.6f));
                break;
            case Mood.Normal when look.Temper == Temper.Dreamy: Round(2.5f, 2.1f, y); break;
            case Mood.Normal when look.Temper is Temper.Cool or Temper.Proud:
                pen.Brush(ink, 1.8f, (-5.6f, y + 0.6f), (-1, y + 1.4f), (3.4f, y + 0.6f), (6.4f, y - 1.6f));
                break;
            default:
                pen.Brush(ink, 1.8f, (-5.8f, y - 1), (-3, y + 1.1f), (0, y + 1.7f), (3, y + 1.1f), (5.8f, y - 1));
                break;
        }
        // Shade under the lip. A singing mouth reaches down to 32.6 + 11.6 = 44.2, so its shade
        // has to move to 46.
        pen.Soft(Pen.Oval(0, mood == Mood.Sing ? 46 : 42.6f, 3.4f, 0.9f), Shadow.Fade(0.6f), 0.8f);
    }

    /// <summary>
    /// Here y is the middle of the mouth, while in Open it is near the upper lip and depth counts
    /// down from it.
    /// </summary>
    private void Round(float rx, float ry, float y)
    {
        var path = Pen.Oval(0, y, rx, ry);
        pen.Fill(path, new SKColor(158, 52, 68), new SKColor(240, 128, 128));
        pen.Line(path, contour.Shade(0.25f), 1.1f);
    }

    /// <summary>An open mouth: teeth above, tongue below, corners that turn up.</summary>
    private void Open(float half, float y, float depth)
    {
        var path = Curve.Mirror((0, y + 0.9f), (half * 0.6f, y + 0.5f), (half, y - 1.1f, 1), (half * 0.78f, y + depth * 0.55f),
            (half * 0.3f, y + depth * 0.96f), (0, y + depth));
        pen.Fill(path, new SKColor(150, 44, 62));
        pen.Inside(path, () =>
        {
            // The tongue's middle lies just below the mouth, so the clip leaves only its top, from
            // 0.6 of the depth down. At the smallest depth in use, 4.6, that is y + 2.8, still
            // clear of the teeth, which end at y + 1.9.
            pen.Dot(0, y + depth * 1.02f, half * 0.74f, depth * 0.42f, new SKColor(250, 134, 138));
            pen.Fill(Curve.Loop((-half, y - 2), (half, y - 2), (half * 0.7f, y + 1.9f), (-half * 0.7f, y + 1.9f)),
                new SKColor(255, 251, 248));
        });
        pen.Line(path, contour.Shade(0.35f), 1.15f);
        foreach (int s in (int[])[-1, 1]) pen.Taper(contour.Shade(0.35f), 1.5f, (s * (half + 1.3f), y - 2.4f), (s * half, y - 0.8f));
    }
}
