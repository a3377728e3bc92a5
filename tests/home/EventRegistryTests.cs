/*
 * Feeds the client's event container with hand-made marathons and master rows and checks what it
 * derives from them: which events are open, their bonuses, the order of rewards, level progress
 * and the chain of story dramas. Rows go straight into the master tables through Add, and the
 * caches are filled without asking the server. The driver is started before each test, because the
 * tables and the container must exist by then.
 */
using Troupe.Client;

namespace Troupe.Tests.HomeTests;

/// <summary>Which event is on, and what follows from its rows.</summary>
public sealed class EventRegistryTests : GameTest
{
    /// <summary>
    /// Base for the ids of the added rows; small offsets tell them apart, and the asserts subtract
    /// it again.
    /// </summary>
    private const int Id = 9101;

    public EventRegistryTests() => Driver.Start();

    private static KvEventContainer Events => KvEventContainer.I;

    /// <summary>
    /// The key in the row and the key in the table have to agree, so both are set here. A row that
    /// already has this id is replaced.
    /// </summary>
    private static void Add<T>(int id, T row) where T : KvMasterData, new()
    {
        row.keyId = id;
        KvMasterManager.GetMasterData<T>()[id] = row;
    }

    [Fact]
    public void An_event_gives_its_bonus_while_it_is_played_and_can_be_opened_a_while_longer()
    {
        long now = KvDef.GetCurrentClientTime();
        // Three events around the present: one just over but still open, one that starts this
        // second, and one that is yet to come.
        KvAPICacheData.GetMarathonCache().SetMarathonsData(
        [
            new() { id = Id + 1, startAt = now - 900, endAt = now, openCloseEndAt = now + 900 },
            new() { id = Id, type = "Marathon::DramaOnStage", startAt = now, endAt = now + 60, openCloseEndAt = now + 900 },
            new() { id = Id + 2, startAt = now + 600, endAt = now + 900, openCloseEndAt = now + 900 },
        ]);
        Add(Id, new KvMasterMarathonSpecialCards
        {
            marathonId = Id, cardId = 16, type = "Marathon::SpecialCard::Appeal",
            additionalPercent = 30
        });
        var card = new KvUserCard(16);

        // The latest start comes first, and the future event is left out.
        Assert.Equal([Id, Id + 1], Events.GetAccessibleEventByStartOrder().Select(x => x.GetData().id));
        // The id alone is not enough: this event is of the stage kind and is not found under the
        // plain marathon type.
        Assert.Null(Events.GetEventData(eEVENT_TYPE.MARATHON, Id));
        Assert.Equal((30, 0), (Events.GetInSessionEventSpecial(card), Events.GetInSessionEventPointSpecial(card)));
        // One second past endAt. The bonus ends there, while the event can still be found until
        // openCloseEndAt.
        Driver.Wait(61);
        Assert.Equal(0, Events.GetInSessionEventSpecial(card));
        Assert.NotNull(Events.GetEventData(eEVENT_TYPE.MARATHON_DRAMA_ON_STAGE, Id));
    }

    [Fact]
    public void Rewards_and_levels_follow_the_players_progress()
    {
        Events.LatestMarathonDetail = new() { marathon = new() { id = Id, levelSetId = Id } };
        // Marks the reward of row Id + 1 as received, which sends it to the end of the list,
        // behind even the iterating reward.
        Events.LatestMarathonDetail.user.marathon.pointRewards.Add(new() { pointId = Id + 1 });
        foreach (int i in (int[])[5, 1, 3]) Add(Id + i, new KvMasterMarathonPoints { marathonId = Id, requiringPoint = 1000 - i });
        Add(Id + 9, new KvMasterMarathonIteratingPoints { marathonId = Id, iteratingPoint = 50 });
        foreach (int level in (int[])[1, 2]) Add(Id + level, new KvMasterMarathonLevel { setId = Id, level = level, exp = level * 100 });
        var rewards = new KvMarathonEventRewardDataManager();

        Assert.Equal([3, 5, 9, 1], rewards.GetPointRewardData().Select(row => (int)row.index - Id));
        // The iterating reward takes the highest fixed requirement as its maximum: 1000 - 1 = 999.
        Assert.Equal(999, rewards.GetPointRewardData()[2].requiringPointMax);
        // Level 1 begins at 100 and level 2 at 200, so 125 is a quarter of the way. At the last
        // level there is no next one, and the rate is 1.
        Events.SetMarathonUserDetail(new() { level = 1, exp = 125 }, false, false);
        Assert.Equal((0.25f, false), (rewards.GetLiveLevelExpRate(), rewards.IsMaxLiveLevel()));
        Events.SetMarathonUserDetail(new() { level = 2, exp = 200 }, false, false);
        Assert.Equal((1, true), (rewards.GetLiveLevelExpRate(), rewards.IsMaxLiveLevel()));
    }

    [Fact]
    public void An_events_story_knows_what_is_released_and_what_comes_next()
    {
        const int Before = 91_001, After = 91_002, Last = 91_003;
        foreach (int quest in (int[])[1, 2]) Add(Id + quest, new KvMasterMarathonQuest { marathonId = Id, focusCardNumber = quest });
        // Added out of order on purpose: the story has to follow nextDramaId from Before over
        // After to Last, where 0 ends the chain.
        foreach (var (id, quest, type, next) in new[] { (After, 1, "After", Last), (Before, 1, "Before", After), (Last, 2, "After", 0) })
            Add(id, new KvMasterDrama
            {
                eventType = "Marathon::Quest", eventId = Id + quest, type = "Drama::Marathon::Quest::" + type,
                nextDramaId = next
            });
        var story = new KvEventsOpenedDataList(new() { marathons = [new() { id = Id }] }).events[0];

        foreach (var (released, next, focus) in new (int[], int[], int)[] { ([], [Before], 1), ([After, Before], [Last], 1),
            ([Last, After, Before], [], 2) })
        {
            // The ids go in ascending, yet the released dramas come out newest first. The focus
            // follows the newest release: it stays at 1 while quest 2 is merely next.
            story.CreateEventDramas(new() { dramaIds = [.. released.Order()] });
            Assert.Equal(released, story.releasedDramas.Select(drama => (int)drama.keyId));
            Assert.Equal(next, story.nextDramas.Select(drama => (int)drama.keyId));
            Assert.Equal(focus, story.focusCardNumber);
        }
    }
}
