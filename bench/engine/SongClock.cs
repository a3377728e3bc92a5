using System.Diagnostics;
using Troupe.Engine;

namespace Troupe.Bench;

/// <summary>
/// How evenly the position in a song runs against the machine's clock, as a game reads it. A thread stands in for the
/// sound card: it pulls 10 ms blocks in time, as late as a busy machine wakes it.
/// </summary>
internal static class SongClock
{
    private const double Goal = 1, Seconds = 6;
    private const int Rate = 48_000, Block = 480;

    [Measure("song clock")]
    private static void Run()
    {
        var clock = new DeviceClock();
        var sheet = CueSheet.Load("song", CueSheetWriter.Write([new CueSource("song", 1, new float[Rate * 10])], false).Sheet);
        var voice = new Voice().Open(sheet.Entries[0], null, 0, false, 0, () => clock.Now);
        var watch = Stopwatch.StartNew();
        var card = new Thread(() =>
        {
            float[] block = new float[Block * 2];
            for (int i = 0; i * (double)Block / Rate < Seconds + 1; i++)
            {
                double wait = i * (double)Block / Rate - watch.Elapsed.TotalSeconds;
                if (wait > 0) Thread.Sleep(TimeSpan.FromSeconds(wait));
                voice.Mix(block, Block, clock.Mixed);
                clock.Pulled(Block / (double)Rate);
            }
        });
        card.Start();
        var off = new List<double>();
        long last = -1;
        bool backwards = false;
        while (watch.Elapsed.TotalSeconds < Seconds)
        {
            double before = watch.Elapsed.TotalMilliseconds;
            long position = voice.Position;
            double after = watch.Elapsed.TotalMilliseconds;
            if (after > 1000 && after - before < 0.05) off.Add(position / 48.0 - before);
            backwards |= position < last;
            last = position;
            Thread.Sleep(4);
        }
        card.Join();
        double mean = off.Average();
        var errors = off.Select(e => Math.Abs(e - mean)).Order().ToList();
        Console.WriteLine($"{errors[errors.Count / 2]:f2} ms off at the median, {errors[errors.Count * 99 / 100]:f2} ms at 99 of 100, "
            + $"{errors[^1]:f2} ms at most (goal {Goal} ms){(backwards ? ", RUNS BACKWARDS" : "")}");
    }
}
