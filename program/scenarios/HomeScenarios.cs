/*
 * Plays through the home screen: talks among its idols, badges, banners, news and a live that was
 * broken off. Seat decides on the server which cards stand there, and FindTalk reopens the screen
 * until the wanted talk turns up, since each visit may bring another. BreakOffLive carries a game
 * into a song and restarts it, for any scenario that needs one to resume. The rest tap through
 * news and banners and check where they lead.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World.Cast;

namespace Troupe;

/// <summary>The home screen: its idols, its badges and its news.</summary>
internal static class HomeScenarios
{
    /// <summary>Makes these cards the home deck.</summary>
    public static void Seat(Backstage server, params int[] cardIds) => Seat(server, server.Player.HomeDecks[0], cardIds);

    /// <summary>
    /// Fills any deck, while the shorter overload takes the first home deck. The number of slots
    /// decides: too few ids leave the remaining slots empty, ids beyond the last slot are ignored,
    /// and no ids at all clear the deck.
    /// </summary>
    public static void Seat(Backstage server, Deck deck, params int[] cardIds)
    {
        var slots = deck.Slots;
        for (int i = 0; i < slots.Count; i++)
        {
            // The card is given to the player here, so the ids need not be owned beforehand. The
            // slot then holds the id of the card received, not the id passed in.
            var card = i < cardIds.Length ? server.Get<Collection>().Receive(server.Player, cardIds[i], server.Now) : null;
            slots[i] = card is null ? new() : new DeckSlot(card.id, card.defaultCharacterLiveCostume.id);
        }
    }

    /// <summary>Comes home again and again until somebody has a talk with so many partners, and turns to her.</summary>
    public static Driver FindTalk(this Driver game, int partners)
    {
        bool HasTalk(KvScreenMyPageCutinGroup group) => group.subCutData.Count == partners;
        // Opening the page again makes a new list of talks. It stops after 40 visits, even if no
        // talk has the wanted number of partners.
        for (int i = 0; i < 40 && !KvScreenMyPage.I!.GetCutinDataList().Exists(HasTalk); i++)
            game.Open(KvScreenDef.eSCREENPATHTYPE.MY_PAGE);
        // Turns to the idol who has the talk, with at most five taps. Each tap needs the wait, as
        // the current index only follows once the list has moved.
        for (int i = 0; i < 5 && !HasTalk(KvScreenMyPage.I!.GetCutinDataList()[KvScreenMyPage.I.charaInertList.GetCurrentItemIndex()]); i++)
            game.Tap("btnNEXT").Wait(0.6);
        // Both loops end silently when they run out, so this is the place where a talk that was
        // not found comes to light.
        return game.Expect(nameof(KvScreenMyPageCutin)).Wait(1);
    }

    public static void ScreenMyPage(Driver game) => game.Start(Who.New, "morning").Wait(1).Picture("First")
        .Drag("charaInertList", -300, 0).Wait(1).Picture("Swiped").TapAt(667, 400).Wait(0.5);

    /// <summary>
    /// Seats the whole first unit with each idol's last card, apart from the second idol, who gets
    /// her first. One partner makes a talk of two and two partners a talk of three, as the picture
    /// names say.
    /// </summary>
    public static void Talk(Driver game) => game
        .Start(prepare: server =>
            Seat(server, [.. Roster.Unit(1).Members.Select((idol, i) => i == 1 ? idol.Cards.First().Id : idol.Cards.Last().Id)]))
        .FindTalk(1).Picture("Two").FindTalk(2).Picture("Three").Tap("btnEXPAND").Wait(0.5).Picture("Alone")
        .TapAt(667, 400).Wait(1.2).Picture("Silent").TapAt(667, 400).Wait(1.2).Expect("btnMenu");

    public static void Badges(Driver game) => game.Start(Who.Veteran, "turn-of-week", server =>
    {
        // Sends 120 presents, more than the 99 up to which the badge counts, so that it shows 99+.
        // Collecting them must take the badge away.
        for (int i = 0; i < 120; i++) server.Player.Send("Item", 2001, 1, "差し入れ", server.Now);
    }).Expect("99+").Picture("Many").Tap("btnPresent", "receiveCollectButton").CloseDialogs().ExpectNo("99+");

    /// <summary>Those that always hang there lead to places where the player can stay.</summary>
    public static void Banners(Driver game)
    {
        game.Start();
        // Asks the server for the banners as the desk delivers them and keeps the last six, so
        // banners that hang there for a time only are left out as long as they come first.
        foreach (var banner in game.Ask(server => server.Get<Home>().Desk(server.Visit)).banners.TakeLast(6))
        {
            var link = KvBannerLinkFactory.Create(banner.linkTo)!;
            link.MakeTransition();
            game.Wait(0.5).Rest();
            // Links of another kind do not lead to a screen, so there is no path to compare. They
            // are still followed above, so that a link that throws is noticed.
            if (link is not KvScreenBannerLink) continue;
            game.CloseDialogs().Until(() => KvUIManager.GetCurrentScreenPathType() == link.screenPath, 1, banner.linkTo)
                .Picture(link.screenPath.ToString());
        }
    }

    /// <summary>The game is killed in the middle of an agency live.</summary>
    internal static Driver BreakOffLive(this Driver game) => game.OpenAgency().Download()
        .Tap("buttonLive", "KvScreenFriendSelectScrollItem[0]").Touch("buttonLiveStart").UntilSong().Wait(3).Restart()
        .Expect("DialogLiveResume");

    public static void DialogLiveResume(Driver game) => game.Start().BreakOffLive().Rest();

    /// <summary>
    /// With no ids Seat empties all slots of the home deck. Without idols there is no button for
    /// the next one, and dragging the empty list must do no harm.
    /// </summary>
    public static void EmptyDeck(Driver game) =>
        game.Start(prepare: server => Seat(server)).ExpectNo("btnNEXT").Drag("charaInertList", 300, 0);

    public static void DialogAnnouncements(Driver game) => game.Start(at: "birthday").Tap("btnMail").Expect("今週の楽屋だより").Picture("Updates")
        .Tap("今週の楽屋だより").Expect("今週のお誕生日").Picture("Entry").Tap("一覧にもどる", "eventTabBtn").Expect("ログインボーナス").Picture("Campaigns")
        .Tap("bugTabBtn").Expect("わかっている不具合");

    public static void ScreenLiveStream(Driver game) => game.Start().Tap("btnMail", "今月の顔").Expect("配信を見る").Touch("配信を見る")
        .Expect("ScreenLiveStream").Wait(2).TapAt(0, 0).Picture("Programme").Tap("closeButton").Expect("ScreenMyPage");

    /// <summary>
    /// Asks for an announcement that does not exist. After closing it the news must open as usual,
    /// so the missing page may not stick as input for the next visit.
    /// </summary>
    public static void MissingPage(Driver game) => game.Start()
        .Open(KvDialogDef.eDIALOGPATHTYPE.ANNOUNCEMENTS, () => KvDialogAnnouncements.SetInputParameter(404)).Wait(1).Picture("Missing")
        .Tap("closeBtn").Tap("btnMail").Expect("今週の楽屋だより");
}
