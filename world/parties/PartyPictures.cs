/*
 * Lists the pictures the board games need, one room for all and a logo and two banners for each
 * party, each with a function that draws it only when called. Room, Logo and Strip compose their
 * pictures from shared pieces: Wall, Guests, Title and Put. Later drawing covers earlier, so the
 * wall comes first and the title last.
 */
using SkiaSharp;
using Troupe.Client;
using Troupe.World.Art;

namespace Troupe.World.Parties;

/// <summary>The board games' logos and banners, with their birthday idols on them, and the room behind their top.</summary>
internal sealed class PartyPictures : PictureMaker
{
    private static readonly SKColor Coral = new(240, 113, 138), Sun = new(255, 211, 90);
    private static readonly SKColor Berry = new(165, 62, 108), Teal = new(40, 133, 137);

    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named()
    {
        yield return (KvScreenBirthdaySugorokuTop.c_BG_SPRITE_PATH, () => Canvas.Jpeg(1334, 750, canvas => Room(new(canvas))), 200);
        foreach (var party in Party.All)
        {
            yield return (party.Picture("logo"), () => Canvas.WebP(520, 440, canvas => Logo(new(canvas), party)), 90);
            yield return (party.Picture("door"), () => Canvas.Jpeg(478, 175, canvas => Strip(new(canvas), party, 478, 175)), 40);
            yield return (party.Picture("home"), () => Canvas.Jpeg(600, 170, canvas => Strip(new(canvas), party, 600, 170)), 40);
        }
    }

    private static void Room(Pen pen)
    {
        Wall(pen, 1334, 750);
        foreach (int x in (int[])[190, 667, 1144]) Put(pen, "garland f0718a", x, 130, 0.7f);
        Put(pen, "balloons f0718a", 50, 330, 0.7f, -10);
        Put(pen, "balloons 5b9ff0", 530, 290, 0.55f, 9);
        Put(pen, "balloons ffd35a", 1300, 420, 0.8f, 6);
        // The x is passed as the angle as well, so that the three patches do not look alike: 720
        // is upright again, 1150 comes to 70 degrees.
        foreach (int x in (int[])[230, 720, 1150]) Put(pen, "confetti f0718a", x, 400, 0.8f, x);
    }

    private static void Logo(Pen pen, Party party)
    {
        pen.Soft(Pen.Oval(260, 220, 190, 150), SKColors.White.Fade(0.85f), 22);
        Guests(pen, party, 260, 142, 0.9f, 350);
        Put(pen, "cake ffb3c6", 58, 216, 0.28f, -8);
        Put(pen, "gift 5fb3a8", 466, 206, 0.25f, 9);
        Title(pen, 260, 306, 1);
    }

    private static void Strip(Pen pen, Party party, int width, int height)
    {
        Wall(pen, width, height);
        Put(pen, "confetti f0718a", width * 0.75f, height / 2f, 0.45f);
        Put(pen, "garland f0718a", width * 0.76f, 30, 0.36f);
        Guests(pen, party, width * 0.77f, height * 0.56f, 0.52f, width * 0.3f);
        Title(pen, width * 0.29f, height * 0.44f, 0.6f);
    }

    /// <summary>Striped paper in the colours of icing.</summary>
    private static void Wall(Pen pen, int width, int height)
    {
        pen.Fill(Shapes.Box(0, 0, width, height, 0), new SKColor(255, 205, 219), new SKColor(255, 243, 208));
        float stripe = height / 9f;
        // Each pass moves on by two stripes and whitens one, leaving the colours bare between. The
        // width follows the height, so a banner shows the same nine-to-a-height pattern as the
        // room.
        for (float x = 0; x < width; x += 2 * stripe) pen.Fill(Shapes.Box(x, 0, stripe, height, 0), SKColors.White.Fade(0.3f));
    }

    /// <summary>Side by side with their arms up; the more they are, the closer and smaller.</summary>
    private static void Guests(Pen pen, Party party, float x, float y, float scale, float room)
    {
        int count = party.Idols.Count;
        // Guests stand 190 apart at full scale unless the room is too narrow. On the door banner,
        // with 143 of room and a scale of 0.52, two stand 99 apart and three only 60. The lower
        // limit of 1 covers a single guest, whose divisor would be 0.4.
        float step = Math.Min(190 * scale, room / Math.Max(1, count - 0.6f)), size = scale * (count > 2 ? 0.8f : 1);
        foreach (var (i, idol) in party.Idols.Index())
        {
            // Centred on zero, so the group stays around x: three guests get -1, 0 and 1 and lean
            // by -6, 0 and 6 degrees.
            float place = i - (count - 1) / 2f;
            pen.At(x + place * step, y, place * 6, size, size,
                () => Chibi.Of(idol, true, i % 2 == 0 ? Mood.Smile : Mood.Sing).Draw(pen.Canvas, new(136, 136, 12, 18, -4)));
        }
    }

    /// <summary>
    /// Both lines and the dice are placed relative to x and y inside one tilted, scaled drawing, so
    /// the layout holds at the logo's full size and the banners' 0.6.
    /// </summary>
    private static void Title(Pen pen, float x, float y, float scale) => pen.At(x, y, -4, scale, scale, () =>
    {
        pen.Title("バースデー", -20, 0, 60, SKColors.White, Coral.Light(0.55f), Berry, 400);
        pen.Title("すごろく", 0, 92, 88, SKColors.White, Sun, Teal, 400);
        Put(pen, "dice fffdf8", 166, -24, 0.22f, 14);
    });

    private static void Put(Pen pen, string motif, float x, float y, float scale, float degrees = 0) =>
        pen.At(x, y, degrees, scale, scale, () => PieceArt.Draw(pen, motif));
}
