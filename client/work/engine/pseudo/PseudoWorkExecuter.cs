namespace Kv.Work;

/// <summary>Works a week without server or screen: an idol gains ten for each who shares her task, herself included.</summary>
public sealed class PseudoWorkExecuter : IWorkExecuter
{
    private const int GainPerIdol = 10;

    public ValueTask<WorkResult> ExecuteAsync(IWorkContext context, Schedule schedule, CancellationToken ct) => new(new WorkResult(
    [
        new IdolMotivationGainAction(schedule.Assignments.SelectMany(assignment => assignment.Idols,
            (assignment, idol) => new MotivationGain(idol, new(assignment.Idols.Count * GainPerIdol)))),
    ]));

    public ValueTask ShowResultAsync(IWorkContext context, Schedule schedule, CancellationToken ct) => default;

    public ValueTask HideAsync(CancellationToken ct) => default;
}
