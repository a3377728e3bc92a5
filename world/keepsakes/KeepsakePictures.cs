/*
 * Draws the memorial pictures: fronts, letter backs, tiles and little prints. Named pairs a path
 * with a function that draws when it is called, so listing the pictures draws nothing. Fronts and
 * card thumbnails go through Photo, which ends in Figures, while a card's reward print calls
 * Figures directly; both work from the width and height they are given. Mounts and category covers
 * are put together by Party, Sticker and Stick, and Stick hands its motif to PieceArt. The ids and
 * kinds in the paths must match those that MemorialRows puts in its rows.
 */
using SkiaSharp;
using Troupe.World.Cast;
using Troupe.World.Tables;

namespace Troupe.World.Art;

/// <summary>Memorial cards as prints with a white rim, their backs, and the small pictures of cards and categories.</summary>
internal sealed class KeepsakePictures : PictureMaker
{
    /// <summary>
    /// The photo on a front measures 1020 by 504: Wide less two rims, and High less one rim and the
    /// caption, which stands in for the bottom rim. Photo divides by 1020, so a change to Wide or
    /// Rim has to be carried over there.
    /// </summary>
    private const int Wide = 1060, High = 600, Rim = 20, Caption = 76, TileWide = 372, TileHigh = 196, Icon = 140;

    private static readonly SKColor Ink = new(43, 49, 80), Paper = new(255, 253, 248), Cream = new(255, 240, 226);

    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named()
    {
        foreach (var card in Keepsake.All)
        {
            yield return (Pictures.Memorial("front", card.Id), () => Canvas.Jpeg(Wide, High, canvas => Front(canvas, card), 90), 150);
            yield return (Pictures.Memorial("thumbnail", card.Id), Tile(canvas => Photo(canvas, card, TileWide, TileHigh)), 60);
            // The copy keeps the card's id, so the lead has the same mood as on the front, but
            // with one idol Figures centres her. Passing a height of 182 for a print of 140
            // enlarges her: 182 / 310 is about 0.59, where 140 would give 0.45.
            yield return (Pictures.Memorial("reward", card.Id), Print(canvas => Figures(canvas, card with { Idols = [card.Idols[0]] },
                Icon, Icon * 1.3f, 0.5f), card.Place), 30);
            // MemorialRows.RowsOf makes the same test before it names a back, so the two must
            // change together.
            if (card.Letter != "")
                yield return (Pictures.Memorial("back", card.Id), () => Canvas.Jpeg(Wide, High, canvas => Back(canvas, card), 90), 80);
        }
        foreach (var mount in Mount.All)
        {
            // Mounts share the thumbnail and reward paths with cards, so no card may have a
            // mount's MemorialId (51 to 54).
            yield return (Pictures.Memorial("thumbnail", mount.MemorialId), Tile(canvas => Party(canvas, mount.Place, [])), 30);
            yield return (Pictures.Memorial("reward", mount.MemorialId), Print(canvas => Stick(canvas, "cake ffb3c6", 70, 70, 0.28f),
                mount.Place), 30);
        }
        foreach (var (shelf, _) in MemorialRows.Categories)
            yield return (Pictures.Memorial("category", (int)shelf), Tile(canvas => Cover(canvas, shelf)), 60);
    }

    private static Func<byte[]> Tile(Action<SKCanvas> draw) => () => Canvas.Jpeg(TileWide, TileHigh, draw, 92);

    /// <summary>A small square print, a little askew.</summary>
    private static Func<byte[]> Print(Action<SKCanvas> draw, string place) => () => Canvas.WebP(Icon, Icon, canvas =>
    {
        var pen = new Pen(canvas);
        // Turned before anything is drawn, so that shadow, paper and picture tilt as one.
        canvas.RotateDegrees(-5, Icon / 2, Icon / 2);
        pen.Soft(Shapes.Box(11, 14, 118, 118, 6), Ink.Fade(0.35f), 3);
        pen.Fill(Shapes.Box(10, 10, 120, 120, 6), Paper);
        // On paper from 10 to 130 the window runs from 17 to 123 across and 17 to 111 down, which
        // leaves a rim of 7 on three sides and 19 below.
        pen.Inside(Shapes.Box(17, 17, 106, 94, 3), () =>
        {
            canvas.DrawPlace(place, new SKRect(0, 0, Icon, Icon));
            draw(canvas);
        });
    });

