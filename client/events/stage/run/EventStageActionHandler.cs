/*
 * Runs one attempt from a saved action and returns the action that follows, or null when the stage
 * ends without one. HandleAsync finds the event deck, asks the server if no confirmation is kept,
 * sets up the view and waits for one choice. A start goes to AttemptAsync, which gets the server's
 * answer before any show plays and builds the next action from it. Clear serves both ways of
 * learning of a clear, so motivation and encore are treated alike. The steps share the run's
 * sub-contexts and the action's Response, which ConfirmAsync edits in place.
 */
using Kv.CutinEffect;
using static Troupe.Client.KvDef;

namespace Kv.Work;

/// <summary>
/// Plays one attempt at a stage and says what follows: another attempt, the encore, an appeal time, or nothing. After a kill it asks
/// the server first, so that an attempt whose answer never arrived is not made again.
/// </summary>
public sealed class EventStageActionHandler(KvCallbackStack backKeyCallbackStack, EventStageActionHandler.IView view)
    : ActionHandler<EventStageAction>
{
    public interface IView : Work.IView
    {
        Idol PerformanceIdol { get; }

        KvMasterEventBoosts ApBoost { get; }

        Observable<Unit> OnStartAsObservable();

        /// <summary>The player has confirmed that she gives up.</summary>
        Observable<Unit> OnCancelAsObservable();

        /// <summary>The player has been told that the time is over.</summary>
        Observable<Unit> OnTimeoutAsObservable();

        ValueTask SetUpAsync(IWorkContext context, bool isFirstPlay, KvUserDeck marathonDeck, KvChallengeStageDataSet dataSet,
            CancellationToken ct);

        ValueTask PlayOpeningEffectAsync(KvChallengeStageDataSet dataSet, bool isReturned, CancellationToken ct);

        ValueTask PlayStageEffectAsync(KvEventStageEffectParam parameter, CancellationToken ct);

        ValueTask PlayResultAsync(KvMarathonChallengeStageDataSet dataSet, CancellationToken ct);

        void Show();

        void Hide();

        void FadeIn();
    }

    private enum Choice { Start, Cancel, Timeout }

    protected override async ValueTask<IAction?> HandleAsync(IWorkContext context, EventStageAction action, CancellationToken ct)
    {
        var decks = KvUserData.GetUserDecks().GetClonedDecks(KvUserDecks.Category.Marathon);
        // This is the position in the cloned array, not the deck's id: with ids 11, 12, 13 and
        // UnitId 12 it is 1. No match gives -1, which ends the attempt with an exception.
        int deckIndex = Array.FindIndex(decks, deck => deck.id == context.ProduceUnit.UnitId);
        if (deckIndex < 0) throw new WorkPartException($"存在しないイベントデッキIDです : {context.ProduceUnit.UnitId}");

        using var blocked = BlockBackKey(backKeyCallbackStack);
        // ConfirmAsync fills WorkConfirm, so while it stays set, further attempts skip the
        // question to the server.
        bool isReturned = Confirmation(context).WorkConfirm is null;
        if (isReturned)
        {
            var stage = await ConfirmAsync(context, action, ct);
            // A first attempt was saved before a performer was chosen, so she is looked up from
            // the server's stage; a later action carries her index.
            int performer = action.IsFirst ? KvStage.FindPerformer(decks[deckIndex], stage) : action.PerformanceIdolIndex;
            // The clear is already known to the server, so nothing is shown and only its
            // consequences are applied. An encore follows a challenge stage alone, never another
            // encore.
            if (stage.IsCleared())
                return Clear(context, action, performer, action.Response,
                    action.StageType == eEVENT_STAGE_TYPE.CHALLENGE_STAGE && action.Response.marathon.encore.IsChallenging());
            // The save says first, but the server has counted a play. Returning a later attempt
            // fixes the performer, so that the page does not offer the choice again.
            if (action.IsFirst && stage.playsCount > 0)
                return new EventStageAction(performer, action.Response, action.StageType, action.Schedule);
        }

        // Built after ConfirmAsync because it reads action.Response, which that call has just
        // brought up to date.
        var dataSet = CreateDataSet(context, action, deckIndex);
        await view.SetUpAsync(context, action.IsFirst, decks[deckIndex], dataSet, ct);
        view.Show();
        KvCommonBgManager.I?.SetCommonBgActive(false);
        await view.PlayOpeningEffectAsync(dataSet, isReturned, ct);
        var choice = await KvAwait.Next(Observable.Merge(
            view.OnStartAsObservable().Select(_ => Choice.Start),
            view.OnCancelAsObservable().Select(_ => Choice.Cancel),
            view.OnTimeoutAsObservable().Select(_ => Choice.Timeout)), ct);

        // Giving up and running out of time both leave next null, so no attempt follows; only
        // giving up also calls IgnoreLive.
        var next = choice == Choice.Start ? await AttemptAsync(context, action, dataSet, ct) : null;
        if (choice == Choice.Cancel)
            using (CutinSteps.ShowLoading()) await KvAwait.Done(dataSet.IgnoreLive, ct);
        // Between two attempts at a stage it stays in sight.
        if (next is null || dataSet.IsCleared) view.Hide();
        return next;
    }

    /// <summary>Brings the action's stages up to date, and gives its own.</summary>
    private async ValueTask<KvResponseEventStageInfo> ConfirmAsync(IWorkContext context, EventStageAction action, CancellationToken ct)
    {
        var confirmation = Confirmation(context);
        var answer = await KvAwait.Answer<KvResponseWorkConfirmMarathon>(done =>
            KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.MARATHON_WORK_CONFIRM, done, confirmation.RequestWorkConfirm, _ =>
            {
                view.FadeIn();
                return false;
            }), ct);
        KvLoadingManager.HideAllLoading();
        confirmation.WorkConfirm = answer;
        // Response has no setter, so the told values are copied into it field by field.
        // CreateDataSet and Clear then read them from the action; fields not copied keep their
        // saved values.
        var saved = action.Response.marathon;
        var told = answer.user.marathon;
        saved.challenge = told.challenge;
        saved.encore = told.encore;
        // If the game was closed right after a clear, the save lacks what that has brought; the encore counts on from these totals.
        saved.totalPoint = told.totalPoint;
        saved.exp = told.exp;
        saved.level = told.level;
        return action.StageType == eEVENT_STAGE_TYPE.CHALLENGE_STAGE ? told.challenge : told.encore;
    }

    private async ValueTask<IAction?> AttemptAsync(IWorkContext context, EventStageAction action, KvMarathonChallengeStageDataSet dataSet,
        CancellationToken ct)
    {
        int performer = action.IsFirst ? context.ProduceUnit.FindIndex(view.PerformanceIdol) : action.PerformanceIdolIndex;
        KvEventStageEffectParam parameter;
        // A first attempt sends the chosen index, for example 2. A later one sends -1, while
        // performer still holds her index for the next action.
        using (CutinSteps.ShowLoading())
            parameter = await KvAwait.Answer<KvEventStageEffectParam>(
                done => dataSet.ReqStagePatch(done, view.ApBoost, action.IsFirst ? performer : -1), ct);
        await view.PlayStageEffectAsync(parameter, ct);
        await view.PlayResultAsync(dataSet, ct);

        // Actions built from here on carry this new standing instead of action.Response, which is
        // out of date once the attempt has been made.
        var user = ((KvMarathonChallengeStageResultData)dataSet.Result).UserData;
        if (!dataSet.IsCleared) return new EventStageAction(performer, user, action.StageType, action.Schedule);
        var next = Clear(context, action, performer, user, dataSet.HasEncoreStage);
        bool isElected = KvStage.IsElected(user.marathon.appealTime);
        dataSet.Result.UpdateUserDetail(isElected);
        // The appeal time comes first and carries next with it, so a due encore is not lost. Next
        // is null when there is none.
        return isElected ? new AppealTimeOccurrenceAction(user.marathon.appealTime, action.StageType, next) : next;
    }

    /// <summary>
    /// Adds motivation on each call, so it must run once per clear. HandleAsync keeps to that: the
    /// path after a confirmed clear returns before AttemptAsync could be reached.
    /// </summary>
    private static EventStageAction? Clear(IWorkContext context, EventStageAction action, int performer, KvResponseMarathonUserData user,
        bool hasEncore)
    {
        Motivations(context).Gain(new(context.ProduceUnit.Idols[performer], new Motivation(KvStage.c_ADD_MOTIVATION)));
        if (!hasEncore) return null;
        Confirmation(context).EventStageType = eEVENT_STAGE_TYPE.ENCORE_STAGE;
        return new EventStageAction(user, eEVENT_STAGE_TYPE.ENCORE_STAGE, action.Schedule);
    }

    /// <summary>
    /// Motivation is read now, but the list of weeks is built when the delegate is called. Past
    /// weeks come first and the action's week last, numbered from 1: after three past weeks it is
    /// number 4.
    /// </summary>
    private static KvMarathonChallengeStageDataSet CreateDataSet(IWorkContext context, EventStageAction action, int deckIndex) => new(
        action.Response, action.StageType, deckIndex,
        [.. context.ProduceUnit.Idols.Select(idol => new KvMotivation(context.MotivationOf(idol).Value))],
        () => [.. context.WorkHistories.Select(week => week.Schedule).Append(action.Schedule)
            .Select((week, index) => week.CreateOldAssignment(context.ProduceUnit, context.TaskList, index + 1))]);

    private static IdolMotivationContext Motivations(IWorkContext context) => context.SubContextRegistry.Find<IdolMotivationContext>()!;

    private static WorkConfirmContext Confirmation(IWorkContext context) => context.SubContextRegistry.Find<WorkConfirmContext>()!;
}
