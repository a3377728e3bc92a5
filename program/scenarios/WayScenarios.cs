/*
 * Plays an idol's road of missions and rewards, from her first card to the last step. Walk
 * prepares the server: it fulfils what the road asks and takes a given number of rewards, so the
 * next one is waiting. Receive builds on it and takes that next reward on screen, after which a
 * scenario checks what came. Other scenarios look at the roads themselves: units, locks, dragging
 * and announcements. CardEverywhere follows one card through many screens before and after its
 * rise.
 */
using Troupe.Client;
using Troupe.Server;
using Troupe.World.Cast;

namespace Troupe;

/// <summary>The agency way. It opens on the second unit.</summary>
internal static class WayScenarios
{
    /// <summary>
    /// From unit 2 because the screen opens there, so she is the walker at index 0 without any
    /// turning.
    /// </summary>
    internal static int FirstIdol => Roster.Unit(2).Members.First().Id;

    /// <summary>An idol has done all that her road asks, and so many of its rewards are taken.</summary>
    internal static void Walk(this Backstage server, int idol, int steps)
    {
        var player = server.Player;
        // An idol not yet owned comes with her first card; the lines below need her to exist.
        if (player.FindIdol(idol) is null) server.Get<Collection>().Receive(player, Roster.Idol(idol).Cards.First().Id, server.Visit.Now);
        player.FindIdol(idol)!.level = 7;
        // Replaces her whole road, so rewards counted earlier are forgotten and the steps below
        // begin at the first.
        player.Roads[idol] = new(Lives: 50, Works: 5);
        // The list is fixed before any reward is received. Take gives all missions when steps
        // exceeds their number and none when it is zero or negative, which Road and Dragged make
        // use of.
        foreach (var mission in server.Get<Roads>().Missions[idol].Take(steps).ToList())
            server.Get<AgencyWay>().Receive(server.Visit, new() { missionId = (int)mission.keyId });
        // Takes away the announcements that these steps caused, so that they do not come up in the
        // scenario.
        server.Get<Roads>().TakeUnannounced(player);
    }

    /// <summary>
    /// Takes the reward after those already taken: Receive(4) leaves four behind it and touches the
    /// fifth.
    /// </summary>
    private static Driver Receive(this Driver game, int steps) => game
        .Start(Who.Veteran, prepare: server => server.Walk(FirstIdol, steps)).Tap("btnZizEra")
        .Tap("walkers > buttonImage[0]").Picture("Missions").Touch("reciveButton[0]");

    public static void Road(Driver game) => game
        .Start(Who.Veteran, prepare: server =>
        {
            // Spreads the walkers out: 7, 4 and 1 steps, and from the fourth on a negative number,
            // which means none.
            foreach (var (i, idol) in Roster.Unit(2).Members.Index()) server.Walk(idol.Id, 7 - 3 * i);
            // Repeats 0, 1, 2, so neighbours stand at different places.
            foreach (var (i, idol) in Roster.Unit(1).Members.Index()) server.Walk(idol.Id, i % 3);
        })
        .Tap("btnZizEra").Picture("Far").Tap("prevButton").Wait(0.5f).Picture("Five")
        .Tap("helpButton").Picture("Rules").CloseDialogs().Back().Tap("btnZizEra").Expect(Roster.Unit(1).Members.First().Name);

    /// <summary>Her road teaches a song that a new player has yet to earn.</summary>
    public static void Song(Driver game)
    {
        int idol = Roster.Song(World.SongReleases.Encore).Singers.First().Id;
        game.Start(Who.Veteran, prepare: server =>
        {
            // One reward is taken, so the next to receive is the one that brings the song.
            server.Walk(idol, 1);
            // Taken away after the walk, so that its presence at the end can only come from the
            // reward received on screen.
            server.Player.ReleasedSongs.Remove(World.SongReleases.Encore);
        }).Tap("btnZizEra");
        // The screen opens on unit 2, so unit 4 takes two taps and unit 2 none.
        for (int unit = 2; unit < Roster.Idol(idol).UnitId; unit++) game.Tap("nextButton").Wait(0.5);
        game.Tap("walkers > buttonImage[0]").Expect("雨あがりのアンコール").Picture("Mission").Touch("reciveButton[0]").Rest().Picture("Received")
            .CloseDialogs().Until(() => game.Ask(server => server.Player.ReleasedSongs.Contains(World.SongReleases.Encore)));
    }

