/*
 * SetUp simulates the produce idol on each task and stores the best one, which the observable then
 * repeats at each tick while auto mode is on. SetUp therefore has to run before a tick may count.
 */
namespace Kv.Work;

/// <summary>Picks the task that promises the produce idol most; of equals the first.</summary>
public sealed class MostEfficientAutoTaskSelector(IIdolMotivationGainer motivationGainer, IAutoModeFlag autoModeFlag,
                                                  int autoSelectMilliSec) : IAutoTaskSelector
{
    private Task selectedTask;

    public Observable<Task> OnTaskSelectedAsObservable() =>
        Observable.Interval(TimeSpan.FromMilliseconds(autoSelectMilliSec)).Where(_ => autoModeFlag.IsEnabled).Select(_ => selectedTask);

    public void SetUp(IWorkContext context, Idol produceIdol, AssignmentsBuilder assignmentWithoutProduceIdol)
    {
        if (context.CurrentWeekCondition is not IIdolRequestWeekCondition week)
            throw new WorkPartException($"IIdolRequestWeekCondition を継承する必要があります : {context.CurrentWeekCondition.GetType().FullName}");
        // Throws when the produce idol has no request this week.
        var request = week.IdolRequests.First(x => x.Idol == produceIdol);
        // The idol joins a new list made for the simulation, so the builder still lacks the
        // produce idol afterwards. Simulated values of 5, 8 and 8 give the second task.
        selectedTask = context.TaskList.MaxBy(task =>
            motivationGainer.Simulate(true, request, new(task, [.. assignmentWithoutProduceIdol[task], produceIdol])).Value);
    }
}
