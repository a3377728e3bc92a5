using SkiaSharp;
using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>The four pictures of a card's costume. Costume 1 is the unchanged one, 2 the changed one.</summary>
internal sealed class CardArt(Card card, int costume)
{
    private readonly Look look = Look.Of(card.Idol);
    private readonly int seed = card.Id * 2 + costume;

    private bool Changed => costume == 2;
    private bool Great => card.Rarity == Rarity.SSR;

    private Outfit Outfit => (card.Rarity, Changed) switch
    {
        (Rarity.N or Rarity.R, false) => Outfit.Everyday(look),
        (Rarity.N or Rarity.R, true) => Outfit.Stage(look),
        (Rarity.SR, _) => Outfit.Themed(look, card.Scene, card.Id, Changed),
        _ => Outfit.Themed(look, card.Scene, card.Id + (Changed ? 400 : 0), Changed),
    };

    private Pose Pose => Pose.Of(look.Temper, seed + card.Id / 7);

    private Mood Mood => (seed % 7) switch
    {
        0 => Mood.Smile,
        1 => Mood.Wink,
        2 or 3 when card.Rarity >= Rarity.SR => Mood.Sing,
        _ => Mood.Normal,
    };

    private LivingPicture Living => new(card.Idol.Id, look, Mood);

    private void Figure(SKCanvas canvas, float x, float y, float scale, float turn, SKColor glow, Guise? guise = null)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn);
        canvas.Scale(seed % 2 == 0 ? -scale : scale, scale);
        new Figure(look, Outfit, Pose, Mood).Draw(canvas, glow, guise);
        canvas.Restore();
    }

    /// <summary>The whole figure, nothing behind it.</summary>
    public byte[] Standing() =>
        Living.WebP(560, 750, (canvas, guise) => Figure(canvas, 280, 168, 1.1f, 0, SKColors.White.Fade(0.45f), guise));

    /// <summary>The full-screen picture with its place.</summary>
    public byte[] Desk() => Living.Jpeg(Backdrop.Width, Backdrop.Height, DrawDesk);

    /// <summary>Where her face is in the full-screen picture: she is near and leaning, seen from the knees, or in full swing.</summary>
    public static (float X, float Y, float Scale, float Turn) PlaceOnDesk(Card card, int costume)
    {
        int seed = card.Id * 2 + costume;
        var (x, y, scale, turn) =
            (seed % 3) switch { 0 => (610f, 330f, 2.45f, 5f), 1 => (700f, 262f, 1.86f, -6f), _ => (640f, 300f, 2.14f, 7f) };
        return seed % 2 == 0 ? (1334 - x, y, scale, -turn) : (x, y, scale, turn);
    }

    public void DrawDesk(SKCanvas canvas, Guise? guise = null)
    {
        var pen = new Pen(canvas);
        var area = new SKRect(0, 0, Backdrop.Width, Backdrop.Height);
        var (x, y, scale, turn) = PlaceOnDesk(card, costume);
        if (guise is not { IsFaceOnly: true })
        {
            canvas.DrawPlace(card.Scene, area, 0.5f, 1.12f, 3.4f);
            canvas.DrawColor(look.Colour.Fade(Changed ? 0.3f : 0.16f), SKBlendMode.SoftLight);
            Light.Glow(pen, x, y, 520);
            if (Great) Light.Rays(pen, x, y, seed, 0.36f);
            if (Great && Changed) Wings(pen, x, y + 60 * scale, scale / 1.7f);
            Atmosphere.Drift(pen, card.Scene, seed, area, Great ? 70 : 40, new SKPoint(x, y), 70 * scale);
        }
        Figure(canvas, x, y, scale, turn, new SKColor(255, 246, 222, 190), guise);
        Atmosphere.Near(pen, card.Scene, seed, area);
        Light.Grade(pen, area);
    }

    /// <summary>The tall strip: the face stands at its middle, so that shorter frames cut into it well.</summary>
    public byte[] Strip() => Canvas.Jpeg(228, 586, canvas =>
    {
        Ground(canvas, 228, 586);
        Figure(canvas, 114, 286, 1.36f, 0, new SKColor(255, 246, 220, 130));
        if (card.Rarity >= Rarity.SR) Light.Grade(new Pen(canvas), new SKRect(0, 0, 228, 586));
    }, 88);

    public byte[] Thumbnail() => Canvas.Jpeg(140, 140, canvas =>
    {
        Ground(canvas, 140, 140);
        canvas.Translate(70, 78);
        canvas.Scale(seed % 2 == 0 ? -0.8f : 0.8f, 0.8f);
        new Figure(look, Outfit, Pose.Quiet, seed % 3 == 0 ? Mood.Smile : Mood.Normal).Draw(canvas);
    }, 90);

    private void Ground(SKCanvas canvas, int width, int height)
    {
        var pen = new Pen(canvas);
        var area = new SKRect(0, 0, width, height);
        if (card.Rarity >= Rarity.SR)
        {
            canvas.DrawPlace(card.Scene, area, 0.2f + seed % 7 * 0.1f);
            Light.Glow(pen, width / 2f, height * 0.48f, width * 0.9f);
            Atmosphere.Drift(pen, card.Scene, seed, area, Great ? 26 : 14, new SKPoint(width / 2f, height * 0.5f), 0);
            return;
        }
        var light = look.Colour.Light(0.72f);
        var deep = look.Colour.Light(Changed ? 0.1f : 0.36f);
        pen.Fill(Shapes.Box(0, 0, width, height, 0.1f), light, deep);
        for (int row = 0; row * 62 < height + 40; row++)
            for (int k = 0; k < 5; k++)
                pen.At(k * 62 + row % 2 * 31 - 8, row * 62, -14, 0.2f, 0.2f, () =>
                    Emblem.Silhouette(pen, look.Unit, SKColors.White.Fade(0.3f)));
        if (card.Rarity == Rarity.R) Light.Glow(pen, width / 2f, height * 0.46f, width * 0.8f);
    }

    /// <summary>Feathers of light for the greatest pictures.</summary>
    private void Wings(Pen pen, float x, float y, float scale) => pen.At(x, y, 0, scale, scale, () =>
    {
        var c = look.Colour.Light(0.55f);
        foreach (int s in (int[])[-1, 1])
            for (int row = 0; row < 2; row++)
                for (int i = 8; i >= 0; i--)
                {
                    float length = (430 - i * 30 - MathF.Abs(i - 2) * 10) * (1 - row * 0.42f);
                    var (sin, cos) = MathF.SinCos(-1.2f + i * 0.2f + row * 0.1f);
                    Node root = new(s * 30, -30 + i * 8), tip = new(s * (46 + cos * length), sin * length);
                    var feather = Curve.Ribbon([root, (root + tip) * 0.5f + new Node(0, -length * 0.12f), tip], t =>
                        (30 - row * 6) * MathF.Sin(MathF.PI * MathF.Pow(0.05f + 0.93f * t, 0.75f)));
                    using var shader = SKShader.CreateLinearGradient(new SKPoint(root.X, root.Y), new SKPoint(tip.X, tip.Y),
                        [c.Fade(0.85f), SKColors.White.Fade(0.92f)], SKShaderTileMode.Clamp);
                    pen.Fill(feather, shader);
                    pen.Line(feather, c.Shade(0.12f).Fade(0.55f), 1.6f);
                }
    });
}
