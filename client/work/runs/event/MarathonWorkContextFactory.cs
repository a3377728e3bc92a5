/*
 * Sends the start and then the confirm request, and turns the returned plan into a WorkContext
 * with one MarathonWeekCondition per week. The sub-contexts carry what the later steps share:
 * motivation, friendship, trust, appeal time and the server's confirmation.
 */
namespace Kv.Work;

/// <summary>Starts an event's quest on the server, and makes a run of its plan. Each call sends the start again.</summary>
public sealed class MarathonWorkContextFactory(KvMasterMarathonQuest masterEventQuest, KvUserDeck userDeck,
                                               KvResponseEventAppealTime? appealTime) : IWorkContextProvider
{
    public async ValueTask<WorkContext?> ProvideAsync(CancellationToken ct)
    {
        int eventId = masterEventQuest.marathonId;
        int questId = (int)masterEventQuest.keyId;
        var (unit, tasks, weeks) = await WorkCalls.StartAsync<KvMasterMarathonQuestWork>(KvAPIDef.eAPITYPE.MARATHON_WORK_START,
            new() { eventId = eventId, questId = questId, deckId = userDeck.id }, masterEventQuest, userDeck, ct);
        // The same request is kept in WorkConfirmContext, so a run that is read back can ask
        // again. Because the answer is stored with it, CheckWorkConfirmActionHandler sends nothing
        // in a fresh run.
        var request = new KvRequestWorkConfirm { eventId = eventId };
        var confirm = await WorkCalls.SendAsync<KvResponseWorkConfirmMarathon>(KvAPIDef.eAPITYPE.MARATHON_WORK_CONFIRM, request, null, ct);
        return new(questId, eventId, unit, tasks,
            from week in weeks
            let plan = week.Plan
            select new MarathonWeekCondition(plan.isUpgrade, week.Requests, plan.assignments, plan.hasRewards, plan.hasChallenge),
            [
                new IdolMotivationContext(unit.Idols), new IdolFriendshipContext(false, unit.Idols), new IdolTrustContext(unit.Idols),
                new InitialIdolTrustContext(unit.Idols), new AppealTimeContext(appealTime), new WorkConfirmContext(request, confirm),
            ]);
    }
}
