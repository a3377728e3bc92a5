using System.Collections.Concurrent;
using System.Security.Cryptography;
using Troupe.Engine;
using Troupe.World.Art;
using Troupe.World.Movies;
using Troupe.World.Music;
using Troupe.World.Tables;

namespace Troupe.World;

/// <summary>
/// Makes the sample world: the same ids, names and files on every machine. What exists and whose rules have not changed
/// is kept, also after an interruption.
/// </summary>
public static class World
{
    /// <summary>So many failures have one reason: a full disk, a missing library. The rest need not be tried.</summary>
    private const int HopelessFailures = 10;

    private const int HashLength = 32;

    /// <summary>Who makes the world's files. A new part of the world needs one line here.</summary>
    public static IReadOnlyList<IMaker> Makers { get; } =
    [
        new ArtMaker(), new SongMaker(), new SoundMaker(), new VoiceMaker(), new MovieMaker(),
        new TableMaker(), new PageMaker(), new HomeMaker(),
    ];

    /// <summary>Makes everything into a folder that is the world's own, on all cores.</summary>
    /// <param name="progress">Called from any thread.</param>
    public static WorldFolder Make(string folder, IProgress<WorldProgress>? progress = null, CancellationToken cancel = default)
    {
        var world = new WorldFolder(folder);
        if (IsFinished(world)) return world;
        Files.Delete(world.Finished);
        Make(folder, Makers, progress, cancel);
        File.WriteAllText(world.Finished, Rules.HashOfAll);
        return world;
    }

    /// <summary>Whether all was made by the rules of today and is still there. Listing what each maker would make takes far longer.</summary>
    private static bool IsFinished(WorldFolder world) =>
        File.Exists(world.Finished) && File.ReadAllText(world.Finished) == Rules.HashOfAll && world.ReadList().Values.All(file => file.IsIn(world));

    internal static WorldFolder Make(string folder, IReadOnlyList<IMaker> makers, IProgress<WorldProgress>? progress = null,
        CancellationToken cancel = default)
    {
        var world = new WorldFolder(folder);
        Directory.CreateDirectory(folder);
        var files = makers.SelectMany(maker =>
        {
            string rules = Rules.HashOf(maker.RuleFolders);
            return maker.List().Select(file => (File: file, Rules: file.Source.Length == 0 ? rules : Rules.HashOf(rules + file.Source)));
        }).ToDictionary(x => x.File.Path, StringComparer.Ordinal);
        using var list = new MadeList(world.List);
        var missing = files.Values.Where(x => !list.Has(world, x.File.Path, x.Rules)).OrderByDescending(x => x.File.Cost).ToList();
        double done = 0, all = missing.Sum(x => x.File.Cost);
        var failures = new ConcurrentQueue<Exception>();
        var queue = Partitioner.Create(missing, EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(queue, new() { CancellationToken = cancel }, (x, loop) =>
        {
            try
            {
                byte[] bytes = x.File.Make();
                Write(Path.Combine(folder, x.File.Path), bytes);
                list.Add(new MadeFile(x.File.Path, x.Rules, bytes.Length, Convert.ToHexStringLower(SHA256.HashData(bytes))[..HashLength]));
            }
            catch (Exception e)
            {
                failures.Enqueue(new InvalidOperationException($"{x.File.Path}: {e.Message}", e));
                if (failures.Count >= HopelessFailures) loop.Stop();
            }
            lock (missing) progress?.Report(new WorldProgress((done += x.File.Cost) / all, x.File.Path));
        });
        foreach (var maker in makers) maker.Release();
        if (!failures.IsEmpty) throw new AggregateException("Parts of the world could not be made.", failures);
        foreach (string old in list.KeepOnly(files.Keys)) File.Delete(Path.Combine(folder, old));
        return world;
    }

    /// <summary>Whole or not at all, but without waiting for the disk: a file that a power cut spoils is made again.</summary>
    private static void Write(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path + ".new", bytes);
        File.Move(path + ".new", path, overwrite: true);
    }
}
