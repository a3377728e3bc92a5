using SkiaSharp;
using Troupe.Engine;

namespace Troupe;

/// <summary>Many pictures on pages that can be taken in at a glance, each with its name; in red where its scenario failed.</summary>
internal static class ContactSheet
{
    private const int Width = 2000, MostOnPage = 20, Caption = 26, Gap = 6;

    /// <summary>Writes the file, and FILE-2.png and so on where one page is too few; returns their paths.</summary>
    public static List<string> Write(string file, IReadOnlyList<(string Name, string File, bool Failed)> pictures)
    {
        var written = new List<string>();
        int columns = pictures.Count switch { <= 6 => 2, <= 12 => 3, _ => 4 };
        int width = Width / columns, height = (int)((width - Gap) * Screen.Size.Y / Screen.Size.X) + Caption;
        using var font = new SKFont(SKTypeface.FromFamilyName("DejaVu Sans"), 16);
        foreach (var page in pictures.Chunk(MostOnPage))
        {
            using var surface = SKSurface.Create(new SKImageInfo(Width, height * ((page.Length + columns - 1) / columns)));
            surface.Canvas.Clear(SKColor.Parse("#2b3150"));
            foreach (var (i, (name, source, failed)) in page.Index())
            {
                var cell = SKRect.Create(i % columns * width + Gap / 2, i / columns * height + Caption, width - Gap, height - Caption);
                using var picture = SKImage.FromEncodedData(source);
                using var ink = new SKPaint { Color = failed ? SKColor.Parse("#ff6070") : SKColors.White, IsAntialias = true };
                surface.Canvas.DrawImage(picture, cell, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
                surface.Canvas.DrawText(name, cell.Left + 2, cell.Top - 7, SKTextAlign.Left, font, ink);
            }
            written.Add(written.Count == 0 ? file : $"{Path.ChangeExtension(file, null)}-{written.Count + 1}.png");
            using var pixels = surface.PeekPixels();
            using var png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 3));
            Files.Write(written[^1], png!.AsSpan());
        }
        return written;
    }
}
