namespace Kv.Work;

/// <summary>A finished week with all of its actions, follow-ups included, in the order in which they were handled.</summary>
public sealed class WorkHistory(Schedule schedule, IEnumerable<IAction> actions)
{
    private readonly IAction[] actions = [.. actions];

    public Schedule Schedule { get; } = schedule;

    public IReadOnlyList<IAction> Actions => actions;

    public override string ToString() => $"{{ Schedule = {Schedule}, Actions = [{string.Join(", ", Actions)}] }}";
}