    /// <summary>
    /// A new player lacks some idols, and a road without its idol must say that she has to be
    /// scouted.
    /// </summary>
    public static void NewPlayer(Driver game) => game.Start().Tap("btnZizEra").Tap("nextButton").Tap("nextButton").Tap("nextButton")
        .Tap("nextButton").Expect("をスカウトする").Picture("Locked").Tap("nextButton", "nextButton").Expect("giftBefore");

    /// <summary>
    /// With no reward taken before, the first one brings her card. The R card must also be in the
    /// client's own data, not just on screen.
    /// </summary>
    public static void FirstCard(Driver game) => game.Receive(0).Expect("zorvi_way/receive_card").Wait(1).Picture("Received")
        .Touch("nextStepButton").Wait(1.15f).Picture("Jump").Expect("ScreenZorviWayIdolMission").Wait(1).Picture("Next")
        .Until(() => KvUserData.GetUserCards().SearchCardFromCardId(WayCards.IdOf(FirstIdol, Rarity.R)) is not null, 0, "her card");

    /// <summary>
    /// The fifth reward raises the card. The restart comes before the last check, so the SR card
    /// has to be found in data loaded anew.
    /// </summary>
    public static void Rise(Driver game) => game.Receive(4).Expect("imageIdolBefore").Wait(1).Picture("Gathering")
        .Expect("finishButton").Picture("Risen").Tap("finishButton").Expect("zorvi_way/receive_rarityup").Wait(1).Picture("Panel")
        .Tap("nextStepButton").Expect("ScreenZorviWayIdolMission").Rest().CloseDialogs().Back().Picture("Onward")
        .Restart()
        .Until(() => KvUserData.GetUserCards().SearchCardFromCardId(WayCards.IdOf(FirstIdol, Rarity.SR)) is not null, 0, "her risen card");

    /// <summary>
    /// The third reward is an item, and its button must lead to the present box.
    /// </summary>
    public static void Presents(Driver game) =>
        game.Receive(2).Expect("zorvi_way/receive_item").Tap("presentButton").Expect("DialogPresentBox");

    /// <summary>No road has a lock today; a master row alone brings one.</summary>
    public static void Locked(Driver game) => game.Start(Who.Veteran, prepare: server => server.Walk(FirstIdol, 2))
        .Open(KvScreenDef.eSCREENPATHTYPE.ZORVI_WAY, () => KvMasterManager.GetMasterData<KvMasterMission>().Values
            .Where(mission => mission.conditionCharacterId == FirstIdol).OrderBy(mission => mission.num).ElementAt(2).isLocked = 1)
        .Picture("Road").Tap("walkers > buttonImage[0]").Rest().Picture("Missions").ExpectNo("zorvi_way/receive_item");

    /// <summary>
    /// Eight rewards are behind her, and the ninth ends the road: the button reads differently, a
    /// message follows, and the missions do not come back.
    /// </summary>
    public static void End(Driver game) => game.Receive(8).Expect("finishButton").Picture("Risen").Tap("finishButton")
        .Expect("nextStepButton > common/to_next").Wait(1).Picture("Panel").Tap("nextStepButton").Expect("zorvi_way/last_mission").Picture("Message").Tap("common/ok_button").ExpectNo("ScreenZorviWayIdolMission");

    public static void Dragged(Driver game) => game
        .Start(Who.Veteran, prepare: server =>
        {
            // Gives 8, 4 and 0 steps, then negative numbers that count as none, so the walkers
            // stand far apart.
            foreach (var (i, idol) in Roster.Unit(2).Members.Index()) server.Walk(idol.Id, 8 - 4 * i);
        })
        .Expect("newZizEraBadgeParent > KvBadge").Tap("btnZizEra").Drag("gridSteps", 900, 0, flings: true).Wait(1).Picture("Start")
        .Drag("unitList", 0, 300, flings: true).Wait(2).Picture("Spun").Tap("KvScreenZorviWayTopUnitListItemView[0]").Wait(1);

