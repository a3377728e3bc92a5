using Troupe.World.Cast;
using static Troupe.World.StampGift;

namespace Troupe.World;

/// <summary>What welcomes a player on any day, by the <see cref="Calendar"/>: stamps, presents, the month's movie.</summary>
public static class Greetings
{
    /// <summary>Who has stayed away for so many days is welcomed back.</summary>
    public const int DaysAway = 14;

    /// <summary>The stage manager is no idol, but has a birthday, a line for it and a name plate.</summary>
    public const int ManagerMonth = 11, ManagerDay = 3, ManagerWord = 9003;

    public const string ManagerPicture = "Common/navigator.png", ManagerName = "LoginBonus/manager.png";

    private const int RiceBall = 2001, Lunch = 2002, Candy = 2011, Tin = 2012, Invitation = 3001, GoldenInvitation = 3002, Flowers = 4002,
        Cake = 4003, Bookmark = 20000;

    /// <summary>Whoever comes on every day of the two weeks gets four more, on a second card.</summary>
    private static readonly StampGift[] CampaignGifts =
    [
        Stones(50), Item(RiceBall, 2), Item(10000, 3), Item(Candy, 2), Stones(100),
        Item(10100, 3), Item(Flowers, 2), Item(10200, 3), Item(Bookmark), Item(Invitation),
        Item(Lunch), Item(Cake), Stones(50), Item(Invitation),
    ];

    /// <summary>Two cards that take turns, for ever.</summary>
    public static IReadOnlyList<StampGift> Daily { get; } =
    [
        Points(2000), Item(RiceBall), Stones(50), Item(Candy), Points(4000), Item(Flowers), Stones(150),
        Points(2000), Item(Candy), Stones(50), Item(Lunch), Points(4000), Item(Bookmark), Item(Invitation),
    ];

    /// <summary>One for every two months, from January on.</summary>
    public static IReadOnlyList<StampCampaign> Campaigns { get; } =
    [
        new("snow", "雪あかりログインボーナス", "あたたかくして、どうぞ", "snow", 19, 10, CampaignGifts),
        new("spring", "花だよりログインボーナス", "春の便りを、毎日ひとつ", "spring", 24, 10, CampaignGifts),
        new("rain", "雨やどりログインボーナス", "晴れるまで、ごいっしょに", "rain", 7, 10, CampaignGifts),
        new("sea", "夏まつりログインボーナス", "潮風といっしょにおとどけ", "sea", 9, 10, CampaignGifts),
        new("moon", "お月見ログインボーナス", "夜長のおともに", "moon", 15, 10, CampaignGifts),
        new("hearth", "ぬくもりログインボーナス", "一年ぶんの、ありがとう", "hearth", 42, 10, CampaignGifts),
    ];

    public static StampCampaign Comeback { get; } = new("comeback", "おかえりなさいボーナス", "あなたの席を、とっておきました", "theatre", 1, 10,
        [Stones(300), Item(Lunch, 2), Item(Tin, 2), Points(20_000), Item(Cake), Stones(200), Item(GoldenInvitation)]);

    /// <summary>An idol's birthday also brings her memorial card; the stage manager, who has the id 0, has none.</summary>
    public static StampGift[] Birthday(int idolId) =>
        idolId == 0 ? [Stones(50)] : [Stones(50), new(Keepsake.ItemType, Keepsake.OfBirthday(idolId), 1)];

    /// <summary>How long the present box keeps what friends and the company bring along.</summary>
    public const int TreatsKeep = 30 * Calendar.Day;

    public static IReadOnlyList<StampGift> Weekend { get; } = [Stones(50), Item(RiceBall, 2), Item(Candy, 2)];

    /// <summary>They take turns, month by month.</summary>
    public static IReadOnlyList<Unit> MovieUnits { get; } = [.. Roster.Units.Skip(1).Where(unit => unit.Members.Count() >= 3).Take(4)];

    /// <summary>On their birthdays their units play for them, before the present is opened.</summary>
    public static IReadOnlyList<Idol> MovieStars { get; } = [.. MovieUnits.Select(unit => Roster.Idol(unit.LeaderId))];

    public static string BirthdayMovieOf(Idol idol) => $"Movie/birthday_{idol.Id:00}.movie";

    public static StampCampaign CampaignOf(Round ofBonuses) => Campaigns[(Calendar.Local(ofBonuses.Start).Month - 1) / 2];

    public static bool IsWeekend(Round ofDays) => Calendar.Local(ofDays.Start).DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday;

    public static string MovieOf(Unit unit) => $"Movie/welcome_{unit.Id:00}.movie";

    /// <summary>What she says on her birthday.</summary>
    public static int BirthdayWord(Idol idol) => Tables.WordRows.WordOf(idol, "birthday");

    /// <summary>What the idol says who hands out a campaign's stamp.</summary>
    public static int HostWord(StampCampaign campaign) => Tables.WordRows.WordOf(campaign.Host, campaign == Comeback ? "back" : "phrase");
}