    private static void Front(SKCanvas canvas, Keepsake card)
    {
        var pen = new Pen(canvas);
        var lead = Roster.Idol(card.Idols[0]);
        int w = Wide - 2 * Rim;
        int h = High - Rim - Caption;
        pen.Fill(Shapes.Box(0, 0, Wide, High, 0.1f), SKColors.White, Paper);
        pen.At(Rim, Rim, 0, 1, 1, () => pen.Inside(Shapes.Box(0, 0, w, h, 8), () => Photo(canvas, card, w, h)));
        // The caption strip runs from 524 to 600, so High - 38 is its middle.
        pen.At(56, High - 38, 0, 0.27f, 0.27f, () => Emblem.Draw(pen, lead.Unit));
        pen.Write(card.Title, 98, High - 26, 32, Ink, 560);
    }

    private static void Photo(SKCanvas canvas, Keepsake card, float w, float h)
    {
        var pen = new Pen(canvas);
        var area = new SKRect(0, 0, w, h);
        canvas.DrawPlace(card.Place, area, 0.5f, 1, w / 700);
        if (card.Category != Keepsake.Shelf.Birthdays)
        {
            // Works in units of a photo 1020 wide. The 540 units of height come to 540 pixels on a
            // front, where 504 are needed, and 197 on a tile, where 196 are.
            pen.At(0, 0, 0, w / 1020, w / 1020, () =>
                Atmosphere.Drift(pen, card.Place, card.Id, new SKRect(0, 0, 1020, 540), 26, new SKPoint(510, 200), 150));
            Figures(canvas, card, w, h, 0.5f);
            return;
        }
        var idol = Roster.Idol(card.Idols[0]);
        float unit = w / 1020;
        // Keeps the first six characters, since a motif carries its colour as six digits, as in
        // "cake ffb3c6".
        string colour = idol.Colour.ToRgba()[..6];
        Stick(canvas, "confetti " + colour, w * 0.7f, h * 0.5f, unit);
        Stick(canvas, "balloons " + colour, w * 0.07f, h * 0.4f, unit * 0.8f);
        Stick(canvas, "garland " + colour, w * 0.72f, h * 0.1f, unit * 0.8f);
        Stick(canvas, $"words {colour} HAPPY BIRTHDAY", w * 0.7f, h * 0.4f, unit * 0.72f);
        Stick(canvas, "cake ffb3c6", w * 0.72f, h * 0.78f, unit * 0.56f);
        Stick(canvas, "gift " + colour, w * 0.89f, h * 0.84f, unit * 0.38f);
        // Comes after the ornaments so that she stands before them, and at 0.28 of the width to
        // leave the right side to the cake and the words.
        Figures(canvas, card, w, h, 0.28f);
    }

    /// <summary>The first idol stands in the middle and in front, the others to her right and left in turn.</summary>
    private static void Figures(SKCanvas canvas, Keepsake card, float w, float h, float middle)
    {
        int count = card.Idols.Length;
        // Larger groups are drawn smaller and closer. At a height of 504, three idols get a scale
        // of 1.44 and stand 253 apart, five get 1.2 and stand 182 apart.
        float scale = h / (count == 1 ? 310 : count <= 3 ? 350 : 420), step = scale * (count <= 3 ? 176 : 152);
        bool isStage = card.Category is Keepsake.Shelf.Units or Keepsake.Shelf.Birthdays || card.Place.StartsWith("stage");
        // Counts down so that the first idol is painted last, over her neighbours.
        for (int i = count - 1; i >= 0; i--)
        {
            // Integer division gives 0, 1, -1, 2, -2 for an odd count. An even count shifts all by
            // half: four idols take -0.5, 0.5, -1.5 and 1.5, so the group stays centred.
            float slot = (i + 1) / 2 * (i % 2 == 0 ? -1 : 1) - (count % 2 == 0 ? 0.5f : 0);
            // Follows from id and position alone, so neighbours differ and a card looks the same
            // at each size.
            var mood = ((Mood[])[Mood.Smile, Mood.Normal, Mood.Wink, Mood.Sing])[(card.Id + i) % 4];
            canvas.Save();
            canvas.Translate(w * middle + slot * step, h * 0.4f - Math.Abs(slot) * h * 0.012f);
            canvas.Scale(scale * (1 - Math.Abs(slot) * 0.05f));
            if (count > 1) Figure.Measure(canvas, Roster.Idol(card.Idols[i]));
            Figure.Of(Roster.Idol(card.Idols[i]), isStage, card.Id + i * 2, mood).Draw(canvas, SKColors.White.Fade(0.5f));
            canvas.Restore();
        }
    }

