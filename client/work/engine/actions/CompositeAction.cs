namespace Kv.Work;

/// <summary>Several actions that count as one step: after a kill they all run again.</summary>
public sealed class CompositeAction(IEnumerable<IAction> actions) : IAction
{
    private readonly IAction[] actions = [.. actions];

    public IReadOnlyList<IAction> Actions => actions;
}
