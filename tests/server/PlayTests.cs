/*
 * Checks the rules of play by calling the server as a game client would: what a new player owns,
 * how decks are edited, what lives give and cost, and how stamina and live points return. Each
 * test gets its own server and a freshly signed-up player from the constructors, so the expected
 * numbers start from a known state. A call that is refused does not throw; the test reads
 * client.Refused afterwards, which holds the outcome of the last call alone. Drink, MainDeck and
 * Ending wrap the requests that several tests repeat.
 */
using Troupe.Client;
using static Troupe.Client.KvAPIDef.eAPITYPE;

namespace Troupe.Tests.ServerTests;

public class PlayTests : ServerTest
{
    private readonly TestClient client;

    /// <summary>
    /// xUnit makes a new instance for each test, so no test sees the cards, points or open lives of
    /// another.
    /// </summary>
    public PlayTests() => client = new TestClient(Host).Enter();

    [Fact]
    public void A_new_player_owns_cards_bonds_and_full_decks()
    {
        var cards = client.Call<KvResponseCards>(GET_CARDS, new KvRequestCards()).cards;
        Assert.Equal([1, 2, 3, 4, 5, 6, TestWorld.RareCard], cards.Select(card => card.cardId));
        // The first costume of a card is numbered from the card, so that card 3 wears costume 31.
        Assert.Equal(cards.Select(card => card.cardId * 10 + 1), cards.Select(card => card.currentCostume.cardCostumeId));
        Assert.Equal(TestWorld.Idols, client.Call<KvResponseCharacters>(GET_CHARACTERS).characters.Count);
        var bonds = client.Call<KvResponseCharacterFriendship>(CHARACTER_FRIENDSHIP_GET_ALL, new KvRequestGeneric());
        Assert.Single(bonds.userCharacterFriendships);

        var decks = client.Call<KvResponseDecks>(DECK_GET, new KvRequestDecks());
        Assert.Equal((5, 5, 5, 1),
            (decks.decks.Count, decks.marathonDecks.Count, decks.zorviLiveDecks.Count, decks.myDeskDecks.Count));
        Assert.Equal(TestWorld.RareCard, decks.decks[0].GetCenterCard()!.cardId);
        // Five different ids for five slots: the deck is full and no card sits in it twice.
        Assert.Equal(5, decks.decks[0].assignments.Select(slot => slot.card.id).Distinct().Count());
        Assert.Equal(10, decks.zorviLiveDecks[0].assignments.Count);
        Assert.False(client.Call<KvResponseTutorial>(TUTORIAL_GET, new KvRequestGeneric()).isTutee);
    }

    [Fact]
    public void A_deck_is_kept_as_it_was_sent()
    {
        // Starts from five empty slots and not from the deck the player has, so what is read back
        // can only come from this request.
        var deck = new KvRequestDeckEditSub(new KvUserDeck(5)) { id = MainDeck().id, name = "夜想" };
        var card = client.Call<KvResponseCards>(GET_CARDS).cards[1];
        deck.assignments[3].cardId = card.id;
        deck.assignments[3].characterLiveCostumeId = card.defaultCharacterLiveCostume.id;
        client.Call<KvResponseDeckEdit>(DECK_EDIT, new KvRequestDeckEdit { decks = [deck] });

        // A name alone changes nothing else, and a deck that cannot be is refused whole.
        client.Call<KvResponseDeckEdit>(DECK_EDIT, new KvRequestDeckEdit { decks = [new() { id = deck.id, name = "朝" }] });
        // The same card is now in slots 0 and 3, which makes the deck impossible. The request also
        // carries the first name again, so a partly applied edit would show in the name as well.
        deck.assignments[0].cardId = card.id;
        client.Call<KvResponseDeckEdit>(DECK_EDIT, new KvRequestDeckEdit { decks = [deck] });
        Assert.Equal("FORCE_RELOAD_SCREEN", client.Refused.Error.action);

        var kept = MainDeck();
        // The name is from the second edit and the card in slot 3 from the first. Slot 0 reads as
        // card 0, which is an empty slot, since the refused edit left nothing behind.
        Assert.Equal(("朝", 0ul, card.id), (kept.name, kept.assignments[0].card.id, kept.assignments[3].card.id));
        Assert.Equal(card.defaultCharacterLiveCostume.id, kept.assignments[3].characterLiveCostume.id);
    }

