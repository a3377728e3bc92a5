using System.Numerics;
using SkiaSharp;
using Troupe.Engine;
using Troupe.World.Art;

namespace Troupe.World.Stages;

/// <summary>
/// A painted piece of scenery that stands across the stage and curves towards the audience at its ends. Its right half is painted, in
/// metres with y upwards, and mirrored. What stays clear is cut away, and only the cells along such edges are blended.
/// </summary>
internal sealed class Flat : IDisposable
{
    public const float HalfWidth = 6.6f;

    private const float Cell = 0.3f;

    private readonly float depth, bottom;
    private readonly int columns, rows, pixelsOfACell;
    private readonly SKSurface surface;

    /// <param name="depth">Of its middle.</param>
    public Flat(float depth, float bottom, float height, int pixelsOfACell)
    {
        this.depth = depth;
        this.bottom = bottom;
        this.pixelsOfACell = pixelsOfACell;
        columns = (int)MathF.Round(HalfWidth / Cell);
        rows = (int)MathF.Round(height / Cell);
        surface = SKSurface.Create(new SKImageInfo(columns * pixelsOfACell, rows * pixelsOfACell, SKColorType.Rgba8888,
            SKAlphaType.Premul));
        surface.Canvas.Scale(pixelsOfACell / Cell, -pixelsOfACell / Cell);
        surface.Canvas.Translate(0, -bottom - rows * Cell);
        Pen = new Pen(surface.Canvas);
    }

    public Pen Pen { get; }

    /// <summary>A point of something that follows the curve of all flats.</summary>
    public static Vector3 Bent(float x, float y, float depth) => new(x, y, depth - 0.045f * x * x);

    public Vector3 At(float x, float y) => Bent(x, y, depth);

    public IEnumerable<ModelPart> Parts(Order order)
    {
        using var pixels = surface.PeekPixels()!;
        var alphas = new (byte Least, byte Most)[columns, rows];
        for (int column = 0; column < columns; column++)
            for (int row = 0; row < rows; row++) alphas[column, row] = AlphaOf(pixels, column, rows - 1 - row);
        using var file = pixels.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, 90));
        var picture = new ModelPicture(file!.ToArray()) { Filter = TextureFilter.Linear };
        ModelPart[] parts = [Part("Scenery", cell => cell.Least == 255), Part("SceneryEdge", cell => cell.Least < 255 && cell.Most > 3)];
        return parts.Where(part => part.Triangles.Length > 0);

        ModelPart Part(string shader, Func<(byte Least, byte Most), bool> keeps) => new Mould().Sheet(2 * columns, rows,
            (u, v) => Mould.Vertex(At((2 * u - 1) * HalfWidth, bottom + v * rows * Cell), SKColors.White, new(MathF.Abs(2 * u - 1), v)),
            (column, row) => keeps(alphas[column < columns ? columns - 1 - column : column - columns, row]))
            .Part(new ModelMaterial(shader).With("_MainTex", picture), order);
    }

    public void Dispose() => surface.Dispose();

    /// <summary>With the pixels around the cell, which blend into it.</summary>
    private (byte, byte) AlphaOf(SKPixmap pixels, int column, int rowFromTop)
    {
        var bytes = pixels.GetPixelSpan();
        byte least = byte.MaxValue;
        byte most = byte.MinValue;
        int left = column * pixelsOfACell, top = rowFromTop * pixelsOfACell, width = pixels.Width;
        int right = Math.Min(width - 1, left + pixelsOfACell), last = Math.Min(pixels.Height - 1, top + pixelsOfACell);
        for (int y = Math.Max(0, top - 1); y <= last; y++)
        {
            for (int x = Math.Max(0, left - 1); x <= right; x++)
            {
                byte alpha = bytes[(y * width + x) * 4 + 3];
                least = Math.Min(least, alpha);
                most = Math.Max(most, alpha);
            }
        }
        return (least, most);
    }
}
