/*
 * Paints the pictures of one unit, and the birthday cake that also works without a unit. All pairs
 * a kind with a function, and a picture is made only when its function is called. Group and Logo
 * draw on a canvas they are given, so the larger pictures reuse them under their own scale.
 * Relationship joins the unit's members with the ties of a table that all instances share.
 */
using SkiaSharp;
using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>The pictures of a unit.</summary>
internal sealed class UnitArt(Unit unit)
{
    private static readonly SKColor Ink = new(43, 49, 80);

    /// <summary>
    /// A row holds two idol ids and the words between them. Both idols must belong to the same
    /// unit: Relationship selects by the first and then looks up both among the members.
    /// </summary>
    private static readonly IReadOnlyList<(Idol One, Idol Other, string Words)> Ties =
        TextTable.Read("cast/ties", f => (Roster.Idol(int.Parse(f[0])), Roster.Idol(int.Parse(f[1])), f[2]));

    /// <summary>The place where the unit is at home.</summary>
    public string Place { get; } = Roster.Cards.First(x => x.Idol.UnitId == unit.Id).Scene;

    public IEnumerable<(string Kind, Func<byte[]> Make)> All()
    {
        yield return ("group", () => Canvas.WebP(1100, 620, c => Group(c, 550, 210, 1.2f)));
        yield return ("logo", () => Canvas.WebP(640, 200, Logo));
        yield return ("graylogo", GrayLogo);
        yield return ("relationship", Relationship);
        yield return ("introduction", Introduction);
        yield return ("tutorial", Tutorial);
    }

    /// <summary>All members side by side, the leader in the middle and in front.</summary>
    public void Group(SKCanvas canvas, float x, float y, float scale, bool chibi = false)
    {
        // The sort is stable: the leader moves to index 0 and the others keep their order.
        var members = unit.Members.OrderBy(i => i.Id == unit.LeaderId ? 0 : 1).ToList();
        // Indices 0 to 4 get the slots 0, -1, 1, -2 and 2. The outermost are drawn first, so the
        // leader ends up in front.
        var places = members.Select((idol, i) =>
            (Idol: idol, Slot: i == 0 ? 0 : (i + 1) / 2 * (i % 2 == 0 ? 1 : -1))).OrderByDescending(p => Math.Abs(p.Slot));
        // An even number leaves one side longer: four fill -2 to 1, and the half step makes that
        // -1.5 to 1.5, centred on x.
        float shift = members.Count % 2 == 0 ? 0.5f : 0;
        foreach (var (idol, slot) in places)
        {
            canvas.Save();
            canvas.Translate(x + (slot + shift) * (chibi ? 150 : 172) * scale, y - Math.Abs(slot) * 16 * scale);
            canvas.Scale(scale * (1 - Math.Abs(slot) * 0.04f));
            if (chibi) Chibi.Of(idol, true, slot % 2 == 0 ? Mood.Smile : Mood.Normal).Draw(canvas, new Chibi.Pose(slot <= 0 ? 130 : 16,
                slot >= 0 ? 130 : 16));
            else
            {
                Figure.Measure(canvas, idol);
                Figure.Of(idol, true, slot == 0 ? 0 : slot < 0 ? 1 : 7, slot == 0 ? Mood.Smile : Mood.Normal).Draw(canvas,
                    SKColors.White.Fade(0.4f));
            }
            canvas.Restore();
        }
    }

    /// <summary>
    /// Lays the logo out for a canvas of 640 by 200. Callers with other sizes scale around it, so a
    /// change of these coordinates shows in four pictures.
    /// </summary>
    public void Logo(SKCanvas canvas)
    {
        var pen = new Pen(canvas);
        pen.At(100, 98, -6, 0.88f, 0.88f, () => Emblem.Draw(pen, unit));
        pen.Title(unit.Name, 408, 112, 62, unit.Main.Light(0.2f), unit.Main.Shade(0.35f), unit.Dark, 410);
        // The thick white line goes first and the filled letters over it at the same spot, which
        // leaves a white rim.
        pen.Line(Lettering.Path(unit.Roman.ToUpperInvariant(), 408, 160, 21), SKColors.White, 7);
        pen.Write(unit.Roman.ToUpperInvariant(), 408, 160, 21, unit.Dark, 400, SKFontStyleWeight.Black, centre: true);
    }

    private byte[] GrayLogo() => Canvas.WebP(640, 200, canvas =>
    {
        // Red, green and blue come from nearly the same weights, which gives grey; the last number
        // of each row adds a little, most to blue. Alpha drops to 0.9.
        using var filter = SKColorFilter.CreateColorMatrix([0.22f, 0.6f, 0.12f, 0, 0.06f, 0.22f, 0.6f, 0.12f, 0, 0.07f, 0.24f, 0.62f, 0.14f,
            0, 0.1f, 0, 0, 0, 0.9f, 0]);
        using var paint = new SKPaint { ColorFilter = filter };
        // The layer gathers the whole logo, and Restore puts it through the filter in one go, so
        // overlapping parts are not faded one by one.
        canvas.SaveLayer(paint);
        Logo(canvas);
        canvas.Restore();
    });

