/*
 * Paints the whole background for a named place onto a canvas. Paint creates one Backdrop, and
 * each case layers calls from back to front: sky or wall first, then groups passed to Far, then
 * light, and mostly specks or blurred spots last. Later calls cover earlier ones, so the order
 * within a case is part of the picture. The private methods further down draw single objects from
 * a position, a size and often a colour, and share the instance's pen and random source.
 * Coordinates are fixed numbers, with 667 as the middle and about 1334 as the right edge.
 */
using SkiaSharp;

namespace Troupe.World.Art;

internal partial class Backdrop
{
    /// <summary>
    /// Adds full opacity to a plain RGB number: 0xffe9c4 becomes 0xffffe9c4. Without it SKColor
    /// would read the top byte as alpha 0 and paint nothing visible. Sky is given the bare numbers
    /// instead, so do not wrap those.
    /// </summary>
    private static SKColor C(uint rgb) => new(0xff000000 | rgb);

    /// <summary>Paints a place by name; cards name theirs in the cast.</summary>
    public static void Paint(SKCanvas canvas, string place)
    {
        // The number comes from the characters of the name, so a place gets the same one in every
        // run, which string.GetHashCode would not promise. "snow" adds up to 455 and gives 14105.
        // Names with the same letters in another order get the same number.
        var b = new Backdrop(canvas, place.Sum(c => c * 31));
        var pen = b.pen;
        switch (place)
        {
            case "bakery":
                b.Far(3.5f, () =>
                {
                    b.Wall(C(0xffe9c4), C(0xffd9a0));
                    b.Window(90, 90, 260, 400, C(0x9fdcf5), C(0xfff3d6), C(0xc98a54));
                    b.Shelf(470, 180, 380, C(0xc07d48), b.Bread);
                    b.Shelf(960, 180, 340, C(0xc07d48), b.Bread);
                    b.Floor(600, C(0xd9965a));
                });
                // Light goes on after the room, so that it falls across wall, shelves and floor.
                b.Glow(200, 200, 700, C(0xffe7a8).Fade(0.6f));
                b.Rays(180, -40, C(0xfff2c4), 9, 0.25f, 1.2f);
                b.Bokeh(22, 60, 700, C(0xffe0a0), C(0xffffff));
                break;
            case "tram":
                b.Far(4, () =>
                {
                    b.Sky(0x5b3f7f, 0xc25c7a, 0xf7a06a, 0xffd796);
                    b.Town(560, 300, C(0x6d3f6a), C(0xffdf8a), 0.7f);
                    pen.Fill(Area(0, 552, Width, 200), C(0x8a5470), C(0x4c2f4e));
                    pen.Fill(Shapes.Box(880, 300, 560, 300, 34), C(0xb43a4e), C(0x7c2440));
                    // Windows start at 910, 1038, 1166 and 1294, each 104 wide with a gap of 24.
                    // The last one, like the body of the tram, runs out past the right edge.
                    for (int i = 0; i < 4; i++) pen.Fill(Shapes.Box(910 + i * 128, 340, 104, 120, 14), C(0xfff0b8), C(0xffc774));
                    pen.Fill(Area(880, 488, 560, 16), C(0xf7d98a));
                });
                b.Lamps(70, 60, 10, C(0xffd27a));
                b.Bokeh(26, 250, 740, C(0xffd27a), C(0xff9a86));
                break;
            case "sea":
                b.Sky(0x2f95e6, 0x7fcdf7, 0xd8f3ff, 0xffffff);
                b.Far(2, () => b.Clouds(6, 150, 370, C(0xd8efff), 1.1f));
                b.Sea(420, C(0x5fc3ea), C(0x1f6fc2));
                b.Glow(1080, 90, 520, C(0xfff6c8).Fade(0.8f));
                b.Far(1.5f, () =>
                {
                    pen.Fill(Curve.Loop((150, 500, 1), (330, 500, 1), (300, 548), (180, 548)), C(0xffffff), C(0xb9d5ea));
                    pen.Fill(Curve.Loop((240, 300, 1), (330, 488, 1), (246, 488, 1)), C(0xffffff), C(0xd5ecfa));
                    pen.Fill(Curve.Loop((232, 330, 1), (232, 488, 1), (160, 488, 1)), C(0xffe08a), C(0xf7b84a));
                });
                // The y of each speck is squeezed and moved down to keep the glints on the water,
                // which starts at 420: a y of 500 becomes 630.
                b.Strew(26, (x, y, r) => pen.Fill(Shapes.Glint(x, 430 + y * 0.4f, r), SKColors.White.Fade(0.9f)), 5, 16);
                break;
            case "post":
                b.Far(3, () =>
                {
                    b.Sky(0x8fd6f5, 0xd9f3fb, 0xfffae0);
                    b.Hills(470, 90, C(0xb9dc84));
                    b.Town(600, 210, C(0xfff0cf), C(0x8fc7df), 0.8f);
                    b.Tree(180, 690, 120, C(0xf9d33c));
                    b.Tree(1170, 700, 140, C(0xf7c92e));
                    // The near hill comes after the town and trees and covers their feet.
                    b.Hills(700, 20, C(0x9cc968));
                });
                b.Strew(70, (x, y, r) => pen.Dot(x, y, r, r, b.Pick(C(0xffe04a), C(0xfff0a0), C(0xffc928)).Fade(0.9f)), 3, 9);
                b.Strew(9, (x, y, r) => b.Envelope(x, y, r * 2.6f), 9, 16);
                break;
            case "moon":
                b.Sky(0x1d1846, 0x42357f, 0x8a6bc4, 0xd9a8dc);
                b.Stars(170, 520);
                b.Glow(980, 210, 520, C(0xe9d8ff).Fade(0.65f));
                pen.Fill(Pen.Oval(980, 210, 128, 128), C(0xfffbe6), C(0xf5d99a));
                // A soft darker oval, 42 to the right and 26 above the disc's centre, shades the
                // moon and leaves its lower left bright.
                pen.Soft(Pen.Oval(1022, 184, 112, 116), C(0xd8bfa8).Fade(0.4f), 12);
                b.Far(3, () => { b.Clouds(5, 520, 640, C(0xa58fd8), 1.3f); b.Clouds(6, 680, 790, C(0xd9bfee), 1.4f); });
                break;
            case "chess":
                b.Sky(0x2a2d44, 0x51506d, 0xc2475f);
                b.Far(2, () =>
                {
                    // Only squares where row plus column is even are painted; the sky shows
                    // through as the other colour. The sum is taken before the bit test, which
                    // also works for negative columns: row 0, column -11 gives 1 and is skipped.
                    for (int row = 0; row < 7; row++)
                        for (int k = -12; k < 12; k++)
                            if ((row + k & 1) == 0)
                            {
                                // Rows grow taller towards the viewer: the edges lie at 430,
                                // 445.5, 476 and so on, with row 6 starting at 748.
                                float Y(int r) => 430 + r * r * 7.5f + r * 8;
                                // Columns fan out from the middle line at 667. A square is 70 wide
                                // at the far edge and 308 at edge 7, and columns -12 to 11 cover
                                // the full width even at the far edge, from -173 to 1507.
                                float X(int c, int r) => 667 + c * (70 + r * 34);
                                pen.Fill(Curve.Loop((X(k, row), Y(row), 1), (X(k + 1, row), Y(row), 1), (X(k + 1, row + 1), Y(row + 1), 1),
                                    (X(k, row + 1), Y(row + 1), 1)), C(0xf7f0e6).Fade(0.82f));
                            }
                    b.Rook(190, 560, 2.3f, C(0xf5efe4));
                    b.Rook(1160, 590, 2.8f, C(0xd83e5c));
                });
                b.Rays(667, -80, C(0xffd0d8), 11, 0.5f, 2.6f);
                b.Bokeh(20, 30, 500, C(0xff8fa6), C(0xffffff));
                break;
            case "snow":
                b.Sky(0x6fb4e6, 0xbfe2f7, 0xf4fbff);
                b.Far(3, () => { b.Hills(430, 190, C(0xa8d2ee), 3); b.Hills(540, 90, C(0xd4ebf8)); });
                b.Far(1.5f, () =>
                {
                    // Nine firs stand about 165 apart, shifted by up to 40 so that the row looks
                    // uneven. The white hill that follows hides where they meet the ground.
                    for (int i = 0; i < 9; i++) b.Fir(i * 165 + b.Next(-40, 40), 650 + b.Next(-24, 20), b.Next(110, 190));
                    b.Hills(660, 26, C(0xffffff));
                });
                b.Strew(130, (x, y, r) => pen.Dot(x, y, r, r, SKColors.White.Fade(b.Next(0.5f, 1))), 2, 9);
                break;
            case "greenhouse":
                b.Far(3, () =>
                {
                    b.Sky(0xbfeedd, 0xeefbe2, 0xd4efb8);
                    // Nine ribs fan out from one point above the picture. The foot moves a further
                    // 20 outwards per rib from the middle: rib 0 ends at -80, while rib 4 drops
                    // almost straight at 668.
                    for (int i = 0; i < 9; i++)
                        pen.Line(Curve.Line((667, -60), (i * 167, 260), (i * 167 + (i - 4) * 20, 750)), SKColors.White.Fade(0.85f), 9);
                    // The middle of each cross bar is 70 higher than its ends, which makes the
                    // roof look arched: the first goes from 260 up to 190 and back.
                    for (int i = 1; i < 4; i++)
                        pen.Line(Curve.Line((0, 130 + i * 130), (667, 60 + i * 130), (1334, 130 + i * 130)), SKColors.White.Fade(0.75f), 7);
                });
                b.Far(1.6f, () =>
                {
                    // Ferns are rooted either left of 330 or right of 1010, leaving the middle
                    // open for whatever stands in front.
                    for (int i = 0; i < 16; i++)
                        b.Fern(b.Next(0, 1) > 0.5f ? b.Next(-20, 330) : b.Next(1010, 1360), 770, b.Next(230, 520), b.Next(-130, 130),
                            b.Pick(C(0x4fa36a), C(0x6fbf6a), C(0x3a8a70), C(0x9ccf6a)));
                    // The formula folds x into the two sides: 600 becomes 300 and 700 becomes
                    // 1017, so no bloom is centred between about 334 and 1000.
                    b.Strew(16, (x, _, r) => b.Bloom(x < 667 ? x * 0.5f : 667 + x * 0.5f, b.Next(470, 740), r * 2.4f,
                        b.Pick(C(0xff9fb5), C(0xffd27a), C(0xffffff))), 8, 15);
                });
                b.Rays(667, -90, C(0xfffbd0), 12, 0.35f, 2.8f);
                b.Bokeh(18, 40, 600, C(0xffffff), C(0xe0ffc0));
                break;
            case "teatime":
                b.Far(3, () =>
                {
                    b.Wall(C(0xf7dcc0), C(0xefc3a0), 20);
                    b.Window(70, 100, 240, 380, C(0xffe7b8), C(0xffb98a), C(0x8a5038));
                    b.Window(1030, 100, 240, 380, C(0xffe7b8), C(0xffb98a), C(0x8a5038));
                    b.Shelf(440, 170, 460, C(0x9a5c3c), b.Cup);
                    b.Floor(610, C(0xa8683f));
                });
                b.Glow(667, 120, 640, C(0xffd9a0).Fade(0.45f));
                // Steam: the width function is 0 at t = 0 and t = 1 and reaches r at t = 0.5, so
                // each wisp tapers at both ends.
                b.Strew(10, (x, y, r) => pen.Soft(Curve.Ribbon([(x, y), (x + 18, y - 60), (x - 12, y - 120), (x + 10, y - 190)], t =>
                    r * MathF.Sin(MathF.PI * t)), SKColors.White.Fade(0.35f), 7), 8, 16);
                b.Bokeh(16, 40, 700, C(0xffe2b0), C(0x9fd8cc));
                break;
            case "festival":
                b.Sky(0x141a4a, 0x2a3780, 0x6a4a94, 0xe0788a);
                b.Stars(90, 360);
                b.Firework(270, 190, 160, C(0xff7a6a)); b.Firework(1060, 170, 190, C(0xffd060)); b.Firework(680, 110, 100, C(0x7fd0ff));
                // The town follows the fireworks, so its roofs stand in front of them, and the
                // lamps then hang in front of the town.
                b.Far(2.5f, () => b.Town(640, 130, C(0x3a2a5c), C(0xffc45a), 0.8f));
                b.Lamps(430, 46, 9, C(0xff6a4a), 24);
                b.Lamps(560, 30, 12, C(0xffb04a), 17);
                b.Strew(46, (x, y, r) => pen.Dot(x, y, r * 0.4f, r * 0.4f, C(0xffd890).Fade(0.9f)));
                break;
            case "sky":
                b.Sky(0x2f9fd0, 0x74d3e0, 0xd9f7f0, 0xfff4d8);
                b.Glow(250, 60, 560, C(0xfffbd8).Fade(0.8f));
                b.Far(2, () => { b.Clouds(5, 260, 420, C(0xc4ecf2), 1); b.Clouds(9, 610, 800, C(0xe2f6f8), 1.7f); });
                // Scaling y by 0.75 lifts the planes away from the low cloud bank: a y of 600
                // becomes 450.
                b.Strew(11, (x, y, r) => b.Plane(x, y * 0.75f, r * 2.2f), 9, 22);
                break;
            case "library":
                b.Far(3, () =>
                {
                    b.Sky(0x27305a, 0x3f4a80);
                    b.Shelf(20, 150, 360, C(0x7a5038), b.Book); b.Shelf(20, 510, 360, C(0x7a5038), b.Book);
                    b.Shelf(950, 150, 360, C(0x7a5038), b.Book); b.Shelf(950, 510, 360, C(0x7a5038), b.Book);
                    b.Window(520, 60, 290, 480, C(0x2a3a86), C(0x8f7fd0), C(0x5c3f3a));
                    b.Floor(660, C(0x6a4636));
                });
                // One cool light lies over the window and two warm ones low at the sides. They
                // follow the Far group because they have to tint what it painted.
                b.Glow(667, 230, 420, C(0xd8d0ff).Fade(0.45f)); b.Glow(300, 560, 330, C(0xffc46a).Fade(0.55f));
                b.Glow(1040, 560, 330, C(0xffc46a).Fade(0.55f));
                b.Strew(60, (x, y, r) => pen.Dot(x, y, r * 0.35f, r * 0.35f, C(0xffe0a0).Fade(0.8f)));
                break;
            case "aquarium":
                b.Sky(0x7fe6f5, 0x2fb4e0, 0x1a6fc0, 0x17408a);
                // The rays come before the fish and plants, which therefore swim and grow in front
                // of the light.
                b.Rays(640, -160, C(0xd8ffff), 16, 0.6f, 2.6f);
                b.Far(2, () =>
                {
                    for (int i = 0; i < 26; i++)
                        b.Fish(b.Next(0, Width), b.Next(80, 620), b.Next(14, 44), b.Pick(C(0xffa0b8), C(0xffd27a), C(0xffffff),
                            C(0x9fe8ff)));
                    // The first six plants go to the left side and the other six to the right, all
                    // rooted at 780, so the fish keep the middle.
                    for (int i = 0; i < 12; i++)
                        b.Fern(i < 6 ? b.Next(-20, 300) : b.Next(1030, 1360), 780, b.Next(140, 330), b.Next(-60, 60),
                            b.Pick(C(0x2f9aa8), C(0xf08fae), C(0x5fc0a0)));
                });
                b.Strew(60, b.Bubble, 5, 26);
                break;
            case "hearth":
                b.Far(3, () =>
                {
                    b.Sky(0x2a2f5e, 0x5a5890, 0xc9a0b8);
                    b.Hills(430, 150, C(0x8f9cc9), 3);
                    for (int i = 0; i < 8; i++) b.Fir(i * 190 + b.Next(-30, 30), 620, b.Next(130, 210));
                    b.Hills(640, 24, C(0xe4e6f7));
                });
                // The remainder is taken before the multiplication and staggers the lamps without
                // a random draw: 110 and 1010 leave 2 and stand at 684, while 330 and 1230 leave 0
                // and stand at 660.
                b.Far(1.5f, () => { foreach (int x in (int[])[110, 330, 1010, 1230]) b.SnowLamp(x, 660 + x % 3 * 12); });
                b.Strew(100, (x, y, r) => pen.Dot(x, y, r * 0.7f, r * 0.7f, SKColors.White.Fade(b.Next(0.4f, 1))), 3, 10);
                b.Bokeh(14, 420, 740, C(0xffb060));
                break;
            case "workshop":
                b.Far(3, () =>
                {
                    b.Wall(C(0xcabdf0), C(0xb3a2e6), 12);
                    b.Shelf(30, 190, 330, C(0x7d6aa8), b.Gear); b.Shelf(980, 190, 330, C(0x7d6aa8), b.Gear);
                    // The centres lie about 292 and 296 from the large wheel, against sizes that
                    // add up to 292 and 310, so the wheels appear to mesh. Moving or resizing one
                    // means adjusting the others.
                    b.Cog(667, 230, 200, C(0xffd27a)); b.Cog(905, 400, 92, C(0x7fd9c0)); b.Cog(440, 420, 110, C(0xf09fb8));
                    b.Floor(610, C(0x8a78b8));
                });
                b.Rays(667, -60, C(0xfff0d0), 10, 0.5f, 2.6f);
                b.Bokeh(18, 60, 700, C(0xffffff), C(0x9ff0d8));
                break;
            case "garden":
                b.Sky(0x9fdcf5, 0xeafaf3, 0xfff3ec);
                b.Far(3, () =>
                {
                    b.Clouds(5, 120, 240, C(0xffffff));
                    b.Hills(460, 110, C(0xa8d98a));
                    for (int i = 0; i < 5; i++) b.Tree(i * 320 + b.Next(-60, 60), 600, b.Next(60, 100), C(0x7fc07a));
                    b.Hills(590, 30, C(0x8fcc74));
                });
                b.Far(1.4f, () =>
                {
                    // The flowers form a strip along the bottom, y 600 to 750, in front of the
                    // hills and trees.
                    for (int i = 0; i < 70; i++)
                        b.Bloom(b.Next(0, Width), b.Next(600, 750), b.Next(14, 34), b.Pick(C(0xff9fb5), C(0xf5b8e0), C(0xffffff),
                            C(0xffd66a)));
                });
                b.Strew(34, (x, y, r) => b.Petal(x, y, r, C(0xffb0c4)));
                break;
            case "spring":
                b.Sky(0x8fd3f7, 0xd8f0fb, 0xffeaf0);
                b.Far(3, () =>
                {
                    b.Hills(500, 70, C(0xbfe0a0));
                    foreach (var (x, r) in ((float, float)[])[(90, 170), (330, 120), (980, 130), (1240, 180)])
                        b.Tree(x, 720, r, C(0xffb3cb));
                    // This hill starts above the trees' ground line at 720 and is painted after
                    // them, so it covers their feet.
                    b.Hills(690, 22, C(0xa5d584));
                });
                b.Glow(667, 80, 600, C(0xffffff).Fade(0.5f));
                b.Strew(80, (x, y, r) => b.Petal(x, y, r, b.Pick(C(0xffa8c4), C(0xffc4d6))), 5, 15);
                break;
            case "rain":
                b.Far(5, () =>
                {
                    b.Sky(0x4f6490, 0x8298bd, 0xc0cfe0);
                    b.Town(600, 330, C(0x6a7da6), C(0xffe2a0), 0.6f);
                    pen.Fill(Area(0, 590, Width, 170), C(0x8fa3c4), C(0x5a6d98));
                });
                b.Bokeh(40, 200, 720, C(0xffd890), C(0xff9fb0), C(0x9fe0f0));
                // Each drop is a slanted streak that ends at (x, y): with r = 10 it starts 15 to
                // the right and 50 above.
                b.Strew(150, (x, y, r) => pen.Taper(SKColors.White.Fade(0.5f), 2.4f, (x + r * 1.5f, y - r * 5), (x, y)), 5, 15);
                break;
            case "sunset":
                b.Sky(0x5f5fb8, 0xd87fa8, 0xffa878, 0xffe09a);
                b.Glow(900, 420, 600, C(0xfff0b0).Fade(0.9f));
                // The sun shares its centre with the glow before it; move both together. Clouds,
                // hills and town are painted later and may cover it.
                pen.Fill(Pen.Oval(900, 420, 82, 82), C(0xfffbe0), C(0xffdf90));
                b.Far(2.5f, () =>
                {
                    b.Clouds(6, 190, 340, C(0xffb0a0), 1.1f);
                    b.Hills(520, 80, C(0xa86a98));
                    b.Town(640, 110, C(0x84508a), C(0xffe09a), 0.6f);
                    b.Hills(690, 26, C(0x6a4280));
                });
                b.Bokeh(18, 60, 620, C(0xffe0a0), C(0xffa8a0));
                break;
            case "stars":
                b.Sky(0x0f1a4a, 0x28408f, 0x5f7fd0, 0xa8c8f0);
                // The pale band has a constant width and starts and ends outside the picture, so
                // its ends do not show. The stars follow it and stay crisp on top.
                b.Far(26, () => pen.Fill(Curve.Ribbon([(-60, 600), (420, 330), (860, 250), (1400, -60)], _ => 90), C(0xc8b8ff).Fade(0.5f)));
                b.Stars(320, 700);
                for (int i = 0; i < 4; i++)
                {
                    float x = b.Next(200, 1300);
                    float y = b.Next(20, 260);
                    // The trail comes in from the upper right and ends at (x, y), where the glint
                    // then covers its tip.
                    pen.Taper(SKColors.White, 6, (x + 190, y - 90), (x, y));
                    pen.Fill(Shapes.Glint(x, y, 20), SKColors.White);
                }
                b.Far(2, () => b.Hills(690, 50, C(0x1f2f6a)));
                break;
            case "dream":
                b.Sky(0xffc4e0, 0xe0c8ff, 0xb8e4ff, 0xfff3c8);
                b.Far(2, () =>
                {
                    // Five rings around a centre at 800, low enough that they show as arches. Each
                    // radius is 26 larger than the last, equal to the line width, so the bands
                    // touch without gaps: 560, 586 and on to 664.
                    for (int i = 0; i < 5; i++) pen.Line(Pen.Oval(667, 800, 560 + i * 26, 560 + i * 26), b.Rainbow(i), 26);
                    b.Clouds(9, 600, 790, C(0xffe6f5), 1.6f);
                    b.Clouds(4, 130, 260, C(0xffffff), 0.9f);
                });
                b.Strew(26, (x, y, r) => pen.Fill(Shapes.Star(x, y, r, 5, 0.5f, r * 9), b.Pick(C(0xffe27a), C(0xffffff), C(0xff9fcb)),
                    SKColors.White), 7, 22);
                b.Strew(22, b.Bubble, 8, 30);
                break;
            case "theatre":
                b.Sky(0xfff1d8, 0xffe0b8, 0xf5b890);
                b.Far(2, () =>
                {
                    b.Window(150, 120, 200, 380, C(0xbfeaff), C(0xfffbe8), C(0xe0a878));
                    b.Window(1000, 120, 200, 380, C(0xbfeaff), C(0xfffbe8), C(0xe0a878));
                    b.Window(540, 60, 260, 440, C(0xbfeaff), C(0xfffbe8), C(0xe0a878));
                    b.Floor(590, C(0xd9985f));
                });
                b.Rays(667, -60, C(0xfff7d8), 14, 0.35f, 2.8f);
                // The curtains come after the windows, floor and rays, so that they hang in front
                // of the room and its light.
                b.Curtains(C(0xd84a5c), 330);
                b.Bokeh(20, 100, 700, C(0xffffff), C(0xffe0a0));
                break;
            case "morning":
                b.Sky(0x86cdf5, 0xcdeefb, 0xfff6dc, 0xffe6c4);
                b.Glow(1060, 260, 640, C(0xfff6c0).Fade(0.9f));
                b.Far(2.2f, () =>
                {
                    b.Clouds(6, 130, 300, C(0xffffff));
                    b.Hills(480, 80, C(0xb8dfc4));
                    b.Town(610, 190, C(0xffeedb), C(0x9fd8ee), 0.85f);
                    b.Hills(680, 24, C(0x9ed48c));
                });
                b.Bokeh(14, 60, 500, C(0xffffff));
                break;
            case "evening":
                b.Sky(0x4a4f9a, 0xa86fb0, 0xf59a8a, 0xffd59a);
                b.Stars(50, 240);
                // Hills and town use the same positions and sizes as in "morning" and differ in
                // colour, so a change of layout belongs in both cases.
                b.Far(2.2f, () =>
                {
                    b.Clouds(6, 200, 360, C(0xe08fa8));
                    b.Hills(480, 80, C(0x8a6aa8));
                    b.Town(610, 190, C(0x74508f), C(0xffe08a), 0.85f);
                    b.Hills(680, 24, C(0x5a4580));
                });
                b.Lamps(60, 50, 12, C(0xffdf90), 12);
                break;
            case "office":
                b.Far(1.6f, () =>
                {
                    b.Wall(C(0xfff4e0), C(0xffe9c8), 14);
                    b.Window(480, 80, 370, 400, C(0x9fdcf5), C(0xf4fdff), C(0xd0986a));
                    b.Shelf(40, 190, 330, C(0xc99364), b.Book); b.Shelf(980, 190, 330, C(0xc99364), b.Parcel);
                    b.Floor(610, C(0xdba873));
                });
                b.Rays(640, -40, C(0xfffbe0), 8, 0.7f, 2.2f);
                break;
            case "lesson":
                b.Far(1.6f, () =>
                {
                    b.Wall(C(0xe4f3f7), C(0xd2eaf2), 10);
                    for (int i = 0; i < 4; i++) b.Window(60 + i * 320, 90, 240, 380, C(0xbfe8fa), C(0xffffff), C(0xf0c49a));
                    b.Floor(600, C(0xf0c48c));
                    // The rail is painted last and crosses the lower part of the windows, which
                    // reach from 90 to 470.
                    pen.Fill(Area(0, 420, Width, 10), C(0xc98f5c));
                });
                b.Rays(200, -60, C(0xffffff), 8, 0.4f, 1.7f);
                break;
            case "stairs":
                b.Far(1.6f, () =>
                {
                    b.Wall(C(0xe9e2fa), C(0xdcd2f5), 10);
                    b.Window(930, 60, 260, 380, C(0xffe0c0), C(0xfff8e8), C(0xb59ad8));
                    // Steps grow shorter as they climb: the lowest is 980 wide at 740, the ninth
                    // 148 wide at 244. Each is 64 high but rises only 62, and the overlap of 2
                    // hides seams between them.
                    for (int i = 0; i < 9; i++)
                        pen.Fill(Area(0, 740 - i * 62, 980 - i * 104, 64), C(0xfff3e0).Shade(i * 0.012f), C(0xe0bfa8));
                    // The handrail falls about 0.61 per unit across, close to the steps' 62 / 104,
                    // so it follows the stairs. Change both slopes together.
                    pen.Line(Curve.Line((60, 10), (960, 560)), C(0xc98f78), 16);
                });
                break;
            // Any name without a case ends here without an error, so a misspelt place shows a pink
            // stage. The teahouse has no case either and needs PaintTeahouse. Only "stage-night"
            // turns the stage violet.
            default:
                b.Stage(place == "stage-night" ? C(0x7a5ae0) : C(0xf07aa8));
                break;
        }
    }

