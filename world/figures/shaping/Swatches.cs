using System.Numerics;
using SkiaSharp;
using Troupe.World.Art;

namespace Troupe.World.Figures;

/// <summary>The one picture of a dress: patches are painted when they are first asked for, side by side.</summary>
internal sealed class Swatches : IDisposable
{
    private const int Size = 1024, Margin = 8;

    /// <summary>A corner that stays white.</summary>
    public static readonly Vector2 White = new(0.99f, 0.01f);

    private readonly SKSurface surface = SKSurface.Create(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Opaque));
    private readonly Dictionary<string, Swatch> known = [];
    private int x, y, rowHeight;

    public Swatches() => surface.Canvas.Clear(SKColors.White);

    /// <summary>Where a point of the painter's own measure lies on the sheet.</summary>
    public delegate Vector2 Swatch(float x, float y);

    /// <param name="area">What the painter covers, in its own measure; it may paint beyond.</param>
    public Swatch Get(string name, int width, int height, SKRect area, SKColor ground, Action<Pen> paint)
    {
        if (known.TryGetValue(name, out var swatch)) return swatch;
        if (x + width + 2 * Margin > Size) (x, y, rowHeight) = (0, y + rowHeight, 0);
        var cell = SKRect.Create(x, y, width + 2 * Margin, height + 2 * Margin);
        if (cell.Bottom > Size - 32) throw new InvalidOperationException($"no room on the sheet for {name}");
        x = (int)cell.Right;
        rowHeight = Math.Max(rowHeight, (int)cell.Height);
        var place = SKMatrix.CreateTranslation(-area.Left, -area.Top)
            .PostConcat(SKMatrix.CreateScaleTranslation(width / area.Width, height / area.Height, cell.Left + Margin, cell.Top + Margin));
        var canvas = surface.Canvas;
        canvas.Save();
        canvas.ClipRect(cell);
        canvas.Clear(ground);
        canvas.SetMatrix(place);
        paint(new Pen(canvas));
        canvas.Restore();
        return known[name] = (px, py) =>
        {
            var at = place.MapPoint(Math.Clamp(px, area.Left, area.Right), Math.Clamp(py, area.Top, area.Bottom));
            return new Vector2(at.X / Size, 1 - at.Y / Size);
        };
    }

    public byte[] Encode() => Encode(surface);

    /// <summary>With all its colours: thin lines would bleed at the usual half.</summary>
    public static byte[] Encode(SKSurface sheet)
    {
        using var pixels = sheet.PeekPixels()!;
        using var data =
            pixels.Encode(new SKJpegEncoderOptions(92, SKJpegEncoderDownsample.Downsample444, SKJpegEncoderAlphaOption.Ignore));
        return data!.ToArray();
    }

    public void Dispose() => surface.Dispose();
}
