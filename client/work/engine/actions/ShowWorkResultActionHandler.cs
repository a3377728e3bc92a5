/*
 * Shows the week only when the action says that nothing has been shown yet, and fixes the view's
 * sorting order in both cases.
 */
namespace Kv.Work;

/// <summary>Brings the week back onto the screen after a restart.</summary>
public sealed class ShowWorkResultActionHandler(IWorkExecuterView view, KvCallbackStack backKeyCallbackStack)
    : ActionHandler<ShowWorkResultAction>
{
    protected override async ValueTask<IAction?> HandleAsync(IWorkContext context, ShowWorkResultAction action, CancellationToken ct)
    {
        if (!action.IsShown)
        {
            // The back key is free again as soon as the view has been shown, or if showing it
            // fails.
            using (BlockBackKey(backKeyCallbackStack)) await view.ShowAsync(context, action.Schedule, withEffects: true, ct);
        }
        view.FixSortingOrder();
        return null;
    }
}
