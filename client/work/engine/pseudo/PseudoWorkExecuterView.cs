/*
 * Completes every call at once and ignores its arguments, so a week passes without waiting for a
 * display.
 */
namespace Kv.Work;

/// <summary>Shows nothing.</summary>
public sealed class PseudoWorkExecuterView : IWorkExecuterView
{
    public ValueTask ShowAsync(IWorkContext context, Schedule schedule, bool withEffects, CancellationToken ct) => default;

    public ValueTask HideAsync(CancellationToken ct) => default;

    public void FixSortingOrder() { }
}
