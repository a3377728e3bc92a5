/*
 * Draws the pictures of one production for one of its two votes and encodes them as WebP or JPEG.
 * All pairs each path with a function, so nothing is drawn until that function is called. The
 * paths come from Production.Picture and the motif row, which VoteRows uses too, so files and rows
 * agree. Backdrop, Banner and Story paint a place first and lay the rest over it, and Banner
 * reuses Logo at a smaller scale.
 */
using SkiaSharp;
using Troupe.World.Art;
using Troupe.World.Cast;
using static Troupe.World.Events.MarathonArt;

namespace Troupe.World.Vote;

/// <summary>The pictures of one of a production's two votes: the motif's in teal, the cast's in velvet.</summary>
internal sealed class VoteArt(Production production, bool forCast)
{
    /// <summary>
    /// Units before Fine is applied: a story of 660 by 290 becomes 990 by 435 pixels, an actor of
    /// 250 by 290 becomes 375 by 435.
    /// </summary>
    private const int StoryWidth = 660, StoryHeight = 290, ActorWidth = 250;

    /// <summary>A story's picture is shown larger in what the player shares.</summary>
    private const float Fine = 1.5f;

    private static readonly SKColor Night = new(35, 40, 70), Sun = new(255, 211, 90), Coral = new(240, 113, 138);

    private readonly SKColor theme = forCast ? new(186, 48, 84) : new(32, 150, 162);

    public IEnumerable<(string Path, Func<byte[]> Make)> All() =>
    [
        (production.Picture("logo", forCast), () => Canvas.WebP(560, 160, canvas => Logo(new Pen(canvas), 280, 80, 1))),
        (production.Picture("bg", forCast), () => Canvas.Jpeg(1334, 750, canvas => Backdrop(new Pen(canvas)))),
        (production.Picture("home", forCast), () => Canvas.Jpeg(600, 170, canvas => Banner(new Pen(canvas)))),
        .. production.Motifs.Select((motif, i) => (production.Picture(i, forCast), (Func<byte[]>)(() => Story(motif)))),
        .. forCast ? Actors() : [],
    ];

    /// <summary>
    /// Pairs each motif with each member of the company. The row used for the path has no keyId or
    /// dramaOnStageId yet, so the path must not depend on them, or it would differ from the one
    /// that VoteRows.Examine asks for.
    /// </summary>
    private IEnumerable<(string, Func<byte[]>)> Actors() =>
        from motif in production.Motifs.Index()
        from idol in production.Company
        select (production.Row(motif.Index).GetActorImagePath(idol.Id), (Func<byte[]>)(() => Actor(motif.Item, idol)));

    private void Backdrop(Pen pen)
    {
        var area = new SKRect(0, 0, 1334, 750);
        pen.Canvas.DrawPlace(production.Place, area, blur: 3);
        // The tint goes over the blurred place but under the drift and the curtain, which
        // therefore keep their own colours.
        pen.Fill(Shapes.Box(0, 0, 1334, 750, 0.1f), theme.Fade(0.12f), Night.Fade(0.6f));
        Atmosphere.Drift(pen, production.Place, production.Number, area, 30, new SKPoint(667, 375), 100);
        Curtain(pen, 1334, 750);
    }

    private void Banner(Pen pen)
    {
        pen.Canvas.DrawPlace("theatre", new SKRect(0, 0, 600, 170));
        pen.Fill(Shapes.Box(0, 0, 600, 170, 0.1f), theme.Fade(0.25f), theme.Fade(0.6f));
        // The company needs two members or more, as company[1] is read. Its first member is drawn
        // last and so stands in front, in the middle at 480.
        var company = production.Company;
        foreach (var (idol, x) in ((Idol, float)[])[(company[^1], 548), (company[1], 412), (company[0], 480)])
            pen.At(x, 84, 0, 0.6f, 0.6f, () => Figure.Of(idol, true, idol.Id, Mood.Smile).Draw(pen.Canvas, SKColors.White.Fade(0.5f)));
        // At 0.68 the logo's 560 by 160 shrinks to about 381 by 109, which fits the left of the
        // banner, from about 2 to 382.
        Logo(pen, 192, 86, 0.68f);
    }

    /// <summary>560 by 160 around its middle.</summary>
    private void Logo(Pen pen, float x, float y, float scale) => pen.At(x, y, -2, scale, scale, () =>
    {
        pen.Soft(Pen.Oval(0, 6, 240, 44), Night.Fade(0.5f), 12);
        foreach (var (sx, sy, r) in ((float, float, float)[])[(-246, -40, 17), (-212, -58, 9), (244, -42, 15), (226, 54, 11)])
            pen.Fill(Shapes.Star(sx, sy, r, 5, 0.5f, sx), Sun.Light(0.5f), Sun);
        Ribbon(pen, "みんなでつくる舞台", 0, -54, 19, Night.Light(0.15f));
        pen.Title(production.Title, 0, 22, 60, SKColors.White, Sun, theme.Shade(0.45f), 490);
        Ribbon(pen, forCast ? "キャスト投票" : "モチーフ投票", 0, 55, 23, theme);
    });

