/*
 * Tests what the client works out from a player's cards, idols and decks together with the master
 * tables. The constructor writes a small set of tables and then parses the player's idols and
 * cards as if the server had sent them; the tests look up these objects and change them in place.
 * The numbers are chosen so that each result can be traced to one row. User card ids are 100 plus
 * the card number, so a mix-up of the two kinds of id shows.
 */
using Troupe.Client;
using static Troupe.Client.KvDef.eSP_LESSON_TYPE;

namespace Troupe.Tests.DataTests;

public sealed class CardTests : PlayerTest
{
    private const ulong Card = 100;

    /// <summary>Idols 1 to 6, each with a card of her own id; card 7 is idol 1's, too, and has no unchanged form.</summary>
    public CardTests()
    {
        // These keys are the words that the costume and lesson rows below carry as their type; the
        // constants give each word its number.
        WriteConstants(("first", "1"), ("changed", "2"), ("vocal", "0"), ("dance", "1"));
        // Idol 4 gets element 1 and unit 1; idols 1 to 3 have unit 0.
        Write([.. Enumerable.Range(1, 6).Select(x => new KvMasterCharacter { name = $"idol {x}", element = x % 3, unitId = x / 4 })]);
        Write([.. Enumerable.Range(1, 7).Select(x => new KvMasterCard
        {
            characterId = x == 7 ? 1 : x, nickname = "【あさひをまつひと】", rarity = 2, spLessonId = 3,
            levelMax = 50, vocalMin = 100, vocalMax = 590, limitBreakingsMaxCount = 4, limitBreakingLevelUp = 5,
        })]);
        // The changed costume is listed before the first one, so a default taken by position would
        // be wrong. Leaving out 71 makes card 7 the one without a first costume.
        Write([.. Enumerable.Range(1, 7).SelectMany(x => new[] { Costume(x, "changed"), Costume(x, "first") }).Where(x => x.keyId != 71)]);
        Write(new KvMasterCardLevel { level = 1, rarity = 2 }, new KvMasterCardLevel { level = 2, exp = 10, rarity = 2 },
            new KvMasterCardLevel { level = 3, exp = 30, rarity = 2 });
        Write(new KvMasterSpLessonMenus { spLessonId = 3, type = "vocal", num = 1, additionalValue = 20 },
            new KvMasterSpLessonMenus { spLessonId = 3, type = "vocal", num = 2, additionalValue = 40 },
            new KvMasterSpLessonMenus { spLessonId = 4, type = "vocal", num = 1, additionalValue = 900 },
            new KvMasterSpLessonMenus { spLessonId = 3, type = "dance", num = 1, isLimitBreaking = 1 });
        // Card 1 is linked to live costume 1 alone, so normal costume 2 is not valid for it in
        // spite of its priority of 9. Costume 3 is not normal and needs no link.
        Write(new KvMasterCharacterLiveCostume { keyId = 1, isNormal = 1 },
            new KvMasterCharacterLiveCostume { keyId = 2, isNormal = 1, priority = 9 },
            new KvMasterCharacterLiveCostume { keyId = 3, priority = 5 });
        Write(new KvMasterCardCharacterLiveCostume
        {
            cardId = 1, characterLiveCostumeId = 1, type = KvMasterCardCharacterLiveCostume.c_TYPE_NORMAL,
        });
        // The scale ends at level 2 with 100 points; the idols start one point below it.
        Write(new KvMasterCharacterTrustLevel { level = 1 }, new KvMasterCharacterTrustLevel { level = 2, exp = 100 });
        KvUserData.GetUserCharacters().Parse(new KvResponseCharacters
        {
            characters = [.. Enumerable.Range(1, 6).Select(x => new KvResponseCharacter
            {
                id = (ulong)x, characterId = x, exp = 99,
                liveCostumes = x > 1 ? [] : [Wears(11, 1), Wears(12, 2), Wears(13, 3)],
            })],
        });
        KvUserData.GetUserCards().Parse(new KvResponseCards
        {
            cards = [.. Enumerable.Range(1, 7).Select(x => new KvResponseCard
            {
                id = Card + (ulong)x, cardId = x, userId = Me, level = 2, exp = 15,
                defaultCharacterLiveCostume = new() { characterLiveCostumeId = 1 },
            })],
        });
    }

    private static KvResponseCharacterLiveCostume Wears(ulong id, int costume) => new() { id = id, characterLiveCostumeId = costume };

