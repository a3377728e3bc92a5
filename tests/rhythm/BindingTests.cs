/*
 * Fills small master tables with known numbers and checks what KvRhythmParamBinder.Bind makes of
 * them. The constructor writes the tables, then the user's cards, then the deck; Binder joins that
 * deck to the song's settings, and a test changes the binder or the tables before it calls Bind.
 * xUnit constructs the class anew for each test case, so the deck and these tables are set up
 * again every time.
 */
using Troupe.Client;
using Troupe.Tests.UiTests;
using static Troupe.Tests.DataTests.MasterTest;

namespace Troupe.Tests.RhythmTests;

/// <summary>From tables, deck and guest to the parameters of a song.</summary>
public sealed class BindingTests : StartedGameTest
{
    private const uint Me = 5;
    private const int Song = 1, Bond = 1, BondLevel = 3;

    private readonly KvUserDeck deck;

    /// <summary>
    /// Five idols with a card each. All add 100 points by themselves; card 1 also knows a special performance for the whole
    /// deck, with 100 points and 12 of voltage. Idols 4 and 2 are a pair, in that order.
    /// </summary>
    public BindingTests()
    {
        KvUserData.Init(Me);
        int[] five = [1, 2, 3, 4, 5];
        Write(new KvMasterConst { key = "first", value = "1" }, new KvMasterConst { key = "changed", value = "2" });
        Write([.. five.Select(x => new KvMasterCharacter { name = $"idol {x}" })]);
        // References count rows from 1, so solo performance 1 is the first row of
        // KvMasterPerformance. An spPerformanceId of -1 leaves cards 2 to 5 without a special
        // performance.
        Write([.. five.Select(x =>
            new KvMasterCard { characterId = x, soloPerformanceId = 1, spPerformanceId = x == 1 ? 2 : -1, vocalMin = 200 })]);
        Write([.. five.Select(x => new KvMasterCardCostume { cardId = x, type = "first" })]);
        Write(new KvMasterCardLevel { level = 1 });
        Write(new KvMasterPerformance { effect1Id = 1, name = "solo" }, new KvMasterPerformance { effect1Id = 2, effect2Id = 3 });
        Write(Effect("ScoreUp", 0, 100), Effect("ScoreUp", 1, 100), Effect("VoltageUp", 0, 12));
        // isReversed turns the pair round: character 4 gets bond index 0 and character 2 index 1.
        Write(new KvMasterCharacterFriendships { character1Id = 2, character2Id = 4, isReversed = 1 });
        Write(new KvMasterCharacterFriendshipPerformanceCoefficient { level = BondLevel, coefficient = 1.5f });
        Write<KvMasterLive>();
        Write<KvMasterLiveCharacterVoice>();
        Write(new KvMasterSong { title = "song" });
        // The fractions show that voltage numbers are cut towards zero: -3.7 becomes -3, where
        // rounding down would give -4, and 2.9 becomes 2.
        Write(new KvMasterSongDifficulty { songId = Song, judgeOk = 150, feverPointLostOutFever = -3.7f, feverPointGreatOutFever = 2.9f });
        Write(new KvMasterSongTiming { ttPerformance2StartSecond = 43 });
        KvUserData.GetUserCards().Parse(new KvResponseCards
        {
            cards = [.. five.Select(x => new KvResponseCard
            {
                id = (ulong)x, cardId = x, userId = Me, level = 1, currentCostume = new() { cardCostumeId = x },
            })],
        });
        deck = new KvUserDeck(new KvResponseDecksSub
        {
            userId = Me,
            assignments = [.. five.Select(x => new KvResponseDeckAssignment { num = x, card = new() { id = (ulong)x, cardId = x } })],
        });
    }

    private static KvMasterPerformanceEffect Effect(string type, int whom, int value) =>
        new() { type = "Performance::Effect::" + type, target = $"{{\"characters\":[{whom}]}}", value = value };

