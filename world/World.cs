using System.Runtime.InteropServices;
using Troupe.Engine;

namespace Troupe.World;

/// <summary>
/// Makes the sample world: the same ids, names and files on every machine. A file is made once on a machine for the same rules;
/// a world's folder is put together from what has been made.
/// </summary>
public static class World
{
    /// <summary>Work of fewer milliseconds than this is done at once, without waiting for another process to finish its own.</summary>
    private const double SmallWork = 6000;

    public static IReadOnlyList<IMaker> Makers { get; } = Found.All<IMaker>();

    /// <summary>Where this checkout's world lies: beside its build, so that no other checkout changes it.</summary>
    public static string Folder { get; } = Path.GetFullPath(Path.Combine(Files.ShippedFolder, "..", ".build", "world"));

    /// <summary>Where all checkouts keep what has been made.</summary>
    public static string CacheFolder => Cache.Home;

    /// <summary>Brings a folder that is the world's own up to date, on all cores. Any number of processes may ask at once.</summary>
    /// <param name="progress">Called from any thread.</param>
    /// <param name="requests">
    /// Given when a game waits for the world: what it asks for is made next, and progress is that of the <see cref="Opening"/>. After that,
    /// <see cref="WorldFolder.ReadPromises"/> tells what is still to come.
    /// </param>
    public static WorldFolder Make(string folder, IProgress<WorldProgress>? progress = null, CancellationToken cancel = default,
        Requests? requests = null)
    {
        var world = new WorldFolder(folder);
        // A finished world may belong to somebody else, who lets others read it.
        if (IsFinished(world)) return world;
        using var alone = Disk.Lock(Path.Combine(folder, "making.lock"), cancel);
        if (IsFinished(world)) return world;
        Files.Delete(world.Finished);
        Files.DeleteUnfinished(folder);
        Make(folder, Makers, Cache.Shared, progress, cancel, requests);
        File.WriteAllText(world.Finished, Seal(world));
        return world;
    }

    /// <summary>Whether all was made by this build and is still there. Listing what each maker would make takes far longer.</summary>
    public static bool IsFinished(WorldFolder world)
    {
        if (!File.Exists(world.Finished) || !File.Exists(world.List) || File.ReadAllText(world.Finished) != Seal(world)) return false;
        // Reading half a gigabyte at every start would keep the player waiting.
        var finished = File.GetLastWriteTimeUtc(world.Finished);
        var damaged = world.ReadList().Values.AsParallel().FirstOrDefault(file => !file.IsUntouched(world, finished) && !file.IsIn(world));
        if (damaged is not null) Console.Error.WriteLine($"{damaged.Path} of the sample world is missing or damaged, and is made again");
        return damaged is null;
    }

    private static string Seal(WorldFolder world) => Rules.HashOf(Rules.OfBuild + File.ReadAllText(world.List));

    internal static WorldFolder Make(string folder, IReadOnlyList<IMaker> makers, Cache cache, IProgress<WorldProgress>? progress = null,
        CancellationToken cancel = default, Requests? requests = null)
    {
        var world = new WorldFolder(folder);
        Directory.CreateDirectory(folder);
        var files = makers.AsParallel().SelectMany(maker =>
        {
            var rules = new Rules(maker.GetType());
            return maker.List().Select(file => (File: file, Key: rules.KeyOf(file)));
        }).ToDictionary(x => x.File.Path, StringComparer.Ordinal);
        var tally = new Tally([.. files.Values.Select(x => x.File)], progress, isForOpening: requests is not null);
        using var list = new MadeList(world.List);

        var missing = TakeFromCache(files.Values.AsParallel().Where(x =>
        {
            bool isThere = list.Has(world, x.File.Path, x.Key);
            if (isThere) tally.Count(x.File);
            return !isThere;
        }).ToList());
        using (missing.Sum(x => x.File.Cost) > SmallWork ? cache.TakeTurn(cancel) : null)
        {
            missing = TakeFromCache(missing);
            // What is outdated must not stand in for the new.
            foreach (var x in missing) Files.Delete(Path.Combine(folder, x.File.Path));
            world.Promise(missing.Select(x => (x.File.Path, x.Key)));
            try { new Workload([.. missing.Select(x => x.File)], Make, tally, requests).Do(cancel); }
            finally { foreach (var maker in makers) maker.Release(); }
        }
        if (missing.Sum(x => x.File.Cost) > SmallWork)
        {
            cache.Trim();
            GiveMemoryBack();
        }
        foreach (string old in list.KeepOnly(files.Keys)) Files.Delete(Path.Combine(folder, old));
        Files.Delete(world.Promises);
        return world;

        // Answers what the cache lacks.
        List<(WorldFile File, string Key)> TakeFromCache(IEnumerable<(WorldFile File, string Key)> wanted) =>
        [
            .. wanted.AsParallel().WithCancellation(cancel).Where(x =>
            {
                if (cache.Read(x.Key) is not { } bytes) return true;
                Place(x.File, x.Key, bytes);
                tally.Count(x.File);
                return false;
            }),
        ];

        void Make(WorldFile file)
        {
            byte[] bytes = file.Make();
            string key = files[file.Path].Key;
            cache.Write(key, bytes);
            Place(file, key, bytes);
        }

        void Place(WorldFile file, string key, byte[] bytes)
        {
            Disk.Write(Path.Combine(folder, file.Path), bytes);
            list.Add(MadeFile.Of(file.Path, key, bytes));
        }
    }

    /// <summary>The game goes on in the same process, and needs a fraction of what drawing and composing on all cores took.</summary>
    private static void GiveMemoryBack()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        SkiaSharp.SKGraphics.PurgeAllCaches();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (OperatingSystem.IsLinux()) _ = TrimNativeHeap(0);
    }

    [DllImport("libc", EntryPoint = "malloc_trim")]
    private static extern int TrimNativeHeap(nuint keep);
}
