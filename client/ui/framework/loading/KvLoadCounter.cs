namespace Troupe.Client;

/// <summary>
/// Counts loads that run side by side. Some answer inside the call that begins them, so nothing is over before <see cref="Seal"/>.
/// What arrives after the owner has gone is dropped.
/// </summary>
public sealed class KvLoadCounter(Component owner, Action<KvLoadCounter> cbOnStep)
{
    private int expected = 1, arrived;

    /// <summary>From 0 to 1.</summary>
    public float Progress => (float)arrived / expected;

    public bool IsDone => arrived == expected;

    /// <summary>Keeps a screen or dialog that is being created hidden until all the loads that it begins have arrived.</summary>
    public static void LoadOnAwake(Component owner, Action<KvLoadCounter> begin) => KvLoadingManager.SetLoadingProcessOnAwake(() =>
    {
        var loads = new KvLoadCounter(owner, counter =>
        {
            if (counter.IsDone) KvLoadingManager.EndLoading();
            else KvLoadingManager.SetProgress(counter.Progress, 1);
        });
        begin(loads);
        loads.Seal();
    });

    /// <summary>The callback of one more load; it must run once.</summary>
    public Action Add()
    {
        expected++;
        return Arrive;
    }

    /// <summary>The same for a load that brings something.</summary>
    public Action<T> Add<T>(Action<T>? take = null)
    {
        expected++;
        return value =>
        {
            if (!owner.IsDestroyed) take?.Invoke(value);
            Arrive();
        };
    }

    /// <summary>All loads have been begun.</summary>
    public void Seal() => Arrive();

    private void Arrive()
    {
        arrived++;
        if (!owner.IsDestroyed) cbOnStep(this);
    }
}
