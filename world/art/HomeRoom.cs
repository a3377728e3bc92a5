/*
 * Paints one fixed picture of a dressing room and returns it as JPEG bytes. Make is the way in: it
 * opens a blurred layer, builds an instance around that canvas and calls the parts from back to
 * front, since later paint covers earlier. The parts share the canvas and one pen, and place
 * things by absolute pixels around the floor line Ground and the middle at x 812. Gowns and flags
 * take their colours from Roster.Units, so that list must not be empty.
 */
using SkiaSharp;
using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>The dressing room in which the home screen's idol stands: costumes, a lit mirror, the harbour town in the window.</summary>
internal sealed class HomeRoom
{
    /// <summary>
    /// Ground is the y at which wall meets floor. Many other heights are plain numbers chosen to
    /// fit it, so changing it alone would part the furniture from the floor.
    /// </summary>
    private const int Width = 1624, Height = 1000, Ground = 745;

    private static readonly SKColor Wood = new(0xffd9a274), Cream = new(0xfffff6e6), Teal = new(0xff7fcfd0), Coral = new(0xfff59aa8),
        Gold = new(0xffffd670);

    private readonly SKCanvas canvas;
    private readonly Pen pen;

    private HomeRoom(SKCanvas canvas)
    {
        this.canvas = canvas;
        pen = new Pen(canvas);
    }

    public static byte[] Make() => Canvas.Jpeg(Width, Height, canvas =>
    {
        // a little out of focus, so that whoever stands in front is sharp
        using var blur = SKImageFilter.CreateBlur(1.5f, 1.5f, SKShaderTileMode.Clamp, null, new SKRect(0, 0, Width, Height));
        using var paint = new SKPaint { ImageFilter = blur };
        // What is drawn up to Restore gathers in this layer, and the blur falls on the finished
        // whole once, when the layer closes. The grading comes after that and is not blurred.
        canvas.SaveLayer(paint);
        var room = new HomeRoom(canvas);
        room.Walls();
        room.Window();
        room.Rack();
        room.Mirror();
        room.Plant(1082, Ground + 20);
        room.Bunting();
        canvas.Restore();
        var pen = new Pen(canvas);
        Light.Grade(pen, new SKRect(0, 0, Width, Height));
    }, 88);

    /// <summary>
    /// Fills a shape from a lighter to a darker tone of one colour, then draws the outline on top
    /// in a faded ink of the same colour. A line of 0.1 makes the outline all but vanish, as on the
    /// wall panel.
    /// </summary>
    private void Thing(SKPath path, SKColor colour, float line = 2.4f)
    {
        pen.Fill(path, colour.Light(0.22f), colour.Shade(0.14f));
        pen.Line(path, colour.Ink().Fade(0.55f), line);
    }

    private void Walls()
    {
        pen.Fill(Shapes.Box(0, 0, Width, Height, 0.1f), new SKColor(0xfffff0dc), new SKColor(0xffffdcc4));
        for (int i = 0; i < 28; i++) pen.Fill(Shapes.Box(i * 58, 0, 24, 560, 0.1f), SKColors.White.Fade(0.4f));
        Thing(Shapes.Box(-10, 560, Width + 20, Ground - 560, 0.1f), new SKColor(0xffeaf6f2), 0.1f);
        for (int i = 0; i < 12; i++) pen.Line(Shapes.Box(18 + i * 136, 592, 104, 122, 8), Teal.Fade(0.5f), 4);
        Thing(Shapes.Box(-10, 548, Width + 20, 20, 4), Teal);
        pen.Fill(Shapes.Box(0, Ground, Width, Height - Ground, 0.1f), Wood.Light(0.35f), Wood);
        // The boards are 80 apart at the wall and 175 at the lower edge, so their lines would meet
        // near y 530 at x 812, which gives the floor its depth. The strip drawn next hides their
        // upper ends.
        for (int i = -12; i <= 12; i++) pen.Taper(Wood.Ink().Fade(0.3f), 4, (812 + i * 80, Ground), (812 + i * 175, Height));
        Thing(Shapes.Box(-10, Ground - 12, Width + 20, 18, 2), Cream);
        foreach (var (rx, colour) in (ReadOnlySpan<(float, SKColor)>)[(430, Coral), (396, Cream), (372, Coral.Light(0.35f))])
            pen.Fill(Pen.Oval(812, 880, rx, rx * 0.2f), colour);
        for (int i = 0; i < 14; i++)
            pen.Fill(Shapes.Star(812 + MathF.Cos(i * 0.4488f) * 320, 880 + MathF.Sin(i * 0.4488f) * 56, 13, 5, 0.5f), Cream);
        // the sun paints the window on the floor
        for (int i = 0; i < 2; i++)
            pen.Soft(Curve.Loop((640 + i * 190, 770, 1), (810 + i * 190, 770, 1), (930 + i * 230, 960, 1), (720 + i * 230, 960, 1)),
                new SKColor(255, 250, 215, 130), 8);
    }

