/*
 * Tests two caches of quest data: the one that lowers stamina prices during campaigns and the one
 * that collects cleared quests. Campaign times are given relative to Begin, and the first test
 * walks through them second by second, noting prices whenever the cache asks to be updated. Both
 * quests cost 15, and they differ only in their area and thus their chapter.
 */
using Troupe.Client;

namespace Troupe.Tests.DataTests;

public sealed class CampaignTests : PlayerTest
{
    private static KvAPICacheQuestCoefficients cache => KvAPICacheData.GetQuestCoefficientsCache();
    private readonly KvMasterMainQuest[] quests = [new() { areaId = 1, ap = 15 }, new() { areaId = 2, ap = 15 }];

    public CampaignTests()
    {
        // The areas get the ids 1 and 2, so the first quest belongs to chapter 8 and the second to
        // chapter 9.
        Write(new KvMasterMainArea { chapterId = 8 }, new KvMasterMainArea { chapterId = 9 });
        Write(quests);
    }

    private KvResponseQuestCoefficient Campaign(string type, int target, float factor, int from, int to) =>
        new() { id = target + 1, targetType = type, targetId = target, apCoefficient = factor, startAt = Begin + from, endAt = Begin + to };

    /// <summary>
    /// An exclamation mark shows that a campaign applied to the price before it.
    /// </summary>
    private string Prices() => string.Join(" ", quests.Select(x => cache.ApplyCoefficient(x, out int ap) ? $"{ap}!" : $"{ap}"));

    [Fact]
    public void The_earliest_campaign_decides()
    {
        cache.SetData(new KvResponseQuestCoefficients
        {
            questCoefficients =
            [
                Campaign("Main::All", 0, 0.25f, 20, 40), Campaign("Main::Chapter", 9, 0.5f, 10, 30),
                Campaign("Main::Quest", 1, 0, -9, -1), Campaign("Main::Sun", 1, 0, 90, 99),
            ],
        });
        var seen = new List<string>();
        for (int time = 0; time <= 41; time++)
        {
            MoveTo(time);
            bool due = cache.NeedToUpdate();
            if (due) cache.ResetData();
            if (due || time == 0) seen.Add($"{time}: {Prices()} {cache.GetCurrentFractionString()}");
        }
        // From 10 to 30 the chapter campaign decides, being the earlier one: quest 2 costs 15 *
        // 0.5 = 7.5, cut to 7, and quest 1 stays at 15 although the campaign for all quests starts
        // at 20. The fraction shows 1/4 from 20 on. The end second still counts, so 15 * 0.25 =
        // 3.75, cut to 3, holds from 31 to 40.
        string[] expected =
            ["0: 15 15 ", "10: 15 7! 1/2", "20: 15 7! 1/4", "30: 15 7! 1/4", "31: 3! 3! 1/4", "40: 3! 3! 1/4", "41: 15 15 "];
        Assert.Equal(expected, seen);

        // A campaign that is already over is dropped on arrival, which leaves -1 for both times
        // and nothing to wait for.
        cache.SetData(new KvResponseQuestCoefficients { questCoefficients = [Campaign("Main::All", 0, 0, -9, -1)] });
        Assert.Equal((-1, -1, false), (cache.GetMininumStartAt(), cache.GetMininumEndAt(), cache.NeedToUpdate()));
        Assert.Empty(cache.GetData()!.questCoefficients);
    }

    [Fact]
    public void Cleared_quests_follow_the_lives()
    {
        var cleared = KvAPICacheData.GetQuestsCache();
        cleared.AddIds(1, [1]);
        // Ids added before the quests have been fetched are not kept.
        Assert.Null(cleared.GetQuests());
        cleared.SetQuests(new KvResponseMainQuests());
        cleared.AddIds(3, [5, 6, 5]);
        cleared.AddIds(3, null);
        // A repeated quest or mission is stored once, null missions are accepted, and -1 is not
        // taken as a quest.
        cleared.AddIds(-1, [6]);
        Assert.Equal([3], cleared.GetQuests()!.quest.clearedIds);
        Assert.Equal([5, 6], cleared.GetQuests()!.quest.clearedConditionMissionIds);
    }
}
