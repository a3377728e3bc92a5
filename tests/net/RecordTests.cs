/*
 * Holds the client's records to the exact JSON they exchange with the server, and checks the small
 * decisions some of them make from their fields. The large theory sends each JSON text through
 * KvJson.Decode into an empty record and back through KvJson.Encode, and compares the texts. The
 * constants Stamina, Card, Idol, Deck and Song are JSON pieces that the cases put together, so
 * changing one changes each case that contains it. The other tests cover absent fields, what a
 * course costs, how a deck is sent and the phases of an event.
 */
using System.Text.RegularExpressions;
using Troupe.Client;

namespace Troupe.Tests.NetTests;

/// <summary>
/// The records against the JSON that travels. Client and server share the classes, so that a misspelt or misplaced
/// field would go unnoticed between them.
/// </summary>
public partial class RecordTests
{
    /// <summary>
    /// The comparison is between texts, so spelling, nesting and also the order of fields count.
    /// Values are chosen to fit only the right type where that matters: a userId of 4000000000 is
    /// beyond int, whose largest value is 2147483647, and 1.5 would not survive an integer field.
    /// When a record gets a field that is encoded, its JSON needs that field at the same place.
    /// </summary>
    [Theory]
    [InlineData(typeof(KvRequestSignUp),
        """{"unique_id":"u","platform":"android","device":"d","device_model":"m","os_version":"1"}""")]
    [InlineData(typeof(KvResponseSignUp), """{"userId":4000000000,"sessionToken":"s","identifier":"aTpj"}""")]
    [InlineData(typeof(KvRequestGeneric), """{"user_id":7}""")]
    [InlineData(typeof(KvResponseLogin),
        """{"accessToken":"a","tokenType":"mac","secret":"s","algorithm":"h","expiresIn":60}""")]
    [InlineData(typeof(KvRequestSecret), """{"d":["r","1700000000","u"]}""")]
    [InlineData(typeof(KvResponseSecret), """{"s":"00ff","t":"1700000000.5"}""")]
    [InlineData(typeof(KvResponseChangeServer), """{"serverTime":1700000000,"host":"https://a/"}""")]
    [InlineData(typeof(KvRequestTransfer), """
        {"code":"c","password":"p","user_id":7,
        "device":{"unique_id":"u","platform":"android","device":"d","device_model":"m","os_version":"1"}}
        """)]
    [InlineData(typeof(KvResponseIssueTransferCode), """{"linkCode":"c","expiresAt":"2030"}""")]
    [InlineData(typeof(KvResponseResource), """
        {"masters":{"baseUrl":"m/","summary":{"path":"a"}},"assets":{"baseUrl":"a/","summary":{"path":"b"}},
        "assetBundles":{"baseUrl":"b/","summary":{"path":"c"}}}
        """)]
    [InlineData(typeof(KvResponseResourcep), """{"masters":{"password":"p"}}""")]
    [InlineData(typeof(KvResponseBaseAsset), """{"baseUrl":"a/"}""")]
    [InlineData(typeof(KvResponseDeviceSettings), """{"deviceSetting":{"isEffectEnabled":true,"liveOperationType":2}}""")]
    [InlineData(typeof(KvResponseTutorial), """{"isTutee":true,"status":7}""")]
    [InlineData(typeof(KvRequestRegisterAdvertisingId),
        """{"advertisingId":"a","platform":"p","platformUserId":"u","countryCode":"JP","currencyCode":"JPY"}""")]
    [InlineData(typeof(KvResponseCards), $$"""{"cards":[{{Card}}]}""")]
    [InlineData(typeof(KvResponsePoints), """{"points":[{"pointId":4,"quantity":50}]}""")]
    [InlineData(typeof(KvResponseCharacters), $$"""{"characters":[{{Idol}}]}""")]
    [InlineData(typeof(KvResponseItem), """{"items":[{"id":9,"itemId":3,"quantity":2,"endAt":1700000000}]}""")]
    [InlineData(typeof(KvResponseCharacterFriendship),
        """{"userCharacterFriendships":[{"id":1,"userId":7,"characterFriendshipId":12,"level":2,"exp":30}]}""")]
    [InlineData(typeof(KvResponseDecks), $$"""{"decks":[{{Deck}}],"marathonDecks":[],"zorviLiveDecks":[],"myDeskDecks":[]}""")]
    [InlineData(typeof(KvRequestDeckEdit),
        """{"decks":[{"id":5,"name":"n","assignments":[{"num":1,"cardId":8,"characterLiveCostumeId":6}]}]}""")]
    [InlineData(typeof(KvRequestSongAll), """{"user_id":7,"targetType":"main","targetId":3}""")]
    [InlineData(typeof(KvResponseSong), $$"""{"songs":[{{Song}}],"discographies":[{"id":1,"name":"n","priority":2}]}""")]
    [InlineData(typeof(KvRequestLiveStarting), """{"songDifficultyId":11,"status":16}""")]
    [InlineData(typeof(KvResponseLiveStarting), $$"""
        {"currentDeck":{{Deck}},"songDifficulty":{"rankBMinScore":1,"rankAMinScore":2,"rankSMinScore":3,"rankSsMinScore":4},
        "user":{{Stamina}},"liveStageId":2,"baseScore":300,"characterFriendshipId":12,
        "guest":{"isFriend":true,"card":{{Card}}},"liveAccessoryId":1,"status":16}
        """)]
    [InlineData(typeof(KvRequestLiveEnding), """
        {"user_id":7,"liveResult":{"judgment":{"perfect":1,"great":2,"good":3,"miss":4,"lost":5},"combo":{"max":6},
        "score":{"total":7},"performances":[{"cardIds":[8],"qte":9}]},"status":11}
        """)]
    [InlineData(typeof(KvResponseLiveEndingResult), """
        {"judgment":{"perfect":1,"great":2,"good":3,"miss":4,"lost":5},"combo":{"max":6,"isFull":true,"isPerfect":false},
        "score":{"total":7,"best":8,"isUpdated":true},"successProbPercentSetId":1,"successProbPercent":2,"rank":3}
        """)]
    [InlineData(typeof(KvResponseLiveEndingReward),
        """{"item":{"itemId":3,"itemType":"Item","quantity":2,"level":1},"rewardType":"live_reward_clear"}""")]
    [InlineData(typeof(KvResponseLiveEndingQuestResult),
        """{"clearedQuestId":-1,"clearedConditionMissionIds":[1],"releasedDramaIds":[2]}""")]
    [InlineData(typeof(KvResponseLiveResume), """
        {"main":{"questId":1,"songDifficultyId":2,"deckId":3},
        "zorviLive":{"zorviLiveId":1,"songDifficultyId":2,"deckId":3,"guest":{"id":4,"cardId":5}},
        "marathon":{"marathonId":1,"songDifficultyId":2,"deckId":3},
        "cycle":{"cycleId":1,"songDifficultyId":2,"deckId":3,"isLpBoost":false}}
        """)]
    [InlineData(typeof(KvRequestWorkStart), """{"eventId":0,"questId":1,"deckId":2,"questCoefficientId":3,"status":8}""")]
    [InlineData(typeof(KvResponseWorkStartReservedWeek), """
        {"weekNum":1,"assignments":[2],"feelings":[1],"desiredWorkTypes":[3],"hasRewards":true,"isUpgrade":false,
        "hasChallenge":false}
        """)]
    [InlineData(typeof(KvResponseMyDeskUser), """
        {"ap":10,"apMax":20,"apRestSec":1.5,"lp":3,"lpMax":5,"lpRestSec":2.5,"name":"n","level":1,"exp":2,"stone":3,
        "lastLoginedAt":4,"producePoint":5,"presentsCount":6}
        """)]
    [InlineData(typeof(KvRequestGashaDraw), """{"user_id":7,"gashaID":1,"courseID":2,"currencyID":3}""")]
    public void Each_field_has_its_name_place_and_type(Type type, string json)
    {
        // Takes out the line breaks that only keep the cases readable, because the encoder writes
        // none. Spaces inside values would go too, so no value in a case may contain one.
        json = Gaps().Replace(json, "").Trim();
        // Needs a constructor without parameters on each record, also on those like
        // KvRequestDeckEdit that have another one for the client's use.
        object record = Activator.CreateInstance(type)!;
        KvJson.Decode(json, record);
        // A field the record doesn't know is missing from the encoded text, and one that is
        // declared elsewhere shows up in another place; both make the texts differ.
        Assert.Equal(json, KvJson.Encode(record));
    }

