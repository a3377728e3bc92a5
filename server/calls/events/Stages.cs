/*
 * Keeps a challenge and an encore within the current run and plays them attempt by attempt. Open
 * raises the week's challenge; both patch calls meet in Attempt, which takes stamina, scores, adds
 * to the stage's total and pays on a clear, perhaps raising the encore. No timer runs: Settle
 * marks an overdue stage as over when it is next shown or attempted. ClearedStages counts the
 * clears of each kind, which set the next level, and the mere presence of a kind there means that
 * the player has met it.
 */
using Troupe.Client;
using Troupe.World.Events;
using static Troupe.Client.KvDef;
using static Troupe.Client.KvDef.eEVENT_STAGE_TYPE;

namespace Troupe.Server;

/// <summary>
/// The challenge that may follow a week of an event's run, and its encore. Attempts add up until the voltage is reached; only then are
/// there points. Each clear makes the next stage of its kind harder and richer. A stage that is left alone is over at its end.
/// </summary>
internal sealed class Stages(GameData data, Marathons marathons, EventRuns runs, StageScores scores, AppealTimes appealTimes,
    Stamina stamina) : IEventPart
{
    /// <summary>A challenge that is cleared within so many attempts has an encore.</summary>
    public const int AttemptsForEncore = 2;

    private const int Challenging = 0, Over = 1, Cleared = 2;
    private const int HighestLevel = 15, Seconds = 10 * 60, FirstDiscount = 2;

    /// <summary>An attempt that was begun in time may arrive so much later.</summary>
    private const int GraceSeconds = 30;

    /// <summary>At the first level.</summary>
    private sealed record Terms(int Voltage, int Audience, int Points, float AppealTimePercent);

    private static readonly Terms OfChallenge = new(30_000, 30, 150, 25), OfEncore = new(45_000, 50, 200, 60);

    private static Terms TermsOf(eEVENT_STAGE_TYPE type) => type == ENCORE_STAGE ? OfEncore : OfChallenge;

    /// <summary>A week's stage is opened once, however often it is asked for.</summary>
    [Serves(MARATHON_CHALLENGE_STAGE_POST)]
    public KvResponseMarathonChallengeStage Open(Visit visit, KvRequestChallengeStageStart request)
    {
        int before = runs.Current(visit, request.marathonId).StageWeek;
        var run = runs.Reach(visit, request.marathonId, request.weekNum);
        var holding = marathons.Running(visit, request.marathonId);
        var progress = marathons.ProgressOf(visit, holding);
        // A new week brings a fresh challenge and an empty encore. Asked for again in the same
        // week, the stage keeps its total and its clock.
        if (run.StageWeek != before)
        {
            run.Challenge = Raise(visit, progress, CHALLENGE_STAGE);
            run.Encore = new();
        }
        var user = marathons.Show(visit, holding, new KvResponseMarathonUserData());
        // Opening the stage does not count as having met it; an attempt or giving up does, so the
        // explanation may come more than once.
        user.marathon.isRuleExplanation = !HasMet(visit.Player, CHALLENGE_STAGE);
        return new() { user = user };
    }

    [Serves(MARATHON_CHALLENGE_STAGE_PATCH)]
    public KvResponseChallengeStageResult AttemptChallenge(Visit visit, KvRequestChallengeStagePatchPerformance request) =>
        Attempt(visit, request, CHALLENGE_STAGE);

    [Serves(MARATHON_ENCORE_STAGE_PATCH)]
    public KvResponseChallengeStageResult AttemptEncore(Visit visit, KvRequestChallengeStagePatchPerformance request) =>
        Attempt(visit, request, ENCORE_STAGE);

    /// <summary>Ends whichever of the two is open; succeeds where neither is.</summary>
    [Serves(MARATHON_CHALLENGE_STAGE_DELETE, MARATHON_ENCORE_STAGE_DELETE)]
    public KvResponseNull GiveUp(Visit visit, KvRequestMarathonGeneric request)
    {
        var run = runs.Current(visit, request.marathonId);
        var (type, stage) = run.Encore.IsChallenging() ? (ENCORE_STAGE, run.Encore) : (CHALLENGE_STAGE, run.Challenge);
        if (!stage.IsChallenging()) return new();
        stage.status = Over;
        // Within the grace time the end already lies in the past, and then that earlier moment is
        // kept.
        stage.endAt = Math.Min(stage.endAt, visit.Now);
        // Zero clears: she has met this kind of stage, but the next one gets no harder.
        visit.Player.Events[run.EventId].ClearedStages.TryAdd(type, 0);
        return new();
    }

    public void Show(Visit visit, Holding holding, KvResponseMarathonUserDataDetail detail)
    {
        if (Marathons.Entered(visit.Player, holding)?.Run is not { } run) return;
        detail.challenge = Settle(visit, run.Challenge);
        detail.encore = Settle(visit, run.Encore);
    }

    /// <summary>In whichever event: the rules are the same.</summary>
    private static bool HasMet(Player player, eEVENT_STAGE_TYPE type) =>
        player.Events.Values.Any(progress => progress.ClearedStages.ContainsKey(type));

    private static KvResponseEventStageInfo Settle(Visit visit, KvResponseEventStageInfo stage)
    {
        // A stage opened at second 0 ends at 600, takes attempts up to 630 and is over from 631.
        if (stage.IsChallenging() && visit.Now > stage.endAt + GraceSeconds) stage.status = Over;
        return stage;
    }

    private static KvResponseEventStageInfo Raise(Visit visit, EventProgress progress, eEVENT_STAGE_TYPE type)
    {
        // The step is the number of clears, held at 14, so levels run from 1 to 15.
        int step = Math.Min(progress.ClearedStages.GetValueOrDefault(type), HighestLevel - 1);
        var terms = TermsOf(type);
        // The voltage grows faster than the audience. A challenge starts at 30,000 and 30. After
        // one clear it asks for 30,000 + 30,000 * 1 * 10 / 30 = 40,000 and gives 36; at step 14 it
        // asks for 352,000 and gives 114.
        return new()
        {
            status = Challenging, endAt = visit.Now + Seconds, firstTimeApDecrement = FirstDiscount,
            stage = new()
            {
                level = step + 1, requiringScore = terms.Voltage + terms.Voltage * step * (step + 9) / 30,
                acquireCompetitionExp = terms.Audience + terms.Audience * step / 5,
            },
        };
    }

    private KvResponseChallengeStageResult Attempt(Visit visit, KvRequestChallengeStagePatchPerformance request, eEVENT_STAGE_TYPE type)
    {
        var run = runs.Current(visit, request.marathonId);
        var holding = marathons.Running(visit, request.marathonId);
        var progress = marathons.ProgressOf(visit, holding);
        var cards = EventRuns.CardsOf(visit.Player, run);
        var stage = Settle(visit, type == ENCORE_STAGE ? run.Encore : run.Challenge);
        if (!stage.IsChallenging() || run.IsEnded) throw Refusal.ToEventTop("このステージは終了しました。");

        // The first attempt fixes the performer for the whole stage; later ones do not look at the
        // card in the request.
        bool isFirst = stage.playsCount++ == 0;
        if (isFirst) stage.performanceUserCardId = request.userCardId;
        int performer = cards.FindIndex(card => card.id == stage.performanceUserCardId);
        // The performer must belong to the run's unit, the boost must be made for this type of
        // stage, and there may be no more assignments than the number of the stage's week.
        if (performer < 0 || data.Find<KvMasterMarathonBoosts>(request.boostId) is not { } boost || boost.targetType != (int)type
            || request.assignments.Count > run.StageWeek)
            throw Refusal.ToTitle("ステージの記録が正しくありません。", 400);
        // Only the first attempt is cheaper, and the cost stops at zero: a boost of 3 costs 1 and
        // later 3, a boost of 1 is free at first.
        int cost = Math.Max(boost.ap - (isFirst ? stage.firstTimeApDecrement : 0), 0);
        stamina.TakeAp(visit.Player, cost, visit.Now, Refusal.ToEventTop);
        // Done once the stamina is paid, and before a clear is counted below, since that increment
        // needs the entry to exist.
        progress.ClearedStages.TryAdd(type, 0);

        // After the first attempt nobody performs, hence -1; performer itself stays valid, because
        // Cheer needs it on a clear.
        var result = scores.OfAttempt(holding, type, cards, runs.Motivations(visit, request.assignments), isFirst ? performer : -1, boost);
        stage.totalScore += result.totalScore;
        // Empty rather than null: without a gain, Show would list all the rewards that she has
        // received in the event.
        var gain = new Gain([], []);
        var elected = new KvResponseEventAppealTime();
        if (stage.totalScore >= stage.stage.requiringScore)
        {
            stage.status = Cleared;
            progress.ClearedStages[type]++;
            EventRuns.Cheer(run, run.StageWeek, performer);
            // A tenth more for each level above the first: a challenge pays 150 at level 1, 165 at
            // level 2 and 360 at level 15.
            int points = TermsOf(type).Points * (stage.stage.level + 9) / 10;
            // The panels of an attempt know of no bonus: it is part of the points.
            result.basePoint = points + appealTimes.ExtraPoints(visit, holding, cards, points);
            gain = marathons.AddPoints(visit, holding, result.basePoint, stage.stage.acquireCompetitionExp);
            // The count includes this attempt, so a clear at the third is too late. The encore's
            // ten minutes start here, and it must be raised before Show to appear in the answer.
            if (type == CHALLENGE_STAGE && stage.playsCount <= AttemptsForEncore) run.Encore = Raise(visit, progress, ENCORE_STAGE);
            elected = appealTimes.Elect(visit, TermsOf(type).AppealTimePercent);
        }
        var user = marathons.Show(visit, holding, new KvResponseMarathonUserData(), gain);
        // Set after Show, which creates the record that holds it.
        user.marathon.appealTime = elected;
        // True while an encore is open and she has neither tried nor given up one before; an
        // attempt at the encore itself has already entered its kind above.
        user.marathon.isRuleExplanation = run.Encore.IsChallenging() && !HasMet(visit.Player, ENCORE_STAGE);
        return new() { result = result, user = user };
    }
}
