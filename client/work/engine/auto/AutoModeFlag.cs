namespace Kv.Work;

/// <summary>The switch of one run; whoever made it disposes it.</summary>
public sealed class AutoModeFlag(bool enabled) : IAutoModeFlag, IDisposable
{
    private readonly ReactiveProperty<bool> state = new(enabled);

    public bool IsEnabled
    {
        get => state.Value;
        set => state.Value = value;
    }

    /// <summary>The present value first, then each change.</summary>
    public Observable<bool> OnStateChangedAsObservable() => state;

    public void Dispose() => state.Dispose();
}
