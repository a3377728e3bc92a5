/*
 * Turns an ended run into a score, points, growth and rewards, and answers with all of them at
 * once. Play scores the unit, picks the base points by rank, adds points and event experience
 * through Marathons, notes the clear and the chance of a live, and closes the run. The player's
 * state in the event is written into the answer after that, so it shows what the call has changed.
 * Grow supplies the part on cards, level and songs, and Reward sends the presents of the rank.
 */
using Troupe.Client;
using static Troupe.Client.KvDef;

namespace Troupe.Server;

/// <summary>The stage that ends an event's run. It pays for the quest and closes the run in one call, so it counts once.</summary>
internal sealed class EventStages(GameData data, Marathons marathons, EventRuns runs, StageScores scores, AppealTimes appealTimes,
    Levels levels, Lives lives, Songs songs, Dice dice)
{
    private const int AppealTimePercent = 20, VoltageOfABonusPoint = 250;

    /// <summary>One more for each rank.</summary>
    private static readonly (eITEM_TYPE Item, int Quantity)[] RankRewards =
        [(eITEM_TYPE.MEMO_VOCAL_S1, 2), (eITEM_TYPE.MEMO_DANCE_S1, 2), (eITEM_TYPE.MEMO_VISUAL_S2, 1), (eITEM_TYPE.MEMO_VOCAL_S3, 1)];

    [Serves(MARATHON_EVENT_STAGE)]
    public KvResponseMarathonEventStageResult Play(Visit visit, KvRequestMarathonGeneric request)
    {
        var player = visit.Player;
        var run = runs.Current(visit, request.marathonId);
        var holding = marathons.Running(visit, request.marathonId);
        if (!run.IsEnded) throw WorkBook.NotTheseWeeks();
        var quest = data.Find<KvMasterMarathonQuest>(run.QuestId)!;
        var cards = EventRuns.CardsOf(player, run);
        var result = scores.OfEventStage(holding, cards, runs.Motivations(visit));
        int rank = (int)KvStageAppeal.RankOf(result.totalScore, quest);
        // Indexed by rank, so the order must follow the rank's numbers, from 0 for B to 3 for SS.
        int[] points =
            [quest.acquireRankBBasePoint, quest.acquireRankABasePoint, quest.acquireRankSBasePoint, quest.acquireRankSsBasePoint];
        // Only voltage above the threshold of SS counts, up to the client's limit. It is paid in
        // whole steps: 1,100 above gives 1,100 / 250 = 4 points, if the limit allows it.
        int overkill =
            Math.Clamp(result.totalScore - quest.rankSsMinScore, 0, data.Constant(KvMarathonEventStageResultScoreUI.c_OVERKILL_CONST, 0));
        result.basePoint = points[rank];
        result.extraPoint = appealTimes.ExtraPoints(visit, holding, cards, result.basePoint) + overkill / VoltageOfABonusPoint;
        var gain = marathons.AddPoints(visit, holding, result.basePoint + result.extraPoint, quest.acquireMarathonExp);

        var progress = marathons.ProgressOf(visit, holding);
        if (!progress.ClearedQuests.Contains(run.QuestId)) progress.ClearedQuests.Add(run.QuestId);
        // The level is looked up after AddPoints, so experience from this very stage can already
        // raise the level of the live.
        if (dice.Roll() * 100 < quest.eventProbPercent) progress.LiveLevelId = (int)marathons.LevelOf(progress).keyId;
        EventRuns.Close(player, run);

        // Grow runs first, as an argument, so stamina is written for the player as she is after
        // it. The appeal time has to follow, because Show puts a new record into user.marathon.
        var user = marathons.Show(visit, holding, Grow(visit, cards, quest), gain);
        user.marathon.appealTime = appealTimes.Elect(visit, AppealTimePercent);
        return new() { result = result, user = user, rewards = Reward(visit, run, rank) };
    }

    private KvResponseMarathonEventStageUserData Grow(Visit visit, List<KvResponseCard> cards, KvMasterMarathonQuest quest)
    {
        var player = visit.Player;
        int level = levels.OfPlayer(player.Exp).level;
        var openSongs = songs.OpenTo(player);
        // The level and the open songs must be read before this: the released songs are those open
        // afterwards less those open before.
        levels.Grow(player, cards, quest.acquireUserExp, quest.acquireCardExp, quest.acquireFansCount);
        var totals = lives.Totals(visit, cards, level);
        return new()
        {
            exp = totals.exp, level = totals.level, cards = cards, characters = totals.characters,
            characterFriendships = totals.characterFriendships,
            releasedSongs = [.. songs.OpenTo(player).Except(openSongs).Select(song => songs.Show(player, song))],
        };
    }

    /// <summary>Sends what the rank has earned, and lists it with what the weeks have sent.</summary>
    private static List<KvResponseEventStageReward> Reward(Visit visit, EventRun run, int rank)
    {
        var earned = RankRewards.Take(rank + 1)
            .Select(reward => new KvResponseMarathonReward { itemType = "Item", itemId = (int)reward.Item, quantity = reward.Quantity })
            .ToList();
        // Only the rank's items are sent here. What the weeks have won joins the list afterwards,
        // for display alone; joined earlier, it would be sent again.
        earned.ForEach(item => visit.Player.Send(item.itemType, item.itemId, item.quantity, "イベントステージの報酬です。", visit.Now));
        earned.AddRange(run.Rewards.Values.SelectMany(week => week).Select(won =>
            new KvResponseMarathonReward { itemType = won.itemType, itemId = won.itemId, quantity = won.quantity, level = won.level }));
        return earned.ConvertAll(item => new KvResponseEventStageReward { item = item });
    }
}
