/*
 * Draws the wide backgrounds on which campaigns show their stamps, and one name plate. Named only
 * pairs each path with a function and a cost; the drawing happens when that function is called.
 * Background paints from back to front, so the place comes first and the title last.
 */
using SkiaSharp;

namespace Troupe.World.Art;

/// <summary>What lies behind the stamps of campaigns, and the stage manager's name for her birthday.</summary>
internal sealed class GreetingPictures : PictureMaker
{
    private const int Width = 1624, Height = 1000;

    private static readonly SKColor Ink = new(43, 49, 80), Teal = new(47, 179, 189), Sun = new(255, 211, 90);

    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named()
    {
        foreach (var campaign in Greetings.Campaigns) yield return (campaign.Background, () => Background(campaign, -250), 200);
        yield return (Greetings.Comeback.Background, () => Background(Greetings.Comeback, 250), 200);
        yield return (Greetings.ManagerName, () => Canvas.WebP(380, 92, canvas =>
            new Pen(canvas).Title("幕間まこと", 190, 64, 52, Teal.Light(0.3f), Teal.Shade(0.3f), Sun, 340)), 10);
    }

    /// <param name="side">How far from the middle the card of stamps stands; the title is above it.</param>
    private static byte[] Background(StampCampaign campaign, float side) => Canvas.Jpeg(Width, Height, canvas =>
    {
        var pen = new Pen(canvas);
        var colour = campaign.Host.Colour;
        float x = Width / 2f + side;
        canvas.DrawPlace(campaign.Place, new SKRect(0, 0, Width, Height), blur: 2);
        // The glow goes to the side away from the title: with side -250 the title is centred at
        // 562 and the glow at 1212.
        Light.Glow(pen, Width / 2f - side * 1.6f, 380, 520);
        foreach (var (dx, y, r) in (ReadOnlySpan<(float, float, float)>)[(-330, 200, 22), (320, 190, 26), (366, 240, 14), (-280, 170, 12)])
            pen.Fill(Shapes.Star(x + dx, y, r, 5, 0.5f, dx), Sun, Sun.Light(0.5f));
        // The tag grows with its text, 28 to the left and right of it; the radius of 23 is half
        // its height, which rounds the ends fully.
        float wide = Lettering.Measure(campaign.Over, 26, SKFontStyleWeight.Bold) + 56;
        var tag = Shapes.Box(x - wide / 2, 178, wide, 46, 23);
        pen.Fill(tag, colour.Shade(0.25f));
        pen.Line(tag, SKColors.White, 3);
        pen.Write(campaign.Over, x, 210, 26, SKColors.White, centre: true);
        pen.Title(campaign.Title, x, 318, 64, colour.Light(0.15f), colour.Shade(0.4f), Ink, 730);
    });
}
