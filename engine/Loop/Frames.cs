using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;

namespace Troupe.Engine;

/// <summary>
/// What tasks on the loop's thread wait for: <c>await Frames.Next();</c>. They resume after the frame hooks, in
/// the order in which they began to wait. A cancelled token ends the wait at the same point with an
/// <see cref="OperationCanceledException"/>. Nothing here allocates.
/// </summary>
public static class Frames
{
    private static readonly WaitList Waiting = new(), AtEnd = new();

    /// <summary>Until the next frame.</summary>
    public static FrameWait Next(CancellationToken cancel = default) => new(Waiting, Kind.Frames, 1, null, cancel);

    /// <summary>Until the given number of frames has passed.</summary>
    public static FrameWait Count(int frames, CancellationToken cancel = default) => new(Waiting, Kind.Frames, frames, null, cancel);

    /// <summary>For seconds of game time.</summary>
    public static FrameWait Seconds(double seconds, CancellationToken cancel = default) =>
        new(Waiting, Kind.Seconds, Time.Now + seconds, null, cancel);

    /// <summary>For seconds of real time.</summary>
    public static FrameWait RealSeconds(double seconds, CancellationToken cancel = default) =>
        new(Waiting, Kind.RealSeconds, Time.Real + seconds, null, cancel);

    /// <summary>Until the condition holds; it is asked at once and then once per frame.</summary>
    public static FrameWait Until(Func<bool> condition, CancellationToken cancel = default) =>
        new(Waiting, Kind.Condition, 0, condition, cancel);

    /// <summary>Until this frame is drawn, so that the screen can be read back.</summary>
    public static FrameWait End(CancellationToken cancel = default) => new(AtEnd, Kind.Frames, 0, null, cancel);

    internal static void Resume() => Waiting.Run();

    internal static void ResumeAtEnd() => AtEnd.Run();

    internal static void Clear()
    {
        Waiting.Clear();
        AtEnd.Clear();
    }

    internal enum Kind { Frames, Seconds, RealSeconds, Condition }

    /// <summary>One wait; awaited once.</summary>
    public readonly struct FrameWait : ICriticalNotifyCompletion
    {
        private readonly WaitList list;
        private readonly Kind kind;
        private readonly double until;
        private readonly Func<bool>? condition;
        private readonly CancellationToken cancel;

        internal FrameWait(WaitList list, Kind kind, double until, Func<bool>? condition, CancellationToken cancel)
        {
            this.list = list;
            this.kind = kind;
            this.condition = condition;
            this.cancel = cancel;
            this.until = kind == Kind.Frames ? Time.Frame + until : until;
        }

        public FrameWait GetAwaiter() => this;

        public bool IsCompleted => cancel.IsCancellationRequested || kind == Kind.Condition && condition!();

        /// <summary>Also throws what the condition threw.</summary>
        public void GetResult()
        {
            cancel.ThrowIfCancellationRequested();
            list.ThrowFailure();
        }

        public void OnCompleted(Action continuation) => list.Add(this, continuation);

        public void UnsafeOnCompleted(Action continuation) => list.Add(this, continuation);

        internal bool IsOver() => cancel.IsCancellationRequested || kind switch
        {
            Kind.Frames => Time.Frame >= until,
            Kind.Seconds => Time.Now >= until,
            Kind.RealSeconds => Time.Real >= until,
            _ => condition!(),
        };
    }

    internal sealed class WaitList
    {
        private List<(FrameWait Wait, Action Continue)> waiting = [], checking = [];
        private ExceptionDispatchInfo? failure;

        public void Add(FrameWait wait, Action continuation)
        {
            if (!Loop.IsLoopThread) throw new InvalidOperationException("frames can be awaited on the loop's thread only");
            waiting.Add((wait, continuation));
        }

        public void Run()
        {
            (waiting, checking) = (checking, waiting);
            int kept = 0;
            for (int i = 0; i < checking.Count; i++)
            {
                var (wait, resume) = checking[i];
                bool over = true;
                try { over = wait.IsOver(); }
                catch (Exception e) { failure = ExceptionDispatchInfo.Capture(e); }
                if (!over)
                {
                    // Those that still wait keep their place before those that begin to wait now.
                    waiting.Insert(kept++, checking[i]);
                    continue;
                }
                try { resume(); }
                catch (Exception e) { Log.Exception(e); }
            }
            checking.Clear();
        }

        /// <summary>Hands a condition's exception to the task that waits for it.</summary>
        public void ThrowFailure()
        {
            var thrown = failure;
            failure = null;
            thrown?.Throw();
        }

        public void Clear()
        {
            waiting.Clear();
            checking.Clear();
        }
    }
}
