/*
 * Handles an appeal time that a stage has brought: plays the cut-in, asks the server to reset the
 * time, stores the answer in the run's AppealTimeContext and passes on the action that follows.
 * The back key stays blocked until the handler returns.
 */
using Kv.CutinEffect;

namespace Kv.Work;

/// <summary>Announces an appeal time, and then has the server start it anew, so that the show takes none of its seconds.</summary>
/// <param name="marathonData">Without it nothing is shown.</param>
public sealed class AppealTimeOccurrenceActionHandler(KvResponseMarathonData? marathonData, SceneObject viewRoot,
    KvCallbackStack backKeyCallbackStack, IFadeEffect fadeEffect, Observable<Unit> clickSource) : ActionHandler<AppealTimeOccurrenceAction>
{
    protected override async ValueTask<IAction?> HandleAsync(IWorkContext context, AppealTimeOccurrenceAction action, CancellationToken ct)
    {
        var appeal = context.SubContextRegistry.Find<AppealTimeContext>()!;
        if (!action.NeedToProcess)
        {
            // A run that was read back takes the time as it was saved, with no cut-in and no call.
            appeal.AppealTime = action.OccurredAppealTime;
            return action.NextAction;
        }
        using var blocked = BlockBackKey(backKeyCallbackStack);
        int eventId = context.SubContextRegistry.Find<WorkConfirmContext>()!.RequestWorkConfirm.eventId;
        // Created before the context is overwritten below, so it receives both the time held so
        // far and the new one.
        using var cutin = marathonData is null ? null : AppealTimeOccurrenceCutin.Create(viewRoot, appeal.AppealTime,
            action.OccurredAppealTime, KvAppealTimeShow.BackgroundOf(marathonData, action.StageType),
            KvAppealTimeShow.DrawFocusCostume(eventId), clickSource);
        if (cutin is not null)
        {
            // Not awaited, so the cut-in plays while the screen fades in.
            KvAwait.Start(fadeEffect.FadeInAsync(ct).AsTask());
            await cutin.PlayAsync(ct);
        }

        var detail = await WorkCalls.SendAsync<KvResponseMarathonDetail>(KvAPIDef.eAPITYPE.MARATHON_APPEAL_TIME_RESET,
            new KvRequestMarathonGeneric { user_id = KvDef.GetUserID(), marathonId = eventId }, null, ct);
        appeal.AppealTime = detail.user.marathon.appealTime;
        KvEventContainer.I.LatestMarathonDetail?.user.marathon.appealTime = appeal.AppealTime;
        KvLoadingManager.HideAllLoading();
        // The bonus may already be over by the server's answer; the player is then told before the
        // fade-out.
        if (appeal.ValidAppealTime is null) await KvAwait.Done(KvAppealTimeShow.TellOfEnd, ct);
        await fadeEffect.FadeOutAsync(ct);
        return action.NextAction;
    }
}
