using Kv.CutinEffect;

namespace Kv.Work;

/// <summary>The handler of an action that a cut-in announces.</summary>
public abstract class CutinActionHandler<T>(KvCallbackStack backKeyCallbackStack) : ActionHandler<T> where T : IAction
{
    /// <summary>The back key does nothing from before the cut-in is made until it has ended, in whatever way.</summary>
    /// <returns>No follow-up.</returns>
    protected async ValueTask<IAction?> PlayAsync(Func<ICutinEffect> create, CancellationToken ct)
    {
        using var blocked = BlockBackKey(backKeyCallbackStack);
        using var cutin = create();
        await cutin.PlayAsync(ct);
        return null;
    }
}
