/*
 * Draws pictures of a single idol from her own data and the Look derived from it. All pairs a kind
 * with a function that paints and encodes that picture when called, so nothing is painted while
 * listing. The drawing methods share only idol and look and leave no state behind for each other.
 * Variations such as pose, tilt and doodle follow from idol.Id, and the random generators are
 * seeded with it, so these choices repeat from run to run. LiveCostume needs no instance and takes
 * its idol as an argument.
 */
using SkiaSharp;
using Troupe.World.Cast;
using Troupe.World.Tables;

namespace Troupe.World.Art;

/// <summary>The nineteen pictures of an idol that belong to no card.</summary>
internal sealed class IdolArt(Idol idol)
{
    private static readonly SKColor Ink = new(43, 49, 80), Paper = new(255, 253, 248);

    private readonly Look look = Look.Of(idol);

    public IEnumerable<(string Kind, Func<byte[]> Make)> All()
    {
        yield return ("catchcopy", CatchCopy);
        yield return ("comic", Comic);
        // The kind is the enum's own name in small letters, such as name_ssr, so renaming or
        // adding a Rarity changes the list of pictures. A new value would take the colours of the
        // last arm in Name.
        foreach (var rarity in Enum.GetValues<Rarity>()) yield return ($"name_{rarity}".ToLowerInvariant(), () => Name(rarity));
        yield return ("resume", Resume);
        yield return ("reversal", Reversal);
        yield return ("sign", () => Sign(460, 240));
        yield return ("sign_basic", () => Sign(290, 150));
        yield return ("standing", () => Standing(Mood.Normal));
        yield return ("standing_smile", () => Standing(Mood.Smile));
        yield return ("thumbnail_normal", () => Thumbnail(Mood.Normal));
        yield return ("thumbnail_good", () => Thumbnail(Mood.Smile));
        yield return ("thumbnail_special", () => Thumbnail(Mood.Wink));
        yield return ("standing_3d_left", () => Bond(-1));
        yield return ("standing_3d_right", () => Bond(1));
        yield return ("standing_mini", Mini);
        yield return ("sugoroku", BoardPiece);
    }

    /// <summary>Her unit's dress, plain or in its great form.</summary>
    public static byte[] LiveCostume(Idol idol, bool great) => Canvas.Jpeg(228, 228, canvas =>
    {
        var pen = new Pen(canvas);
        var look = Look.Of(idol);
        pen.Fill(Shapes.Box(0, 0, 228, 228, 0.1f), SKColors.White, look.Colour.Light(0.4f));
        canvas.Translate(114, 56);
        canvas.Scale(0.62f);
        new Figure(look, Outfit.Stage(look, great), Pose.Of(Temper.Gentle, 1), Mood.Normal).Draw(canvas);
    }, 88);

    private byte[] Standing(Mood mood) => new LivingPicture(idol.Id, look, mood).WebP(560, 700, (canvas, guise) =>
    {
        canvas.Translate(280, 154);
        canvas.Scale(1.03f);
        // The pose depends on temper and id but not on mood, so the normal and the smiling picture
        // keep the same stance, place and size.
        new Figure(look, Outfit.Stage(look), Pose.Of(idol.Temper, idol.Id), mood).Draw(canvas, SKColors.White.Fade(0.4f), guise);
    });

    /// <summary>From the head to the hips, turned towards the partner of a bond.</summary>
    private byte[] Bond(int side)
    {
        var mood = idol.Id % 3 == 0 ? Mood.Smile : Mood.Normal;
        var pose = new Pose(Arm.Down, idol.Id % 2 == 0 ? Arm.Heart : Arm.Cheek, Leg.Stand, Leg.Stand, 5, 5);
        return new LivingPicture(idol.Id, look, mood).WebP(460, 620, (canvas, guise) =>
        {
            canvas.Translate(230, 236);
            // Side -1 gives a horizontal scale of +1.52 and side 1 gives -1.52, so the right
            // picture is the left one mirrored about x 230.
            canvas.Scale(1.52f * -side, 1.52f);
            new Figure(look, Outfit.Stage(look), pose, mood).Draw(canvas, SKColors.White.Fade(0.4f), guise);
        });
    }

