/*
 * Loads and initializes the three views of the work screen in CreateViewsAsync, and joins them
 * with an executer and action handlers in Assemble. A subclass's CreateAsync calls the first,
 * builds its own executer and handlers from the Views it gets back, and passes them to the second.
 * Taps and auto-mode ticks are merged once and travel in Views, so the views and the reward
 * handlers answer to the same source. The auto-mode flag and the back-key stack come from the
 * caller and are not disposed here.
 */
namespace Kv.Work;

/// <summary>Builds a loop on the three views of the work screen. A kind of run adds its menu, its executer and further handlers.</summary>
public abstract class WorkManagerFactory(
    KvMasterQuest quest, IWorkContextRepository contextRepository, AutoModeFlag autoModeFlag, int autoInputIntervalMilliSec,
    KvCallbackStack backKeyCallbackStack, IViewProvider viewProvider, IWorkViewSettings workViewSettings) : IWorkManagerFactory
{
    protected AutoModeFlag AutoModeFlag => autoModeFlag;

    protected KvCallbackStack BackKeyCallbackStack => backKeyCallbackStack;

    protected IViewProvider ViewProvider => viewProvider;

    /// <summary>
    /// Each read asks the flag for a tick source again; the interval is in milliseconds.
    /// </summary>
    protected Observable<Unit> AutoTicks => autoModeFlag.TicksEvery(autoInputIntervalMilliSec);

    public abstract ValueTask<WorkManager> CreateAsync(WorkContext context, SceneObject viewRoot, IFadeEffect fadeEffect,
                                                       Observable<Unit> playerInput, CancellationToken ct);

    /// <summary>From now on the back key opens the menu, whenever no step has taken it.</summary>
    protected async ValueTask<Views> CreateViewsAsync(
        WorkContext context, SceneObject viewRoot, IFadeEffect fadeEffect, Observable<Unit> playerInput, IMasterQuestWorkProvider works,
        KvMasterQuestMotivaion rule, ITipsEventHandler tips, WorkMenuDialog.Parameter menu, CancellationToken ct)
    {
        int interval = autoInputIntervalMilliSec;
        var gainer = new IdolMotivationGainer(rule);
        var clicks = playerInput.Merge(AutoTicks);
        // Pushed before the first await, so the menu lies beneath whatever the views and handlers
        // put on the stack later.
        backKeyCallbackStack.Push(() => WorkMenuDialog.Open(menu, autoModeFlag));

        var idols = await viewProvider.ProvideAsync<IdolSelectorView>(viewRoot, ct);
        // Gets both the merged source and the bare taps, so a player's touch can be told from a
        // tick. The task view below gets neither.
        await idols.InitializeAsync(context, works, autoModeFlag, new MinMotivationAutoIdolSelector(autoModeFlag, interval), interval,
            fadeEffect, tips, menu, workViewSettings, clicks, playerInput, ct);
        var tasks = await viewProvider.ProvideAsync<TaskSelectorView>(viewRoot, ct);
        // Trust comes before friendship in this argument list, but after it in the one for the
        // executer view.
        await tasks.InitializeAsync(context, gainer, works, quest.acquireTrustExp, quest.acquireFriendshipExp, autoModeFlag,
            new MostEfficientAutoTaskSelector(gainer, autoModeFlag, interval), interval, fadeEffect, menu, workViewSettings, ct);
        var working = await viewProvider.ProvideAsync<WorkExecuterView>(viewRoot, ct);
        await working.InitializeAsync(context, works, autoModeFlag, new IdolWorkResultDecider(rule), fadeEffect, workViewSettings,
            quest.acquireFriendshipExp, quest.acquireTrustExp, clicks, playerInput, ct);
        return new(viewRoot, idols, tasks, working, gainer, clicks);
    }

    protected WorkManager Assemble(WorkContext context, Views views, IWorkExecuter executer, params IEnumerable<IActionHandler> further)
    {
        var root = views.Root;
        var keys = backKeyCallbackStack;
        var clicks = views.ClickSource;
        // These six enter the manager's list as one handler, ahead of those that a subclass adds.
        var ofWeek = new CompositeActionHandler(
        [
            new ShowWorkResultActionHandler(views.Working, keys), new IdolMotivationGainActionHandler(views.Working, keys),
            new IdolFriendshipGetActionHandler(root, keys, clicks), new IdolTrustGetActionHandler(root, keys, clicks),
            new RewardActionHandler(root, keys, clicks), new IdolScoutActionHandler(root, keys, clicks),
        ]);
        return new(context, contextRepository, new(views.Idols), new TemporaryAssignmentsBuilder(), new(views.Tasks), executer,
            [ofWeek, .. further]);
    }

    /// <param name="ClickSource">The player's taps and the ticks of auto mode.</param>
    protected sealed record Views(SceneObject Root, IdolSelectorView Idols, TaskSelectorView Tasks, WorkExecuterView Working,
                                  IIdolMotivationGainer Gainer, Observable<Unit> ClickSource);
}
