/*
 * Lists pictures under the paths by which they are requested and holds the drawing routines for a
 * number of them. All is a lazy iterator: it pairs a path with a function, and a picture is drawn
 * when the caller runs that function, so walking the list paints nothing. Bond stands apart from
 * the list, because its phrase comes from the caller. Uniform is the one costume that the
 * navigator wears in both her small and her large picture.
 */
using SkiaSharp;
using Troupe.Client;
using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>Pictures that the game asks for by fixed paths, and the small sets that belong to the house itself.</summary>
internal static class HouseArt
{
    private static readonly SKColor Ink = new(43, 49, 80), Teal = new(47, 179, 189), Coral = new(240, 113, 138), Sun = new(255, 211, 90),
        Lilac = new(169, 155, 230);

    public static IEnumerable<(string Path, Func<byte[]> Make)> All()
    {
        // foreach makes a fresh variable on each turn, so the function may hold on to place
        // directly; the for loops below need a copy.
        foreach (string place in Pictures.Places) yield return (Pictures.Background(place), () => Place(place));
        yield return ("MyPage/background.png", HomeRoom.Make);
        foreach (var (path, place) in ((string, string)[])[
            ("SPLesson/BG_normal", "lesson"), ("SPLesson/BG_stairs", "stairs"), ("NewCard/BG_normal", "stage"),
            ("Kizuna/kizunaBG_001", "sunset"),
            ("Gasha/Backgrounds/stone", "dream"), ("Gasha/Backgrounds/normal", "theatre"),
            ("99_System/01_UI/bg/Zizera_bg", "stars"), ("01_Event/stage_bg/event_stage_result", "stage-night")])
            yield return (path + ".png", () => Place(place));
        yield return ("Gasha/Backgrounds/stone_zoom.png", () => Place("dream", 1.5f));
        yield return ("Gasha/Backgrounds/normal_zoom.png", () => Place("theatre", 1.5f));

        yield return (Pictures.OutworkDeparture, () => Place("morning"));

        foreach (var (id, motif) in TextTable.Read("art/items", f => (f[0], f[1])))
        {
            // The number is parsed while the list is being walked, so an id that is no integer
            // stops the enumeration here and not at drawing time. The three paths below use the id
            // as text, just as the table spells it.
            yield return (Pictures.Item(int.Parse(id)), () => ItemArt.Icon(motif));
            yield return ($"99_System/01_UI/icon/item_{id}.png", () => ItemArt.Icon(motif, 48));
            yield return ($"14_Memorial/Currency/Item/{id}.png", () => ItemArt.Icon(motif, 48));
            yield return ($"12_ExtraDramaEvent/Item/{id}.png", () => ItemArt.Icon(motif, 64));
        }
        for (int i = 1; i <= Points.Length; i++)
        {
            // The copy matters: functions that run after the loop would otherwise share i, which
            // ends at 6 and would reach beyond the five entries of Points. Numbers start at 1,
            // hence the index id - 1.
            int id = i;
            yield return (Pictures.Point(id), () => ItemArt.Icon(Points[id - 1]));
            yield return ($"14_Memorial/Currency/Point/{id}.png", () => ItemArt.Icon(Points[id - 1], 48));
        }
        yield return (Pictures.AnyMedal, () => ItemArt.Icon("medal ffcf4a"));
        foreach (var medal in Honour.All) yield return (Pictures.Medal(medal.Id), () => ItemArt.Icon(medal.Motif));
        yield return (Pictures.AnySong, () => ItemArt.Icon("record f0718a"));

        foreach (string state in (string[])["on", "off"])
            foreach (string side in (string[])["left", "center", "right"])
                yield return ($"99_System/01_UI/Gasha/Tab/btn_gasha_{state}_{side}.png", () => Tab(state == "on", side));
        yield return ("99_System/01_UI/Card_category_icon/label_way_icon.png", WayIcon);
        yield return ("99_System/01_UI/02_sub_character/sugoroku_02.png", () => Canvas.WebP(320, 400, Helper));
        yield return ("Common/navigator.png", Navigator);
        yield return ("99_System/01_UI/BeginnerMission/remind.png", () => Reminder("はじめてのミッション", "のこり時間に気をつけて！", 12, "morning"));
        yield return ("99_System/01_UI/ComebackMission/remind.png", () => Reminder("おかえりなさいミッション", "ごほうびが待っています！", 26, "evening"));
        yield return (Pictures.Copyright, Copyright);
        yield return ("99_System/01_UI/01_Idol/02_Unit/cake.png", () => UnitArt.Cake(null));
        for (int i = 1; i <= 6; i++)
        {
            // Copied for the same reason; a shared i would end at 7, for which Loading has no
            // place.
            int number = i;
            yield return (Pictures.Loading(number), () => Loading(number));
        }
    }