    /// <summary>
    /// Builds the stage from back to front: sky, spotlight beams, cables, the oval floor, the lamps
    /// along its rim and last the sparkles. The colour given goes to the two outer beams and to
    /// some of the blurred spots; the two inner beams keep fixed colours.
    /// </summary>
    private void Stage(SKColor colour)
    {
        Sky(0x1c1640, 0x43307f, 0x8a55b0);
        foreach (var (x, c) in ((float, SKColor)[])[(120, colour), (400, C(0x6ad8ff)), (940, C(0xffd66a)), (1220, colour)])
        {
            using var path = new SKPathBuilder();
            // Each beam is a triangle from a point above the picture to a foot 300 wide. The foot
            // keeps only a tenth of the lamp's distance from the middle, so all beams meet near
            // centre stage: the lamp at 120 lights 462 to 762.
            path.MoveTo(x, -20); path.LineTo(667 + (x - 667) * 0.1f - 150, 640); path.LineTo(667 + (x - 667) * 0.1f + 150, 640);
            path.Close();
            // The drawing in Far uses this path, so it has to stay alive until that call is done;
            // the using ends only with the loop step.
            using var beam = path.Detach();
            Far(12, () => pen.Fill(beam, c.Fade(0.75f), c.Fade(0.08f)));
            Glow(x, 10, 150, c);
        }
        for (int i = 0; i < 11; i++) pen.Line(Curve.Line((0, 40 + i % 2 * 14), (Width, 40 + i % 2 * 14)), C(0x2a2050).Fade(0.35f), 4);
        pen.Fill(Pen.Oval(667, 690, 820, 120), C(0xb98af0), C(0x4a2f8a));
        pen.Line(Pen.Oval(667, 690, 820, 120), C(0xffd8f5), 5);
        // Lamps follow the far half of the floor's rim, slightly inside it. The half step keeps
        // them symmetric: lamps 11 and 12 flank the middle at y 578, and lamp 0 sits at about x
        // 1465, outside the picture.
        for (int i = 0; i < 24; i++)
        {
            float x = 667 + MathF.Cos(MathF.PI * (i + 0.5f) / 24) * 800;
            float y = 690 - MathF.Sin(MathF.PI * (i + 0.5f) / 24) * 112;
            Glow(x, y, 34, C(0xfff0c0));
            pen.Dot(x, y, 6, 6, SKColors.White);
        }
        Strew(60, (x, y, r) => pen.Fill(Shapes.Glint(x, y, r), Pick(SKColors.White, C(0xffe08a), C(0xff9fd0)).Fade(0.9f)), 4, 15);
        Bokeh(20, 60, 620, colour, C(0x9fe8ff));
    }