    /// <summary>
    /// Sent as the user when a live starts. The case of KvResponseMyDeskUser begins with the same
    /// six fields, so a change to them concerns both.
    /// </summary>
    private const string Stamina = """{"ap":10,"apMax":20,"apRestSec":1.5,"lp":3,"lpMax":5,"lpRestSec":2.5}""";

    /// <summary>
    /// Used alone in the cards response, as the guest's card when a live starts, and inside Deck.
    /// It has to stay a constant, like the other pieces, because attribute arguments allow nothing
    /// else.
    /// </summary>
    private const string Card = """
        {"id":8,"userId":7,"cardId":101,"exp":20,"level":2,"limitBreakingsCount":1,"isChanged":true,
        "hasSpPerformance":false,"currentCostume":{"id":1,"cardCostumeId":2},
        "defaultCharacterLiveCostume":{"id":1,"characterId":2,"characterLiveCostumeId":3},
        "costumes":[{"id":1,"cardCostumeId":2}],
        "limitBreakingLogs":[{"id":1,"beforeCount":0,"afterCount":1,"updatedAt":1700000000}],"createdAt":1700000000,
        "spLesson":{"vocalLessonsCount":1,"danceLessonsCount":2,"visualLessonsCount":3,"completedAt":4}}
        """;

    /// <summary>
    /// Stands in the characters response and in Deck. Its liveCostumes entries have the two fields
    /// of a deck's characterLiveCostume, while the defaultCharacterLiveCostume of a card has a
    /// characterId between them.
    /// </summary>
    private const string Idol = """
        {"id":4,"userId":7,"characterId":1,"level":2,"exp":30,"fansCount":400,
        "liveCostumes":[{"id":6,"characterLiveCostumeId":3}]}
        """;

