using System.Collections.Concurrent;

namespace Troupe.World;

/// <summary>Makes files on all cores, the longest work first.</summary>
/// <param name="make">Makes one and puts it into its place, on any thread.</param>
/// <param name="tally">What it awaits comes first.</param>
/// <param name="requests">Somebody waits to play: what is requested is made at once.</param>
internal sealed class Workload(List<WorldFile> files, Action<WorldFile> make, Tally tally, Requests? requests)
{
    /// <summary>So many failures have one reason: a full disk, a missing library. The rest need not be tried.</summary>
    private const int HopelessFailures = 10;

    private readonly ConcurrentDictionary<string, bool> begun = [];
    private readonly ConcurrentQueue<Exception> failures = [];

    /// <exception cref="AggregateException">Names all that could not be made. The rest is there.</exception>
    public void Do(CancellationToken cancel)
    {
        var requested = new ConcurrentBag<Task>();
        var byPath = files.ToDictionary(file => file.Path);
        requests?.Serve(path =>
        {
            if (byPath.TryGetValue(path, out var file) && begun.TryAdd(path, true))
                requested.Add(Task.Factory.StartNew(() => Make(file), cancel, TaskCreationOptions.LongRunning, TaskScheduler.Default));
        });
        var inOrder = files.OrderByDescending(file => file.Cost).ToLookup(tally.IsAwaited);
        tally.BeginMaking();
        Make(inOrder[true], Environment.ProcessorCount, cancel);
        // Half of the machine, and of the memory that songs take while they are composed, is the player's.
        Make(inOrder[false], (Environment.ProcessorCount + 1) / 2, cancel);
        requests?.Serve(null);
        Task.WaitAll(requested);
        if (!failures.IsEmpty) throw new AggregateException("Parts of the world could not be made.", failures);
    }

    private void Make(IEnumerable<WorldFile> some, int atOnce, CancellationToken cancel) => Parallel.ForEach(
        Partitioner.Create(some.Where(file => begun.TryAdd(file.Path, true)), EnumerablePartitionerOptions.NoBuffering),
        new() { CancellationToken = cancel, MaxDegreeOfParallelism = atOnce }, (file, loop) =>
        {
            if (failures.Count >= HopelessFailures) loop.Stop();
            else Make(file);
        });

    private void Make(WorldFile file)
    {
        bool isMade = false;
        try
        {
            make(file);
            isMade = true;
        }
        catch (Exception e) { failures.Enqueue(new InvalidOperationException($"{file.Path}: {e.Message}", e)); }
        tally.Count(file, isMade);
    }
}
