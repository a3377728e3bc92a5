/*
 * Announces an item by a cut-in and leaves the context as it is.
 */
using Kv.CutinEffect;

namespace Kv.Work;

/// <summary>Lets an item drop in.</summary>
public sealed class RewardActionHandler(SceneObject cutinParent, KvCallbackStack backKeyCallbackStack, Observable<Unit> closeSource)
    : CutinActionHandler<RewardAction>(backKeyCallbackStack)
{
    /// <summary>
    /// The lambda runs inside PlayAsync, so the master row is looked up only once the back key is
    /// blocked.
    /// </summary>
    protected override ValueTask<IAction?> HandleAsync(IWorkContext context, RewardAction action, CancellationToken ct) =>
        PlayAsync(() => new WorkItemGetCutin(cutinParent, action.MasterItem!, action.Quantity, closeSource), ct);
}
