using System.Runtime.InteropServices;
using SkiaSharp;

namespace Troupe.World.Art;

/// <summary>A part of a drawing that is to be laid over another: some pixels of it, and around them a rim that fades.</summary>
internal sealed class Patch(SKSizeI size)
{
    private const int Rim = 2;

    private readonly byte[] covers = new byte[size.Width * size.Height];
    private uint[] pixels = [];

    /// <summary>What it covers of the drawing; empty without any pixel.</summary>
    public SKRectI Area { get; private set; }

    public void Cover(int x, int y)
    {
        var around = SKRectI.Intersect(new SKRectI(x - Rim, y - Rim, x + Rim + 1, y + Rim + 1), new SKRectI(0, 0, size.Width, size.Height));
        Area = Area.IsEmpty ? around : SKRectI.Union(Area, around);
        for (int row = around.Top; row < around.Bottom; row++)
            for (int column = around.Left; column < around.Right; column++)
            {
                bool isAtRim = Math.Abs(row - y) == Rim || Math.Abs(column - x) == Rim;
                ref byte cover = ref covers[row * size.Width + column];
                cover = Math.Max(cover, isAtRim ? (byte)128 : byte.MaxValue);
            }
    }

    /// <summary>Takes the pixels out of the drawing.</summary>
    public void Cut(ReadOnlySpan<uint> drawing)
    {
        pixels = new uint[Area.Width * Area.Height];
        for (int y = 0; y < Area.Height; y++)
        {
            int from = (Area.Top + y) * size.Width + Area.Left;
            var row = pixels.AsSpan(y * Area.Width, Area.Width);
            drawing.Slice(from, Area.Width).CopyTo(row);
            var parts = MemoryMarshal.AsBytes(row);
            for (int i = 0; i < parts.Length; i++) parts[i] = (byte)(parts[i] * covers[from + i / 4] / 255);
        }
    }

    /// <summary>All of them in one picture, one below the other.</summary>
    public static byte[] Sheet(IReadOnlyCollection<Patch> patches)
    {
        using var surface = Canvas.Paint(patches.Max(patch => patch.Area.Width), patches.Sum(patch => patch.Area.Height), _ => { });
        using var sheet = surface.PeekPixels();
        var rows = sheet.GetPixelSpan<uint>();
        foreach (var patch in patches)
            for (int y = 0; y < patch.Area.Height; y++, rows = rows[sheet.Width..])
                patch.pixels.AsSpan(y * patch.Area.Width, patch.Area.Width).CopyTo(rows);
        return Canvas.WebP(surface);
    }
}