    /// <summary>
    /// Colours run from the innermost ring outwards. Any index other than 0 to 3 gives the last
    /// colour, so a sixth ring would repeat it.
    /// </summary>
    private SKColor Rainbow(int i) =>
        (i switch { 0 => C(0xa5c8ff), 1 => C(0xa8f0d0), 2 => C(0xfff0a0), 3 => C(0xffcfa0), _ => C(0xffa8c0) }).Fade(0.75f);

    /// <summary>
    /// The tilt is chosen once per call, and the letter is then drawn around its own centre, so r
    /// is half its width. The flap's tip and the heart share the point r * 0.1 below the centre,
    /// and the heart comes last as the seal.
    /// </summary>
    private void Envelope(float x, float y, float r) => pen.At(x, y, Next(-30, 30), 1, 1, () =>
    {
        pen.Fill(Shapes.Box(-r, -r * 0.65f, r * 2, r * 1.3f, 3), SKColors.White, C(0xfff0d0));
        pen.Line(Curve.Line((-r, -r * 0.6f, 1), (0, r * 0.1f, 1), (r, -r * 0.6f, 1)), C(0xd9b070), 2);
        pen.Fill(Shapes.Heart(0, r * 0.1f, r * 0.22f), C(0xf0718a));
    });

    /// <summary>
    /// Three facets meet at the nose, and neighbours also share a second corner, so a moved corner
    /// must be changed in both or a gap opens. The darker middle facet reads as the fold.
    /// </summary>
    private void Plane(float x, float y, float r) => pen.At(x, y, Next(-24, 10), 1, 1, () =>
    {
        pen.Fill(Curve.Loop((r * 1.2f, -r * 0.3f, 1), (-r, -r * 0.55f, 1), (-r * 0.35f, 0, 1)), SKColors.White, C(0xe8f8ff));
        pen.Fill(Curve.Loop((r * 1.2f, -r * 0.3f, 1), (-r * 0.35f, 0, 1), (-r * 0.2f, r * 0.5f, 1)), C(0xb8dcec));
        pen.Fill(Curve.Loop((r * 1.2f, -r * 0.3f, 1), (-r * 0.2f, r * 0.5f, 1), (r * 0.15f, r * 0.1f, 1)), C(0xe4f4fb));
    });

