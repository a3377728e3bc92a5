/*
 * Paints one fixed interior, which is reached through PaintTeahouse and not through the place
 * names in Paint. The wall, window, screens, posts, cloths, floor and hearth go into one Far group
 * from back to front; lanterns, firelight and sparks follow on top. SnowyWindow, Screen and Hearth
 * build the larger pieces from the class's shared pen and drawing helpers.
 */
using SkiaSharp;

namespace Troupe.World.Art;

internal sealed partial class Backdrop
{
    /// <summary>A place that only a story knows.</summary>
    public const string Teahouse = "teahouse";

    /// <summary>A sunken hearth with its kettle, paper lanterns, and the pass deep in snow behind the window.</summary>
    public static void PaintTeahouse(SKCanvas canvas)
    {
        // A fixed number takes the place of the one Paint derives from a name.
        var b = new Backdrop(canvas, 14);
        var pen = b.pen;
        SKColor beam = C(0x6b4028), paper = C(0xfff3da), indigo = C(0x3f4f92);
        b.Far(2.5f, () =>
        {
            b.Wall(C(0xe9c18e), C(0xd9a86e), 6);
            b.SnowyWindow(398, 150, 538, 316, beam);
            // The pieces are spaced to fit side by side: screens at 30 to 178 and 186 to 334, a
            // post at 340 to 370, then the window frame from 386 to 948, and the same mirrored on
            // the right. Widening one makes it run into the next.
            foreach (float x in (float[])[30, 186, 1000, 1156]) b.Screen(x, 150, 148, 412, paper, beam);
            foreach (float x in (float[])[340, 966]) pen.Fill(Area(x, 0, 30, 600), beam.Light(0.12f), beam);
            pen.Fill(Area(0, 88, Width, 34), beam.Light(0.15f), beam.Shade(0.2f));
            // Six cloths, 84 wide with gaps of 5, span the window from 404 to 933. They start 4
            // above the beam's lower edge so that no gap shows, and every second one hangs 8
            // lower.
            for (int i = 0; i < 6; i++)
                pen.Fill(Shapes.Box(404 + i * 89, 118, 84, 84 + i % 2 * 8, 4), indigo.Light(0.16f), indigo.Shade(0.1f));
            b.Floor(566, C(0xb9814e));
            b.Hearth(667, 640, beam);
        });
        foreach (float x in (float[])[268, 1066])
        {
            b.Glow(x, 196, 210, C(0xffc873).Fade(0.7f));
            pen.Line(Curve.Line((x, 110), (x, 150)), beam.Shade(0.3f), 4);
            pen.Fill(Pen.Oval(x, 196, 38, 48), C(0xfff2c8), C(0xffb55c));
            foreach (float y in (float[])[172, 196, 220]) pen.Line(Curve.Line((x - 36, y), (x + 36, y)), C(0xd98a44).Fade(0.5f), 2);
        }
        b.Glow(667, 640, 480, C(0xff9a4a).Fade(0.55f));
        // Pulls the sparks in towards the hearth: x from 0 to 1334 becomes 400 to about 934.
        b.Strew(26, (x, y, r) => pen.Dot(x * 0.4f + 400, y * 0.6f + 240, r * 0.3f, r * 0.3f, C(0xffc070).Fade(0.8f)), 4, 10);
        b.Bokeh(12, 60, 700, C(0xffc27a));
    }

    private void SnowyWindow(float x, float y, float w, float h, SKColor wood)
    {
        pen.Fill(Area(x - 12, y - 12, w + 24, h + 24), wood.Light(0.1f), wood);
        var glass = Area(x, y, w, h);
        pen.Fill(glass, C(0x46508c), C(0xb9b4dc));
        // Hills and snow are drawn without regard to the window's edges, so the view has to stay
        // limited to the glass. The bars follow outside this block and lie over it.
        pen.Inside(glass, () =>
        {
            Hills(y + h * 0.62f, 90, C(0xa9b6e0), 3);
            for (int i = 0; i < 5; i++) Fir(x + 50 + i * 112, y + h * 0.86f, Next(70, 110));
            Hills(y + h * 0.86f, 18, C(0xeef0fc));
            for (int i = 0; i < 60; i++) pen.Dot(x + Next(0, w), y + Next(0, h), Next(2, 5), Next(2, 5), SKColors.White.Fade(0.9f));
        });
        for (int i = 1; i < 4; i++) pen.Fill(Area(x + w * i / 4 - 4, y, 8, h), wood);
        pen.Fill(Area(x, y + h * 0.5f, w, 8), wood);
    }

    /// <summary>A sliding door of paper.</summary>
    private void Screen(float x, float y, float w, float h, SKColor paper, SKColor wood)
    {
        pen.Fill(Area(x, y, w, h), paper, paper.Shade(0.08f));
        // Subtracting the bar's own 6 keeps the last one inside the edge: for w = 148 it starts at
        // 142 and ends at 148. The cross bars below do the same with the height.
        for (int i = 0; i <= 3; i++) pen.Fill(Area(x + (w - 6) * i / 3, y, 6, h), wood.Light(0.15f));
        for (int i = 0; i <= 5; i++) pen.Fill(Area(x, y + (h - 6) * i / 5, w, 6), wood.Light(0.15f));
    }

    private void Hearth(float x, float y, SKColor wood)
    {
        // The outline of the pit, wider at the near edge to suggest depth. Painting it grown by 20
        // and then at 0 leaves a wooden border around the ash.
        SKPath Rim(float grow) => Curve.Loop((x - 190 - grow, y + 92 + grow, 1), (x - 150 - grow, y - grow, 1), (x + 150 + grow, y - grow, 1),
            (x + 190 + grow, y + 92 + grow, 1));
        pen.Fill(Rim(20), wood.Light(0.3f), wood);
        pen.Fill(Rim(0), C(0x8a7a70), C(0x5c4a44));
        for (int i = 0; i < 14; i++) pen.Dot(x + Next(-90, 90), y + Next(34, 66), Next(8, 18), Next(5, 10), Pick(C(0xff7a3a), C(0xffb45c), C(0x4a3430)));
        // The rod ends at y - 92, where the kettle's handle begins. The kettle is painted after
        // both and covers the lower ends of the handle.
        pen.Line(Curve.Line((x, 0), (x, y - 92)), C(0x3c2c2a), 7);
        pen.Line(Curve.Line((x - 40, y - 44), (x - 30, y - 92), (x + 30, y - 92), (x + 40, y - 44)), C(0x3c2c2a), 5);
        pen.Fill(Pen.Oval(x, y - 18, 58, 42), C(0x5c4f52), C(0x2c2428));
        pen.Fill(Pen.Oval(x, y - 54, 26, 8), C(0x6c5f62), C(0x3c3034));
    }
}
