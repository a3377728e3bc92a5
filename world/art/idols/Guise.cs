using SkiaSharp;
using Troupe.World.Figures;

namespace Troupe.World.Art;

/// <summary>
/// Lets a figure be drawn several times, with these eyes and lips, where they are set, in place of her mood's. What lies behind and before
/// them is painted the first time only, so later drawings may show a smaller part of her, but not turn or scale her.
/// </summary>
internal sealed class Guise : IDisposable
{
    public Eyes? Eyes { get; set; }
    public Mouth? Lips { get; set; }

    /// <summary>Just the face is wanted, and nothing behind the figure.</summary>
    public bool IsFaceOnly { get; set; }

    /// <summary>From the measure of <see cref="Art.Face"/> to the canvas, once it was drawn.</summary>
    public SKMatrix Face { get; set; }

    public Layer Behind { get; } = new();
    public Layer Before { get; } = new();

    public void Dispose()
    {
        Behind.Dispose();
        Before.Dispose();
    }

    /// <summary>A part of the figure as it was first painted.</summary>
    public sealed class Layer : IDisposable
    {
        private SKImage? image;
        private float x, y;

        public void Draw(SKCanvas canvas, Action<Pen> paint)
        {
            var matrix = canvas.TotalMatrix;
            if (image is null)
            {
                using var surface = SKSurface.Create(new SKImageInfo(canvas.DeviceClipBounds.Width, canvas.DeviceClipBounds.Height,
                    SKColorType.Rgba8888, SKAlphaType.Premul));
                surface.Canvas.SetMatrix(matrix);
                paint(new Pen(surface.Canvas));
                image = surface.Snapshot();
                (x, y) = (matrix.TransX, matrix.TransY);
            }
            canvas.Save();
            canvas.ResetMatrix();
            canvas.DrawImage(image, MathF.Round(matrix.TransX - x), MathF.Round(matrix.TransY - y), SKSamplingOptions.Default);
            canvas.Restore();
        }

        public void Dispose() => image?.Dispose();
    }
}