    /// <summary>
    /// The rim keeps a width of 1.8 at any size, while the highlight at the upper left scales with
    /// r. The parameters match what Strew passes, so the method can be handed over directly.
    /// </summary>
    private void Bubble(float x, float y, float r)
    {
        pen.Dot(x, y, r, r, SKColors.White.Fade(0.14f));
        pen.Line(Pen.Oval(x, y, r, r), SKColors.White.Fade(0.75f), 1.8f);
        pen.Dot(x - r * 0.38f, y - r * 0.4f, r * 0.22f, r * 0.16f, SKColors.White.Fade(0.95f));
    }

    private void Fish(float x, float y, float r, SKColor colour)
    {
        // Gives -1 or 1, the direction the fish faces. Every sideways offset is multiplied by it,
        // which mirrors the whole body: at x = 100 and r = 40, a value of 1 puts the nose at 140
        // and the tail tips at 36.
        int s = random.Next(2) * 2 - 1;
        // The point at 0.9 r behind the centre appears twice because the outline narrows there on
        // its way into the tail and again on its way out.
        pen.Fill(Curve.Loop((x + s * r, y), (x, y - r * 0.5f), (x - s * r * 0.9f, y, 1), (x - s * r * 1.6f, y - r * 0.5f, 1),
            (x - s * r * 1.4f, y), (x - s * r * 1.6f, y + r * 0.5f, 1), (x - s * r * 0.9f, y, 1), (x, y + r * 0.5f)), colour.Light(0.3f),
            colour);
        pen.Dot(x + s * r * 0.55f, y - r * 0.08f, r * 0.09f, r * 0.09f, C(0x2b3150));
    }

