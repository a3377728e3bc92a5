using Troupe.Client;
using Troupe.World.Events;

namespace Troupe.Server;

/// <summary>
/// The weeks of an event's quest. The run is open from its start until its event stage, and goes with its event. Each call may come
/// again after a kill: nothing is paid or granted twice.
/// </summary>
internal sealed class EventRuns(GameData data, Marathons marathons, Stamina stamina, WorkBook book, Dice dice, Stories stories)
{
    /// <summary>What the performer of a cleared stage gains.</summary>
    private const int CheerMotivation = 5;

    /// <summary>Null without one, and once its event is over.</summary>
    public EventRun? Find(Visit visit) =>
        marathons.Running(visit.Now) is { } holding ? Marathons.Entered(visit.Player, holding)?.Run : null;

    /// <summary>Refuses without one, and once its event is over.</summary>
    public EventRun Current(Visit visit, int eventId) =>
        marathons.ProgressOf(visit, marathons.Running(visit, eventId)).Run ?? throw WorkBook.NoRun();

    [Serves(MARATHON_WORK_CONFIRM)]
    public KvResponseWorkConfirmMarathon Confirm(Visit visit, KvRequestWorkConfirm request)
    {
        var holding = marathons.Find(visit, request.eventId);
        if (Find(visit) is not { } run || run.EventId != holding.Id) return new();
        return new()
        {
            questId = run.QuestId, deckId = run.DeckId, isJustStarting = run.IsJustStarting,
            user = marathons.Show(visit, holding, new KvResponseMarathonUserData()),
        };
    }

    /// <summary>A run of which no week is known may be started again, for nothing and with the same plan.</summary>
    [Serves(MARATHON_WORK_START)]
    public KvResponseWorkStart Start(Visit visit, KvRequestWorkStart request)
    {
        var holding = marathons.Running(visit, request.eventId);
        var run = marathons.ProgressOf(visit, holding).Run ??= Open(visit, holding, request);
        if (visit.Player.QuestId != 0 || (run.QuestId, run.DeckId) != (request.questId, request.deckId) || !run.IsJustStarting)
            throw Refusal.ToEventTop("途中のプロデュースがあります。");
        return new() { reservedWeeks = run.Weeks, user = stamina.Show(visit.Player, visit.Now) };
    }

    /// <summary>The last week's gain comes on top of a motivation that was at most full: the client grades by the growth.</summary>
    [Serves(MARATHON_WORK_UPDATE)]
    public KvResponseWorkUpdate Update(Visit visit, KvRequestWorkUpdate request)
    {
        var run = Current(visit, request.eventId);
        return book.Update(visit, JobOf(visit.Player, run), request.assignments,
            (weeks, slot) => MotivationOf(run, weeks[..^1], slot) + weeks[^1].GainOf(slot));
    }

    [Serves(MARATHON_WORK_END)]
    public KvResponseWorkEnd End(Visit visit, KvRequestWorkEnd request)
    {
        var run = Current(visit, request.eventId);
        return book.End(visit, JobOf(visit.Player, run), request.assignments, (weeks, slot) => MotivationOf(run, weeks, slot));
    }

    /// <summary>Succeeds without a run, too. Nothing is paid back.</summary>
    [Serves(MARATHON_WORK_CANCEL)]
    public KvResponseNull Cancel(Visit visit, KvRequestWorkConfirm request)
    {
        visit.Player.Events.GetValueOrDefault(request.eventId)?.Run = null;
        return new();
    }

    /// <summary>Shelves the stories that she has reached, and pays for every run that its event's end has cut off, once.</summary>
    public void Settle(Visit visit)
    {
        // Before the runs go: they alone know which stories they began with.
        stories.Shelve(visit.Player);
        int running = Find(visit)?.EventId ?? 0;
        foreach (var progress in visit.Player.Events.Values.Where(progress => progress.Run is { } run && run.EventId != running))
        {
            stamina.AddAp(visit.Player, data.Find<KvMasterMarathonQuest>(progress.Run!.QuestId)?.ap ?? 0, visit.Now);
            progress.Run = null;
        }
    }