    /// <summary>
    /// The space in "} }" is needed: in a string with two dollar signs a double brace would be read
    /// as the end of a placeholder. Gaps removes it before the comparison.
    /// </summary>
    private const string Deck = $$"""
        {"id":5,"userId":7,"num":1,"name":"n",
        "assignments":[{"num":1,"card":{{Card}},"characterLiveCostume":{"id":6,"characterLiveCostumeId":3} }],
        "characters":[{{Idol}}]}
        """;

    private const string Song = """
        {"id":2,"playable":true,"mvPlayable":true,"isEventSong":false,"scoreEnhance":1.5,
        "difficulties":[{"id":11,"difficulty":1,"level":5,"bonus":0,"bestScore":900,"bestTotalScore":950,"bestRank":3}]}
        """;

    /// <summary>
    /// The pattern also matches line breaks. Its code is generated at build time, which is why both
    /// the method and the class are partial.
    /// </summary>
    [GeneratedRegex(@"\s+")]
    private static partial Regex Gaps();

    [Fact]
    public void What_was_not_sent_reads_as_absent()
    {
        var status = new KvResponseStatusPoints();
        // A value of 0 that was sent must differ from one that was not: TryGetAp succeeds with 0,
        // while the getters of the missing fields return false.
        KvJson.Decode("""{"ap":0}""", status);
        Assert.True(status.TryGetAp(out int ap) && ap == 0);
        Assert.False(status.TryGetApMax(out _) || status.TryGetApRestSec(out _) || status.TryGetLpRestSec(out _));

        var course = new KvResponseGashaListCourse();
        // Only prevStep is sent, and Step must then answer from it instead of being empty. Without
        // any limit in the JSON the course counts as unlimited.
        KvJson.Decode("""{"id":1,"prevStep":{"drawingCount":10}}""", course);
        Assert.Equal(10, course.Step.drawingCount);
        Assert.False(course.IsLimit());
    }

    /// <summary>
    /// Type and ID are judged together: 5 is a paid gem as a Point but nothing of the kind as
    /// Item::Coin. Point 1 is a gem that isn't paid, and Point 3 is the producer point and no gem
    /// at all.
    /// </summary>
    [Theory]
    [InlineData("Point", 1, true, false, false)]
    [InlineData("Point", 5, true, true, false)]
    [InlineData("Point", 3, false, false, true)]
    [InlineData("Other", 4, true, false, false)]
    [InlineData("Item::Coin", 5, false, false, false)]
    public void A_course_knows_what_pays_for_it(string type, int id, bool gem, bool paidGem, bool producerPoint)
    {
        var course = new KvResponseGashaListCourse { currencyType = type, currencyId = id };
        // The argument true asks for paid gems only, false for either sort; so Point 5 answers yes
        // to both calls and Point 1 only to the first.
        Assert.Equal((gem, paidGem, producerPoint), (course.IsGem(false), course.IsGem(true), course.IsProducerPoint()));
    }

    [Fact]
    public void A_deck_is_sent_slot_by_slot()
    {
        var deck = new KvUserDeck(2) { id = 5, name = "n" };
        // The index counts from 0 but the num that is sent from 1, so this fills the slot with num
        // 2. The untouched first slot is sent as well, with zeros, and not left out.
        deck.GetAssignment(1).SetCard(8, 6);
        Assert.Equal("""{"decks":[{"id":5,"name":"n","assignments":[{"num":1,"cardId":0,"characterLiveCostumeId":0},"""
            + """{"num":2,"cardId":8,"characterLiveCostumeId":6}]}]}""", KvJson.Encode(new KvRequestDeckEdit([deck])));
    }

    /// <summary>
    /// Each limit already belongs to the phase it opens: 9 is still closed, 10 is open, 20 is
    /// aggregating, 30 accepts rewards and 40 is closed again. The time is passed in, so the clock
    /// plays no part.
    /// </summary>
    [Theory]
    [InlineData(9, KvDef.eEVENT_STATUS.CLOSE)]
    [InlineData(10, KvDef.eEVENT_STATUS.OPEN)]
    [InlineData(20, KvDef.eEVENT_STATUS.AGGREGATING)]
    [InlineData(30, KvDef.eEVENT_STATUS.ACCEPTING_REWARD)]
    [InlineData(40, KvDef.eEVENT_STATUS.CLOSE)]
    public void An_event_passes_through_its_phases(long now, KvDef.eEVENT_STATUS expected) => Assert.Equal(expected,
        new KvResponseMarathonData { startAt = 10, endAt = 20, collectingEndAt = 30, openCloseEndAt = 40 }.GetStatusAt(now));
}
