/*
 * Checks the lookups that KvDef makes over the master tables, from item names and song order to
 * performance scores and the stories of quests. A test first writes the rows it needs through the
 * helpers of MasterTest and then asks KvDef. Rows without a keyId are found by their place in the
 * Write call, counted from 1, so their order there is part of the expected results.
 */
using Troupe.Client;
using Troupe.Tests.DataTests;

namespace Troupe.Tests.AppTests;

public class LookupTests : MasterTest
{
    [Fact]
    public void Rewards_have_names_and_songs_an_order()
    {
        // The constants tie the two type names to numbers; the costume lookup at the end of this
        // test depends on them.
        WriteConstants(("normal", "1"), ("changed", "2"));
        Write(new KvMasterItems { name = "しおり" });
        Write(new KvMasterPoints { possessionLimit = 500 }, new KvMasterPoints());
        Write(new KvMasterSong { keyId = 5, title = "a", priority = 10 }, new KvMasterSong { keyId = 7, priority = 30 },
            new KvMasterSong { keyId = 9, priority = 20 });
        Write(new KvMasterCardCostume { cardId = 3, type = "changed" }, new KvMasterCardCostume { cardId = 3, type = "normal" },
            new KvMasterCardCostume { cardId = 4, type = "odd" });
        (int Id, string Type)[] items = [(1, "Item"), (2, ""), (5, "Song"), (6, "Point")];
        // Item 2 is asked for without a type and Point 6 has no row, as two points are written.
        // Both give an empty string instead of failing.
        Assert.Equal(["しおり", "", "a", ""], items.Select(item => KvDef.GetItemName(item.Id, item.Type)));
        Assert.Equal([500, 0], new[] { KvDef.ePOINT_TYPE.STONE, KvDef.ePOINT_TYPE.STONE_PAID }.Select(KvDef.FindPossessionLimit));
        List<int> songs = [5, 7, 9];
        KvDef.SortSongIdListByPriority(songs);
        // The priorities are 10, 30 and 20 for songs 5, 7 and 9, so the highest comes first unless
        // the second argument is true. The list is sorted in place.
        Assert.Equal([7, 9, 5], songs);
        KvDef.SortSongIdListByPriority(songs, true);
        Assert.Equal([5, 9, 7], songs);
        var costume = KvDef.GetCardCostumeFromMasterCard(new KvMasterCard { keyId = 3 }, KvDef.eCHANGE_STATE.NOT_CHANGE);
        // Card 3 has its "normal" costume in the second row, hence key 2. Card 4 has a row too,
        // but its type "odd" matches no state, which gives null.
        Assert.Equal(2, costume!.keyId);
        Assert.Null(KvDef.GetCardCostumeFromMasterCard(new KvMasterCard { keyId = 4 }, KvDef.eCHANGE_STATE.NOT_CHANGE));
    }

    [Fact]
    public void A_performance_is_worth_what_its_cards_can()
    {
        WriteConstants();
        Write(new KvMasterCharacter { element = 0 }, new KvMasterCharacter { element = 2 });
        Write(new KvMasterCard { characterId = 1, vocalMin = 1001, danceMin = 500 },
            new KvMasterCard { characterId = 2, vocalMin = 2000, danceMin = 700 });
        Write(new KvMasterSpLessonMenus());
        Write(Effect("ScoreUp", 1000), Effect("ScoreUpByParameter", 10, """{"characters":[1],"attributes":[0,1,3]}"""),
            Effect("ScoreUpByParameter", 100, """{"characters":[0,1],"attributes":[0]}"""),
            Effect("ScoreUpByParameter", 100, """{"characters":[11],"attributes":[1]}"""));
        KvUserCard[] deck = [new(1) { level = 1 }, new(2) { level = 1 }];
        int Score(int effect, float motivation) =>
            KvDef.CalculationPerformanceScore(effect, deck[0], deck, motivation, KvDef.eLIVE_TYPE.STANDARD, 0);
        // Motivation 50 adds half to 1000. The 421 is 10 percent of 4201, the sum of 1001, 500,
        // 2000 and 700, rounded up. The 4002 equals 1001 plus 3001, so the first card's vocal
        // counts twice, and 700 is the second card's dance.
        Assert.Equal((1500, 1000, 421, 4002, 700), (Score(1, 50), Score(1, 0), Score(2, 0), Score(3, 0), Score(4, 0)));
        Assert.True(KvDef.IsPerformanceEffectMultipleTarget(KvDef.FindPerformanceEffect(2)!));
        Assert.False(KvDef.IsPerformanceEffectMultipleTarget(KvDef.FindPerformanceEffect(3)!));
        Assert.Null(KvDef.FindPerformanceEffect(KvDef.NullPerformanceEffectId));

        static KvMasterPerformanceEffect Effect(string type, int value, string target = "") =>
            new() { type = "Performance::Effect::" + type, value = value, target = target };
    }

    [Fact]
    public void Quests_know_their_stories()
    {
        Write(new KvMasterMarathonQuest { marathonId = 1 }, new KvMasterMarathonQuest { marathonId = 2 },
            new KvMasterMarathonQuest { marathonId = 1 });
        Write(Drama(3, "After", "Marathon"), Drama(1, "After", "Marathon"), Drama(1, "Before", "Marathon"),
            Drama(1, "Before", "Main"));
        // Quests 1 and 3 belong to marathon 1. The stories come by quest and, within one, Before
        // ahead of After, whatever the order of the rows.
        Assert.Equal([3, 2, 1], KvDef.FindDramaIdsByMarathonId(1));
        Assert.Equal(4, KvDef.FindDramaIdByQuestId(KvDef.eCHARAGEKI.MAIN_QUEST_BEFORE, 1));
        Assert.True(KvDef.TryCreateCharagekiParamByQuestId(KvDef.eCHARAGEKI.MARATHON_QUEST_AFTER, 1, out var param));
        Assert.Equal(2, param!.dramaId);
        Assert.False(KvDef.TryCreateCharagekiParamByQuestId(KvDef.eCHARAGEKI.MAIN_QUEST_AFTER, 1, out _));

        static KvMasterDrama Drama(int quest, string when, string kind) =>
            new() { eventId = quest, eventType = kind + "::Quest", type = $"Drama::{kind}::Quest::{when}" };
    }

    [Fact]
    public void Every_table_but_one_has_its_record_class() =>
        Assert.Equal((162, 161), (KvDef.MasterTableName.Count, KvDef.MasterTableType.Count));
}