    private void Bloom(float x, float y, float r, SKColor colour)
    {
        for (int i = 0; i < 6; i++)
        {
            // Adding x to the angle turns each flower differently without using up a random draw.
            // The petals sit a little closer vertically than sideways, which flattens the flower.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6 + x);
            pen.Fill(Pen.Oval(x + cos * r * 0.55f, y + sin * r * 0.5f, r * 0.46f, r * 0.42f), colour.Light(0.35f), colour);
        }
        // Painted after the petals to cover the place where they meet.
        pen.Dot(x, y, r * 0.26f, r * 0.24f, C(0xffdf7a));
    }

    private void Fir(float x, float ground, float h)
    {
        // Tiers go from bottom to top, each narrower and painted over the one below. With h = 100
        // the lowest is 34 to each side and 8 above the ground, the highest 13 to each side, and
        // its tip ends 108 above the ground.
        for (int i = 0; i < 4; i++)
        {
            float y = ground - h * (0.08f + i * 0.2f);
            float w = h * (0.34f - i * 0.07f);
            pen.Fill(Curve.Loop((x, y - h * 0.4f, 1), (x + w, y, 1), (x, y + h * 0.05f), (x - w, y, 1)), C(0xe8f5ff),
                C(0x6fa3bf).Shade(0.1f));
        }
    }

