/*
 * Sends idols out on timed jobs and hands over what they bring back. List shows the current set,
 * the jobs running and today's counts; Start uses that same list to decide whether a job may
 * begin, then adds it to the player's Outworks. Receive finds the running job by its id, charges
 * AP according to the time left, removes it and sends the rewards. Time left is worked out from
 * startedAt on each call, so no timer has to run.
 */
using Troupe.Client;
using Troupe.World;

namespace Troupe.Server;

/// <summary>Timed jobs in three slots. One that is running can be collected whatever set is on offer by then.</summary>
internal sealed class Outworks(GameData data, Stamina stamina, Missions missions)
{
    /// <summary>By how many seconds the client's clock may be ahead.</summary>
    private const int Leeway = 2;

    /// <summary>A job that would begin in the future, because the machine's clock was set back, begins now.</summary>
    [Serves(OUTWORK_LIST_GET)]
    public KvResponseOutworkList List(Visit visit)
    {
        foreach (var running in visit.Player.Outworks) running.startedAt = Math.Min(running.startedAt, visit.Now);
        // The set on offer and the daily counts follow different rounds, so each needs its own.
        Round round = Calendar.Jobs.At(visit.Now), today = Calendar.Days.At(visit.Now);
        var list = new KvResponseOutworkList
        {
            outworkSet = new() { id = Errand.SetOf(round), startAt = round.Start, endAt = round.End },
            user = new()
            {
                outworks = [.. visit.Player.Outworks],
                outworkDailyExecutionCounts = [.. visit.Player.OutworkRuns
                    .Select(runs => new KvResponseOutworkDailyExecutionCount { outworkId = runs.Key, count = runs.Value.CountIn(today) })],
            },
        };
        // Set last because CanStart reads the finished list.
        list.outworkSet.isLimitedDisplayable = data.Rows<KvMasterOutwork>().Any(job => job.HasDailyCountLimit && list.CanStart(job));
        return list;
    }

    [Serves(OUTWORK_START_POST)]
    public KvResponseOutworkStart Start(Visit visit, KvRequestOutworkStart request)
    {
        var player = visit.Player;
        // Running jobs whose master row is gone are dropped first; the slot check below relies on
        // JobOf not being null.
        player.Outworks.RemoveAll(running => JobOf(running) is null);
        if (data.Find<KvMasterOutwork>(request.outworkId) is not { } job || !List(visit).CanStart(job))
            throw Refusal.ReloadScreen("このお仕事の受付は終了しました。");
        if (player.Outworks.Exists(running => JobOf(running)!.no == job.no)) throw Refusal.ReloadScreen("この枠は、ほかのお仕事の最中です。");

        var cards = CardsOf(player, request.cardIds);
        var idols = cards.Select(data.IdolOf).ToHashSet();
        // CardsOf drops ids the player does not own, and the set merges cards of one idol.
        // Comparing with the number of ids thus catches missing cards, repeated cards and two
        // cards of the same idol: three ids with two of one idol give 2, not 3.
        if (idols.Count is < 1 or > KvMasterOutwork.c_MAX_CARDS || idols.Count != request.cardIds.Length)
            throw Refusal.ReloadScreen("この編成では出発できません。");
        // A job that is finished but not collected still keeps its idols away.
        if (idols.Overlaps(player.Outworks.SelectMany(IdolsOf)))
            throw Refusal.ReloadScreen("おでかけ中のアイドルがいます。");
        if (cards.Count(card => Fits(job, card)) < job.conditionCount) throw Refusal.ReloadScreen($"条件を満たしていません。\n{job.conditionText}");

        // The run counts for the day on which it starts, not the day it is collected.
        player.OutworkRuns[request.outworkId] = player.OutworkRuns.GetValueOrDefault(request.outworkId).Add(Calendar.Days.At(visit.Now), 1);
        player.Outworks.Add(new()
        {
            id = (int)player.NextId(), outworkId = request.outworkId, startedAt = visit.Now, cardIds = request.cardIds,
        });
        return player.Outworks[^1];
    }

