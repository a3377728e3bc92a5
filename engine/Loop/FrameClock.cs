using System.Diagnostics;

namespace Troupe.Engine;

/// <summary>Holds the frame rate: sleeps most of the rest of a frame and spins through the last bit.</summary>
internal sealed class FrameClock
{
    private readonly Stopwatch watch = Stopwatch.StartNew();
    private readonly DateTime start = DateTime.UtcNow;
    private double last, due, skipped, ahead;

    /// <summary>Waits for the next frame. Returns its length, and the time before it spent minimised or asleep.</summary>
    public (double Elapsed, double Skipped) Next(int rate)
    {
        double period = 1.0 / Math.Max(1, rate);
        due = Math.Max(due + period, watch.Elapsed.TotalSeconds - period);
        while (due - watch.Elapsed.TotalSeconds is var left and > 0)
        {
            if (left > 0.002) Thread.Sleep((int)((left - 0.001) * 1000));
            else Thread.SpinWait(50);
        }
        double now = watch.Elapsed.TotalSeconds;
        var result = (now - last, skipped + TakeSleep(now));
        last = now;
        skipped = 0;
        return result;
    }

    /// <summary>Sleeps a little; the time counts as real time but belongs to no frame.</summary>
    public void Pause()
    {
        Thread.Sleep(20);
        double now = watch.Elapsed.TotalSeconds;
        skipped += now - last;
        last = due = now;
    }

    /// <summary>Seconds that the machine slept, while only the calendar went on. Up to 5 are taken for a clock being set.</summary>
    private double TakeSleep(double now)
    {
        double before = ahead;
        ahead = (DateTime.UtcNow - start).TotalSeconds - now;
        return ahead - before > 5 ? ahead - before : 0;
    }
}
