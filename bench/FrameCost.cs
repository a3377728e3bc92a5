using System.Diagnostics;
using System.Globalization;

namespace Troupe.Bench;

/// <summary>
/// Milliseconds that a frame takes: by the clock, as a median, and of all processors together, which hardly depends on what
/// else the machine does.
/// </summary>
public readonly record struct FrameCost(double Time, double Work)
{
    public static FrameCost Of(Action<int> drawFrame, int warmUp = 60, int frames = 240)
    {
        for (int frame = 0; frame < warmUp; frame++) drawFrame(frame);
        double[] times = new double[frames];
        var before = Environment.CpuUsage.TotalTime;
        for (int i = 0; i < frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            drawFrame(warmUp + i);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        var work = Environment.CpuUsage.TotalTime - before;
        Array.Sort(times);
        return new FrameCost(times[frames / 2], work.TotalMilliseconds / frames);
    }

    /// <summary>The smaller figures of two runs.</summary>
    public FrameCost Or(FrameCost other) => new(Math.Min(Time, other.Time), Math.Min(Work, other.Work));

    public static FrameCost? Parse(string text) =>
        text.Split(' ') is [var time, var work] && double.TryParse(time, CultureInfo.InvariantCulture, out double t)
            && double.TryParse(work, CultureInfo.InvariantCulture, out double w) ? new FrameCost(t, w) : null;

    /// <summary>As <see cref="Parse"/> reads it.</summary>
    public string ToWords() => string.Create(CultureInfo.InvariantCulture, $"{Time} {Work}");

    public override string ToString() => $"{Time,8:0.00} ms a frame, {Work,6:0.00} ms of all processors";
}
