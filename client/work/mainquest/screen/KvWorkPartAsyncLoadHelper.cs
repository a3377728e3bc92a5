namespace Troupe.Client;

/// <summary>Knows whether all loads have come whose callbacks were wrapped by it.</summary>
public class KvWorkPartAsyncLoadHelper
{
    private readonly List<bool> mbrCompletedFlags = [];

    /// <summary>The load counts as done after the callback has run, so what that registers leaves no gap.</summary>
    public Action<T> Register<T>(Action<T>? callback)
    {
        int entry = mbrCompletedFlags.Count;
        mbrCompletedFlags.Add(false);
        return value =>
        {
            callback?.Invoke(value);
            mbrCompletedFlags[entry] = true;
        };
    }

    /// <inheritdoc cref="Register{T}"/>
    public Action Register(Action? callback = null)
    {
        var done = Register<bool>(_ => callback?.Invoke());
        return () => done(true);
    }

    public bool CheckIsCompleted() => !mbrCompletedFlags.Contains(false);
}