    private void Window()
    {
        SKPath Arch(float grow) => Curve.Loop((582 - grow, 556 + grow, 1), (582 - grow, 330), (640, 180 - grow), (812, 122 - grow),
            (984, 180 - grow), (1042 + grow, 330), (1042 + grow, 556 + grow, 1));
        Thing(Arch(20), Cream, 3);
        var glass = Arch(0);
        pen.Inside(glass, () =>
        {
            // The rectangle is larger than the glass on all sides, so the clip leaves no bare
            // edge.
            canvas.DrawPlace("morning", new SKRect(560, 100, 1064, 570), 0.75f, 1.2f);
            pen.Fill(Curve.Loop((620, 560, 1), (800, 110, 1), (890, 110, 1), (710, 560, 1)), SKColors.White.Fade(0.28f));
        });
        foreach (int x in (int[])[732, 886]) pen.Fill(Shapes.Box(x, 120, 10, 440, 2), Cream.Shade(0.06f));
        foreach (int y in (int[])[286, 424]) pen.Fill(Shapes.Box(580, y, 464, 9, 2), Cream.Shade(0.06f));
        pen.Line(glass, Cream.Ink().Fade(0.4f), 2.4f);
        foreach (int s in (int[])[-1, 1])
            for (int i = 3; i >= 0; i--)
            {
                // Offsets count outwards from the middle of the window, and s turns them to the
                // left or right: X(214) is 598 or 1026. The folds run from 3 down to 0 so that the
                // inner one lies on top.
                float X(float at) => 812 + s * at;
                Thing(Curve.Loop((X(214 + i * 24), 96, 1), (X(250 + i * 24), 96, 1), (X(262 + i * 20), 300), (X(284 + i * 6), 430),
                    (X(262 + i * 24), 600, 1), (X(232 + i * 24), 600, 1), (X(272 + i * 6), 430), (X(224 + i * 20), 300)),
                    Coral.Light(0.1f + i * 0.05f), 1.6f);
            }
        // At y 430 the folds narrow to between 272 and 302 from the middle; the tie spans 262 to
        // 314 and so covers them.
        foreach (int s in (int[])[-1, 1]) Thing(Shapes.Box(812 + s * 288 - 26, 420, 52, 20, 10), Gold);
        Thing(Shapes.Box(520, 84, 584, 20, 10), Wood);
        Thing(Shapes.Box(552, 560, 520, 20, 6), Cream);
        foreach (var (x, colour) in (ReadOnlySpan<(float, SKColor)>)[(622, Coral), (700, Gold), (928, new(0xffb7a5ee)), (1004, Coral)])
        {
            for (int i = 0; i < 5; i++)
                for (int k = 0; k < 5; k++)
                    pen.Dot(x + (i - 2) * 13 + MathF.Cos(k * 1.2566f) * 6, 506 + i % 2 * 13 + MathF.Sin(k * 1.2566f) * 6, 5.4f, 5.4f,
                        colour.Light(0.2f));
            Thing(Curve.Loop((x - 26, 528, 1), (x + 26, 528, 1), (x + 19, 562, 1), (x - 19, 562, 1)), new SKColor(0xffe08a64));
        }
    }