    private byte[] Story(Motif motif) => Canvas.Jpeg((int)(StoryWidth * Fine), (int)(StoryHeight * Fine), canvas =>
    {
        canvas.DrawPlace(motif.Place, new SKRect(0, 0, StoryWidth * Fine, StoryHeight * Fine));
        // Must follow DrawPlace, whose area is already multiplied by Fine; scaling earlier would
        // enlarge the place twice. The chart then works in plain 660 by 290 units.
        canvas.Scale(Fine);
        if (!forCast) Chart(new Pen(canvas), motif);
    });

    /// <summary>The roles go up and down like a garland, each still a shadow, with what ties them written between them.</summary>
    private void Chart(Pen pen, Motif motif)
    {
        int count = motif.Roles.Length;
        // Spreads the roles evenly from 92 to 568, even ones high and odd ones low. Four roles
        // stand about 159 apart: 92, 251, 409, 568. It takes two roles or more, since count - 1 is
        // the divisor.
        SKPoint At(int role) => new(92 + role * (StoryWidth - 184f) / (count - 1), role % 2 == 0 ? 66 : 206);
        pen.Fill(Shapes.Box(0, 0, StoryWidth, StoryHeight, 0.1f), Night.Fade(0.12f), Night.Fade(0.35f));
        // Threads come before the frames, which cover their ends. Coral 4 wide over white 8 wide
        // leaves a white edge of 2 on both sides.
        for (int role = 1; role < count; role++)
            foreach (var (colour, width) in ((SKColor, float)[])[(SKColors.White, 8), (Coral, 4)])
            {
                using var thread = new SKPaint { Color = colour, StrokeWidth = width, IsAntialias = true };
                pen.Canvas.DrawLine(At(role - 1), At(role), thread);
            }
        foreach (var (role, name) in motif.Roles.Index())
        {
            var at = At(role);
            // Steps of 57 degrees keep neighbours apart in hue and wrap at 360: 350, 47, 104, 161.
            var colour = SKColor.FromHsl((350 + role * 57) % 360, 70, 74);
            var frame = Pen.Oval(at.X, at.Y, 47, 47);
            pen.Fill(frame, colour.Light(0.7f), colour);
            // Shadows are taken from the end of the company, its last member for role 0, so the
            // company must be at least as large as the number of roles.
            pen.Inside(frame, () => Shadow(pen, production.Company[^(role + 1)], at, colour.Shade(0.45f)));
            pen.Line(frame, role == 0 ? Sun : SKColors.White, 5);
            pen.Write("？", at.X, at.Y + 10, 34, SKColors.White, weight: SKFontStyleWeight.Black, centre: true);
            // Names go to the outer side, above high roles and below low ones, which leaves the
            // middle band to the ties.
            Ribbon(pen, name, at.X, at.Y + (role % 2 == 0 ? -44 : 56), 18, Night.Light(0.1f));
        }
        foreach (var (role, tie) in motif.Ties.Index())
        {
            // Tie n joins roles n and n + 1, so four roles have room for three ties. The label's
            // box runs from 123 to 149, around 136, the middle between the heights 66 and 206.
            float x = (At(role).X + At(role + 1).X) / 2, half = Lettering.Measure(tie, 16) / 2 + 9;
            pen.Fill(Shapes.Box(x - half, 123, 2 * half, 26, 13), SKColors.White);
            pen.Write(tie, x, 142, 16, Coral.Shade(0.25f), weight: SKFontStyleWeight.Black, centre: true);
        }
    }

    private static void Shadow(Pen pen, Idol idol, SKPoint at, SKColor colour)
    {
        // SrcIn keeps the figure's alpha and replaces its colours. The filter works on the whole
        // layer when Restore merges it, so the figure becomes one flat shape.
        using var tint = SKColorFilter.CreateBlendMode(colour, SKBlendMode.SrcIn);
        using var paint = new SKPaint { ColorFilter = tint };
        pen.Canvas.SaveLayer(paint);
        pen.At(at.X, at.Y, 0, 0.4f, 0.4f, () => Figure.Of(idol, false, 0, Mood.Normal).Draw(pen.Canvas));
        pen.Canvas.Restore();
    }

    /// <summary>To the waist and a little more. She steps before the story's stage, which is as high.</summary>
    private static byte[] Actor(Motif motif, Idol idol) =>
        Canvas.WebP((int)(ActorWidth * Fine), (int)(StoryHeight * Fine), canvas =>
        {
            canvas.Scale(Fine);
            // Only the outfit takes anything from the motif, its place; look, pose and mood get
            // the same arguments in each story.
            var look = Look.Of(idol);
            var figure = new Figure(look, Outfit.Themed(look, motif.Place, idol.Id, false), Pose.Of(look.Temper, idol.Id), Mood.Smile);
            new Pen(canvas).At(ActorWidth / 2, 96, 0, 0.62f, 0.62f, () => figure.Draw(canvas, SKColors.White.Fade(0.5f)));
        });
}