    private KvRhythmParamBinder Binder(int song = Song) => new()
    {
        pInputParam = new() { pCurrentSong = new() { keyId = song }, pMotivationDict = { [2] = 37 } },
        pLiveSetting = new() { noteLatency = 30 }, pUserDeck = deck, sKizunaId = Bond, sKizunaLevel = BondLevel,
        pSongDifficulty = new() { rankBMinScore = 1, rankAMinScore = 2, rankSMinScore = 3, rankSsMinScore = 4 },
    };

    [Fact]
    public void A_song_takes_its_numbers_from_the_tables_and_its_skills_from_motivation_and_bond()
    {
        var param = Binder().Bind();
        Assert.Equal(("song", 150, -3, 2, 43f, 30),
            (param.pSongTitle, param.sJudgeMiss, param.sVoltageAddLost, param.sVoltageAddGreat, param.fPerform2StartSec, param.sLatency));
        // The ranks shift by one: the least score for B is the threshold of C, and so on up to SS,
        // which fills S.
        Assert.Equal((1, 2, 3, 4), (param.sRankThreshold_C, param.sRankThreshold_B, param.sRankThreshold_A, param.sRankThreshold_S));
        // Motivation of 37 raises idol 2 from 100 to 137, and the bond's 1.5 makes 205.5 of that,
        // expected as 206. Idol 4 has no motivation and gets 150. Without a partner the index is
        // -1 and the bond value 0.
        Assert.Equal([(-1, 100, 0), (1, 137, 206), (-1, 100, 0), (0, 100, 150), (-1, 100, 0)], param.pCardParamList!
            .Select(card => (card.sKizunaIndex, card.pSkillParamList![0].sAddValue, card.pSkillParamList[0].sAddValueKizuna)));
        // The card has a special performance that the player has not learnt.
        Assert.Equal((2, false), (param.pCardParamList![0].pSpSkillParamList!.Count, param.pCardParamList[0].bHasSpPfm));
    }

    /// <summary>
    /// The plain performance gives a friend's full 100. The special one takes its place: its 100
    /// points arrive as 83, beside 12 of voltage.
    /// </summary>
    [Theory]
    [InlineData(false, true, 0, 0)]
    [InlineData(true, false, 100, 0)]
    [InlineData(true, true, 83, 12)]
    public void A_guest_gives_a_head_start_only_as_a_friend_and_less_to_the_deck(bool isFriend, bool isSpecial, int score, int voltage)
    {
        var binder = Binder();
        binder.pGuestCenterCard = deck.GetCard(0);
        binder.bIsFriend = isFriend;
        binder.pGuestCenterCard.hasSpPerformance = isSpecial;
        var param = binder.Bind();
        Assert.Equal((score, voltage), (param.sInitialScore, param.sInitialVoltage));
    }

    [Fact]
    public void An_events_own_card_is_worth_more_in_its_live()
    {
        Write(new KvMasterSpLessonMenus());
        // Takes the place of the effects from the constructor, so effect 1, which the solo
        // performance uses, now pays by the card's parameter.
        Write(new KvMasterPerformanceEffect
        {
            type = "Performance::Effect::ScoreUpByParameter", target = """{"characters":[0],"attributes":[0]}""", value = 100,
        });
        Write(new KvMasterMarathonSpecialCards
        {
            marathonId = 7, cardId = 3, type = "Marathon::SpecialCard::Appeal", additionalPercent = 50,
        });
        var binder = Binder();
        binder.pInputParam.eLiveType = KvDef.eLIVE_TYPE.MARATHON_EVENT;
        binder.pInputParam.sEventId = 7;
        // The vocal value of 200 is the base: motivation makes it 274 for idol 2 (200 × 1.37), and
        // the event's 50 percent makes it 300 for card 3 (200 × 1.5).
        Assert.Equal([200, 274, 300, 200, 200], binder.Bind().pCardParamList!.Select(card => card.pSkillParamList![0].sAddValue));
    }

    /// <summary>
    /// Bind still returns an object for song 2, which has no row; its card list is null.
    /// </summary>
    [Fact]
    public void A_song_that_the_tables_lack_gets_no_cards() => Assert.Null(Binder(Song + 1).Bind().pCardParamList);
}
