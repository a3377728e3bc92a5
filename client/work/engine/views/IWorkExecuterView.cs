/*
 * Shows the schedule of a week and hides it again, both asynchronously and cancellable by token.
 */
namespace Kv.Work;

/// <summary>Shows a week being worked.</summary>
public interface IWorkExecuterView : IView
{
    ValueTask ShowAsync(IWorkContext context, Schedule schedule, bool withEffects, CancellationToken ct);

    ValueTask HideAsync(CancellationToken ct);

    void FixSortingOrder();
}