    private byte[] Introduction() => Canvas.Jpeg(1200, 620, canvas =>
    {
        var pen = new Pen(canvas);
        canvas.DrawPlace(Place, new SKRect(0, 0, 1200, 620));
        Group(canvas, unit.Members.Count() > 4 ? 800 : 810, 232, unit.Members.Count() > 4 ? 0.9f : 1.15f);
        var panel = Shapes.Box(36, 330, 470, 254, 16);
        pen.Soft(Shapes.Box(36, 336, 470, 254, 16), Ink.Fade(0.3f), 8);
        pen.Fill(panel, SKColors.White.Fade(0.94f));
        pen.Line(panel, unit.Main, 3);
        // At 0.85 the logo is 170 high and ends at 330, where the panel begins.
        pen.At(18, 160, 0, 0.85f, 0.85f, () => Logo(canvas));
        var lines = Lettering.Wrap(unit.Concept, 27, 420);
        // There is room for three lines, at 386, 428 and 470, before the label at 510.
        for (int i = 0; i < lines.Count; i++) pen.Write(lines[i], 62, 386 + i * 42, 27, Ink, 424);
        pen.Write("メンバー", 62, 510, 18, unit.Main.Shade(0.3f), weight: SKFontStyleWeight.Black);
        pen.Write(string.Join("・", unit.Members.Select(x => x.Name)), 62, 544, 22, Ink, 420);
    });

    private byte[] Relationship() => Canvas.Jpeg(1200, 620, canvas =>
    {
        var pen = new Pen(canvas);
        pen.Fill(Shapes.Box(0, 0, 1200, 620, 0.1f), SKColors.White, unit.Main.Light(0.7f));
        for (int i = 0; i < 40; i++)
            pen.At(i % 10 * 130 + i / 10 % 2 * 65, i / 10 * 170 + 60, -12, 0.34f, 0.34f, () =>
                Emblem.Silhouette(pen, unit, unit.Main.Fade(0.12f)));
        var members = unit.Members.ToList();
        // Spots go by the member's index, so the order of the members decides who stands where.
        // The last case has five spots; a sixth member would need a layout of its own.
        Node[] spots = members.Count switch
        {
            2 => [(330, 290), (870, 290)],
            3 => [(600, 125), (1000, 450), (200, 450)],
            4 => [(180, 125), (1020, 125), (1020, 485), (180, 485)],
            _ => [(600, 125), (1090, 125), (845, 485), (355, 485), (110, 125)],
        };
        // Comes after the background, so only the two idols and their tie grow, around (600, 300).
        if (members.Count == 2) canvas.Scale(1.35f, 1.35f, 600, 300);
        float size = members.Count is 3 or 4 ? 24 : 20;
        foreach (var (one, other, words) in Ties.Where(x => x.One.Unit == unit))
        {
            Node a = spots[members.IndexOf(one)], b = spots[members.IndexOf(other)], way = (b - a).Unit;
            a = Leave(a, way);
            b = Leave(b, way * -1);
            var colour = one.Colour.Mix(other.Colour, 0.5f).Shade(0.1f);
            pen.Line(Curve.Line(a, b), colour, 6);
            // An arrowhead at each end, its tip on the end and its base 20 back along the line, 12
            // to either side. The sign turns the second one round.
            foreach (var (p, s) in (ReadOnlySpan<(Node, int)>)[(a, 1), (b, -1)])
                pen.Fill(Curve.Loop(p with { Corner = true },
                    (p + way * (20 * s) + new Node(-way.Y, way.X) * 12) with { Corner = true },
                    (p + way * (20 * s) - new Node(-way.Y, way.X) * 12) with { Corner = true }), colour);
            // Two that cross carry their words above the crossing.
            bool crosses = members.Count == 4 && way.X * way.Y != 0;
            // Among four, only the diagonals have both an X and a Y part. The 0.27 counts from the
            // tie's first idol, so an upper one must be named first for the words to land above
            // the crossing.
            var mid = a + (b - a) * (crosses ? 0.27f : 0.5f);
            float wide = Lettering.Measure(words, size, SKFontStyleWeight.Bold) + 32;
            var tag = Shapes.Box(mid.X - wide / 2, mid.Y - size, wide, size * 2, size);
            pen.Fill(tag, SKColors.White);
            pen.Line(tag, colour, 2.4f);
            pen.Write(words, mid.X, mid.Y + size * 0.35f, size, Ink, centre: true);
        }
        for (int i = 0; i < members.Count; i++)
        {
            var idol = members[i];
            var spot = spots[i];
            var circle = Pen.Oval(spot.X, spot.Y, 88, 88);
            pen.Fill(circle, idol.Colour.Light(0.75f), idol.Colour.Light(0.3f));
            pen.Inside(circle, () => pen.At(spot.X, spot.Y + 16, 0, 1.02f, 1.02f, () =>
                Figure.Of(idol, true, 8, i % 2 == 0 ? Mood.Smile : Mood.Normal).Draw(canvas)));
            pen.Line(circle, SKColors.White, 9);
            pen.Line(Pen.Oval(spot.X, spot.Y, 93, 93), idol.Colour.Shade(0.15f), 3);
            var name = Shapes.Box(spot.X - 96, spot.Y + 70, 192, 38, 19);
            pen.Fill(name, idol.Colour.Shade(0.2f));
            pen.Write(idol.Name, spot.X, spot.Y + 97, 23, SKColors.White, 172, centre: true);
        }

        // From an idol on, past her name.
        static Node Leave(Node idol, Node way)
        {
            // 104 clears the ring of 93. The name plate reaches 96 to each side and from 70 to 108
            // below, so a line that would end there is lengthened: straight down it stops at 118,
            // while sideways and upwards it stays at 104.
            float far = 104;
            while (MathF.Abs(way.X * far) < 104 && way.Y * far is > 60 and < 118) far++;
            return idol + way * far;
        }
    });

