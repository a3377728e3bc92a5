using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Troupe.Bench;

/// <summary>Times an action by its median, which a noisy machine disturbs least.</summary>
public static class Clock
{
    /// <summary>Milliseconds that one call takes, after a warm-up.</summary>
    public static double Median(Action action, int runs = 50, int warmUp = 20)
    {
        for (int i = 0; i < warmUp; i++) action();
        double[] times = new double[runs];
        for (int i = 0; i < runs; i++)
        {
            long start = Stopwatch.GetTimestamp();
            action();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return times[runs / 2];
    }

    /// <summary>The processor time of this thread, in which neighbours on a busy machine don't count.</summary>
    public static TimeSpan OfThread() => clock_gettime(ThreadClock, out var time) == 0
        ? TimeSpan.FromSeconds(time.Seconds) + TimeSpan.FromMicroseconds(time.Nanoseconds / 1e3) : throw new PlatformNotSupportedException();

    private const int ThreadClock = 3;

    private struct Moment
    {
        public long Seconds, Nanoseconds;
    }

    [DllImport("libc")]
    private static extern int clock_gettime(int clock, out Moment time);
}
