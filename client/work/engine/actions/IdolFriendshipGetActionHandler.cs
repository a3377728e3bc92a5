/*
 * Adds the pair's experience to the IdolFriendshipContext, and compares the level before and after
 * to decide whether a cut-in plays.
 */
using Kv.CutinEffect;

namespace Kv.Work;

/// <summary>Lets a pair's bond grow. One cut-in tells of the new level, however many it has passed.</summary>
public sealed class IdolFriendshipGetActionHandler(SceneObject cutinParent, KvCallbackStack backKeyCallbackStack,
    Observable<Unit> clickSource) : CutinActionHandler<IdolFriendshipGetAction>(backKeyCallbackStack)
{
    protected override ValueTask<IAction?> HandleAsync(IWorkContext context, IdolFriendshipGetAction action, CancellationToken ct)
    {
        var (left, right, exp) = action;
        var bonds = context.SubContextRegistry.Find<IdolFriendshipContext>()!;
        int before = bonds.Find(left, right).Level;
        bonds.AddExp(left, right, exp);
        int after = bonds.Find(left, right).Level;
        // The default ValueTask is already completed and holds null: no cut-in, no follow-up. A
        // rise from level 2 to 4 plays one cut-in, for 4.
        return after <= before ? default
            : PlayAsync(() => IdolFriendshipLevelUpCutin.Create(cutinParent, left.CharacterId, right.CharacterId, after, clickSource), ct);
    }
}
