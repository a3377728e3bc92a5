/*
 * Draws the backdrop and the glow stick that ShowStageMaker packs for a song. Picture moves the
 * origin to the middle and paints from back to front: night, scenery, floor, both wings, rig,
 * audience. Each layer covers loose ends of the one before, so the order matters. The layers share
 * the two colours of the song's unit and the heights Wall and Front.
 */
using SkiaSharp;
using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>
/// A song's stage as the hall sees it, measured from the middle with y downwards: its place on a great screen, an arch of bulbs, curtains
/// in the unit's colour, a polished floor and the heads of the audience. All is kept dusky, for the idols and the notes to shine before it.
/// </summary>
internal sealed class StageArt(Song song)
{
    private const int Width = 1624, Height = 1000;
    /// <summary>
    /// The floor meets the back wall at y = 72, and the middle of the stage's front edge lies at y
    /// = 226.
    /// </summary>
    private const float Wall = 72, Front = 226;

    private static readonly SKColor Night = new(20, 15, 52), Bulb = new(255, 226, 160);

    /// <summary>
    /// A song that everybody sings has no unit, and takes these fixed colours instead.
    /// </summary>
    private readonly SKColor main = song.Unit?.Main ?? new SKColor(190, 110, 200), accent = song.Unit?.Accent ?? new SKColor(255, 211, 90);
    /// <summary>
    /// Seeded by the song, so that a new instance draws the same audience again. Drawing uses it
    /// up: a second Picture from one instance would seat the heads differently.
    /// </summary>
    private readonly Random random = new(song.Id);

    private SKColor Dusk => Night.Mix(main, 0.2f);

    public byte[] Picture() => Canvas.Jpeg(Width, Height, canvas =>
    {
        canvas.Translate(Width / 2, Height / 2);
        var pen = new Pen(canvas);
        pen.Fill(Shapes.Box(-Width / 2, -Height / 2, Width, Height, 0), Night, Dusk, -400, Wall);
        Scenery(pen);
        Floor(pen);
        // Wing draws the right side; a horizontal scale of -1 mirrors it to the left.
        foreach (int side in (int[])[-1, 1]) pen.At(0, 0, 0, side, 1, () => Wing(pen));
        Rig(pen);
        Audience(pen);
    }, 90);

    /// <summary>White where it burns, black where it only glows: the game gives it its colour.</summary>
    public static byte[] GlowStick() => Canvas.WebP(64, 160, canvas =>
    {
        var pen = new Pen(canvas);
        pen.Soft(Shapes.Box(20, 20, 24, 92, 12), SKColors.Black.Fade(0.7f), 8);
        pen.Fill(Shapes.Box(24, 22, 16, 88, 8), SKColors.Black);
        pen.Soft(Shapes.Box(29, 28, 6, 76, 3), SKColors.White.Fade(0.8f), 1.5f);
    });

    private void Scenery(Pen pen)
    {
        var arch = Arch(0);
        // Painted before the screen, which then covers all but the halo around it.
        pen.Soft(Arch(16), main.Fade(0.55f), 30);
        pen.Inside(arch, () =>
        {
            pen.Canvas.DrawPlace(song.Scene, new SKRect(-580, -430, 580, Wall + 110), blur: 1.5f);
            // Dimmed through a coloured glass, which keeps its hues clear.
            pen.Canvas.DrawColor(new SKColor(150, 126, 214).Mix(main, 0.2f), SKBlendMode.Multiply);
            pen.Fill(arch, Night.Fade(0.42f), Dusk.Fade(0.12f));
            for (int x = -576; x < 580; x += 96) pen.Line(Curve.Line((x, -400), (x, Wall)), Night.Fade(0.22f), 1.5f);
            for (float y = Wall; y > -400; y -= 96) pen.Line(Curve.Line((-580, y), (580, y)), Night.Fade(0.22f), 1.5f);
            // The clip cuts this line in half: of its 36 pixels the inner 18 remain, as a shadow
            // along the screen's edge.
            pen.Line(arch, Night.Fade(0.35f), 36);
        });
        // 26 wide around an arch 12 further out, the frame reaches from -1 to 25; the thin rims at
        // 0 and 24 trim both its edges.
        pen.Line(Arch(12), Night.Mix(main, 0.42f), 26);
        foreach (int rim in (int[])[0, 24]) pen.Line(Arch(rim), accent.Mix(Night, 0.35f), 2.5f);
        using var along = new SKPathMeasure(Arch(12));
        // The path also runs below the wall's foot, where the floor will cover it, so bulbs are
        // set only above Wall.
        for (float way = 18; way < along.Length; way += 38)
            if (along.GetPosition(way) is { Y: < Wall } at) Lamp(pen, at.X, at.Y, 4, Bulb);
    }

