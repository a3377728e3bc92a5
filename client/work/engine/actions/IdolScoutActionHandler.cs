/*
 * Announces a scouted card by a cut-in and leaves the context as it is; PlayAsync makes, plays and
 * disposes the cut-in while the back key is blocked.
 */
using Kv.CutinEffect;

namespace Kv.Work;

/// <summary>Lets a scouted card's idol greet the player.</summary>
public sealed class IdolScoutActionHandler(SceneObject cutinParent, KvCallbackStack backKeyCallbackStack, Observable<Unit> closeSource)
    : CutinActionHandler<IdolScoutAction>(backKeyCallbackStack)
{
    protected override ValueTask<IAction?> HandleAsync(IWorkContext context, IdolScoutAction action, CancellationToken ct) =>
        PlayAsync(() => new IdolScoutCutin(cutinParent, action.CardId, closeSource), ct);
}
