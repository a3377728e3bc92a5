/*
 * Sends the start request for a quest and deck, then turns the answer into the context that the
 * run works on. Missions are read from the local master table and the player's earlier clears are
 * applied to them. Idols, tasks and weeks come from the answer.
 */
namespace Kv.Work;

/// <summary>Starts a main quest on the server, and makes a run of its plan.</summary>
/// <param name="clearedMissionIds">What the player has cleared before.</param>
public sealed class ZorviProStoryWorkContextFactory(KvMasterMainQuest masterMainQuest, KvUserDeck userDeck, List<int> clearedMissionIds)
    : IWorkContextProvider
{
    public async ValueTask<WorkContext?> ProvideAsync(CancellationToken ct)
    {
        int questId = (int)masterMainQuest.keyId;
        var request = new KvRequestWorkStart
        {
            questId = questId, deckId = userDeck.id,
            questCoefficientId = KvAPICacheData.GetQuestCoefficientsCache().GetCurrentCoefficientId(),
        };
        var (unit, tasks, weeks) =
            await WorkCalls.StartAsync<KvMasterMainQuestWork>(KvAPIDef.eAPITYPE.WORK_START, request, masterMainQuest, userDeck, ct);
        var missions = new WorkMissionContext(KvMasterManager.GetMasterData<KvMasterMainQuestConditionMission>().Values
            .Where(row => row.questId == questId).Select(row => new WorkMission((int)row.keyId)));
        // Only missions of this quest can be marked: with missions 1, 2 and 3 here and 2 and 9
        // cleared before, 2 is marked and 9 is ignored.
        foreach (var mission in missions.Missions.Where(x => clearedMissionIds.Contains(x.MissionId))) missions.MarkAsCleared(mission);
        // The return type allows null, but this method always returns a context once the start
        // call has succeeded.
        return new(questId, -1, unit, tasks,
            weeks.Select(x => new ZorviProStoryWeekCondition(x.Plan.isUpgrade, x.Requests, x.Plan.assignments, x.Plan.hasRewards)),
            [
                new IdolMotivationContext(unit.Idols), new IdolFriendshipContext(true, unit.Idols), new IdolTrustContext(unit.Idols),
                missions,
            ]);
    }
}