    private void Rack()
    {
        foreach (int x in (int[])[176, 486]) Thing(Shapes.Box(x, 318, 11, 430, 5), Gold);
        Thing(Shapes.Box(150, 308, 374, 13, 6), Gold);
        Thing(Shapes.Box(150, 716, 374, 12, 6), Gold);
        foreach (int x in (int[])[168, 500]) Thing(Pen.Oval(x, 752, 13, 13), new SKColor(0xff8a8fb0));
        var units = Roster.Units;
        for (int i = 0; i < 6; i++)
        {
            int x = 216 + i * 49;
            // Steps four places through the units from index 2 (2, 6, 10 and so on) and wraps at
            // the end, so a short list repeats dresses instead of failing.
            var unit = units[(i * 4 + 2) % units.Count];
            pen.Line(Curve.Line((x, 312), (x + 7, 324), (x, 336)), new SKColor(0xff8a8fb0), 4);
            pen.At(x, 336, i % 2 * 5 - 2.5f, 1, 1, () => Gown(unit));
        }
        foreach (var (x, colour) in (ReadOnlySpan<(float, SKColor)>)[(230, Coral), (330, Teal), (424, Gold)])
            Thing(Shapes.Box(x, 668, 74, 48, 8), colour.Light(0.25f));
    }

    /// <summary>A stage dress on its hanger, hanging from (0, 0).</summary>
    private void Gown(Unit unit)
    {
        // The half outlines begin and end at x 0 and are mirrored. The underskirt goes first and
        // reaches lower than the skirt, so that its hem shows beneath.
        Thing(Curve.Mirror((0, 122), (34, 150), (64, 248, 1), (40, 262), (20, 252), (0, 264)), unit.Second);
        var skirt = Curve.Mirror((0, 104), (17, 100), (40, 160), (60, 234, 1), (44, 246), (28, 236), (14, 248), (0, 238));
        Thing(skirt, unit.Main);
        pen.Inside(skirt, () =>
        {
            pen.Line(Curve.Line((-64, 216), (-30, 222), (0, 218), (30, 222), (64, 216)), unit.Accent, 6);
            foreach (int x in (int[])[-2, -1, 0, 1, 2])
                pen.Taper(unit.Main.Ink().Fade(0.5f), 3, (x * 6, 112), (x * 13, 170), (x * 22, 240));
        });
        Thing(Curve.Mirror((0, 34), (13, 20), (17, 2, 1), (27, 4, 1), (31, 46), (20, 76), (18, 104), (0, 108)), unit.Main.Light(0.12f));
        pen.Fill(Curve.Mirror((0, 36), (7, 38), (6, 104), (0, 106)), unit.Second);
        foreach (int s in (int[])[-1, 1])
            Thing(Curve.Loop((0, 104), (s * 12, 94), (s * 25, 92), (s * 24, 114), (s * 11, 112)), unit.Accent, 1.8f);
    }

