/*
 * Turns the bytes of an SVG into a texture by drawing its picture, scaled up where it is small,
 * onto a transparent bitmap. Bytes that give no picture, or one without width or height, end in a
 * FormatException.
 */
using SkiaSharp;
using Svg.Skia;

namespace Troupe.Engine;

/// <summary>Draws vector icons into textures: at their own size, or larger where that is too small for the screen.</summary>
internal static class Icon
{
    private const int LongSide = 192;

    public static Texture Draw(byte[] svg, string name)
    {
        using var source = new SKSvg();
        using var stream = new MemoryStream(svg);
        var picture = source.Load(stream) ?? throw new FormatException("no readable SVG");
        var area = picture.CullRect;
        if (area.Width <= 0 || area.Height <= 0) throw new FormatException("an SVG without a size");
        // Never below 1, so a picture of 24 by 12 is drawn eight times larger, at 192 by 96, while
        // one 400 wide keeps its size.
        float scale = MathF.Max(1, LongSide / MathF.Max(area.Width, area.Height));
        int width = (int)MathF.Ceiling(area.Width * scale), height = (int)MathF.Ceiling(area.Height * scale);
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var bitmap = new SKBitmap(info);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear(SKColors.Transparent);
            canvas.Scale(scale);
            // The picture's bounds need not begin at zero; without this shift a part of it would
            // fall outside the bitmap.
            canvas.Translate(-area.Left, -area.Top);
            canvas.DrawPicture(picture);
        }
        return Texture.FromPixels(width, height, bitmap.GetPixelSpan(), name);
    }
}
