/*
 * Extends the common work loop with what an event needs: its menu, its executer, and handlers for
 * the confirmation, stage and appeal-time actions. CreateAsync first requests the idols' voices,
 * then has the base class build the shared views, adds the stage view, and assembles everything
 * into a WorkManager.
 */
namespace Kv.Work;

/// <summary>Builds the loop of an event's run: the weeks, the stages between them, and the appeal times that those bring.</summary>
/// <param name="screenOnSuspended">The event's top.</param>
public sealed class MarathonWorkManagerFactory(
    KvMasterMarathonQuest masterEventQuest, IWorkContextRepository contextRepository, AutoModeFlag autoModeFlag,
    int autoInputIntervalMilliSec, KvCallbackStack backKeyCallbackStack, IViewProvider viewProvider, IWorkViewSettings workViewSettings,
    IStageViewSettings stageViewSettings, KvScreenDef.eSCREENPATHTYPE screenOnSuspended)
    : WorkManagerFactory(masterEventQuest, contextRepository, autoModeFlag, autoInputIntervalMilliSec, backKeyCallbackStack, viewProvider,
        workViewSettings)
{
    /// <summary>
    /// The base class sees only the general quest; this keeps the event's type, for marathonId and
    /// motivationId.
    /// </summary>
    private readonly KvMasterMarathonQuest quest = masterEventQuest;

    /// <summary>
    /// Suspending only requests the given screen and leaves the save alone, while aborting asks the
    /// player and names the event's cancel call. An event that can't be found gives an empty title
    /// in that question.
    /// </summary>
    public static WorkMenuDialog.Parameter CreateMenuDialogParameter(WorkContext context, KvScreenDef.eSCREENPATHTYPE screenOnSuspended) =>
        new()
        {
            Context = context,
            SuspendButtonText = KvLocalizeManager.Format(KvLocalizeCode.c_WORK__WORK_MENU_BACK_TO_EVENT_TOP),
            OnSuspend = _ => KvUIManager.ReqScreen(screenOnSuspended),
            OnAbort = _ => WorkCalls.AskToAbort(
                KvLocalizeManager.Format(KvLocalizeCode.c_WORK__CANCEL_PRODUCE_MARATHON, FindEvent(context.EventId)?.title ?? ""),
                KvAPIDef.eAPITYPE.MARATHON_WORK_CANCEL, new() { eventId = context.EventId }),
        };

    public override async ValueTask<WorkManager> CreateAsync(WorkContext context, SceneObject viewRoot, IFadeEffect fadeEffect,
        Observable<Unit> playerInput, CancellationToken ct)
    {
        // One voice request per idol; all must report done before any view is built.
        var voices = context.ProduceUnit.Idols.Select(idol => new ValueTask(
            KvAwait.Done(done => KvUIAudioPlayer.RequestSystemVoice(idol.CharacterId, done, ""), ct)));
        await voices.AllAsync();
        var views = await CreateViewsAsync(context, viewRoot, fadeEffect, playerInput,
            new MasterQuestWorkProvider<KvMasterMarathonQuestWork>(),
            KvMasterManager.GetMasterData<KvMasterMarathonQuestMotivation>()[quest.motivationId],
            new MarathonTipsEventHandler(quest.marathonId), CreateMenuDialogParameter(context, screenOnSuspended), ct);
        // Comes after CreateViewsAsync because it needs the executer view. It is given only the
        // auto ticks, not the merged click source.
        var stage = await ViewProvider.ProvideAsync<EventStageActionHandlerView>(viewRoot, ct);
        await stage.InitializeAsync(context, views.Working, fadeEffect, stageViewSettings, AutoModeFlag, AutoTicks, ct);

        var keys = BackKeyCallbackStack;
        // The three handlers match the actions that an event adds to the loop:
        // MarathonWorkExecuter returns the first two kinds, and an appeal time follows from a
        // stage.
        return Assemble(context, views,
            new MarathonWorkExecuter(context.EventId, views.Gainer, quest.acquireFriendshipExp, quest.acquireTrustExp, views.Working,
                AutoModeFlag, keys),
            new CheckWorkConfirmActionHandler(keys), new EventStageActionHandler(keys, stage),
            new AppealTimeOccurrenceActionHandler(FindEvent(quest.marathonId), viewRoot, keys, fadeEffect, views.ClickSource));
    }

    /// <summary>Also one that has ended during the run.</summary>
    private static KvResponseMarathonData? FindEvent(int eventId) =>
        KvEventContainer.I.GetAccessibleEvent().Find(x => x.IsEqualId(eventId))?.GetData() as KvResponseMarathonData;
}
