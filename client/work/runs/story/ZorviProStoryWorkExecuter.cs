/*
 * Shows the week's work through the view, then reports the assignments to the server if the week
 * has rewards, and returns one collected result.
 */
namespace Kv.Work;

/// <summary>Works a week of a main quest.</summary>
public sealed class ZorviProStoryWorkExecuter(IIdolMotivationGainer idolMotivationGainer, int idolFriendshipExp, int idolTrustExp,
                                              IWorkExecuterView view, AutoModeFlag autoModeFlag)
    : ReservedWeekExecuter<ZorviProStoryWeekCondition>(idolMotivationGainer, idolFriendshipExp, idolTrustExp, view)
{
    public override async ValueTask<WorkResult> ExecuteAsync(IWorkContext context, Schedule schedule, CancellationToken ct)
    {
        var week = WeekOf(context);
        await View.ShowAsync(context, schedule, withEffects: true, ct);
        // Not awaited here: the pending call, or null for a week without rewards, goes to
        // CollectAsync. It is sent only after the view has finished showing.
        var update = !week.HasRewards ? null : WorkCalls.SendAsync<KvResponseWorkUpdate>(KvAPIDef.eAPITYPE.WORK_UPDATE,
            new KvRequestWorkUpdate { assignments = context.ListAssignments(schedule) }, autoModeFlag, ct);
        return new([await CollectAsync(context, schedule, update)]);
    }
}
