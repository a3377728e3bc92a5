namespace Kv.Work;

/// <summary>Applies the gains once they have been shown, so that a kill during the show gains nothing twice.</summary>
public sealed class IdolMotivationGainActionHandler(IMotivationGainView view, KvCallbackStack backKeyCallbackStack)
    : ActionHandler<IdolMotivationGainAction>
{
    protected override async ValueTask<IAction?> HandleAsync(IWorkContext context, IdolMotivationGainAction action, CancellationToken ct)
    {
        using var blocked = BlockBackKey(backKeyCallbackStack);
        await view.PlayMotivationGainAnimationsAsync(action.MotivationGains, ct);
        var motivations = context.SubContextRegistry.Find<IdolMotivationContext>()!;
        foreach (var gain in action.MotivationGains) motivations.Gain(gain);
        return null;
    }
}