    // ---- for the stages ----------------------------------------------------------------------------------

    /// <summary>The run has come to the stage after a week; refuses a week without one, and one that lies behind it.</summary>
    public EventRun Reach(Visit visit, int eventId, int weekNum)
    {
        var run = Current(visit, eventId);
        if (run.IsEnded || weekNum < Math.Max(run.StageWeek, run.Worked.Count)
            || run.Weeks.ElementAtOrDefault(weekNum - 1)?.hasChallenge != true)
            throw WorkBook.NotTheseWeeks();
        run.StageWeek = weekNum;
        return run;
    }

    /// <summary>By slot, after all weeks and cleared stages that are known.</summary>
    /// <param name="reported">Weeks that came with the call; they are taken down first.</param>
    public int[] Motivations(Visit visit, List<KvWorkPartAssignment>? reported = null)
    {
        var run = Find(visit) ?? throw WorkBook.NoRun();
        var job = JobOf(visit.Player, run);
        if (reported is { Count: > 0 }) book.Replay(visit, job, reported);
        return [.. job.Cards.Select((_, slot) => MotivationOf(run, [.. WorkBook.WeeksOf(job)], slot))];
    }

    /// <summary>The idol in a slot has carried the stage of a week.</summary>
    public static void Cheer(EventRun run, int weekNum, int slot) => run.Cheers.Add(new(weekNum, slot));

    public static List<KvResponseCard> CardsOf(Player player, EventRun run) =>
        player.EventDecks.First(deck => deck.Id == run.DeckId).Slots.ConvertAll(slot => player.FindCard(slot.CardId));

    public static void Close(Player player, EventRun run) => player.Events[run.EventId].Run = null;

    private static int MotivationOf(EventRun run, List<WorkedWeek> weeks, int slot) => Math.Min(KvMotivation.c_MAX_VALUE,
        weeks.Sum(week => week.GainOf(slot))
        + CheerMotivation * run.Cheers.Count(cheer => cheer.Slot == slot && cheer.Week <= weeks.Count));

    private EventRun Open(Visit visit, Holding holding, KvRequestWorkStart request)
    {
        var quest = marathons.QuestOf(visit, holding, request.questId);
        if (visit.Player.EventDecks.Find(deck => deck.Id == request.deckId)?.Slots.TrueForAll(slot => slot.CardId != 0) != true)
            throw Refusal.ToEventTop("ユニットのメンバーが足りません。");
        stamina.TakeAp(visit.Player, quest.ap, visit.Now, Refusal.ToEventTop);
        var odds = new WeekPlanner.Odds(quest.goodFeelingProbPercent, quest.specialFeelingProbPercent, quest.rewardDropProbPercent,
            RuleOf(quest).upgradeProbPercent);
        var weeks = WeekPlanner.Plan(dice, quest.weeksCount, odds, [.. data.Rows<KvMasterMarathonQuestWork>()
            .Where(work => work.workGroupId == quest.workGroupId).OrderBy(work => work.workType).Select(work => work.weight)]);
        WeekPlanner.PlaceStages(dice, weeks, quest.challengeProbPercent);
        return new() { EventId = holding.Id, QuestId = request.questId, DeckId = request.deckId, Weeks = weeks };
    }

    private Engagement JobOf(Player player, EventRun run)
    {
        var quest = data.Find<KvMasterMarathonQuest>(run.QuestId)!;
        return new(run, quest, RuleOf(quest), CardsOf(player, run),
            [quest.goodWorkRewardTableId, quest.greatWorkRewardTableId, quest.perfectWorkRewardTableId, quest.miracleWorkRewardTableId]);
    }

    private KvMasterMarathonQuestMotivation RuleOf(KvMasterMarathonQuest quest) =>
        data.Find<KvMasterMarathonQuestMotivation>(quest.motivationId)!;
}
