namespace Kv.Work;

/// <summary>
/// The switch of one run; whoever made it disposes it. The game's own switch follows it, since what a run shares with the rest of the game
/// goes by that: the rewards of its last stage close by themselves only while the player wants them to.
/// </summary>
public sealed class AutoModeFlag(bool enabled) : IAutoModeFlag, IDisposable
{
    private readonly ReactiveProperty<bool> state = new(enabled);

    public bool IsEnabled
    {
        get => state.Value;
        set => KvWorkAutoMode.IsAutoProperty.Value = state.Value = value;
    }

    /// <summary>The present value first, then each change.</summary>
    public Observable<bool> OnStateChangedAsObservable() => state;

    public void Dispose() => state.Dispose();
}
