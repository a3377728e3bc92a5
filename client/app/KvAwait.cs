namespace Troupe.Client;

/// <summary>Callbacks and streams for tasks on the loop's thread. All of them go on in a frame, and observe their token.</summary>
public static class KvAwait
{
    /// <summary>What a request calls back with: <c>await KvAwait.Answer&lt;Sprite?&gt;(item.GetSpriteIcon, ct)</c>.</summary>
    public static async Task<T> Answer<T>(Action<Action<T>> request, CancellationToken ct)
    {
        (bool IsThere, T Value) answer = default;
        request(value => answer = (true, value));
        await Frames.Until(() => answer.IsThere, ct);
        return answer.Value;
    }

    /// <summary>Until a request has called back.</summary>
    public static Task Done(Action<Action> request, CancellationToken ct) => Answer<bool>(done => request(() => done(true)), ct);

    /// <summary>The first value from now on.</summary>
    public static async Task<T> Next<T>(Observable<T> source, CancellationToken ct)
    {
        using var listening = new SingleAssignmentDisposable();
        return await Answer<T>(done => listening.Disposable = source.Take(1).Subscribe(done), ct);
    }

    /// <summary>Lets a task run that nobody awaits. Its failure goes to the log; being cancelled is none.</summary>
    public static async void Start(Task task)
    {
        try { await task; }
        catch (OperationCanceledException) { /* Its owner is gone. */ }
        catch (Exception e) { Log.Exception(e); }
    }
}
