namespace Kv.Work;

/// <summary>What came of a week, in the order in which it is to be handled.</summary>
public sealed class WorkResult(IEnumerable<IAction>? actions)
{
    public IReadOnlyList<IAction> Actions { get; } = [.. actions ?? []];

    public override string ToString() => $"{{ Actions = [{string.Join(", ", Actions)}] }}";
}