    private static void Back(SKCanvas canvas, Keepsake card)
    {
        var pen = new Pen(canvas);
        var lead = Roster.Idol(card.Idols[0]);
        var colour = lead.Unit.Main;
        pen.Fill(Shapes.Box(0, 0, Wide, High, 0.1f), Paper, Cream);
        pen.Line(Shapes.Box(22, 22, Wide - 44, High - 44, 14), colour.Fade(0.55f), 4);
        pen.Title(card.Title, 470, 112, 44, colour.Light(0.1f), colour.Shade(0.3f), SKColors.White, 700);
        pen.Fill(Shapes.Star(940, 112, 70, 22, 0.9f), SKColors.White);
        pen.At(940, 112, 8, 0.54f, 0.54f, () => Emblem.Draw(pen, lead.Unit));
        string[] lines = card.Letter.Split('|');
        // Both rules are drawn even when the letter has one line, and parts after the second are
        // not written. The text sits 14 above its rule.
        for (int i = 0; i < 2; i++)
        {
            pen.Fill(Shapes.Box(110, 222 + i * 66, 840, 2, 0.1f), colour.Fade(0.3f));
            if (i < lines.Length) pen.Write(lines[i], 530, 208 + i * 66, 33, Ink, 820, centre: true);
        }
        foreach (var (i, idol) in card.Idols.Select(Roster.Idol).Index())
        {
            // Centres the row on 530: three idols stand at 350, 530 and 710.
            float x = 530 + (i - (card.Idols.Length - 1) / 2f) * 180;
            Sticker(canvas, idol, i, x, 432, 0.68f);
            pen.Write(idol.Name, x, 558, 21, idol.Colour.Shade(0.4f), 168, centre: true);
        }
    }

    private static void Cover(SKCanvas canvas, Keepsake.Shelf shelf)
    {
        var (place, idols) = shelf switch
        {
            Keepsake.Shelf.Opening => ("theatre", (int[])[6, 1, 9]),
            Keepsake.Shelf.Units => ("garden", [12, 15, 18, 20]),
            Keepsake.Shelf.Stories => ("library", [36, 37]),
            Keepsake.Shelf.Birthdays => ("dream", [5, 3]),
            _ => ("workshop", [44, 45]),
        };
        if (shelf is Keepsake.Shelf.Birthdays or Keepsake.Shelf.Composed) Party(canvas, place, idols);
        else
        {
            canvas.DrawPlace(place, new SKRect(0, 0, TileWide, TileHigh));
            // Shares 340 pixels around the middle of the tile: three idols stand about 113 apart,
            // four 85 apart.
            foreach (var (i, idol) in idols.Index())
                Sticker(canvas, Roster.Idol(idol), i, TileWide / 2 + (i - (idols.Length - 1) / 2f) * 340 / idols.Length, 104, 0.6f);
        }
    }

    /// <summary>
    /// The places 76 and 296 lie evenly about the cake at 186, so this suits two idols, or none, as
    /// for a mount. Further idols would land outside the tile.
    /// </summary>
    private static void Party(SKCanvas canvas, string place, int[] idols)
    {
        canvas.DrawPlace(place, new SKRect(0, 0, TileWide, TileHigh));
        foreach (int side in (int[])[-1, 1]) Stick(canvas, "garland f0718a", TileWide / 2 + side * 96, 20, 0.26f);
        Stick(canvas, "cake ffb3c6", TileWide / 2, 134, 0.27f);
        foreach (var (i, idol) in idols.Index()) Sticker(canvas, Roster.Idol(idol), i, 76 + i * 220, 106, 0.6f);
    }

    /// <summary>
    /// The turn varies mood and pose without chance: even turns smile and lean by -4, odd ones wink
    /// and lean by 4. The whole pattern repeats after six.
    /// </summary>
    private static void Sticker(SKCanvas canvas, Idol idol, int turn, float x, float y, float scale) =>
        new Pen(canvas).At(x, y, 0, scale, scale, () => Chibi.Of(idol, true, turn % 2 == 0 ? Mood.Smile : Mood.Wink)
            .Draw(canvas, new Chibi.Pose(turn % 2 == 0 ? 130 : 16, turn % 3 == 0 ? 16 : 130, 0, 0, turn % 2 * 8 - 4)));

    /// <summary>
    /// PieceArt draws around (0, 0), so x and y are the middle of the ornament, not its corner.
    /// </summary>
    private static void Stick(SKCanvas canvas, string motif, float x, float y, float scale)
    {
        var pen = new Pen(canvas);
        pen.At(x, y, 0, scale, scale, () => PieceArt.Draw(pen, motif));
    }
}
