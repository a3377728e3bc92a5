using Troupe.Client;
using Troupe.World.Events;
using static Troupe.Client.KvDef;

namespace Troupe.Server;

/// <summary>
/// The live that a marathon's stage has reached. It waits for the player until it has been played to its end; one that she began in
/// time still counts while the points are being counted.
/// </summary>
internal sealed class EventLives(GameData data, Marathons marathons, Lives lives, AppealTimes appealTimes)
{
    private const int BasePoints = 240, PointsOfADifficulty = 60, PointsOfARank = 30, PercentOfALevel = 5, AppealTimePercent = 20;

    /// <summary>Bonus cards raise the score by their share of the deck's strength.</summary>
    [Serves(MARATHON_EVENT_LIVE_STARTING)]
    public KvResponseLiveStarting Start(Visit visit, KvRequestMarathonEventLiveStarting request)
    {
        var holding = marathons.Running(visit, request.marathonId);
        if (!IsDue(visit, holding)) throw Refusal.ToEventTop("出演できるイベントライブがありません。");
        if (!marathons.SongsOf(visit, holding).Contains(data.Find<KvMasterSongDifficulty>(request.songDifficultyId)?.songId ?? 0))
            throw Refusal.ToEventTop("この楽曲は、イベントライブでは選べません。");
        if (!visit.Player.EventDecks.Exists(deck => deck.Id == request.deckId)) throw Refusal.ToEventTop("ユニットが見つかりません。");

        var answer = lives.Open(visit, new(eLIVE_TYPE.MARATHON_EVENT, holding.Id, request.songDifficultyId, request.deckId));
        var cards = answer.currentDeck.assignments.ConvertAll(slot => slot.card);
        long raised = cards.Sum(card => data.StrengthOf(card) * (100L + marathons.BonusOf(holding, card, MarathonSpecialType.Appeal)));
        answer.baseScore = (int)(answer.baseScore * raised / (100L * cards.Sum(data.StrengthOf)));
        return answer;
    }

    [Serves(MARATHON_EVENT_LIVE_ENDING)]
    public KvResponseLiveEnding End(Visit visit, KvRequestEventLiveEnding request)
    {
        var holding = marathons.Find(visit, request.marathonId);
        if (!IsDue(visit, holding)
            || !visit.Player.OpenLives.Exists(live => live is { Kind: eLIVE_TYPE.MARATHON_EVENT } && live.TargetId == holding.Id))
            throw Refusal.ToTitle("ライブの記録が見つかりません。");
        var answer = lives.End(visit, eLIVE_TYPE.MARATHON_EVENT, request.liveResult, out var chart);
        var progress = marathons.ProgressOf(visit, holding);
        int level = data.Find<KvMasterMarathonLevel>(progress.LiveLevelId)!.level;
        progress.LiveLevelId = EventProgress.NoLive;

        int points = (BasePoints + PointsOfADifficulty * chart.difficulty + PointsOfARank * answer.liveResult.rank)
            * (100 + PercentOfALevel * (level - 1)) / 100;
        points += appealTimes.ExtraPoints(visit, holding, answer.user.cards, points);
        answer.user.marathon =
            marathons.Show(visit, holding, marathons.AddPoints(visit, holding, visit.Now < holding.CountedAt ? points : 0));
        answer.user.marathon.appealTime = holding == marathons.Running(visit.Now) ? appealTimes.Elect(visit, AppealTimePercent) : new();
        return answer;
    }

    /// <summary>Gives up the live that was broken off, so that it can be begun anew.</summary>
    [Serves(MARATHON_LIVE_DELETE)]
    public KvResponseNull Drop(Visit visit)
    {
        visit.Player.OpenLives.RemoveAll(live => live.Kind == eLIVE_TYPE.MARATHON_EVENT);
        return new();
    }

    /// <summary>Whether an open live of this event would still be started.</summary>
    public bool CanResume(Visit visit, int eventId) =>
        marathons.Running(visit.Now) is { } holding && holding.Id == eventId && IsDue(visit, holding);

    private static bool IsDue(Visit visit, Holding holding) => Marathons.Entered(visit.Player, holding)?.LiveLevelId > EventProgress.NoLive;
}
