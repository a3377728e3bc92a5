/*
 * Lists and paints the shop's pictures: a heap of stones for each stone offer and a fan of motifs
 * for each pack that has any. Draw sets up the canvas, the light and the glints, and calls Heap or
 * Fan in between. Both work in coordinates around the centre and rely on painting order, as
 * whatever comes later covers what is already there.
 */
using SkiaSharp;

namespace Troupe.World.Art;

/// <summary>The shop's goods: heaps of stones, and what packs hold.</summary>
internal sealed class ShopPictures : PictureMaker
{
    private const int Width = 360, Height = 260;

    private static readonly SKColor Leather = new(196, 112, 76), Velvet = new(206, 66, 92), Brass = new(246, 196, 84);

    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named()
    {
        foreach (var stones in Goods.AllStones) yield return (stones.Picture, () => Draw(pen => Heap(pen, stones.Heap)), 10);
        // A pack without motifs gets no picture at all, as Fan would have nothing to lay out.
        foreach (var pack in Goods.Packs.Where(pack => pack.Motifs.Length > 0))
            yield return (pack.Picture, () => Draw(pen => Fan(pen, pack.Motifs)), 10);
    }

    /// <summary>Around (0, 0), on a warm light and among glints.</summary>
    private static byte[] Draw(Action<Pen> goods) => Canvas.WebP(Width, Height, canvas =>
    {
        // Moves the origin to the centre, (180, 130), so goods have 180 to either side and 130
        // above and below.
        canvas.Translate(Width / 2f, Height / 2f);
        var pen = new Pen(canvas);
        // With eight digits the alpha comes first, so the light is translucent; it is laid down
        // before the goods to stay behind them.
        pen.Soft(Pen.Oval(0, 0, 130, 84), SKColor.Parse("b0ffe79b"), 18);
        goods(pen);
        // The glints come after the goods and so lie over them. The first entry is written in
        // floats to make the whole array one of floats.
        foreach (var (x, y, size) in new[] { (-128f, -62f, 17f), (122, -80, 22), (146, -22, 11), (-96, -98, 9) })
            pen.Fill(Shapes.Glint(x, y, size), SKColor.Parse("ffe79b"), SKColor.Parse("f2b53a"));
    });

    /// <summary>One stone, a handful, a purse, a hatbox, a trunk; and the trunk of a full house.</summary>
    private static void Heap(Pen pen, int size)
    {
        // From size 3 on the stones are painted before the front of their container, which then
        // hides their lower part and makes them look as if they lay inside.
        switch (size)
        {
            case 1: Stones(pen, 0, 0, 1.3f, 1); break;
            case 2: Stones(pen, 0, 26, 1, 2, 3); break;
            case 3:
                Stones(pen, 0, -34, 0.74f, 2, 3);
                Thing(pen, Curve.Mirror((0, -20, 1), (74, -22, 1), (62, -4), (92, 52), (70, 92), (0, 98)), Velvet);
                pen.Line(Curve.Line((-64, -6), (0, 4), (64, -6)), Brass, 8);
                Thing(pen, Shapes.Star(0, 48, 28, 5, 0.5f), Brass);
                break;
            case 4:
                Stones(pen, 0, -46, 0.74f, 3, 4);
                Thing(pen, Shapes.Box(-104, -16, 208, 112, 18), new SKColor(104, 190, 196));
                // Five stripes, each 16 wide, centred at -84, -42, 0, 42 and 84.
                for (int i = -2; i <= 2; i++) pen.Fill(Shapes.Box(i * 42 - 8, -8, 16, 100, 3), SKColors.White.Fade(0.4f));
                Thing(pen, Shapes.Box(-114, -28, 228, 32, 12), new SKColor(255, 248, 228));
                Thing(pen, Shapes.Star(0, 48, 26, 5, 0.5f), Brass);
                break;
            default:
                // The lid stands open behind what is heaped in the trunk.
                float half = size == 5 ? 112 : 136;
                Thing(pen, Shapes.Box(-half + 8, -112, half * 2 - 16, 100, 22), Leather.Shade(0.25f));
                pen.Fill(Shapes.Box(-half + 22, -98, half * 2 - 44, 84, 14), Velvet.Shade(0.2f), Velvet);
                // The rows grow with the size: 3 and 4 stones for size 5, 4 and 5 for size 6. A
                // larger size would add stones, but the trunk stays at its wider measure.
                Stones(pen, 0, -34, 0.74f, size - 2, size - 1);
                Thing(pen, Shapes.Box(-half, 4, half * 2, 96, 12), Leather);
                Thing(pen, Shapes.Box(-half - 6, -4, half * 2 + 12, 20, 8), Brass);
                // The second x allows for the strap's width of 18, so both stand 26 from their
                // edge: with a half of 112 they cover -86 to -68 and 68 to 86.
                foreach (float x in (float[])[-half + 26, half - 44]) Thing(pen, Shapes.Box(x, 14, 18, 84, 4), Brass);
                Thing(pen, Shapes.Star(0, 54, 26, 5, 0.5f), Brass);
                if (size > 5) FullHouse(pen);
                break;
        }
    }

    /// <summary>Rows of stones from the top, the lowest at y and the front.</summary>
    private static void Stones(Pen pen, float x, float y, float scale, params int[] rows)
    {
        // Each row is centred on x, with 80 between stones and 58 between rows before scaling.
        // Rows of 2 and 3 at y 26 and scale 1 put two stones at -40 and 40, 32 above the centre,
        // then three at -80, 0 and 80, which overlap the upper ones.
        foreach (var (row, count) in rows.Index())
            for (int i = 0; i < count; i++)
                pen.At(x + (i - (count - 1) / 2f) * 80 * scale, y - (rows.Length - 1 - row) * 58 * scale, 0, scale, scale, () =>
                    ItemArt.Draw(pen, "orb ffb84d"));
    }

    /// <summary>The red slip that is handed out when every seat is sold.</summary>
    private static void FullHouse(Pen pen) => pen.At(128, -58, 9, 1, 1, () =>
    {
        // Coordinates are the slip's own, turned and placed by At, so the frame and the three
        // letters, at -20, 15 and 50, tilt with it.
        Thing(pen, Shapes.Box(-29, -62, 58, 124, 6), new SKColor(232, 60, 64));
        pen.Line(Shapes.Box(-23, -56, 46, 112, 4), Brass, 2.4f);
        foreach (var (i, letter) in "大入り".Index())
            pen.Write(letter.ToString(), 0, -20 + i * 35, 34, new SKColor(255, 244, 206), weight: SKFontStyleWeight.Black, centre: true);
    });

    private static void Thing(Pen pen, SKPath path, SKColor colour)
    {
        // The outline follows the fill because half its width falls inside the shape and would be
        // covered otherwise.
        pen.Fill(path, colour.Light(0.25f), colour.Shade(0.16f));
        pen.Line(path, colour.Ink(), 3.6f);
    }

    /// <summary>Two lean to the sides, the third stands before them.</summary>
    private static void Fan(Pen pen, string[] motifs)
    {
        (float X, float Y, float Turn, float Scale)[] places = [(-84, -8, -14, 1.25f), (84, -8, 14, 1.25f), (0, 24, 0, 1.6f)];
        // Zip stops at the shorter list: a single motif takes the left place only, and a fourth is
        // left out. The middle place comes last so that it covers the other two.
        foreach (var (motif, at) in motifs.Zip(places)) pen.At(at.X, at.Y, at.Turn, at.Scale, at.Scale, () => ItemArt.Draw(pen, motif));
    }
}