    private static KvMasterCardCostume Costume(int card, string type) =>
        new() { keyId = card * 10 + (type == "first" ? 1 : 2), cardId = card, type = type };

    private static KvUserCard Find(int card) => KvUserData.FindUserCardByID(Card + (ulong)card);

    [Fact]
    public void Parameters_follow_level_and_lessons()
    {
        var card = Find(1);
        // Vocal grows by (590 - 100) / 49 = 10 a level and goes on past level 50: level 25 gives
        // 100 + 24 * 10 = 340 and level 60 gives 690.
        Assert.Equal([100, 340, 590, 690], new[] { 1, 25, 50, 60 }.Select(card.GetMasterCard().GetVocal));
        // Experience is counted within the level: 15 - 10 = 5 of the 30 - 10 = 20 needed. The
        // highest level is 50 + 4 * 5 = 70.
        Assert.Equal((5, 20, 70), (card.CalculateCurrentExp(), card.CalculateNextLevelExp(), card.GetMasterCard().CalcMaxLevel()));
        Assert.Equal(110, card.GetVocal(KvDef.eCARD_STATUS.STANDARD));
        card.spLesson.vocalLessonsCount = 2;
        // Level 2 gives 110, and the two vocal lessons add 20 and 40. They bring the progress to
        // 100 by themselves; the limit breaking dance lesson does not count towards it.
        Assert.Equal((170, 200f), (card.GetVocal(KvDef.eCARD_STATUS.STANDARD), card.CalculateLessonProgress() + 100));
        Assert.Equal(60, card.GetMasterCard().SumAdditonalVocalValueSpLessons(3));
        Assert.Equal(0, card.GetMasterCard().SumAdditonalVocalValueSpLessons(4));
        Assert.Equal(0, card.CalcSpLessonIncreasedParam()[DANCE]);
    }

    [Fact]
    public void A_card_follows_its_new_master_card_and_its_refetched_idol()
    {
        var card = Find(1);
        card.spLesson.vocalLessonsCount = 1;
        // Both values are read once before the change, so anything the card had remembered from
        // the old data would show up below.
        Assert.Equal((130, 99), (card.GetVocal(KvDef.eCARD_STATUS.STANDARD), card.GetUserCharacter()!.GetTrustExp()));

        var rarer = Find(7);
        rarer.GetMasterCard().spLessonId = 4;
        card.ReplaceCard(rarer);
        KvUserData.GetUserCharacters().characters = [new KvUserCharacter(new KvResponseCharacter { characterId = 1, exp = 100 })];
        // The one vocal lesson is now worth 900 instead of 20, so 110 + 900 = 1010. The trust
        // comes from the new idol object, not from the one found earlier.
        Assert.Equal((1010, 100), (card.GetVocal(KvDef.eCARD_STATUS.STANDARD), card.GetUserCharacter()!.GetTrustExp()));
    }

    [Fact]
    public void Names_are_cut_before_their_bracket()
    {
        var card = Find(1).GetMasterCard();
        // The nickname has 10 characters with its brackets. A limit of 9 leaves 8 of them plus the
        // ellipsis, and the closing bracket is added on top; a limit of 10 cuts nothing.
        Assert.Equal(["【あさひをまつひ…】", "idol 1+"], card.GetSplitNames(9, true));
        Assert.Equal("【あさひをまつひと】", card.GetSplitNames(10, false)[0]);
        Assert.Equal("【あさひをまつひと】idol 1+", card.GetFormattedOneLinedName(true));
    }

    [Fact]
    public void A_card_without_an_unchanged_form_is_always_changed()
    {
        Assert.Equal((false, 11L), (Find(1).GetMasterCard().IsChangeOnly(), Find(1).GetMasterCard().GetDefaultCostume()!.keyId));
        Assert.Equal((true, 72L), (Find(7).GetMasterCard().IsChangeOnly(), Find(7).GetMasterCard().GetDefaultCostume()!.keyId));
        var changed = Find(7).GetMasterCard().GetDefaultCostume()!;
        Assert.Equal("03_Card/7/02/mydesk.png", changed.GenerateSpriteAssetPath(KvMasterCardCostume.eSPRITE_TYPE.MYDESK));
        // Sorted by priority, highest first: costume 3 with 5, then costume 1 with 0.
        Assert.Equal([13UL, 11UL], Find(1).FindValidLiveCostumes().Select(x => x.id));
    }