    [Fact]
    public void A_live_gives_experience_and_rewards_once()
    {
        var song = Assert.Single(client.Call<KvResponseSong>(SONG_GET, new KvRequestSongAll { targetType = "main" }).songs);
        var request = new KvRequestLiveStarting { songDifficultyId = Assert.Single(song.difficulties).id };
        var start = client.Call<KvResponseLiveStarting>(LIVE_STARTING, request);
        Assert.Equal((5, 400), (start.currentDeck.assignments.Count, start.songDifficulty.rankSsMinScore));
        Assert.True(start.baseScore > 300, "a deck with a rare card scores more than an ordinary one");

        // 250 lies below the 400 that the SS rank asks for, and gives rank 2. It is also the first
        // score for this song, so it counts as a new best.
        var ending = Ending(250);
        // The fixed token "once" lets the test send this very call again further down.
        var result = client.Call<KvResponseLiveEnding>(LIVE_ENDING, ending, "once");
        Assert.Equal((2, 250, true), (result.liveResult.rank, result.liveResult.score.best, result.liveResult.score.isUpdated));
        // Ending reports 8 perfect, 1 great and 1 good, ten notes in all, with a longest combo of
        // 10. That makes the combo full, but the great and the good keep it from being perfect.
        Assert.Equal((true, false), (result.liveResult.combo.isFull, result.liveResult.combo.isPerfect));
        Assert.Equal((2, 22, 120, 20_010), (result.user.level, result.user.ap, result.user.exp, result.user.producePoint));
        Assert.Equal(start.currentDeck.assignments.Select(slot => slot.card.id), result.user.cards.Select(card => card.id));
        Assert.Contains(result.user.cards, card => card is { exp: 60, level: 2 });
        Assert.All(result.user.characters, idol => Assert.Equal(5, idol.fansCount));
        Assert.Equal("live_reward_clear", Assert.Single(result.rewards).rewardType);

        // With the same token the call counts as a repeat and is answered with 200, though the
        // live is over. The next call draws a new token, so it counts as a second ending and is
        // refused because no live is open.
        client.Call<KvResponseLiveEnding>(LIVE_ENDING, ending, "once");
        Assert.Equal(200, client.Refused.Status);
        client.Call<KvResponseLiveEnding>(LIVE_ENDING, ending);
        Assert.Equal("TITLE", client.Refused.Error.action);

        var presents = client.Call<KvResponsePresentList>(PRESENT_LIST).presents;
        // A present is claimed by the id of its entry in the list, not by the item it holds.
        // Assert.Single also makes sure that the repeated ending added no second item present.
        var asked = new KvRequestReceivePresent { presentUnlimitIds = [Assert.Single(presents, x => x.itemType == "Item").id] };
        var received = client.Call<KvResponseReceivePresent>(PRESENT_RECEIVE, asked).user.items;
        var memo = Assert.Single(received);
        Assert.Equal(((int)KvDef.eITEM_TYPE.MEMO_DANCE_S1, 2), (memo.itemId, memo.quantity));

        // A worse live takes no record away, and its new level no stamina above the maximum.
        Drink(2);
        client.Call<KvResponseLiveStarting>(LIVE_STARTING, request);
        var user = client.Call<KvResponseLiveEnding>(LIVE_ENDING, Ending(0)).user;
        // Stamina was 22 after the first live and two drinks add 20, which makes 42. Reaching
        // level 3 leaves that as it is, although it is above the maximum.
        Assert.Equal((3, 42), (user.level, user.ap));
        var best = client.Call<KvResponseSong>(SONG_GET).songs[0].difficulties[0];
        // The second live scored 0, so both values must still be those of the first.
        Assert.Equal((250, 2), (best.bestScore, best.bestRank));
    }

