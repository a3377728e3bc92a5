namespace Troupe.World.Art;

/// <summary>
/// Where the pictures lie that the game finds by a master row or an answer of the server, below "Sprite/". Rows and
/// pictures both take their paths from here.
/// </summary>
public static class Pictures
{
    public const string Copyright = "13_Share/copyright.png";

    /// <summary>Stands for any medal, and for any song as a reward.</summary>
    public const string AnyMedal = "08_Medal/medal_common.png", AnySong = "05_Song/reward_common.png";

    /// <summary>The places that stand behind everything, full screen.</summary>
    public static IReadOnlyList<string> Places { get; } =
    [
        "bakery", "tram", "sea", "post", "moon", "chess", "snow", "greenhouse", "teatime", "festival", "sky", "library", "aquarium",
        "hearth", "workshop", "garden", "spring", "rain", "sunset", "stars", "dream", "stage", "stage-night", "theatre", "morning",
        "evening", "office", "lesson", "stairs",
    ];

    public static string Background(string place) => $"Background/{place}.png";

    public static string Chapter(int unit) => $"02_Chapter/chapter_{unit:00}.png";
    public static string ChapterLogo(int unit) => $"02_Chapter/logo_{unit:00}.png";
    public static string Area(int id) => $"02_Chapter/area_{id:000}.png";

    public static string LiveCostume(int id) => $"04_Costume/costume_{id:0000}.png";

    public static string Jacket(int song) => $"05_Song/jacket_{song:000}.png";
    public static string SongThumbnail(int song) => $"05_Song/reward_{song:000}.png";
    public static string SongBackground(int song) => $"05_Song/background_{song:000}.png";

    /// <param name="size">"l", "m", "s" or "thumbnail".</param>
    public static string Work(int id, string size) => $"06_Work/work_{id}_{size}.png";

    public static string Item(int id) => $"07_Item/icon_{id}.png";

    /// <summary>Points by the game's numbers: 1 jewels, 2 money, 3 producer points, 4 free and 5 paid jewels.</summary>
    public static string Point(int id) => $"07_Item/point_{id}.png";

    public static string Medal(int id) => $"08_Medal/medal_{id:000}.png";
    public static string Exchange(int list) => $"09_Exchange/list_{list}.png";
    public static string Rule(string name) => $"10_Rule/rule_{name}.png";

    /// <param name="kind">"front", "back", "thumbnail", "reward", "category" or "piece".</param>
    public static string Memorial(string kind, int id) => $"14_Memorial/{kind}_{id}.png";

    /// <summary>Banners, by their kind and number among the posters of the cast; events and scouts also have a "logo".</summary>
    public static string Banner(string kind, int number) => $"Banner/{kind}_{number}.png";

    /// <summary>The leader in her place, for choosing the first unit.</summary>
    public static string UnitTutorial(int unit) => $"Unit/{unit:00}/tutorial.png";

    public const string OutworkDeparture = "99_System/01_UI/Outwork/outworkBG_004.png";

    /// <summary>What an idol gets for her birthday.</summary>
    public static string Present(int idol) => $"Present/{idol:000}.png";

    /// <summary>Pictures shown while the game loads, 1 to 6.</summary>
    public static string Loading(int number) => $"Loading/{number}.png";
}
