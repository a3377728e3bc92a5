/*
 * Makes the home screen's pictures for the gachas that have a period, one set for each billing,
 * filed under the billing's number. The posters and the logo come from PosterArt, and Together
 * sets the stars side by side.
 */
using SkiaSharp;
using Troupe.World.Cast;
using Troupe.World.Gachas;

namespace Troupe.World.Art;

/// <summary>How the home screen announces the cards of each limited gacha: its name, its stars together, and a banner.</summary>
internal sealed class NewCardPictures : PictureMaker
{
    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named()
    {
        foreach (var billing in GachaProgramme.All.Where(gacha => gacha.Period is not null).Select(gacha => gacha.Billing))
        {
            Poster poster = new("home", billing.Number, billing.Name, billing.Over, billing.Scene, [.. billing.Stars.Select(x => x.IdolId)]);
            var art = new PosterArt(poster);
            // Only these posters carry the changed line above the name; the logos below are drawn
            // from the poster with the billing's own.
            foreach (var (path, make) in new PosterArt(poster with { Over = "期間限定" }).All()) yield return (path, make, 150);
            yield return ($"NewCard/{billing.Number}/title_logo.png", art.Logo, 20);
            yield return ($"NewCard/{billing.Number}/chara_all_logo.png", art.Logo, 20);
            yield return ($"NewCard/{billing.Number}/chara_all.png", () => Together(billing.Stars), 300);
        }
    }

    private static byte[] Together(IReadOnlyList<Card> stars) => Canvas.WebP(1290, 750, canvas =>
    {
        // Backwards, so that the first star is drawn last and stands in front.
        for (int i = stars.Count - 1; i >= 0; i--)
        {
            using var figure = SKImage.FromEncodedData(new CardArt(stars[i], 1).Standing());
            // The first is centred at 645, half the width; the second goes to 975 and the third to
            // 315, both lower and smaller.
            var (x, y, scale) = i == 0 ? (645, 0, 1.4f) : (645 + (i % 2 * 2 - 1) * 330, 50, 1.25f);
            var place = SKRect.Create(x - figure.Width * scale / 2, y, figure.Width * scale, figure.Height * scale);
            canvas.DrawImage(figure, place, new SKSamplingOptions(SKCubicResampler.Mitchell));
        }
    });
}