    /// <summary>Each further card that fits the job raises its rewards by a quarter. They go to the present box.</summary>
    [Serves(OUTWORK_RECEIVE)]
    public KvResponseOutworkReceive Receive(Visit visit, KvRequestOutworkReceive request)
    {
        var player = visit.Player;
        if (player.Outworks.Find(x => x.id == request.id) is not { } running || JobOf(running) is not { } job)
            throw Refusal.ReloadScreen("このお仕事の報酬は受け取り済みです。");
        // The leeway goes in the player's favour: a job with two seconds left already counts as
        // done.
        long rest = Remaining(running, visit.Now + Leeway);
        if (rest > 0 && !request.force) throw Refusal.Decline("お仕事はまだ終わっていません。");
        int cost = KvMasterOutwork.CalcShorteningCost(rest, data.Constant(KvDef.OutworkApConsumeMinutes, 10),
            data.Constant(KvDef.OutworkApConsumeQuantity, 1));
        // AP is taken before the job is removed, so an exception here would leave the job
        // collectable.
        stamina.TakeAp(player, cost, visit.Now);
        player.Outworks.Remove(running);

        // The cards are looked up again, so the bonus follows their level at collection, not at
        // the start.
        var cards = CardsOf(player, running.cardIds);
        var answer = new KvResponseOutworkReceive { user = stamina.Show(player, visit.Now, new KvResponseOutworkReceiveUser()) };
        answer.user.characters = [.. IdolsOf(running).Select(player.FindIdol).OfType<KvResponseCharacter>()];
        foreach (var idol in answer.user.characters) idol.fansCount += job.acquireFansCount;

        // One fitting card, or none, gives 4 quarters, the plain reward; three give 6 quarters,
        // half as much again. The division below rounds down: 5 items at 5 quarters become 6.
        int quarters = 3 + Math.Max(1, cards.Count(card => Fits(job, card)));
        answer.rewards = [.. Errand.All.Where(errand => errand.Row.keyId == job.keyId).SelectMany(errand => errand.Rewards)
            .Select(x => new KvResponseOutworkReceiveReward
            {
                itemType = x.Type, itemId = x.Id, level = 1, quantity = x.Quantity * quarters / 4,
            })];
        foreach (var reward in answer.rewards)
            player.Send(reward.itemType, reward.itemId, reward.quantity, $"「{job.title}」のおみやげです。", visit.Now);
        missions.Report(visit, Deed.Outwork);
        return answer;
    }

    /// <summary>
    /// Uses no leeway, so it turns true up to two seconds after Receive would accept the job. The
    /// null test must come first, as Remaining needs the master row.
    /// </summary>
    public bool HasFinished(Visit visit) =>
        visit.Player.Outworks.Exists(running => JobOf(running) is not null && Remaining(running, visit.Now) <= 0);

    /// <summary>
    /// The ids are those of master cards, not of the player's own copies; ids not owned are left
    /// out.
    /// </summary>
    private static List<KvResponseCard> CardsOf(Player player, int[] cardIds) =>
        [.. cardIds.Select(id => player.Cards.Find(card => card.cardId == id)).OfType<KvResponseCard>()];

    private IEnumerable<int> IdolsOf(KvResponseOutworkStart running) => running.cardIds.Select(id => data.IdolOf(new() { cardId = id }));

    private KvMasterOutwork? JobOf(KvResponseOutworkStart running) => data.Find<KvMasterOutwork>(running.outworkId);

    /// <summary>
    /// Elapsed time is never below zero, so a start in the future leaves the full duration. A job
    /// of 3600 seconds begun at 1000 has 600 left at 4000.
    /// </summary>
    private long Remaining(KvResponseOutworkStart running, long now) =>
        JobOf(running)!.DurationSeconds - Math.Max(0, now - running.startedAt);

    /// <summary>
    /// A card fits only if its master row and its character's row both exist.
    /// </summary>
    private bool Fits(KvMasterOutwork job, KvResponseCard card) => data.Find<KvMasterCard>(card.cardId) is { } master
        && data.Find<KvMasterCharacter>(master.characterId) is { } idol && job.CheckCondition(master, idol, card.level);
}
