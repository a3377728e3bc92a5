using Troupe.Client;
using Troupe.Server;
using Troupe.World;

namespace Troupe;

/// <summary>What greets the player on a new day.</summary>
internal static class WelcomeScenarios
{
    private const string Prompt = "home/tap", Reward = "DialogRewardSingle";

    /// <summary>She has come on each of the last 38 days.</summary>
    public static void Veteran(Backstage server)
    {
        for (int days = 38; days > 0; days--)
        {
            int presents = server.Player.Presents.Count;
            server.Get<DailyWelcome>().Bonuses(server.Visit with { Now = server.Now - days * Calendar.Day });
            server.Player.Presents.RemoveRange(presents, server.Player.Presents.Count - presents);
        }
    }

    public static void NewDay(Driver game) => game
        .Arrive(Who.Veteran, "birthday", server =>
        {
            server.Get<DailyShow>().PassOver(server.Visit);
            server.Player.LoginDramaAt = server.Now - Calendar.Day;
        })
        .Expect("ScreenCharageki").Wait(4).Picture("Story").SkipStory()
        .Expect("loginbonus/greeting").Wait(0.6).Picture("Card").Stamp("Daily").Stamp("Campaign")
        .Expect("loginbonus/pull_ribbon").Wait(0.2).Picture("Present").Drag("tapScreen", 0, -120).Expect(Prompt).Wait(2).Picture("Birthday")
        .Tap("tapScreen").BackTo("DialogAnnouncements").Rest().Tap("closeBtn");

    /// <summary>What is new takes turns, day by day.</summary>
    public static void Shows(Driver game) => game
        .Start(Who.Veteran).Change(Next(Greeting.Movie)).Restart()
        .Expect("DialogCommonAssetDownload").Rest().Picture("Download").Tap("buttonOK").Expect("mediaDisplay").Wait(3).Picture("Movie")
        .GoHome().Change(Next(Greeting.Cards)).Restart()
        .Expect("titleLogo").Wait(1.4).Picture("NewCards").Expect("characterAnotherName").Wait(2.5).Picture("NewCard")
        .Expect(Prompt).Wait(0.3).Picture("Together").Tap("moveStateButton").Expect("ScreenMyPage").Rest()
        .Change(Next(Greeting.Gachas)).Restart().BackTo("DialogRecommend").Picture("Recommend").Tap("closeButton");

    public static void SeventhStamp(Driver game) => game.Start(prepare: server => server.Player.DailyStamps = 6)
        .NextDays(1).DeclineMovie()
        .Expect(Reward).Rest().Picture("Reward").Back().Expect("2枚目").Expect(Prompt).Wait(0.3).Picture("NextCard");

    public static void Comeback(Driver game) => game.Start(at: "2026-10-02").NextDays(22).Stamp("Comeback").Stamp("Daily").Stamp("Campaign")
        .Expect("ScreenEventStartEffect").Tap("skipAllBtn").Expect("週末のおやつ");

    public static void ManagersBirthday(Driver game) => game.Start(at: "2026-11-02 23:59").Pass(TimeSpan.FromMinutes(2))
        .Open(KvScreenDef.eSCREENPATHTYPE.MY_PAGE).Expect("loginbonus/pull_ribbon").Drag("tapScreen", 0, -120).Expect(Prompt);

    /// <summary>Her unit plays for her, and then comes her present; once, and from midnight on.</summary>
    public static void BirthdayMovie(Driver game)
    {
        var star = Greetings.MovieStars[0];
        var eve = new DateOnly(2027, star.BirthMonth, star.BirthDay).AddDays(-1);
        game.Start(Who.Veteran, $"{eve:yyyy-MM-dd} 23:59").Pass(TimeSpan.FromMinutes(2)).Open(KvScreenDef.eSCREENPATHTYPE.MY_PAGE)
            .Expect("DialogCommonAssetDownload").Rest().Tap("buttonOK").Expect("mediaDisplay").Wait(3).Picture("Movie").Back()
            .Expect("loginbonus/pull_ribbon").GoHome().Open(KvScreenDef.eSCREENPATHTYPE.MY_PAGE).Expect("btnMenu");
    }

    /// <summary>Who comes every day fills a first card, and then a shorter one.</summary>
    public static void NextCampaignCard(Driver game) => game
        .Start(prepare: server =>
        {
            server.Player.CampaignRound = Calendar.Bonuses.At(server.Now).Number;
            server.Player.CampaignStamps = 9;
        })
        .NextDays(1).DeclineMovie().Stamp("Daily").Stamp("Next").GoHome();

    /// <summary>Days pass at home. Her next step leads to the title, and she comes in again.</summary>
    private static Driver NextDays(this Driver game, int days) =>
        game.Pass(TimeSpan.FromDays(days)).Touch("btnMenu").Expect("日付が変わりました").Tap("common/go_to_title").LogIn();

    /// <summary>A new player's second day has the month's.</summary>
    private static Driver DeclineMovie(this Driver game) => game.Expect("DialogCommonAssetDownload").Rest().Back();

    /// <summary>Makes this today's show.</summary>
    private static Action<Backstage> Next(Greeting greeting) => server =>
    {
        // Long enough here for this week's cards to be news, and not so long that she knows them.
        server.Player.FirstGreetedOn = Calendar.Days.At(server.Now).Number - 8;
        server.Get<DailyShow>().PassOver(server.Visit);
        server.Player.ShowOn = 0;
        server.Player.Shows.Remove(greeting);
    };

    /// <summary>Closes what comes before a dialog: missions have their say, too.</summary>
    private static Driver BackTo(this Driver game, string dialog)
    {
        for (int i = 0; i < 8 && !game.Expect(nameof(KvDialog)).Rest().Sees(dialog); i++) game.Back();
        return game.Expect(dialog);
    }

    private static Driver Stamp(this Driver game, string picture) =>
        game.Expect(Reward).Rest().Back().Expect(Prompt).Wait(0.3).Picture(picture).Tap("touchScreenButton");
}
