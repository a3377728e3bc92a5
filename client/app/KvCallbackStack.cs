namespace Troupe.Client;

/// <summary>Callbacks of which only the newest answers, as for the back key.</summary>
public class KvCallbackStack : IDisposable
{
    /// <summary>Pushed to swallow the key.</summary>
    public static readonly Action EmptyCallback = () => { };

    private readonly Stack<Action> callbacks = [];

    public void Push(Action callback) => callbacks.Push(callback);

    /// <summary>The key is swallowed until the result is disposed, which may be after the stack's own end.</summary>
    public IDisposable Block()
    {
        Push(EmptyCallback);
        return Disposable.Create(() => callbacks.TryPop(out _));
    }

    /// <summary>Takes the newest off without running it.</summary>
    public void Pop() => callbacks.Pop();

    /// <summary>Runs the newest and keeps it.</summary>
    public void Invoke()
    {
        if (callbacks.TryPeek(out var callback)) callback();
    }

    public void Dispose() => callbacks.Clear();
}