    [Fact]
    public void A_deck_is_filled_by_the_numbers_of_its_slots_and_holds_every_idol_once()
    {
        // Card 0 stands for an empty slot, with 0 as the user card id as well.
        static KvResponseDeckAssignment Slot(int num, int card) =>
            new() { num = num, card = new() { id = card == 0 ? 0 : Card + (ulong)card, cardId = card } };
        static string Cards(KvUserDeck deck) => string.Join(" ", deck.GetCards().Select(x => x.cardId));

        var answer = new KvResponseDecksSub
        {
            id = 1, userId = Me, assignments = [Slot(3, 3), Slot(1, 1), Slot(2, 2), Slot(5, 0), Slot(4, 4)],
        };
        KvUserData.GetUserDecks().Parse(new KvResponseDecks { decks = [answer] });
        var deck = KvUserData.GetUserDecks().GetClonedDecks(KvUserDecks.Category.MainQuest)[0];
        // The player's own deck is ordered by slot number, not by the order in the answer. Slot 5
        // is empty, so the deck still lacks a card.
        Assert.Equal(("1 2 3 4 0", 3, true), (Cards(deck), deck.GetCenterCharaId(), deck.IsNotSetEssentialCards()));
        // The card names live costume 1 as its default, which the deck turns into 11, the id under
        // which idol 1 owns it.
        Assert.Equal(11UL, deck.GetAssignment(0).userCharacterLiveCostumeId);

        deck.GetAssignment(0).SetCostume(13);
        // Card 1 already sits in slot 0, so it changes places with card 4 instead of appearing
        // twice, and takes its costume 13 along.
        deck.SetCard(3, Card + 1);
        Assert.Equal(("4 2 3 1 0", 13UL), (Cards(deck), deck.GetAssignment(3).userCharacterLiveCostumeId));
        // Replaces the whole deck: an empty card leaves its slot free, and slots beyond the list
        // are cleared.
        deck.SetRecommendCards([Find(5), new KvUserCard(), Find(7)]);
        Assert.Equal("5 0 7 0 0", Cards(deck));
        // The changes above were made to a clone, so the stored deck is still as parsed.
        Assert.Equal("1 2 3 4 0", Cards(KvUserData.FindUserDeckByID(1)!));

        // In a deck of another user the cards stay in the order of the answer, whatever their slot
        // numbers say.
        answer.userId = Me + 1;
        Assert.Equal("3 1 2 0 4", Cards(new KvUserDeck(answer)));
    }

    [Fact]
    public void Jobs_ask_for_idols_rarities_and_levels()
    {
        var card = Find(4);
        // A condition left at 0 asks for nothing, so a job without conditions takes any card.
        Assert.True(new KvMasterOutwork().CheckCondition(card));
        // Card 4 has rarity 2 and level 2. Both conditions are lower limits, which a higher or an
        // equal value meets; element, unit and idol have to match exactly. Each job below fails on
        // one condition alone.
        Assert.True(new KvMasterOutwork
        {
            conditionElement = 1, conditionUnitId = 1, conditionCharacterId = 4, conditionRarity = 1, conditionLevel = 2,
        }.CheckCondition(card));
        Assert.False(new KvMasterOutwork { conditionElement = 2 }.CheckCondition(card));
        Assert.False(new KvMasterOutwork { conditionUnitId = 2 }.CheckCondition(card));
        Assert.False(new KvMasterOutwork { conditionCharacterId = 1 }.CheckCondition(card));
        Assert.False(new KvMasterOutwork { conditionRarity = 3 }.CheckCondition(card));
        Assert.False(new KvMasterOutwork { conditionLevel = 3 }.CheckCondition(card));
    }

    [Fact]
    public void Trust_grows_to_the_end_of_its_scale()
    {
        var idol = KvUserData.GetUserCharacter(2)!;
        Assert.Equal((1, 99, 100), (idol.GetTrustLevel(), idol.GetTrustExp(), idol.CalculateNextTrustLevelExp()));
        // 99 + 11 = 110 goes past the end of the scale at 100, so the trust stops there and the
        // other 10 are handed back. The result is true because the level rose.
        Assert.True(idol.AcquireTrustExp(11, out int beyond));
        Assert.Equal((2, 100, 10, 0), (idol.GetTrustLevel(), idol.GetTrustExp(), beyond, idol.CalculateNextTrustLevelExp()));
        // The others are still at level 1, so idol 2 is the highest.
        Assert.Same(idol, KvUserData.GetUserCharacters().FindHighestTrustLevel());
    }
}