    private void Mirror()
    {
        Thing(Shapes.Box(1176, 196, 300, 376, 30), Wood.Light(0.3f), 3);
        var glass = Shapes.Box(1206, 226, 240, 330, 18);
        pen.Fill(glass, new SKColor(0xffdff5fb), new SKColor(0xfffff2ea));
        pen.Inside(glass, () =>
        {
            foreach (int x in (int[])[1230, 1330])
                pen.Fill(Curve.Loop((x, 570, 1), (x + 130, 210, 1), (x + 180, 210, 1), (x + 50, 570, 1)), SKColors.White.Fade(0.5f));
        });
        pen.Line(glass, Wood.Ink().Fade(0.4f), 2.4f);
        for (int i = 0; i < 14; i++)
        {
            // The first four bulbs stand in a row on top; after them even numbers go down the left
            // side and odd ones down the right. Integer division makes pairs share a height: 6 and
            // 7 both give 252 + 1 * 68 = 320.
            Node at = i < 4 ? (1216 + i * 73.5f, 211) : (i % 2 == 0 ? 1191 : 1461, 252 + (i - 4) / 2 * 68);
            Light.Glow(pen, at.X, at.Y, 44);
            Thing(Pen.Oval(at.X, at.Y, 11, 11), new SKColor(0xfffff2b0), 1.6f);
        }
        Thing(Shapes.Box(1136, 572, 380, 26, 10), Wood);
        foreach (int x in (int[])[1156, 1472]) Thing(Shapes.Box(x, 598, 24, 160, 8), Wood);
        Thing(Shapes.Box(1156, 598, 340, 56, 8), Wood.Light(0.3f));
        foreach (int x in (int[])[1240, 1410]) Thing(Pen.Oval(x, 626, 8, 8), Gold);
        pen.At(1180, 524, 0, 1.1f, 1.1f, () => ItemArt.Draw(pen, "bouquet ff9fb5"));
        // Subtracting the height sets the feet of all three at y 573, just on the table top,
        // whatever their size.
        foreach (var (x, h, colour) in (ReadOnlySpan<(float, float, SKColor)>)[(1400, 40, Teal), (1432, 56, Coral),
            (1466, 32, new(0xffb7a5ee))]) Thing(Shapes.Box(x, 573 - h, 24, h, 6), colour);
        Thing(Pen.Oval(1326, 724, 92, 24), Coral);
        foreach (int x in (int[])[1262, 1376]) Thing(Shapes.Box(x, 738, 14, 70, 6), Wood);
    }

    private void Plant(float x, float y)
    {
        var green = new SKColor(0xff7fc490);
        for (int i = 0; i < 9; i++)
        {
            // Angles run from -18 to -162 degrees; y grows downwards, so the negative sine sends
            // the leaves up, with number 4 upright.
            var (sin, cos) = MathF.SinCos(-MathF.PI * (0.1f + 0.1f * i));
            // The width is zero at both ends and greatest near t = 0.42, where t to the power 0.8
            // is a half. The pot is drawn afterwards and hides the roots.
            Thing(Curve.Ribbon([(x, y - 76), (x + cos * 44, y - 110 + sin * 70), (x + cos * 92, y - 96 + sin * 110)], t =>
                17 * MathF.Sin(MathF.PI * MathF.Pow(t, 0.8f))), green.Light(i % 3 * 0.12f), 1.6f);
        }
        Thing(Curve.Loop((x - 44, y - 84, 1), (x + 44, y - 84, 1), (x + 32, y, 1), (x - 32, y, 1)), Teal);
        Thing(Shapes.Box(x - 49, y - 92, 98, 18, 6), Teal.Light(0.2f));
    }

    private void Bunting()
    {
        // The cord sags as a parabola: y is 26 at the ends and 63.5 in the middle. Cord and flags
        // use the same formula, so a change of the sag moves both.
        static Node At(float t) => (Width * t, 26 + 150 * t * (1 - t));
        pen.Line(Curve.Line(At(0), At(0.25f), At(0.5f), At(0.75f), At(1)), Wood.Shade(0.3f), 4);
        for (int i = 0; i < 20; i++)
        {
            var p = At((i + 0.5f) / 20);
            var unit = Roster.Units[i % Roster.Units.Count];
            Thing(Curve.Loop((p.X - 29, p.Y, 1), (p.X + 29, p.Y, 1), (p.X, p.Y + 58, 1)), i % 2 == 0 ? unit.Main.Light(0.2f)
                : unit.Accent.Light(0.2f), 1.8f);
        }
    }
}
