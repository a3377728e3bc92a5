namespace Kv.Work;

/// <summary>Applies and shows the actions that it accepts.</summary>
public interface IActionHandler
{
    bool CanHandle(IAction action);

    /// <returns>An action to be handled next, or null.</returns>
    ValueTask<IAction?> HandleAsync(IWorkContext context, IAction action, CancellationToken ct);
}
