namespace Kv.Work;

/// <summary>The handler of one type of action.</summary>
public abstract class ActionHandler<T> : IActionHandler where T : IAction
{
    public bool CanHandle(IAction action) => action is T;

    public ValueTask<IAction?> HandleAsync(IWorkContext context, IAction action, CancellationToken ct) =>
        HandleAsync(context, (T)action, ct);

    protected abstract ValueTask<IAction?> HandleAsync(IWorkContext context, T action, CancellationToken ct);

    /// <summary>The back key does nothing until the result is disposed.</summary>
    protected static IDisposable BlockBackKey(KvCallbackStack backKeyCallbackStack) => backKeyCallbackStack.Block();
}