    /// <summary>
    /// The right half, mirrored to the left. The foot stays at Wall + 40 however wide the arch. The
    /// shoulder moves by 0.7 both ways, which is about the full distance along the diagonal: 12
    /// wider shifts it by 8.4 and 8.4.
    /// </summary>
    private static SKPath Arch(float wider) => Curve.Mirror((0, -312 - wider), (300, -292 - wider),
        (500 + wider * 0.7f, -200 - wider * 0.7f),
        (560 + wider, -40), (562 + wider, Wall + 40, 1), (0, Wall + 40, 1));

    private void Floor(Pen pen)
    {
        var floor = Curve.Mirror((0, Wall, 1), (Width / 2, Wall, 1), (Width / 2, Front - 44, 1), (420, Front - 10), (0, Front));
        // The front edge alone, left open, so that its trim and lamps do not run round the back of
        // the floor.
        var edge = Curve.Line((-Width / 2, Front - 44), (-420, Front - 10), (0, Front), (420, Front - 10), (Width / 2, Front - 44));
        // The dark before the stage, laid from the wall down; it hides the arch's foot, and the
        // floor goes over it.
        pen.Fill(Shapes.Box(-Width / 2, Wall, Width, Height, 0), Dusk, Night.Shade(0.6f), Front, 380);
        pen.Fill(floor, Night.Mix(main, 0.3f), Night.Mix(main, 0.44f).Light(0.08f));
        pen.Inside(floor, () =>
        {
            // The screen is mirrored in the polish.
            using var faint = new SKPaint { Color = SKColors.White.Fade(0.2f) };
            // Whatever is drawn until Restore is blended as one layer at a fifth of its strength.
            pen.Canvas.SaveLayer(faint);
            // Flipped about the wall's foot: y becomes 144 - y, so 72 stays where it is and 0
            // lands at 144.
            pen.At(0, 2 * Wall, 0, 1, -1, () => pen.Canvas.DrawPlace(song.Scene, new SKRect(-820, -430, 820, Wall + 110), blur: 12));
            pen.Canvas.Restore();
            // The seams spread towards the hall for depth: the outermost goes from x = 736 at the
            // wall to 1120 in front, beyond the picture's edge at 812.
            for (int x = -8; x <= 8; x++) pen.Line(Curve.Line((x * 92, Wall), (x * 140, Front)), Night.Fade(0.22f), 1.5f);
            pen.Soft(Shapes.Box(-Width / 2, Wall - 14, Width, 26, 0), Night.Fade(0.6f), 9);
            // Pools of light under the five idols, at y = 132, 148, 164, 148, 132. They follow
            // pos_CHARA in ShowData, which has these heights with the opposite sign; move both
            // together.
            for (int place = -2; place <= 2; place++)
                pen.Soft(Pen.Oval(place * 227, 164 - 16 * Math.Abs(place), 92, 20), Bulb.Fade(0.26f), 10);
        });
        pen.Line(Curve.Line((-Width / 2, Wall), (Width / 2, Wall)), accent.Mix(Night, 0.3f), 3);
        pen.Line(edge, main.Light(0.3f).Fade(0.3f), 12);
        pen.Line(edge, accent.Light(0.3f), 3);
        using var along = new SKPathMeasure(edge);
        // Starting at the remainder of half the length puts one step exactly in the middle, and so
        // makes the row symmetrical: for a length of 1640 it starts at 52, and the twelfth step
        // further is 820. Lamps within 100 of the middle are left out.
        for (float way = along.Length / 2 % 64; way < along.Length; way += 64)
            if (along.GetPosition(way) is var at && Math.Abs(at.X) > 100) Lamp(pen, at.X, at.Y + 17, 3.5f, main.Light(0.5f));
    }

