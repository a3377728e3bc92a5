/*
 * Opens a run straight from a component's settings, without the screens that normally lead to it.
 * When enabled, it either shows the result of a stored run or calls StartAsync, which discards an
 * open run that does not fit, resumes one that does or builds a new one from the first deck, and
 * hands it to the starter for the story or the marathon.
 */
namespace Kv.Work.Debug;

/// <summary>For developers: put into any template, it starts or resumes a run of the first deck when it is shown.</summary>
public class WorkDebugBehaviour : Component
{
    /// <summary>
    /// A key into the marathon quests if isEvent is set, otherwise into the main quests.
    /// </summary>
    public int questId;
    /// <summary>
    /// In a story run isDos has no effect.
    /// </summary>
    public bool isEvent, isDos, auto;

    /// <summary>A saved run is thrown away even if it fits.</summary>
    public bool cancellAll;

    public int autoInputIntervalInMilliSec = 1000;

    /// <summary>Shows only the result of the run that lies in <see cref="contextFileNameInSkip"/>.</summary>
    public bool skip;

    public string contextFileNameInSkip = "";

    protected override void OnEnabled()
    {
        // With skip set, nothing opens if the file holds no run or it cannot be loaded.
        if (!skip) KvAwait.Start(StartAsync(Lifetime).AsTask());
        else if (new PersistentWorkContextRepository(contextFileNameInSkip) is var file && file.HasStoredContext()
                 && file.Load() is { } run)
        {
            WorkSession.RequestResult(run, false,
                (_, _) => KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MY_PAGE));
        }
    }

    /// <summary>
    /// Needs at least one deck in the category.
    /// </summary>
    private static KvUserDeck FirstDeck(KvUserDecks.Category category) => KvUserData.GetUserDecks().GetClonedDecks(category)[0];

    private async ValueTask StartAsync(CancellationToken ct)
    {
        var eventQuest = isEvent ? KvMasterManager.GetMasterData<KvMasterMarathonQuest>()[questId] : null;
        // For a story quest the event is -1, and a saved run must carry the same value to fit.
        int eventId = eventQuest?.marathonId ?? -1;
        var repository = new PersistentWorkContextRepository();
        var open = await WorkContinuationUtility.InquiryAsync(eventId, repository, ct);
        // Quest and event must both match: a saved run of (12, -1) is discarded when (12, 3) is
        // asked for.
        if (cancellAll || !open.IsRecoverable || open is OldWorkContinuationData || (open.QuestId, open.EventId) != (questId, eventId))
            await open.DiscardAsync(ct);

        // Looked up only after the discard, so a run just thrown away is not resumed. If this
        // stays null, a factory below supplies a new run.
        IWorkContextProvider? provider = repository.HasStoredContext() ? new RepositoryWorkContextProvider(repository) : null;
        if (eventQuest is null)
        {
            var quest = KvMasterManager.GetMasterData<KvMasterMainQuest>()[questId];
            var cache = KvAPICacheData.GetQuestsCache();
            // GetQuests is used without a null check below, so the cache has to be filled first.
            await KvAwait.Done(cache.FetchIfMissing, ct);
            provider ??= new ZorviProStoryWorkContextFactory(quest, FirstDeck(KvUserDecks.Category.MainQuest),
                cache.GetQuests()!.quest.clearedConditionMissionIds);
            ZorviProStoryWorkStarter.StartWork(quest, provider, repository, auto, autoInputIntervalInMilliSec);
            return;
        }
        // The stages read the event from the registry, where its top would have put it.
        var request = new KvRequestMarathonGeneric { user_id = KvDef.GetUserID(), marathonId = eventId };
        // Fetched for a resumed run as well; only the appeal time is for new runs alone.
        var detail = KvEventContainer.I.LatestMarathonDetail =
            await WorkCalls.SendAsync<KvResponseMarathonDetail>(KvAPIDef.eAPITYPE.MARATHON_DETAIL, request, null, ct);
        provider ??= new MarathonWorkContextFactory(eventQuest, FirstDeck(KvUserDecks.Category.Marathon), detail.user.marathon.appealTime);
        if (isDos)
            MarathonWorkStarter.StartDramaOnStageWork(eventQuest, provider, repository, auto, autoInputIntervalInMilliSec, null, null);
        else MarathonWorkStarter.StartMarathonWork(eventQuest, provider, repository, auto, autoInputIntervalInMilliSec, null, null);
    }
}
