namespace Kv.Work;

/// <summary>Hands a composite's actions to handlers of its own, none of which may ask for a follow-up.</summary>
public sealed class CompositeActionHandler(IEnumerable<IActionHandler> actionHandlers) : ActionHandler<CompositeAction>
{
    private readonly IActionHandler[] actionHandlers = [.. actionHandlers];

    protected override async ValueTask<IAction?> HandleAsync(IWorkContext context, CompositeAction action, CancellationToken ct)
    {
        foreach (var inner in action.Actions)
        {
            if (await actionHandlers.First(handler => handler.CanHandle(inner)).HandleAsync(context, inner, ct) is not null)
                throw new WorkPartException("CompositeAction内で追加のIActionを生成することはできません");
        }
        return null;
    }
}
