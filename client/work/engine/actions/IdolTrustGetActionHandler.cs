using Kv.CutinEffect;

namespace Kv.Work;

/// <summary>Lets an idol's trust grow. One cut-in tells of the new level, however many it has passed.</summary>
public sealed class IdolTrustGetActionHandler(SceneObject cutinParent, KvCallbackStack backKeyCallbackStack, Observable<Unit> clickSource)
    : CutinActionHandler<IdolTrustGetAction>(backKeyCallbackStack)
{
    protected override ValueTask<IAction?> HandleAsync(IWorkContext context, IdolTrustGetAction action, CancellationToken ct)
    {
        var trusts = context.SubContextRegistry.Find<IdolTrustContext>()!;
        int before = trusts.Find(action.Idol).Level;
        trusts.AddExp(action.Idol, action.Exp);
        int after = trusts.Find(action.Idol).Level;
        return after <= before ? default
            : PlayAsync(() => TrustLevelUpCutin.Create(cutinParent, action.Idol.CharacterId, after, clickSource), ct);
    }
}