    private byte[] Thumbnail(Mood mood) => Canvas.WebP(160, 160, canvas =>
    {
        var pen = new Pen(canvas);
        var frame = Shapes.Box(3, 3, 154, 154, 26);
        pen.Fill(frame, look.Colour.Light(0.8f), look.Colour.Light(0.25f));
        pen.Inside(frame, () =>
        {
            // Twelve rays, 0.5236 radians or 30 degrees apart, start behind the figure at (80,
            // 92). They are 150 long, so they reach past the frame and the clip cuts them. They
            // come before the figure, the glints after it.
            if (mood == Mood.Wink) for (int i = 0; i < 12; i++) pen.Taper(SKColors.White.Fade(0.7f), 26, (80, 92),
                (80 + MathF.Cos(i * 0.5236f) * 150, 92 + MathF.Sin(i * 0.5236f) * 150));
            pen.At(80, 92, 0, 0.9f, 0.9f, () => new Figure(look, Outfit.Stage(look), Pose.Quiet, mood).Draw(canvas));
            if (mood == Mood.Wink) foreach (var (x, y, r) in (ReadOnlySpan<(float, float, float)>)[(26, 30, 14), (136, 44, 10),
                (130, 132, 13)]) pen.Fill(Shapes.Glint(x, y, r), new SKColor(255, 214, 90));
            if (mood == Mood.Smile) pen.Fill(Shapes.Heart(132, 32, 12), new SKColor(240, 113, 138));
        });
        pen.Line(frame, SKColors.White, 6);
        pen.Line(Shapes.Box(1.5f, 1.5f, 157, 157, 27), look.Colour.Shade(0.25f), 2.4f);
    });

    private byte[] Mini() => Canvas.WebP(220, 280, canvas =>
    {
        canvas.Translate(110, 152);
        canvas.Scale(0.86f);
        new Chibi(look, Outfit.Stage(look), idol.Id % 2 == 0 ? Mood.Smile : Mood.Normal).Draw(canvas,
            new Chibi.Pose(18, idol.Id % 3 == 0 ? 128 : 18));
    });

    private byte[] BoardPiece() => Canvas.WebP(320, 400, canvas =>
    {
        // Picture size, origin and scale match HouseArt.Helper, so an idol and the navigator stand
        // alike; change both together.
        canvas.Translate(160, 214);
        canvas.Scale(1.2f);
        new Chibi(look, Outfit.Stage(look), Mood.Sing).Draw(canvas, new Chibi.Pose(136, 136, 16, 22, -5));
    });

    private byte[] CatchCopy() => Canvas.WebP(680, 170, canvas =>
    {
        var pen = new Pen(canvas);
        string phrase = idol.CatchPhrase;
        var lines = Lettering.Wrap(phrase, 40, 610, SKFontStyleWeight.Black);

        // Two lines part at the pause that is nearest to the middle.
        var pauses = Enumerable.Range(3, Math.Max(0, phrase.Length - 5)).Where(at => Lettering.IsPause(phrase, at)).ToList();
        // Pauses count only from 3 characters after the start to 3 before the end. The doubled
        // distance avoids halves: for 15 characters, pauses at 6 and 9 both give 3, and the
        // earlier wins. The "is var" test only names the result. A single line, or a phrase
        // without such a pause, keeps the wrap from Lettering.
        if (lines.Count > 1 && pauses.Count > 0 && pauses.MinBy(at => Math.Abs(2 * at - phrase.Length)) is var pause)
            lines = [phrase[..pause], phrase[pause..].Trim()];
        // Lines spread around (340, 98), each further right than the last: two lie at (328, 69)
        // and (352, 127).
        for (int i = 0; i < lines.Count; i++)
            pen.Title(lines[i], 340 + (i - (lines.Count - 1) / 2f) * 24, 98 + (i - (lines.Count - 1) / 2f) * 58, 40,
                look.Colour.Light(0.05f), look.Colour.Shade(0.4f), look.Unit.Dark, 620);
    });