    [Fact]
    public void An_agency_live_costs_live_points_and_can_be_resumed_or_dropped()
    {
        ulong deck = client.Call<KvResponseDecks>(DECK_GET).zorviLiveDecks[0].id;
        var request = new KvRequestZorviLiveStarting { zorviLiveId = 4, songDifficultyId = TestWorld.Hard, deckId = deck };
        var start = client.Call<KvResponseLiveStarting>(ZORVI_LIVE_START, request);
        Assert.Equal((5, KvDef.MaxLpValue), (start.user.lp, start.user.lpMax));
        // Resuming only reads the open live; it must name the same live, chart and deck as the
        // start did.
        var open = client.Call<KvResponseLiveResume>(LIVE_RESUME).zorviLive;
        Assert.Equal((4, TestWorld.Hard, deck), (open.zorviLiveId, open.songDifficultyId, open.deckId));
        client.Call<KvResponseNull>(ZORVI_LIVE_DELETE);
        // With no live open, the answer is still a success and holds a record whose id is 0.
        Assert.Equal(0, client.Call<KvResponseLiveResume>(LIVE_RESUME).zorviLive.zorviLiveId);
    }

    [Fact]
    public void Stamina_comes_back_with_time_and_with_drinks()
    {
        Assert.Equal((21, 21), Ap(client.Call<KvResponseMyDesk>(MYDESK).user));
        var used = Drink(2);
        // Two drinks add 10 each, from 21 to 41, and may pass the maximum of 21. Three drinks are
        // left of five.
        Assert.Equal(((41, 21), 3), (Ap(used.user), used.item.quantity));
        // A negative quantity would add drinks and take stamina if it were simply subtracted, so
        // it has to be refused.
        Drink(-1);
        Assert.Equal(400, client.Refused.Status);

        ulong deck = client.Call<KvResponseDecks>(DECK_GET).zorviLiveDecks[0].id;
        var live = new KvRequestZorviLiveStarting { songDifficultyId = TestWorld.Hard, deckId = deck };
        client.Call<KvResponseLiveStarting>(ZORVI_LIVE_START, live);
        client.Call<KvResponseNull>(ZORVI_LIVE_DELETE);
        // The second of these takes the open live up again, which is paid for.
        for (int i = 0; i < 2; i++) client.Call<KvResponseLiveStarting>(ZORVI_LIVE_START, live);
        // The clock moves only when told to, so the wait is exact. 1800 seconds bring the live
        // points back up to 5, and the 700 beyond that show in lpRestSec. The sum comes out only
        // if the dropped live stays paid and the resumed one costs nothing.
        Clock.Now += 1800 + 700;
        var now = client.Call<KvResponseMyDesk>(MYDESK).user;
        Assert.Equal((5, 700), (now.lp, now.lpRestSec));

        static (int, int) Ap(KvResponseStatusPoints points) => (points.ap, points.apMax);
    }

    private KvResponseUseItem Drink(int quantity)
    {
        // The server wants the id of the player's own stack, not the item's number, so the list is
        // fetched first. The player must still have such a stack, or Find gives null and the next
        // line throws.
        var drink = client.Call<KvResponseItem>(GET_ITEMS).items.Find(item => item.itemId == TestWorld.Drink)!;
        return client.Call<KvResponseUseItem>(USE_ITEM, new KvRequestUseItem { userItemId = drink.id, quantity = quantity });
    }

    private KvResponseDecksSub MainDeck() => client.Call<KvResponseDecks>(DECK_GET).decks[0];

    /// <summary>
    /// The judgments add up to 10, the same as the longest combo, which makes it a full one. Keep
    /// the two in step when changing either.
    /// </summary>
    private static KvRequestLiveEnding Ending(int score) => new()
    {
        liveResult = new()
        {
            judgment = new() { perfect = 8, great = 1, good = 1 },
            combo = new() { max = 10 },
            score = new() { total = score },
        },
    };
}
