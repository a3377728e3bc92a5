/*
 * Builds the home screen and answers for banners and main quests. Desk first runs what may change
 * the player, then lays the world's file into the answer, adds what the calendar and the
 * attractions offer, and last fills in the player's own figures. Banners are inserted at the front
 * in turn, so attractions come before gachas and gachas before those of the file.
 */
using Troupe.Client;
using Troupe.World;
using Troupe.World.Gachas;

namespace Troupe.Server;

/// <summary>The home screen, and the way through the main quests.</summary>
internal sealed class Home(WorldFolder? world, Levels levels, Stamina stamina, Staff staff, Outworks outworks, Friends friends,
    Missions missions, EventRuns eventRuns, DailyShow show)
{
    /// <summary>Banners, recommendations and the like come from the world's file and its calendar, the rest from the player.</summary>
    [Serves(MYDESK)]
    public KvResponseMyDesk Desk(Visit visit)
    {
        // The day's login earns presents, which are counted here.
        missions.Attend(visit);
        // Runs before the player's figures are read, so that whatever it changes shows in this
        // answer.
        eventRuns.Settle(visit);
        var player = visit.Player;
        var desk = new KvResponseMyDesk();
        if (File.Exists(world?.Home))
        {
            // Decoded into the answer before anything else is set, so what the code sets
            // afterwards wins over the file.
            KvJson.Decode(File.ReadAllText(world.Home), desk);
            AddWhatIsOn(desk, player, visit.Now, show.Today(visit) == Greeting.Gachas);
            // OrderBy keeps the order of equals: banners the player has already followed move to
            // the back, and within both groups the attractions' turns still hold.
            desk.banners.InsertRange(0, staff.All<IAttraction>().OrderBy(attraction => attraction.Turn)
                .SelectMany(attraction => attraction.Banners(visit)).OrderBy(banner => player.HasGoneTo(banner.linkTo, visit.Now)));
        }
        // From here on nothing depends on the world's file; these are filled in without one, too.
        desk.serverTime = visit.Now;
        desk.yellable = friends.AwaitsYell(visit);
        desk.hasFinishedOutworks = outworks.HasFinished(visit);
        desk.user = stamina.Show(player, visit.Now, new KvResponseMyDeskUser
        {
            name = player.Name,
            level = levels.OfPlayer(player.Exp).level,
            exp = player.Exp,
            stone = player.FreeStones + player.PaidStones,
            lastLoginedAt = player.LastLoginAt,
            producePoint = player.ProducePoint,
            presentsCount = player.Presents.Count(present => !Presents.IsLate(visit, present)),
        });
        return desk;
    }

    private static void AddWhatIsOn(KvResponseMyDesk desk, Player player, long now, bool recommends)
    {
        var news = News.At(now);
        desk.latestAnnouncementStartAt = Latest(ofCampaigns: false);
        desk.latestCampaignAnnouncementStartAt = Latest(ofCampaigns: true);
        desk.latestGashaStartAt = Calendar.Gachas.At(now).Start;
        // The stubs of these gachas are worth little after them.
        bool hasStubs = player.Items.Exists(item => item is { itemId: GachaProgramme.Stub, quantity: > 0 });
        // The balloon appears when a day or less is left of the round, and names the stubs if the
        // player still holds some.
        if (Calendar.Gachas.At(now).End - now <= Calendar.Day) desk.gashaBalloonText = hasStubs ? "半券は月曜まで" : "まもなく終了";
        desk.latestVoiceDramaStartAt = Stories.LongAgo;

        var gachas = News.GachasAt(now);
        desk.banners.InsertRange(0, gachas.Select(gacha => new KvResponseMyDeskBanner
        {
            imagePath = World.Art.Pictures.Banner("home", gacha.Billing.Number), linkTo = News.LinkTo(gacha),
        }));

        // The first is shown as new cards.
        if (recommends) desk.recommendations.AddRange(gachas.Skip(1).Select(gacha => new KvResponseRecommendation
        {
            id = gacha.Id, imagePath = gacha.Billing.Cover, linkTo = News.LinkTo(gacha),
            buttonType = (int)KvDialogRecommend.eBUTTON_TYPE.BLUE, buttonText = "スカウトへ",
        }));

        // Gives the start of the first notice of the wanted kind that is news to this player, in
        // the order of News.At; 0 if there is none.
        long Latest(bool ofCampaigns) =>
            news.Find(notice => notice.IsCampaign == ofCampaigns && player.IsNews(notice.StartAt))?.StartAt ?? 0;
    }

    /// <summary>
    /// Builds the whole desk to get its banners, so attendance and the settling of event runs
    /// happen in this call as well.
    /// </summary>
    [Serves(BANNERS)]
    public KvResponseBanners Banners(Visit visit) =>
        new() { banners = Desk(visit).banners.ConvertAll(banner => new KvBannerData(banner.imagePath, banner.linkTo)) };

    [Serves(QUESTS)]
    public KvResponseMainQuests Quests(Visit visit) => new()
    {
        quest = new() { clearedIds = visit.Player.ClearedQuests, clearedConditionMissionIds = visit.Player.ClearedQuestMissions },
    };
}
