using System.Collections.Concurrent;

namespace Troupe.Engine;

/// <summary>
/// Work outside the loop's thread and the way back: what other threads post runs at the start of a frame, before
/// any hook. A hand-stepped loop waits for all work that was begun here, so that its frames do not depend on how
/// fast the machine is.
/// </summary>
public static class Background
{
    private static readonly ConcurrentQueue<Action> Arrived = new();
    private static readonly ManualResetEventSlim Idle = new(true);
    private static readonly Lock Gate = new();
    private static int begun;

    /// <summary>Runs an action on the loop's thread, at the start of the next frame. Any thread may call.</summary>
    public static void Post(Action action) => Arrived.Enqueue(action);

    /// <summary>
    /// Says that something has begun elsewhere whose end will be delivered with <see cref="End"/>: a transfer, a
    /// file that is read, a picture that is decoded.
    /// </summary>
    public static void Begin()
    {
        lock (Gate)
        {
            begun++;
            Idle.Reset();
        }
    }

    /// <summary>Ends what <see cref="Begin"/> began and posts what is to happen on the loop's thread.</summary>
    public static void End(Action? deliver = null)
    {
        if (deliver is not null) Arrived.Enqueue(deliver);
        lock (Gate)
            if (--begun == 0) Idle.Set();
    }

    /// <summary>Works on a pool thread, then hands the result over at the start of a later frame.</summary>
    /// <param name="waits">
    /// It does little but wait, and gets a thread of its own: on one core the pool may have no second one to bring what it waits for.
    /// </param>
    public static void Run<T>(Func<T> work, Action<T> done, Action<Exception>? failed = null, bool waits = false)
    {
        Begin();
        if (waits) new Thread(Work) { IsBackground = true }.Start();
        else ThreadPool.UnsafeQueueUserWorkItem(_ => Work(), null);

        void Work()
        {
            try
            {
                var result = work();
                End(() => done(result));
            }
            catch (Exception e)
            {
                End(() => { if (failed is null) Log.Exception(e); else failed(e); });
            }
        }
    }

    /// <summary>Hands over what has ended. Each frame begins with it; only what comes after the last frame calls it itself.</summary>
    public static void Deliver()
    {
        // What these actions post themselves waits for the next frame.
        for (int left = Arrived.Count; left > 0 && Arrived.TryDequeue(out var action); left--)
        {
            try { action(); }
            catch (Exception e) { Log.Exception(e); }
        }
    }

    /// <summary>Waits until nothing begun is left; gives up after the time, so that a lost end cannot hang a test.</summary>
    internal static bool Settle(TimeSpan most) => Idle.Wait(most);

    internal static void Clear() => Arrived.Clear();
}
