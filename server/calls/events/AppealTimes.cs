using Troupe.Client;
using Troupe.World.Events;

namespace Troupe.Server;

/// <summary>The minutes in which an event gives more. A stage or a live may bring them or add to them; a ticket starts them.</summary>
internal sealed class AppealTimes(GameData data, Marathons marathons, Dice dice) : IEventPart
{
    private const int ElectedPercent = 50, ExtendedPercent = 25, MostPercent = 150, ElectedSeconds = 10 * 60, ExtendedSeconds = 5 * 60;

    /// <summary>The bonus that is in force; 0 without one.</summary>
    public int PercentAt(Visit visit) => Running(visit, Progress(visit)).totalAdditionalPercent;

    /// <summary>What the bonus cards among these and an appeal time add to some points.</summary>
    public int ExtraPoints(Visit visit, Holding holding, IEnumerable<KvResponseCard> cards, int points) =>
        points * cards.Sum(card => marathons.BonusOf(holding, card, MarathonSpecialType.Point)) / 100 + points * PercentAt(visit) / 100;

    /// <summary>Draws for an appeal time, or for more of the one that runs.</summary>
    /// <returns>What a result carries in place of the running one: it has no end unless this draw has won.</returns>
    public KvResponseEventAppealTime Elect(Visit visit, float chancePercent)
    {
        if (Progress(visit) is not { } progress || dice.Roll() * 100 >= chancePercent) return new();
        return Running(visit, progress).endAt == 0 ? Grant(visit, progress, ElectedPercent, ElectedSeconds)
            : Grant(visit, progress, ExtendedPercent, ExtendedSeconds);
    }

    /// <summary><c>additionalPercent</c> holds the whole bonus, too: the next announcement shows it as the value before.</summary>
    public void Show(Visit visit, Holding holding, KvResponseMarathonUserDataDetail detail)
    {
        var running = Running(visit, holding == marathons.Running(visit.Now) ? Progress(visit) : null);
        detail.appealTime = new()
        {
            endAt = running.endAt, durationSeconds = running.durationSeconds,
            additionalPercent = running.totalAdditionalPercent, totalAdditionalPercent = running.totalAdditionalPercent,
        };
    }

    [Serves(MARATHON_APPEAL_TIME_ITEM)]
    public KvResponseAppealTime UseTicket(Visit visit, KvRequestMarathonAppealTime request)
    {
        var progress = marathons.ProgressOf(visit, marathons.Running(visit, (int)request.marathonId));
        if (Running(visit, progress).endAt != 0) throw Refusal.ToEventTop("すでにアピールタイム中です。");
        var left = visit.Player.TakeItem(request.userItemId, 1, visit.Now);
        var ticket = data.Rows<KvMasterMarathonAppealItem>().FirstOrDefault(row => row.itemId == left.itemId)
            ?? throw Refusal.ToEventTop("このアイテムは使えません。");
        var granted = Grant(visit, progress, ticket.additionalPercent, ticket.durationSeconds);
        return new() { user = new() { item = left, marathon = new() { appealTime = granted } } };
    }

    /// <summary>The announcement is over: the seconds that it took are given back, once, unless the time has run out meanwhile.</summary>
    [Serves(MARATHON_APPEAL_TIME_RESET)]
    public KvResponseMarathonDetail Reset(Visit visit, KvRequestMarathonGeneric request)
    {
        var holding = marathons.Find(visit, request.marathonId);
        var progress = marathons.ProgressOf(visit, holding);
        if (progress.AppealTimeGrantedAt != 0 && visit.Now < progress.AppealTime.endAt)
            progress.AppealTime.endAt += visit.Now - progress.AppealTimeGrantedAt;
        progress.AppealTimeGrantedAt = 0;
        return marathons.Detail(visit, holding);
    }

    private static KvResponseEventAppealTime Running(Visit visit, EventProgress? progress) =>
        visit.Now < progress?.AppealTime.endAt ? progress.AppealTime : new();

    private static KvResponseEventAppealTime Grant(Visit visit, EventProgress progress, int percent, int seconds)
    {
        var before = Running(visit, progress);
        progress.AppealTimeGrantedAt = visit.Now;
        int total = Math.Max(before.totalAdditionalPercent, Math.Min(before.totalAdditionalPercent + percent, MostPercent));
        return progress.AppealTime = new()
        {
            isExtended = before.endAt != 0, additionalPercent = total - before.totalAdditionalPercent, totalAdditionalPercent = total,
            durationSeconds = seconds, endAt = Math.Max(before.endAt, visit.Now) + seconds,
        };
    }

    private EventProgress? Progress(Visit visit) =>
        marathons.Running(visit.Now) is { } holding ? marathons.ProgressOf(visit, holding) : null;
}
