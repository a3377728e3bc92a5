/*
 * Shows a week's work, reports it to the server if it has rewards, and returns the actions that
 * the loop handles next. In a week with a stage it also has that stage opened and adds the actions
 * that lead into it.
 */
namespace Kv.Work;

/// <summary>Works a week of an event, and has the server open the stage that follows it.</summary>
public sealed class MarathonWorkExecuter(int eventId, IIdolMotivationGainer idolMotivationGainer, int idolFriendshipExp, int idolTrustExp,
                                         IWorkExecuterView view, AutoModeFlag autoModeFlag, KvCallbackStack backKeyCallbackStack)
    : ReservedWeekExecuter<MarathonWeekCondition>(idolMotivationGainer, idolFriendshipExp, idolTrustExp, view)
{
    public override async ValueTask<WorkResult> ExecuteAsync(IWorkContext context, Schedule schedule, CancellationToken ct)
    {
        const KvDef.eEVENT_STAGE_TYPE challenge = KvDef.eEVENT_STAGE_TYPE.CHALLENGE_STAGE;
        var week = WeekOf(context);
        using var blocked = backKeyCallbackStack.Block();
        shown = true;
        await View.ShowAsync(context, schedule, withEffects: true, ct);
        var update = !week.HasRewards ? null : WorkCalls.SendAsync<KvResponseWorkUpdate>(KvAPIDef.eAPITYPE.MARATHON_WORK_UPDATE,
            new KvRequestWorkUpdate { eventId = eventId, assignments = context.ListAssignments(schedule) }, autoModeFlag, ct);
        // Requested before the week's update is awaited, so the two calls can overlap. The week
        // number is one above CurrentWeek: 2 is sent as 3.
        var opening = !week.HasStage ? null : WorkCalls.SendAsync<KvResponseMarathonChallengeStage>(
            KvAPIDef.eAPITYPE.MARATHON_CHALLENGE_STAGE_POST,
            new KvRequestChallengeStageStart { marathonId = eventId, weekNum = context.CurrentWeek + 1 }, autoModeFlag, ct);

        var worked = await CollectAsync(context, schedule, update);
        if (opening is null) return new([worked]);
        var stage = await opening;
        KvLoadingManager.HideAllLoading();
        context.SubContextRegistry.Find<WorkConfirmContext>()!.EventStageType = challenge;
        // The order matters: the week's own results come first, and the confirmation must be
        // present before the stage is handled.
        return new([worked, new CheckWorkConfirmAction(), new EventStageAction(stage.user, challenge, schedule)]);
    }
}
