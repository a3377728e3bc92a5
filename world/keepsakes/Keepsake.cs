using Troupe.Client;
using Troupe.World.Cast;

namespace Troupe.World;

/// <summary>A memorial card: a photograph of some idols, perhaps with a few lines on its back, and how a player comes by it.</summary>
/// <param name="Id">Of the memorial and of its card alike.</param>
/// <param name="Letter">What stands on the back, "|" between the lines; empty for a card without one.</param>
public sealed record Keepsake(int Id, Keepsake.Shelf Category, string Title, string Place, int[] Idols, string Letter = "")
{
    public enum Shelf { Opening = 1, Composed, Units, Stories, Birthdays }

    public const string ItemType = "Memorial::Card";

    /// <summary>Everybody has the first from the start, and may write on it; the other is sold in the exchange.</summary>
    public const int First = 1, Traded = 7;

    private const int Coin = (int)KvDef.eITEM_TYPE.TRADE_COIN, Points = (int)KvDef.ePOINT_TYPE.PRODUCE_POINT;

    /// <summary>What releases it; null for one that has to be earned.</summary>
    public (string Type, int Id, int Quantity)? Price { get; init; }

    /// <summary>The special story whose first reading earns it.</summary>
    public int DramaId { get; init; }

    public string Movie { get; init; } = "";

    /// <summary>The occasion of the line that the idol in the middle says to it.</summary>
    public string Line { get; init; } = "phrase";

    public static IReadOnlyList<Keepsake> All { get; } =
    [
        new(First, Shelf.Opening, "はじめての集合写真", "morning", [1, 6, 9], "開幕のきょう、いっしょに。|この一枚から、ぜんぶはじまります。"),
        new(2, Shelf.Opening, "楽屋の落書き帳", "office", [19, 38, 44]) { Price = ("Item", Coin, 30) },
        new(4, Shelf.Opening, "幕があがる五秒前", "stage", [1, 2, 3, 4, 5], "深呼吸、ひとつ。|つないだ手は、まだ少しふるえていました。")
        {
            Price = ("Point", Points, 5000), Movie = Movies.MovieMaker.Programme,
        },
        new(5, Shelf.Opening, "はじめての遠征", "sea", [10, 9, 11], "窓の外が海になったとき、|三人いっしょに声をあげました。") { Price = ("Item", Coin, 60) },
        new(6, Shelf.Opening, "お花見日和", "spring", [24, 7, 40], "場所とりは朝の五時から。|おだんごは、お昼前になくなりました。") { Price = ("Item", Coin, 60) },
        new(Traded, Shelf.Opening, "千秋楽の夜", "stage-night", [18, 15, 33], "鳴りやまない拍手を、|袖でずっと聞いていました。"),
        new(21, Shelf.Stories, "冷蔵庫のプリン", "office", [18, 5, 28], "犯人いわく、たいへん|おいしゅうございました。|おわびのプリンは、四十五個。") { DramaId = 30102 },
        new(22, Shelf.Stories, "いちばんうしろの席", "theatre", [1, 45], "十年前、ふるえた灯りが照らした席。|一度も、外していませんでした。") { DramaId = 30103 },
        new(23, Shelf.Stories, "百物語、三話まで", "moon", [16, 41, 6], "のこりの九十七話は、|明るいうちにしましょう。") { DramaId = 30202 },
        new(24, Shelf.Stories, "灯台から見えるもの", "stars", [11, 37], "この町がまっくらになったことは、|一度もないそうです。") { DramaId = 30203 },
        .. Roster.Units.Select(unit => new Keepsake(OfUnit(unit.Id), Shelf.Units, unit.Name, Roster.Chapters[unit.Id - 1].Areas[0].Place,
            [.. unit.Members.OrderBy(idol => idol.Id != unit.LeaderId).Select(idol => idol.Id)], unit.Concept.Replace("、", "、|"))
        {
            Price = ("Point", Points, 30_000), Line = "unit",
        }),
        .. Roster.Idols.Select(idol => new Keepsake(OfBirthday(idol.Id), Shelf.Birthdays, $"{idol.Name}のお誕生日", "dream", [idol.Id])
        {
            Line = "birthday",
        }),
    ];

    /// <summary>Earned by reading the memories of all its members.</summary>
    public static int OfUnit(int unitId) => 100 + unitId;

    /// <summary>Comes with the greeting on her birthday.</summary>
    public static int OfBirthday(int idolId) => 200 + idolId;
}
