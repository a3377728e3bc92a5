using SkiaSharp;

namespace Troupe.World.Art;

/// <summary>The shop's goods: heaps of stones, and what packs hold.</summary>
internal sealed class ShopPictures : PictureMaker
{
    private const int Width = 360, Height = 260;

    /// <summary>How many stones lie in each row of a heap, from the top.</summary>
    private static readonly int[][] Heaps = [[1], [2], [1, 2], [2, 3], [1, 2, 3], [2, 3, 4, 5]];

    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named()
    {
        foreach (var stones in Goods.AllStones) yield return (stones.Picture, () => Draw(pen => Heap(pen, Heaps[stones.Heap - 1])), 10);
        foreach (var pack in Goods.Packs.Where(pack => pack.Motifs.Length > 0))
            yield return (pack.Picture, () => Draw(pen => Fan(pen, pack.Motifs)), 10);
    }

    /// <summary>Around (0, 0), on a warm light and among glints.</summary>
    private static byte[] Draw(Action<Pen> goods) => Canvas.WebP(Width, Height, canvas =>
    {
        canvas.Translate(Width / 2f, Height / 2f);
        var pen = new Pen(canvas);
        pen.Soft(Pen.Oval(0, 0, 130, 84), SKColor.Parse("b0ffe79b"), 18);
        goods(pen);
        foreach (var (x, y, size) in new[] { (-128f, -62f, 17f), (122, -80, 22), (146, -22, 11), (-96, -98, 9) })
            pen.Fill(Shapes.Glint(x, y, size), SKColor.Parse("ffe79b"), SKColor.Parse("f2b53a"));
    });

    private static void Heap(Pen pen, int[] rows)
    {
        float scale = Math.Min(1.35f, 3.7f / (rows[^1] + 1)), across = 84 * scale, down = 66 * scale;
        foreach (var (row, count) in rows.Index())
            for (int i = 0; i < count; i++)
                pen.At((i - (count - 1) / 2f) * across, (row - (rows.Length - 1) / 2f) * down, 0, scale, scale, () =>
                    ItemArt.Draw(pen, "orb ffb84d"));
    }

    /// <summary>Two lean to the sides, the third stands before them.</summary>
    private static void Fan(Pen pen, string[] motifs)
    {
        (float X, float Y, float Turn, float Scale)[] places = [(-84, -8, -14, 1.25f), (84, -8, 14, 1.25f), (0, 24, 0, 1.6f)];
        foreach (var (motif, at) in motifs.Zip(places)) pen.At(at.X, at.Y, at.Turn, at.Scale, at.Scale, () => ItemArt.Draw(pen, motif));
    }
}
