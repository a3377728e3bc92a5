/*
 * Measures the master tables in three stages that build on each other. Generated rows are encoded
 * and decoded in memory, then the same bytes are encrypted, written to a temporary data folder and
 * loaded while the loop steps. Last come single look-ups in the loaded table.
 */
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Bench;

internal static class MasterBench
{
    [Measure("master tables")]
    private static void Measure()
    {
        string folder = Directory.CreateTempSubdirectory("troupe-bench-").FullName;
        Files.DataFolder = folder;
        Loop.Begin(byHand: true);
        var rows = Enumerable.Range(1, 100_000).Select(x => KeyValuePair.Create((long)x, new KvMasterWords
        {
            scene = "MyDesk", targetType = "Character", targetId = x % 20, fileName = $"v{x % 20:000}_words", cueName = $"line_{x:00000}",
            words = "おはようございます、|プロデューサー！|今日もいちばん|前で見ていてくださいね",
        }));
        byte[] file = KvMasterCluster.Encode_ToMasterCluster(rows);
        double load = Clock.Median(() => KvMasterCluster.Decode<KvMasterWords>(file, false), 15, 5);
        // Bytes / 1e3 / milliseconds is MB/s: 20 MB in 200 ms gives 20,000 / 200 = 100.
        Console.WriteLine($"100,000 rows of {file.Length / 1e6:0.0} MB: {load:0.0} ms, {file.Length / 1e3 / load:0} MB/s (50 or more)");

        string path = KvMasterManager.GetFilePath(KvDef.eMASTERTABLE.WORDS);
        Files.Write(path, KvCrypt.EncryptBytes(file, KvMasterManager.GetPassword()));
        new SceneObject("master").Add<KvLoadMasterDataAsync>();
        for (int i = 0; i < 30; i++) Loop.Step();
        OrderedDictionary<int, KvMasterWords>? table = null;
        // The callback sets the table, and that is what ends the loop below.
        KvMasterManager.GetMasterDataAsync<KvMasterWords>(x => table = x, KvLoadMasterDataAsync.c_ONE_TIME_LOOP_COUNT_TO_MSTDIC);
        List<double> frames = [], collecting = [];
        while (table is null)
        {
            // A hand-stepped frame would wait for the decryption, which runs beside the game.
            if (KvLoadMasterDataAsync.GetLoadingProgresses()![0] is { isDecrypting: true, isDecrypted: false }) Thread.Sleep(500);
            int collections = GC.CollectionCount(0);
            // Processor time of this thread leaves out the decryption on other threads and any
            // waiting.
            var start = Clock.OfThread();
            // A frame during which a collection ran goes to a list of its own, so that its pause
            // doesn't blur the loader's figures.
            Loop.Step();
            (GC.CollectionCount(0) == collections ? frames : collecting).Add((Clock.OfThread() - start).TotalMilliseconds);
        }
        frames.Sort();
        // Of 200 sorted frames this takes index 198. The integer division stays below Count as
        // long as there is one frame.
        double nearlyAll = frames[frames.Count * 99 / 100];
        Console.WriteLine($"beside the game: 99% of the frames under {nearlyAll:0.00} ms, the longest {frames[^1]:0.00} ms (4 or less)");
        // DefaultIfEmpty supplies a 0 when no frame had a collection, where Max would throw.
        Console.WriteLine($"besides, {collecting.Count} with a garbage collection, the longest {collecting.DefaultIfEmpty().Max():0.0} ms");

        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 1; i <= 1000; i++) KvMasterManager.GetMasterDataSingle<KvMasterWords>(i);
        Console.WriteLine($"1,000 look-ups allocate {GC.GetAllocatedBytesForCurrentThread() - before} bytes");
        Directory.Delete(folder, true);
    }
}
