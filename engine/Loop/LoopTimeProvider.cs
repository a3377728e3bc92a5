/*
 * Timers here are polled, not scheduled: CreateTimer sets and lists one, and Run fires those due
 * by Time.Now in order of creation. Disposal only sets a flag, which stops further firing; the
 * sweep at the end of Run removes the timer.
 */
namespace Troupe.Engine;

/// <summary>
/// The loop's clock for observable streams: their timers run on game time and fire on the loop's thread.
/// </summary>
internal sealed class LoopTimeProvider : TimeProvider
{
    public static readonly LoopTimeProvider Instance = new();

    private readonly List<Timer> timers = [];

    public override DateTimeOffset GetUtcNow() => Time.Utc;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => (long)(Time.Now * TimeSpan.TicksPerSecond);

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(callback, state);
        timer.Change(dueTime, period);
        timers.Add(timer);
        return timer;
    }

    public void Run()
    {
        // Goes by index because a callback may create a timer, which would break a foreach; the
        // new one is reached in this same pass.
        for (int i = 0; i < timers.Count; i++)
        {
            try { timers[i].Run(); }
            catch (Exception e) { Log.Exception(e); }
        }
        timers.RemoveAll(static t => t.IsDisposed);
    }

    public void Clear() => timers.Clear();

    private sealed class Timer(TimerCallback callback, object? state) : ITimer
    {
        private double next = double.PositiveInfinity, every;

        public bool IsDisposed { get; private set; }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            next = dueTime < TimeSpan.Zero ? double.PositiveInfinity : Time.Now + dueTime.TotalSeconds;
            every = period <= TimeSpan.Zero ? double.PositiveInfinity : period.TotalSeconds;
            return !IsDisposed;
        }

        public void Run()
        {
            while (!IsDisposed && Time.Now >= next)
            {
                // Moves on before the callback, so that a Change made inside it stands. A late
                // frame catches up: with next 1, every 0.25 and Now 1.6 it fires three times and
                // leaves next at 1.75. Without a period next becomes infinite, so it fires once.
                next += every;
                callback(state);
            }
        }

        public void Dispose() => IsDisposed = true;

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
