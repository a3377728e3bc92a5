/*
 * Writes the news entries for a given moment: the gachas with a period, the stamp campaign, the
 * week's birthdays and the month's movie. At builds them anew on each call, and both Fill, for the
 * lists, and Page, for a single entry, start from it. Nothing is stored, so an address such as
 * "announcements/limited" shows whatever is on at the time asked for. Page takes the first entry
 * whose key fits, so keys have to differ within one list.
 */
using Troupe.Client;
using Troupe.World.Art;
using Troupe.World.Gachas;
using Troupe.World.Tables;

namespace Troupe.World;

/// <summary>
/// The part of the news that follows the <see cref="Calendar"/>. The entries that are always there are pages of the world.
/// </summary>
public static class News
{
    private const string Folder = "announcements/";

    /// <summary>The newest first.</summary>
    public static List<Notice> At(long now) =>
    [
        .. GachasAt(now).Select(Scout).Concat([Stamps(Calendar.Bonuses.At(now)), Week(Calendar.Weeks.At(now)), Movie(Calendar.Month(now))])
            .OrderByDescending(notice => notice.StartAt),
    ];

    /// <summary>The gachas that are on for a while only.</summary>
    public static List<Gacha> GachasAt(long now) => GachaProgramme.At(now).FindAll(gacha => gacha.Period is not null);

    /// <summary>
    /// The id of a gacha with a period contains its round's number, so the link changes with every
    /// round.
    /// </summary>
    public static string LinkTo(Gacha gacha) => $"{HomeMaker.LinkTo(KvScreenDef.eSCREENPATHTYPE.GASHA)}?gasha_id={gacha.Id}";

    /// <summary>The page of an entry; null for any other address.</summary>
    public static string? Page(string path, long now) => At(now).Find(notice => Folder + notice.Key == path) is { } notice
        ? $"""<h1>{notice.Title}</h1>{Picture(notice)}{notice.Body}<hr><p><a href="back">一覧にもどる</a></p>"""
        : null;

    /// <summary>Puts today's entries into a list's page, where it says so.</summary>
    public static string Fill(string page, long now)
    {
        string Links(bool ofCampaigns) => string.Concat(At(now).Where(notice => notice.IsCampaign == ofCampaigns)
            .Select(notice => $"""
                <li><a href="{Folder}{notice.Key}">{Picture(notice)}<time>{Day(notice.StartAt)}</time>{notice.Title}</a></li>
                """));
        // A page without one of these marks simply goes without that list. Gachas and stamps count
        // as campaigns, the week and the month as updates.
        return page.Replace("<!-- updates -->", Links(false)).Replace("<!-- campaigns -->", Links(true));
    }

    /// <summary>
    /// Needs a gacha with a period, which GachasAt sees to; a standing one would throw here.
    /// </summary>
    private static Notice Scout(Gacha gacha) =>
        new(gacha.Kind.ToLowerInvariant(), true, gacha.Period!.Value.Start, $"「{gacha.Billing.Name}」開催中",
        $"<p>{gacha.Billing.Story}</p>"
        + $"<ul>{string.Concat(gacha.Billing.Stars.Select(x => $"<li>{GachaPages.GradeOf(x)} {x.Nickname}{x.Idol.Name}</li>"))}</ul>"
        + $"""{Period(gacha.Period.Value)}<p><a href="{LinkTo(gacha)}">スカウトへ</a></p>""", Pictures.Banner("home", gacha.Billing.Number));

    private static Notice Stamps(Round round)
    {
        // The text promises an invitation on the last day, which holds because CampaignGifts ends
        // with one, as its fourteenth gift. Whoever reorders the gifts has to keep it there or
        // change the sentence.
        var campaign = Greetings.CampaignOf(round);
        return new("stamps", true, round.Start, campaign.Title,
            $"<p>{campaign.Over}。{campaign.Host.Name}が、一日にひとつスタンプを押します。{campaign.Gifts.Length}日目には招待状がとどきます。</p>{Period(round)}");
    }

    private static Notice Week(Round round)
    {
        // Goes through the seven days from the round's start, so the list is in order of date, and
        // two birthdays on one day give two lines.
        var birthdays = Enumerable.Range(0, 7).Select(day => round.Start + day * Calendar.Day)
            .SelectMany(time => Calendar.Birthdays(time).Select(idol => $"<li><b>{Day(time)}</b> {idol.Name}（{idol.Unit.Name}）</li>"))
            .ToList();
        return new("week", false, round.Start, "今週の楽屋だより", (birthdays.Count == 0
            ? "<p>今週、お誕生日のアイドルはいません。ろうそくは、しまっておきましょう。</p>"
            : $"<p>今週のお誕生日です。その日に来てくださると、本人からお礼があります。</p><ul>{string.Concat(birthdays)}</ul>")
            + "<p>土曜と日曜には、楽屋からおやつがとどきます。</p>");
    }

    private static Notice Movie(Round month)
    {
        var unit = month.Pick(Greetings.MovieUnits);
        return new("month", false, month.Start, $"今月の顔は「{unit.Name}」",
            $"<p>{unit.Concept}</p><p>{string.Join("、", unit.Members.Select(idol => idol.Name))}のステージで、今月の幕があきます。</p>"
            + $"""<p><a href="{HomeMaker.LinkTo(KvScreenDef.eSCREENPATHTYPE.LIVE_STREAMING)}">配信を見る</a></p>""");
    }

    private static string Picture(Notice notice) => notice.Banner is null ? "" : $"""<img src="{notice.Banner}">""";

    /// <summary>
    /// The end itself no longer belongs to the round, so the second before it is shown: a round
    /// that ends at midnight reads 23:59 of the day before.
    /// </summary>
    private static string Period(Round round) => $"<p><b>期間</b> {Moment(round.Start)} 〜 {Moment(round.End - 1)}</p>";

    private static string Day(long time) => KvDef.ConvertUnixTimeToString(time, "M月d日");

    private static string Moment(long time) => KvDef.ConvertUnixTimeToString(time, "M月d日 H:mm");
}
