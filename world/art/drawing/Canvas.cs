using System.Collections.Concurrent;
using SkiaSharp;

namespace Troupe.World.Art;

/// <summary>
/// Makes picture files: opaque ones as JPEG, others as WebP, a quarter of the size of a PNG. Places are painted once and
/// shared.
/// </summary>
internal static class Canvas
{
    private static readonly ConcurrentDictionary<string, Lazy<SKImage>> Places = new();

    public static byte[] WebP(int width, int height, Action<SKCanvas> draw)
    {
        using var surface = Paint(width, height, draw);
        return WebP(surface);
    }

    public static byte[] WebP(SKSurface surface)
    {
        using var pixels = surface.PeekPixels()!;
        using var data = pixels.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, 88));
        return data!.ToArray();
    }

    public static byte[] Jpeg(int width, int height, Action<SKCanvas> draw, int quality = 86)
    {
        using var surface = Paint(width, height, draw, SKAlphaType.Opaque);
        using var pixels = surface.PeekPixels()!;
        using var data = pixels.Encode(new SKJpegEncoderOptions(quality, SKJpegEncoderDownsample.Downsample420,
            SKJpegEncoderAlphaOption.Ignore));
        return data!.ToArray();
    }

    public static SKSurface Paint(int width, int height, Action<SKCanvas> draw, SKAlphaType alpha = SKAlphaType.Premul)
    {
        var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, alpha));
        draw(surface.Canvas);
        return surface;
    }

    public static SKImage Place(string name) => Places.GetOrAdd(name, x => new Lazy<SKImage>(() =>
    {
        using var surface = SKSurface.Create(new SKImageInfo(Backdrop.Width, Backdrop.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        Backdrop.Paint(surface.Canvas, x);
        return surface.Snapshot();
    })).Value;

    /// <summary>
    /// Fills a rectangle with the middle of a place (or another part of it, 0 to 1 from the left), blurred when far away.
    /// </summary>
    public static void DrawPlace(this SKCanvas canvas, string name, SKRect target, float at = 0.5f, float zoom = 1, float blur = 0)
    {
        float w = Backdrop.Width;
        float h = Backdrop.Height;
        float scale = Math.Min(w / target.Width, h / target.Height) / zoom;
        float sw = target.Width * scale;
        float sh = target.Height * scale;
        var source = SKRect.Create((w - sw) * at, (h - sh) * 0.5f, sw, sh);
        using var filter = blur > 0 ? SKImageFilter.CreateBlur(blur, blur, SKShaderTileMode.Clamp, null, target) : null;
        using var paint = new SKPaint { ImageFilter = filter };
        canvas.DrawImage(Place(name), source, target, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    /// <summary>Frees the painted places: a hundred megabytes.</summary>
    public static void ForgetPlaces()
    {
        foreach (var place in Places.Values)
            if (place.IsValueCreated) place.Value.Dispose();
        Places.Clear();
    }
}