    private byte[] Tutorial() => Canvas.Jpeg(420, 600, canvas =>
    {
        var pen = new Pen(canvas);
        canvas.DrawPlace(Place, new SKRect(0, 0, 420, 600));
        canvas.Save();
        canvas.Translate(210, 200);
        canvas.Scale(1.3f);
        Figure.Of(Roster.Idol(unit.LeaderId), true, unit.Id, Mood.Smile).Draw(canvas, SKColors.White.Fade(0.5f));
        canvas.Restore();
        pen.Fill(Shapes.Box(0, 440, 420, 160, 0.1f), unit.Dark.Fade(0), unit.Dark.Fade(0.85f));
        pen.At(8, 462, 0, 0.63f, 0.63f, () => Logo(canvas));
    });

    /// <summary>A birthday cake in the unit's colours, or in the house's without one.</summary>
    public static byte[] Cake(Unit? unit) => Canvas.WebP(460, 400, canvas =>
    {
        var pen = new Pen(canvas);
        var (a, b, c) = unit is null ? (new SKColor(255, 170, 190), new SKColor(255, 252, 244), new SKColor(240, 113, 138))
            : (unit.Main, unit.Second.Light(0.4f), unit.Accent);
        // Here y is the tier's upper edge and half is half its width. The oval top comes last and
        // covers the straight upper edge of the cream.
        void Tier(float y, float half, float height, SKColor colour)
        {
            var body = Curve.Loop((230 - half, y, 1), (230 + half, y, 1), (230 + half, y + height), (230, y + height + half * 0.16f),
                (230 - half, y + height));
            pen.Fill(body, colour.Light(0.25f), colour.Shade(0.16f));
            pen.Line(body, colour.Ink(), 3);
            var drip = new List<Node> { (230 - half, y - 2, 1), (230 + half, y - 2, 1) };
            // Runs back from right to left in 13 points, 18 and 36 deep by turns. The sine lets
            // the middle hang lower, as the rim seen from above curves: by 16 for a half width of
            // 160.
            for (int i = 0; i <= 12; i++)
                drip.Add((230 + half - i * half / 6, y + (i % 2 == 0 ? 18 : 36) + MathF.Sin(MathF.PI * i / 12) * half * 0.1f));
            var cream = Curve.Loop([.. drip]);
            pen.Fill(cream, b, b.Shade(0.08f));
            pen.Line(cream, colour.Ink(), 2.4f);
            var top = Pen.Oval(230, y, half, half * 0.17f);
            pen.Fill(top, b);
            pen.Line(top, colour.Ink(), 2.4f);
        }
        pen.Soft(Pen.Oval(230, 366, 200, 22), Ink.Fade(0.3f), 6);
        pen.Fill(Pen.Oval(230, 356, 206, 30), SKColors.White, new SKColor(220, 226, 240));
        // The lower tier first: the upper one ends in a bulge that has to cover its top.
        Tier(232, 160, 104, a);
        Tier(138, 104, 86, c);
        for (int i = -2; i <= 2; i++)
        {
            pen.Line(Curve.Line((230 + i * 36, 134 - 5 + i * i), (230 + i * 36, 84 + i * i * 2)), i % 2 == 0 ? a : SKColors.White, 9);
            pen.Soft(Pen.Oval(230 + i * 36, 66 + i * i * 2, 17, 20), new SKColor(255, 214, 110, 170), 6);
            pen.Fill(Curve.Mirror((0, -20, 1), (8, -2), (0, 8)).Moved(230 + i * 36, 70 + i * i * 2), new SKColor(255, 246, 190),
                new SKColor(255, 150, 60));
        }
        // Seven dots follow the front of an ellipse: the outer ones lie at about y 240, the middle
        // one at 251. Max keeps the root from a negative number if the range grows.
        for (int i = 0; i < 7; i++)
            pen.Dot(230 + (i - 3) * 46, 232 - 3 + MathF.Sqrt(Math.Max(0, 1 - MathF.Pow((i - 3) / 3.5f, 2))) * 22, 11, 11, c.Light(0.1f));
        if (unit is not null) pen.At(230, 304, 0, 0.36f, 0.36f, () => Emblem.Draw(pen, unit));
        else pen.Fill(Shapes.Heart(230, 304, 32), c);
    });
}