    /// <summary>Her card is in every deck and is trained; it is looked at everywhere before its rise and after it.</summary>
    public static void CardEverywhere(Driver game)
    {
        // Set while the server is prepared and read later by Look, so Look may only run after
        // Start.
        ulong id = 0;
        game.Start(Who.Veteran, prepare: server =>
        {
            // Four rewards, as in Rise, so the next one raises the card.
            server.Walk(FirstIdol, 4);
            // Single throws unless she holds exactly one card of this kind.
            id = server.Player.Cards.Single(card => WayCards.Holds(card.cardId)).id;
            foreach (var slots in server.Player.Decks.Select(deck => deck.Slots))
            {
                // Looks for a slot that already holds a card of the same idol, so that she does
                // not stand in a deck twice.
                int hers = slots.FindIndex(slot => server.Player.Cards.Exists(
                    card => card.id == slot.CardId && server.Get<GameData>().IdolOf(card) == FirstIdol));
                // Her old slot is reused; with none found, -1, the card goes into the slot at
                // index 2.
                slots[hers < 0 ? 2 : hers] = new(id, server.Player.FindCard(id).defaultCharacterLiveCostume.id);
            }
            // Leaves no other card in the home decks, so the home screen has only hers to show.
            server.Player.HomeDecks.ForEach(deck => deck.Slots.RemoveAll(slot => slot.CardId != id));
            server.StockMemos();
            server.Get<Levels>().Grow(server.Player.FindCard(id), 100_000);
            server.Train(server.Player.FindCard(id), 2);
            // Clears what the preparation brought about, so its announcements do not cover the
            // pictures.
            server.Player.UnannouncedMissions.Clear();
        });
        Look("Before");
        game.GoHome().Tap("btnZizEra", "walkers > buttonImage[0]").Touch("reciveButton[0]").Tap("finishButton");
        Look("After");
        game.Tap("SpLessonButtonVisual").Touch("startLook").Expect("endUi > tap").Picture("Trained");
        // After a restart the album and a song are looked at with the risen card.
        game.Restart().CloseDialogs().OpenFile(FirstIdol).Tap("cardAlbumButton").Picture("Album")
            .GoHome().RequestSong(1, ZrDef.eDIFFICULTY.DEBUT).UntilSong().PlayUntil(6).Picture();

        void Look(string when)
        {
            // Looked up again at each call: the id stays the same through the rise, while the card
            // behind it changes.
            var card = KvUserData.FindUserCardByID(id);
            game.Open(KvScreenDef.eSCREENPATHTYPE.MY_PAGE).CloseDialogs().Picture(when + "Home").OpenDecks().CloseDialogs()
                .Picture(when + "Deck")
                .GoHome().OpenIdolList().CloseDialogs().Picture(when + "List")
                .Open(KvScreenDef.eSCREENPATHTYPE.CARD_DETAIL,
                    () => KvScreenCardDetail.SetInputParam(card, card.GetUserCharacter()!, KvScreenDef.eSCREENPATHTYPE.IDOL_LIST, true))
                .Picture(when + "Card").Tap("lessonButton").CloseDialogs().Picture(when + "Lesson").Back().OpenBook()
                .Picture(when + "Book");
        }
    }

    /// <summary>
    /// Walk leaves nothing to announce, so the dialog at home must come from the road set after the
    /// start, with one reward already counted as taken.
    /// </summary>
    public static void DialogAchieved(Driver game) => game.Start(Who.Veteran, prepare: server => server.Walk(FirstIdol, 1))
        .Change(server => server.Player.Roads[FirstIdol] = new(Lives: 1, Rewarded: 1))
        .Open(KvScreenDef.eSCREENPATHTYPE.MY_PAGE).Expect("DialogAchieveZorviWayMission");
}