    /// <summary>Point icons by their number.</summary>
    public static string[] Points { get; } = ["orb 41c6d0", "yen f7c544", "pass f2708a", "orb 41c6d0", "orb ffb84d"];

    /// <summary>What two idols have become to each other when their bond grows.</summary>
    public static byte[] Bond(string phrase) => Canvas.WebP(420, 82, canvas =>
    {
        // The length of the phrase picks the colour, so the same words get the same one: seven
        // characters give 7 % 3 = 1, Teal.
        var colour = ((SKColor[])[Coral, Teal, Lilac])[phrase.Length % 3];
        new Pen(canvas).Title(phrase, 210, 54, 32, colour, colour.Shade(0.35f), Ink, 400);
    });

    private static byte[] Place(string place, float zoom = 1) => Canvas.Jpeg(Backdrop.Width, Backdrop.Height, c =>
        c.DrawPlace(place, new SKRect(0, 0, Backdrop.Width, Backdrop.Height), 0.5f, zoom), 84);

    private static byte[] Tab(bool on, string side) => Canvas.WebP(210, 62, canvas =>
    {
        var pen = new Pen(canvas);
        // Only the outer corners are round, so that left, center and right join into one bar. The
        // middle tab gets 0.1 on all four corners.
        float left = side == "left" ? 14f : 0.1f;
        float right = side == "right" ? 14f : 0.1f;
        using var builder = new SKPathBuilder();
        var rect = new SKRoundRect();
        // Radii go clockwise from the upper left, so the left value stands first and last. The box
        // is inset by 2 to keep the outline, which reaches 1.5 beyond the edge, within the
        // picture.
        rect.SetRectRadii(new SKRect(2, 2, 208, 60), [new(left, left), new(right, right), new(right, right), new(left, left)]);
        builder.AddRoundRect(rect);
        using var path = builder.Detach();
        if (on) pen.Fill(path, Teal.Light(0.2f), Teal);
        else pen.Fill(path, SKColors.White, new SKColor(226, 234, 242));
        pen.Line(path, on ? new SKColor(40, 133, 137) : new SKColor(176, 188, 208), 3);
    });

    private static byte[] WayIcon() => Canvas.WebP(64, 64, canvas =>
    {
        var pen = new Pen(canvas);
        pen.Fill(Pen.Oval(32, 32, 29, 29), Sun, new SKColor(240, 160, 60));
        pen.Line(Pen.Oval(32, 32, 28, 28), SKColors.White, 3);
        // Four steps side by side: as the top rises by 8 the height grows by 8, so each ends at y
        // 48.
        for (int i = 0; i < 4; i++) pen.Fill(Shapes.Box(14 + i * 9, 40 - i * 8, 9, 8 + i * 8, 1), SKColors.White);
    });

    private static void Helper(SKCanvas canvas)
    {
        canvas.Translate(160, 214);
        canvas.Scale(1.2f);
        new Chibi(Look.Navigator, Uniform, Mood.Smile).Draw(canvas, new Chibi.Pose(18, 132, 0, 0, 4));
    }

