/*
 * Makes every file of each maker in turn and prints the processor time, file count and megabytes
 * per family, the costliest first, with the total time below.
 */
namespace Troupe.Bench;

/// <summary>What the first start costs: every family of the sample world, made without a cache.</summary>
internal static class MakingBench
{
    [Measure("making the world")]
    public static void Measure()
    {
        var families = World.World.Makers.Select(maker =>
        {
            var files = maker.List().OrderByDescending(file => file.Cost).ToList();
            long size = 0;
            // This is the time of the whole process. It can be charged to one family because the
            // query runs the makers one after another.
            var before = Environment.CpuUsage.TotalTime;
            // Files are made on several threads, so their lengths must be added atomically.
            Parallel.ForEach(files, file => Interlocked.Add(ref size, file.Make().Length));
            maker.Release();
            return (maker.GetType().Name, files.Count, Size: size, Work: (Environment.CpuUsage.TotalTime - before).TotalSeconds);
        }).OrderByDescending(family => family.Work).ToList();
        foreach (var (name, count, size, work) in families)
            Console.WriteLine($"{name,-20}{work,7:0.0} s of all processors {count,6} files {size / 1e6,7:0.0} MB");
        Console.WriteLine($"{"all",-20}{families.Sum(family => family.Work),7:0.0} s of all processors");
    }
}
