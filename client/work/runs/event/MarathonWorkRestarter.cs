namespace Kv.Work;

/// <summary>Brings an event's run back after the player has left a stage for the shop.</summary>
public static class MarathonWorkRestarter
{
    /// <summary>All that a work screen for the run needs beside its save.</summary>
    public sealed record Parameter(
        KvMasterMarathonQuest masterQuest, IWorkViewSettings workViewSettings, IStageViewSettings stageViewSettings,
        int autoInputIntervalInMilliSec, KvScreenDef.eSCREENPATHTYPE screenOnSuspended, Action<WorkContext, AutoModeFlag> onCompleted);

    [OfPlayer] private static Parameter? WorkParameter;

    public static void SetRestartParameter(Parameter parameter) => WorkParameter = parameter;

    public static void ClearRestartParameter() => WorkParameter = null;

    /// <summary>Prepares the work screen, with auto mode off; the caller requests it. Does nothing outside a run.</summary>
    public static void WorkRestartSetUp()
    {
        var repository = new PersistentWorkContextRepository();
        if (WorkParameter is not { } run || !repository.HasStoredContext()) return;
        HandOver(run, new RepositoryWorkContextProvider(repository), repository, auto: false, context =>
        {
            FoldInTrust(context);
            return true;
        });
    }

    internal static void HandOver(Parameter run, IWorkContextProvider provider, IWorkContextRepository repository, bool auto,
                                  Predicate<WorkContext> onContextProvided)
    {
        var session = new WorkSession(auto);
        session.HandOver(provider, new MarathonWorkManagerFactory(run.masterQuest, repository, session.AutoModeFlag,
            run.autoInputIntervalInMilliSec, session.BackKeys, session.Views, run.workViewSettings, run.stageViewSettings,
            run.screenOnSuspended), run.onCompleted, onContextProvided);
    }

    /// <summary>Adds to a run the trust that its idols have gained elsewhere, once.</summary>
    internal static void FoldInTrust(WorkContext context)
    {
        // After the last week the gain may be the run's own: the server has heard of its end.
        if (context.Remain == 0 || context.SubContextRegistry.Find<InitialIdolTrustContext>() is not { } initial) return;
        var trusts = context.SubContextRegistry.Find<IdolTrustContext>()!;
        foreach (var idol in context.ProduceUnit.Idols)
            if (initial.ComputeExpDifference(idol) is not 0 and var gained) trusts.AddExp(idol, gained);
        initial.Sync();
    }
}