    /// <summary>
    /// Built anew at each read. Helper and Navigator both take it, so a change shows in both
    /// figures.
    /// </summary>
    internal static Outfit Uniform =>
        new(Teal, new SKColor(255, 253, 248), Coral, Ink, Collar.Tie, Sleeve.Long, Skirt.Pleat, Shoes.Laced, Belt: true, Buttons: true)
        {
            SkirtColour = Ink,
        };

    private static byte[] Navigator() =>
        new LivingPicture(KvAudioSource.c_GUIDE_ID, Look.Navigator, Mood.Normal).WebP(560, 720, (canvas, guise) =>
        {
            canvas.Translate(280, 168);
            canvas.Scale(1.05f);
            new Figure(Look.Navigator, Uniform, Pose.Of(Temper.Sunny, 0), Mood.Normal).Draw(canvas, SKColors.White.Fade(0.4f), guise);
        });

    private static byte[] Reminder(string heading, string text, int idol, string place) => Canvas.Jpeg(820, 460, canvas =>
    {
        var pen = new Pen(canvas);
        canvas.DrawPlace(place, new SKRect(0, 0, 820, 460));
        // The white stays at 0.75 left of x 360 and fades to nothing at 640, since Clamp carries
        // the end colours outwards. That keeps the words around x 290 readable and leaves the idol
        // at 670 clear.
        using var veil = SKShader.CreateLinearGradient(new SKPoint(360, 0), new SKPoint(640, 0),
            [SKColors.White.Fade(0.75f), SKColors.White.Fade(0)], SKShaderTileMode.Clamp);
        pen.Fill(Shapes.Box(0, 0, 820, 460, 0.1f), veil);
        pen.Title(heading, 290, 150, 48, Coral, Coral.Shade(0.4f), Ink, 500);
        pen.Write(text, 290, 220, 30, Ink, 480, centre: true);
        pen.At(180, 340, 0, 1.1f, 1.1f, () => ItemArt.Draw(pen, "gift f0718a"));
        pen.At(390, 340, 0, 1.1f, 1.1f, () => ItemArt.Draw(pen, "ticket f5b83f"));
        // The canvas is shifted without a Save here, so the idol must come last.
        canvas.Translate(670, 190);
        canvas.Scale(1.35f);
        Figure.Of(Roster.Idol(idol), true, 0, Mood.Smile).Draw(canvas, SKColors.White.Fade(0.5f));
    });

    private static byte[] Copyright() => Canvas.WebP(220, 34, canvas =>
    {
        var pen = new Pen(canvas);
        using var path = Lettering.Path("© Troupe", 110, 24, 19, SKFontStyleWeight.Bold);
        pen.Line(path, Ink.Fade(0.6f), 4);
        pen.Fill(path, SKColors.White);
    });

    private static byte[] Loading(int number) => Canvas.Jpeg(Backdrop.Width, Backdrop.Height, canvas =>
    {
        // number runs from 1 to 6; anything else fails on the index.
        string place = ((string[])["morning", "theatre", "spring", "evening", "lesson", "stage"])[number - 1];
        canvas.DrawPlace(place, new SKRect(0, 0, Backdrop.Width, Backdrop.Height));
        for (int i = 0; i < 5; i++)
        {
            // Save and Restore keep the shift and scale of one figure from adding to the next.
            canvas.Save();
            canvas.Translate(227 + i * 220, 490 + (i + number) % 2 * 30);
            canvas.Scale(1.12f);
            // Steps of 9 within 45 give five different idols: for number 1 they are 8, 17, 26, 35
            // and 44.
            Chibi.Of(Roster.Idol((number * 7 + i * 9) % 45 + 1), true, (Mood)((i + number) % 3)).Draw(canvas,
                new Chibi.Pose(i % 2 == 0 ? 130 : 16, i % 3 == 0 ? 130 : 16, 0, 0, i % 2 * 8 - 4));
            canvas.Restore();
        }
    });
}