    private byte[] Name(Rarity rarity) => Canvas.WebP(380, 92, canvas =>
    {
        var pen = new Pen(canvas);
        var (top, bottom, rim) = rarity switch
        {
            Rarity.N => (new SKColor(120, 130, 160), new SKColor(78, 86, 118), new SKColor(214, 222, 236)),
            Rarity.R => (new SKColor(62, 150, 190), new SKColor(38, 98, 150), new SKColor(206, 236, 248)),
            Rarity.SR => (new SKColor(246, 170, 60), new SKColor(206, 100, 30), new SKColor(255, 236, 190)),
            _ => (new SKColor(255, 112, 150), new SKColor(140, 84, 214), new SKColor(255, 226, 150)),
        };
        if (rarity == Rarity.SSR) pen.Title(idol.Name, 190, 54, 44, top, bottom, new SKColor(222, 160, 60), 350);
        else
        {
            // Shrinks a long name to about 350 wide and never enlarges a short one: a measured
            // width of 500 gives 44 * 0.7 = 30.8.
            float size = 44 * Math.Min(1, 350 / Lettering.Measure(idol.Name, 44));
            using var path = Lettering.Path(idol.Name, 190, 54, size);
            // Widest first: the strokes lie centred on the outline, so 2 pixels of rim remain
            // outside 3.5 of white, and the fill then hides their inner halves.
            pen.Line(path, rim.Shade(0.15f), 11);
            pen.Line(path, SKColors.White, 7);
            pen.Fill(path, top, bottom);
        }
        pen.Line(Lettering.Path(idol.Roman.ToUpperInvariant(), 190, 82, 17, SKFontStyleWeight.Bold), SKColors.White, 5);
        pen.Write(idol.Roman.ToUpperInvariant(), 190, 82, 17, bottom, 360, centre: true);
    });

    /// <summary>Her name as she writes it: leaning, joined by one long stroke, with a small drawing beside it.</summary>
    private byte[] Sign(int width, int height) => Canvas.WebP(width, height, canvas =>
    {
        var pen = new Pen(canvas);
        // Seeded by the id, so an idol signs alike at each drawing and in both sizes. The values
        // are taken in order, so a further draw before a, b or c would change the signatures.
        var random = new Random(idol.Id * 37);
        // The layout is made for a width of 460; the small sign scales it by 290 / 460, about
        // 0.63.
        canvas.Scale(width / 460f);
        canvas.Translate(230, 120);
        canvas.RotateDegrees(-7 - idol.Id % 4);
        string text = idol.Kana.Split(' ')[^1];
        // Longer names get smaller letters, with 92 as the upper limit: if あ were 1 wide at size
        // 1, five letters would give 330 / 5 * 1.12 = 73.9, and three would stop at 92.
        float size = Math.Min(92, 330 / Lettering.Measure("あ", 1, SKFontStyleWeight.Light) / text.Length * 1.12f);
        float a = 0.02f + random.NextSingle() * 0.02f;
        float b = 5 + random.NextSingle() * 5;
        float c = random.NextSingle() * 6;
        // Points above the baseline have negative y, so subtracting 0.34 of y leans them to the
        // right; the sines add the wavering of a hand.
        var name = Curve.Bend(Lettering.Path(text, -8, 28, size, SKFontStyleWeight.Light),
            p => new SKPoint(p.X - p.Y * 0.34f + MathF.Sin(p.Y * 0.07f + c) * 3, p.Y * 1.08f + MathF.Sin(p.X * a + c) * b));
        var swash = Curve.Ribbon([(-190, 44), (-90, 66), (60, 48), (178, 26), (196, 6), (166, 8), (150, 34), (206, 62)], t =>
            1.6f + 3.4f * MathF.Sin(MathF.PI * t), 40);
        var doodle = (idol.Id % 4) switch
        {
            0 => Shapes.Heart(176, -52, 22),
            1 => Shapes.Star(176, -50, 24, 5, 0.45f, 10),
            2 => Flower(),
            _ => Curve.Loop((188, -74, 1), (160, -66), (156, -38), (186, -30, 1), (172, -52)),
        };
        // The white rims of all three shapes are drawn before any colour, or the rim of the long
        // stroke would cut through the letters.
        foreach (var (colour, wide) in (ReadOnlySpan<(SKColor, float)>)[(SKColors.White.Fade(0.9f), 13), (look.Colour.Shade(0.35f), 4.4f)])
        {
            pen.Line(name, colour, wide);
            pen.Line(swash, colour, wide - 3);
            pen.Line(doodle, colour, wide);
        }
        pen.Fill(name, look.Colour.Shade(0.35f));
        pen.Fill(swash, look.Colour.Shade(0.35f));

        static SKPath Flower() => Curve.Loop([.. Enumerable.Range(0, 12).Select(i => (Node)(176 + MathF.Cos(i * 0.5236f) * (i % 2 == 0 ? 24 : 11),
            -50 + MathF.Sin(i * 0.5236f) * (i % 2 == 0 ? 24 : 11)))]);
    });

