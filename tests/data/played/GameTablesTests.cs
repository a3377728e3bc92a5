/*
 * Plays the client against a real server process object over a freshly made world, all within one
 * temporary folder. The constructor makes the world, starts the server on it and then starts the
 * game, which logs in and fetches its data; each step needs the one before. Tests send requests
 * and step frames until the answers have arrived. The server's time comes from a clock the tests
 * move by hand, apart from the time stepped in the game.
 */
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using Troupe.Tests.ServerTests;
using Troupe.Tests.UiTests;
using Troupe.World;
using Troupe.World.Art;
using Troupe.World.Cast;
using Troupe.World.Tables;
using static Troupe.Client.KvAPIDef.eAPITYPE;

namespace Troupe.Tests.DataTests;

/// <summary>The game with the sample world's tables, which it downloads from the server like every player's.</summary>
public sealed class GameTablesTests : StartedGameTest
{
    private const int Card = 16;
    private static readonly string Picture = $"assets/Sprite/03_Card/{Card}/01/thumbnail.png";

    private readonly string folder = Directory.CreateTempSubdirectory("troupe-played-").FullName;
    private readonly TestClock clock = new();
    private Server.Server server;

    /// <summary>
    /// Cuts the list of card pictures down to the one the tests look at, so the others need not be
    /// made.
    /// </summary>
    private sealed class OnePicture : IMaker
    {
        public IEnumerable<WorldFile> List() => new CardPictures().List().Where(x => x.Path == Picture);
    }

    public GameTablesTests()
    {
        // The folder named world is the one StartServer points to, so it has to be filled before
        // the server starts.
        World.World.Make(Path.Combine(folder, "world"), [new TableMaker(), new OnePicture()], new Cache(Path.Combine(folder, "made")));
        server = StartServer();
        StartGame();
    }