    /// <summary>The right side: a gathered curtain, and the speakers before it.</summary>
    private void Wing(Pen pen)
    {
        var velvet = main.Shade(0.5f).Mix(Night, 0.5f);
        // From the outermost fold inwards, so that each overlaps the one behind it.
        for (int fold = 7; fold >= 0; fold--)
        {
            float top = 500 + fold * 44, waist = 634 + fold * 26, hem = 606 + fold * 30;
            var cloth = Curve.Ribbon([(top, -520), (top + 34, -290), (waist, -70), (hem + 8, 30), (hem, Wall + 22)], t => 30 - 13 * t, 16);
            pen.Soft(cloth, Night.Fade(0.5f), 8);
            pen.Fill(cloth, velvet.Shade(0.5f), velvet.Light(fold % 2 * 0.08f));
            pen.Brush(main.Light(0.2f).Fade(0.24f), 9, (top + 8, -380), (top + 32, -270), (waist - 8, -90));
        }
        pen.Line(Curve.Line((612, -76), (680, -52), (830, -80)), accent.Mix(Night, 0.3f), 7);
        // The upper box is 12 narrower and set in by 6, which keeps both centred on x = 650.
        for (int box = 0; box < 2; box++)
        {
            float y = 52 - box * 74;
            pen.Fill(Shapes.Box(602 + box * 6, y, 96 - box * 12, 72, 6), Night.Light(0.12f), Night);
            pen.Fill(Pen.Oval(650, y + 36, 26, 26), Night.Shade(0.6f), Night.Light(0.2f));
            pen.Dot(650, y + 36, 9, 9, Night.Light(0.28f));
        }
    }

    private void Rig(Pen pen)
    {
        var steel = Night.Light(0.24f);
        pen.Fill(Shapes.Box(-Width / 2, -Height / 2, Width, 150, 0), Night.Shade(0.5f), Night.Fade(0.85f));
        foreach (int y in (int[])[-372, -346]) pen.Line(Curve.Line((-Width / 2, y), (Width / 2, y)), steel, 4);
        for (int x = -840; x < 840; x += 48) pen.Line(Curve.Line((x, -346), (x + 24, -372, 1), (x + 48, -346)), steel, 2.5f);
        foreach (int x in (int[])[-690, -450, -230, 230, 450, 690])
        {
            pen.Fill(Shapes.Box(x - 13, -352, 26, 28, 7), steel, Night);
            Lamp(pen, x, -324, 9, Math.Abs(x) == 450 ? accent.Light(0.4f) : main.Light(0.6f));
        }
        // The emblem is drawn at about a third of its size; without a unit a star takes its place.
        pen.At(0, -336, 0, 0.34f, 0.34f, () =>
        {
            if (song.Unit is { } unit) Emblem.Draw(pen, unit);
            else pen.Fill(Shapes.Star(0, 0, 100, 5, 0.5f), Bulb, accent);
        });
    }

    private void Audience(Pen pen)
    {
        // From the far row to the near one: heads grow, stand lower and cover those behind.
        for (int row = 0; row < 5; row++)
            for (float x = -830 + row * 23; x < 840; x += 48 + row * 7 + random.Next(14))
            {
                float y = 318 + row * 40 + random.Next(14), size = 17 + row * 3;
                var shade = Night.Shade(0.3f + row * 0.14f);
                // Two pixels higher than the head itself, so that a thin rim of stage light shows
                // above it.
                pen.Dot(x, y - 2, size, size * 1.1f, main.Mix(Night, 0.6f + row * 0.07f));
                pen.Dot(x, y, size, size * 1.1f, shade);
                pen.Dot(x, y + size * 2.6f, size * 1.9f, size * 1.8f, shade);
            }
    }

    private static void Lamp(Pen pen, float x, float y, float size, SKColor colour)
    {
        pen.Soft(Pen.Oval(x, y, size * 2.2f, size * 2.2f), colour.Fade(0.55f), size * 1.3f);
        pen.Dot(x, y, size, size, colour.Light(0.5f));
    }
}