    /// <summary>A panel in the manner of a printed comic: two inks, dots and speed lines.</summary>
    private byte[] Comic() => Canvas.Jpeg(900, 420, canvas =>
    {
        var pen = new Pen(canvas);
        pen.Fill(Shapes.Box(0, 0, 900, 420, 0.1f), SKColors.White, look.Colour.Light(0.6f));
        // The radius grows by 0.17 a row, from nothing at the top to 5.6 at the bottom; with 13
        // between centres the dots stay apart.
        for (int y = 0; y < 34; y++)
            for (int x = 0; x < 70; x++)
                pen.Dot(x * 13 + y % 2 * 6.5f, y * 13, y * 0.17f, y * 0.17f, look.Colour.Fade(0.5f));
        var random = new Random(idol.Id);
        for (int i = 0; i < 70; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 70 + random.NextSingle() * 0.06f);
            pen.Taper(Ink.Fade(0.85f), -9, (450 + cos * 620, 215 + sin * 500),
                (450 + cos * 330, 215 + sin * 230 + random.NextSingle() * 14));
        }
        // Four rows for red, green, blue and alpha, each with four factors and an offset. The
        // colour rows are much alike, so hues fade towards a bluish grey: a mid grey of 0.5
        // becomes 0.56, 0.53 and 0.615. Alpha passes unchanged.
        float[] faded = [0.5f, 0.5f, 0.2f, 0, -0.04f, 0.42f, 0.52f, 0.2f, 0, -0.04f, 0.4f, 0.45f, 0.34f, 0, 0.02f, 0, 0, 0, 1, 0];
        using (var ink = new SKPaint { ColorFilter = SKColorFilter.CreateColorMatrix(faded) })
        {
            // The layer confines the matrix to the figure; Restore applies it and also undoes the
            // shift and scale before the frame is drawn.
            canvas.SaveLayer(ink);
            canvas.Translate(450, 232);
            canvas.Scale(2.3f);
            new Figure(look, Outfit.Stage(look), Pose.Of(idol.Temper, idol.Id + 1), Mood.Surprised).Draw(canvas);
            canvas.Restore();
        }
        pen.Line(Shapes.Box(5, 5, 890, 410, 4), Ink, 10);
    });

    /// <summary>What she says when a reveal turns out better than it seemed.</summary>
    private byte[] Reversal() => Canvas.WebP(720, 240, canvas =>
    {
        var pen = new Pen(canvas);
        var burst = Shapes.Star(0, 0, 350, 22, 0.84f, 4);
        // Flattened while still centred on the origin; scaling after the move would pull the
        // centre up from y 120 to 37. The burst ends up about 700 by 217 and fits the picture.
        burst.Transform(SKMatrix.CreateScale(1, 0.31f));
        burst.Transform(SKMatrix.CreateTranslation(360, 120));
        pen.Line(burst, look.Colour.Shade(0.35f), 12);
        pen.Fill(burst, SKColors.White, look.Colour.Light(0.72f));
        pen.Title(Lines.One("reveal", idol), 360, 138, 44, look.Colour.Shade(0.1f), look.Colour.Shade(0.5f), Ink, 560);
    });

    private byte[] Resume() => Canvas.Jpeg(900, 600, canvas =>
    {
        var pen = new Pen(canvas);
        pen.Fill(Shapes.Box(0, 0, 900, 600, 0.1f), Paper, look.Colour.Light(0.86f));
        for (int y = 0; y < 16; y++) pen.Fill(Shapes.Box(0, 36 + y * 38, 900, 1.4f, 0.1f), look.Colour.Fade(0.16f));
        pen.Fill(Shapes.Box(0, 0, 900, 76, 0.1f), look.Colour.Light(0.1f), look.Colour.Shade(0.12f));
        pen.Write("履 歴 書", 36, 53, 38, SKColors.White, weight: SKFontStyleWeight.Black);
        pen.Write(look.Unit.Name, 864 - Lettering.Measure(look.Unit.Name, 26, SKFontStyleWeight.Bold), 48, 26, SKColors.White);
        var photo = new SKRect(40, 104, 300, 440);
        // Two nested states: the outer one tilts the print and its shadow, the inner one adds the
        // clip and the figure's shift. The clip is set after the tilt, so the photo's edge leans
        // with its paper.
        canvas.Save();
        canvas.RotateDegrees(-2, 170, 270);
        pen.Soft(Shapes.Box(32, 100, 280, 356, 4), Ink.Fade(0.3f), 6);
        pen.Fill(Shapes.Box(30, 94, 280, 356, 4), SKColors.White);
        canvas.Save();
        canvas.ClipRect(photo);
        canvas.DrawPlace("office", photo, 0.5f, 1.2f);
        canvas.Translate(170, 250);
        canvas.Scale(1.16f);
        new Figure(look, Outfit.Everyday(look), Pose.Quiet, Mood.Normal).Draw(canvas);
        canvas.Restore();
        canvas.Restore();
        pen.At(170, 498, -4, 0.36f, 0.36f, () => Emblem.Draw(pen, look.Unit));
        pen.Write(idol.Kana, 348, 118, 20, Ink.Fade(0.7f));
        pen.Write(idol.Name, 346, 166, 46, Ink, 500, SKFontStyleWeight.Black);
        (string, string)[] rows = [("誕生日", $"{idol.BirthMonth}月{idol.BirthDay}日（{idol.Age}才）"), ("身長", $"{idol.Height}cm"),
            ("血液型", $"{idol.Blood}型"), ("本業", idol.Job), ("趣味", idol.Hobby)];
        // Rows are 46 apart and the fifth ends near y 414, above the box at 438; a sixth would run
        // into it.
        for (int i = 0; i < rows.Length; i++)
        {
            pen.Fill(Shapes.Box(346, 192 + i * 46, 104, 32, 16), look.Colour.Shade(0.1f));
            pen.Write(rows[i].Item1, 398, 215 + i * 46, 19, SKColors.White, 92, centre: true);
            pen.Write(rows[i].Item2, 468, 217 + i * 46, 25, Ink, 400);
            pen.Fill(Shapes.Box(346, 228 + i * 46, 520, 1.6f, 0.1f), Ink.Fade(0.18f));
        }
        pen.Fill(Shapes.Box(340, 438, 526, 136, 14), SKColors.White.Fade(0.85f));
        var lines = Lettering.Wrap(idol.Comment, 23, 486);
        // Baselines start at y 476 and step by 34, and the box ends at 574, so three lines fit; a
        // fourth would sit at 578.
        for (int i = 0; i < lines.Count; i++) pen.Write(lines[i], 360, 476 + i * 34, 23, Ink, 490);
    }, 90);
}