    public override void Dispose()
    {
        // The game ends before the server it talks to, and the folder goes last because the server
        // keeps its data in it.
        base.Dispose();
        server.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// Reads folder and clock on each call, so a second server continues with the data and the time
    /// of the first.
    /// </summary>
    private Server.Server StartServer() => TestServer.Start(new ServerOptions
    {
        DataFolder = Path.Combine(folder, "server"), WorldFolder = Path.Combine(folder, "world"), Clock = clock,
    });

    private void StartGame()
    {
        // Ends a game that is still running, as in the restart test, so that the new one starts
        // without its state.
        EndGame();
        // Has to come before the start scene and again for each new server, as it tells the build
        // settings where to connect.
        server.Introduce(KvBuildSettings.I);
        KvStartScene.Begin();
        Rest();
        Enter();
    }

    /// <summary>Logs in, fetches the master tables and then the player's.</summary>
    private static void Enter()
    {
        bool entered = false;
        KvAPIManager.ReqLogin(() =>
        {
            KvDef.SetUpUserId();
            // The other tables are requested from this callback, so the cards have arrived by
            // then.
            KvUserData.RequestAPI(KvDef.eUSERTABLE.CARD, () =>
            {
                // Has to match the number of tables the filter below lets through. With fewer
                // answers entered stays false, and a sixth would take left to -1 and set it back
                // to false.
                int left = 5;
                var others = new KvAPICacheCluster();
                foreach (var table in Enum.GetValues<KvDef.eUSERTABLE>()
                    .Where(x => x is >= KvDef.eUSERTABLE.COMMON and < KvDef.eUSERTABLE.MAX and not KvDef.eUSERTABLE.CARD))
                    KvUserData.AddApiCacheToCluster(table, others, () => entered = --left == 0);
                KvAPIManager.ReqAPIParallel(others);
            });
        });
        Await(() => entered);
    }

    /// <summary>
    /// Steps at most 600 frames, then fails the test instead of waiting on. The condition is asked
    /// once more at the end, so it must not change anything.
    /// </summary>
    private static void Await(Func<bool> done)
    {
        for (int i = 0; i < 600 && !done(); i++) Step();
        Assert.True(done());
    }

    private static KvUserDataCommon Status => KvUserData.GetUserDataCommon();

    [Fact]
    public void Names_numbers_and_pictures_come_from_the_tables()
    {
        var expected = Roster.Card(Card);
        var card = KvUserData.GetUserCards().SearchCardFromCardId(Card)!;
        Assert.Equal(expected.Nickname + expected.Idol.Name, card.GetMasterCard().GetFormattedOneLinedName(false));
        // A card the player has just been given stands at the lowest vocal value of its master
        // row.
        Assert.Equal(Database.World.Rows<KvMasterCard>().First(x => x.keyId == Card).vocalMin, card.GetVocal(KvDef.eCARD_STATUS.STANDARD));
        Assert.Equal(990, KvUserData.GetUserKizunas().kizunas.Count);

        Sprite? picture = null;
        card.currentCostume.GetMasterCardCostume().GetSpriteThumbnail(x => picture = x);
        // The sprite is delivered through a callback, possibly frames later, so the test waits for
        // it and then compares it with the file in the world folder.
        Await(() => picture is not null);
        Assert.Equal(Texture.Decode(File.ReadAllBytes(Path.Combine(folder, "world", Picture)), "").Width, picture!.Texture.Width);
        Assert.Empty(Logged);
    }

    [Fact]
    public void Stamina_counts_up_with_the_server()
    {
        KvAPIManager.ReqAPI<KvResponseLiveStarting>(ZORVI_LIVE_START, answer => Status.SetStatusPoints(answer.user),
            new KvRequestZorviLiveStarting
            {
                songDifficultyId = 1, deckId = KvUserData.GetUserDecks().GetClonedDecks(KvUserDecks.Category.ZorviLive)[0].id,
            });
        // The maximum is set from the answer, so a value above 0 shows that it has arrived.
        Await(() => Status.LpMax.Value > 0);
        int full = Status.LpMax.Value;
        Assert.Equal(full - 1, Status.Lp.Value);
        // One point is missing after the live starts. It is still missing after 1700 seconds and
        // back after 1801.
        Step(1, 1700);
        Assert.Equal(full - 1, Status.Lp.Value);
        Step(1, 101);
        Step();
        Assert.Equal(full, Status.Lp.Value);

        // The game's steps do not move the server's clock, so it is set forward by the same 1801
        // before the server is asked for its own count.
        clock.Now += 1801;
        // Null until the answer comes, which keeps a missing answer apart from a stamina of 0.
        int? told = null;
        KvAPIManager.ReqAPI<KvResponseMyDesk>(MYDESK, answer => told = answer.user.lp);
        Await(() => told is not null);
        Assert.Equal(full, told);
    }

    /// <summary>
    /// One gap in a main quest deck brings a question: OK leaves without saving, cancel stays. A
    /// MyDesk deck with all five slots empty brings a notice that can only be closed, and the
    /// player stays.
    /// </summary>
    [Theory]
    [InlineData(KvUserDecks.Category.MainQuest, 1, "deckedit/alert_num_of_cards", "common/ok_button", true)]
    [InlineData(KvUserDecks.Category.MainQuest, 1, "deckedit/alert_num_of_cards", "common/cancel_button", false)]
    [InlineData(KvUserDecks.Category.MyDesk, 5, "deckedit/alert_more_than_one_card", "closeButton", false)]
    public void A_deck_that_lacks_cards_is_not_saved(KvUserDecks.Category category, int emptied, string told, string answer, bool leaves)
    {
        var table = KvUserData.GetUserDecks();
        var before = table.GetClonedDecks(category);
        // Cards are removed from a second clone, so neither the stored decks nor before change
        // with it.
        var edited = table.GetClonedDecks(category);
        for (int i = 0; i < emptied; i++) edited[0].UnsetCard(i);
        bool left = false;
        table.StartDeckSaveProcess(edited, category, () => left = true);
        // Gives the dialog time to appear; the steps after the touch let it close again.
        Step(30);
        Assert.True(Driver.Sees(told));
        Driver.Touch(answer);
        Step(30);
        Assert.Equal((leaves, false), (left, KvUIManager.IsDialogExistOnScreen()));
        Assert.True(table.deckLists[category][0].IsSameAssignmentsAs(before[0]));
    }

    [Fact]
    public void A_changed_deck_is_the_same_after_a_restart()
    {
        var decks = KvUserData.GetUserDecks().GetClonedDecks(KvUserDecks.Category.MainQuest);
        // Copied into an array before the swap, which would otherwise show up in the expected
        // order.
        int[] before = [.. decks[1].GetCards().Select(x => x.cardId)];
        decks[1].SwapCard(0, 4);
        bool saved = false;
        KvUserData.GetUserDecks().StartDeckSaveProcess(decks, KvUserDecks.Category.MainQuest, () => saved = true);
        Await(() => saved);

        // Server and game both start anew, so the changed deck can only come from what the server
        // stored in its folder.
        server.Dispose();
        server = StartServer();
        StartGame();
        var after = KvUserData.GetUserDecks().deckLists[KvUserDecks.Category.MainQuest];
        Assert.Equal([before[4], .. before[1..4], before[0]], after[1].GetCards().Select(x => x.cardId));
        // Decks 0 and 1 began with the same cards, so this shows that the swap touched deck 1
        // alone.
        Assert.Equal(before, after[0].GetCards().Select(x => x.cardId));
        Assert.Empty(Logged);
    }
}