    /// <summary>
    /// Only the right half of the outline is listed, from the top of the axis down to its foot, and
    /// Mirror supplies the left. Scaling is around (x, y) and the foot lies at 52, so a rook at y
    /// 560 with s = 2.3 stands at about 680.
    /// </summary>
    private void Rook(float x, float y, float s, SKColor colour) => pen.At(x, y, 0, s, s, () =>
    {
        pen.Fill(Curve.Mirror((0, -62), (8, -62, 1), (8, -70, 1), (18, -70, 1), (18, -62, 1), (27, -62, 1), (27, -80, 1), (34, -80, 1),
            (33, -46), (22, -36), (25, 20), (40, 40, 1), (40, 52, 1), (0, 52)), colour.Light(0.2f), colour.Shade(0.3f));
    });

    /// <summary>
    /// The glow goes first so that it shines around the snow, not over it. Glow and opening share
    /// the centre 46 above y, and the snow reaches from 110 above y to 8 below.
    /// </summary>
    private void SnowLamp(float x, float y)
    {
        Glow(x, y - 46, 210, C(0xffb050).Fade(0.8f));
        pen.Fill(Curve.Mirror((0, -110), (34, -88), (46, -40), (56, 0), (0, 8)).Moved(x, y), C(0xffffff), C(0xd5def5));
        pen.Fill(Pen.Oval(x, y - 46, 24, 29), C(0xfff3c0), C(0xff9a3a));
    }
}
