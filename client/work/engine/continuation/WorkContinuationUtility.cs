/*
 * Finds out which run is open and picks the object that can describe and discard it. InquiryAsync
 * asks the server first, then looks for a save of the main quest's screen, then for one of the
 * engine, and falls back to the server's answer or to none. CancelAsync is the shared way by which
 * those objects end a run on the server.
 */
namespace Kv.Work;

/// <summary>What the ways into work ask before they start anything.</summary>
public static class WorkContinuationUtility
{
    /// <summary>Waits for the server through all retries. A saved run of the main quest comes before any other.</summary>
    /// <param name="eventId">The event that runs; below 1 for none.</param>
    public static async Task<IWorkContinuationData> InquiryAsync(int eventId, IWorkContextRepository workContextRepository,
        CancellationToken ct)
    {
        var server = await AskServerAsync(eventId, ct);
        if (KvScreenWorkGroup.LoadInputParamByLocal() is { } old)
        {
            // Quest and event must both match: a server run (12, -1) agrees with a save (12, -1),
            // but not with (12, 3). The unit is not compared.
            bool agrees = server is not null && (server.QuestId, server.EventId) == (old.questId, old.eventId);
            return new OldWorkContinuationData(new(true, agrees, agrees), old.MakeQuestInfo(), old.deckId);
        }
        // A stored context that loads as null falls through to the server's answer.
        if (workContextRepository.HasStoredContext() && workContextRepository.Load() is { } saved)
            return new WorkContinuationData(saved.QuestId, saved.EventId, saved.ProduceUnit.UnitId, workContextRepository, server);
        return server ?? (IWorkContinuationData)NoneWorkContinuationData.Default;
    }

    internal static async System.Threading.Tasks.Task CancelAsync(KvAPIDef.eAPITYPE call, KvRequestWorkConfirm? request,
        CancellationToken ct)
    {
        // The callback sets the flag that ends the wait. Cancelling ct ends only the wait, since
        // the request has already gone out.
        bool isAnswered = false;
        KvAPIManager.ReqAPI<KvResponseNull>(call, _ => isAnswered = true, request);
        await Frames.Until(() => isAnswered, ct);
    }

    private static async Task<ServerWorkContinuationData?> AskServerAsync(int eventId, CancellationToken ct)
    {
        KvResponseWorkConfirm? normal = null, ofEvent = null;
        var calls = new KvAPICacheCluster();
        calls.AddCache<KvResponseWorkConfirmNormal>(KvAPIDef.eAPITYPE.WORK_CONFIRM, answer => normal = answer);
        if (eventId > 0)
        {
            calls.AddCache<KvResponseWorkConfirmMarathon>(KvAPIDef.eAPITYPE.MARATHON_WORK_CONFIRM, answer => ofEvent = answer,
                new KvRequestWorkConfirm { eventId = eventId });
        }
        KvAPIManager.ReqAPIParallel(calls);
        // Without an event, only the normal answer is awaited; waiting for ofEvent would never
        // end, as no such call was added.
        await Frames.Until(() => normal is not null && (eventId < 1 || ofEvent is not null), ct);
        // An event's run comes before a normal one, which gets the event id -1.
        return Open(ofEvent, eventId) ?? Open(normal, -1);

        // No answer, or one that is not in progress, gives null; isJustStarting becomes
        // IsRecoverable.
        static ServerWorkContinuationData? Open(KvResponseWorkConfirm? answer, int eventId) =>
            answer?.IsInProgress() == true ? new(answer.questId, eventId, answer.deckId, answer.isJustStarting) : null;
    }
}
