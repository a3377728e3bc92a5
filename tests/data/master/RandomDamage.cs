/*
 * Feeds randomly damaged files to the immediate and the frame by frame reader and compares what
 * they make of them. Try encodes a few rows of a table, then for each seed damages and encrypts
 * them, has ReadAtOnce and ReadOverFrames read the file, and counts refusals. Both readers return
 * null for a refused file and check that the error names its path. Put has to run before each
 * read, because it drops the table in memory that would otherwise answer instead of the file.
 */
using Troupe.Client;
using Troupe.Engine;
using Troupe.World.Tables;

namespace Troupe.Tests.DataTests;

/// <summary>
/// The readers against the sample world's tables, damaged at random; run it with <c>-explicit only -class '*RandomDamage*'</c>.
/// What it finds becomes a small test elsewhere.
/// </summary>
public sealed class RandomDamage : MasterTest
{
    private const int FilesOfEach = 5000, Rows = 12;

    /// <summary>
    /// Negative and small numbers, some beyond the size of a small file, and some so near the limit
    /// that adding 4 to them overflows an int.
    /// </summary>
    private static readonly int[] Lengths = [int.MinValue, -4, -1, 0, 1, 3, 5, 255, 1 << 16, 1 << 28, int.MaxValue - 3, int.MaxValue];

    [Fact(Explicit = true)]
    public void Both_readers_agree_on_a_file_and_name_it_when_they_refuse()
    {
        // The reader over frames needs this component in the scene to get any work done.
        new SceneObject("master").Add<KvLoadMasterDataAsync>();
        Try<KvMasterConst>();
        Try<KvMasterCard>();
        Try<KvMasterWords>();
        Try<KvMasterSongDifficulty>();
        Try<KvMasterMainQuest>();
    }

    private void Try<T>() where T : KvMasterData, new()
    {
        var rows = Database.World.Rows<T>().Take(Rows);
        byte[] whole = KvMasterCluster.Encode_ToMasterCluster(rows.Select(x => KeyValuePair.Create(x.keyId, x)));
        string password = KvMasterManager.GetPassword();
        int refused = 0;
        for (int seed = 1; seed <= FilesOfEach; seed++)
        {
            // The seed alone decides the damage, so a failure can be repeated from the seed in its
            // message.
            var chance = new Random(seed);
            // Damage to the encrypted bytes seldom gets past the cipher.
            byte[] file = seed % 5 == 0 ? Damage(KvCrypt.EncryptBytes(whole, password), chance)
                : KvCrypt.EncryptBytes(Damage(whole, chance), password);
            try
            {
                var table = ReadAtOnce<T>(file);
                // The items are key and value pairs, so their text covers the key, the order and
                // whatever the row's own ToString shows. If only one reader refuses, null meets a
                // sequence and the check fails.
                Assert.Equal(table?.Select(x => x.ToString()), ReadOverFrames<T>(file)?.Select(x => x.ToString()));
                if (table is null) refused++;
            }
            catch (Exception e) { throw new InvalidOperationException($"{typeof(T).Name}, seed {seed}: {e.Message}", e); }
        }
        TestContext.Current.TestOutputHelper!.WriteLine($"{typeof(T).Name}: {refused} of {FilesOfEach} files refused");
    }

    private static OrderedDictionary<int, T>? ReadAtOnce<T>(byte[] file) where T : KvMasterData, new()
    {
        string path = Put<T>(file);
        // Measured after Put, so that writing the file does not count towards the limit of 1 MiB.
        long before = GC.GetAllocatedBytesForCurrentThread();
        OrderedDictionary<int, T>? table = null;
        try { table = KvMasterManager.GetMasterData<T>(); }
        catch (InvalidDataException e) { Assert.Contains(path, e.Message); }
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1 << 20);
        return table;
    }

    private OrderedDictionary<int, T>? ReadOverFrames<T>(byte[] file) where T : KvMasterData, new()
    {
        string path = Put<T>(file);
        // Emptied for each file, so that the single entry expected below belongs to this read.
        Logged.Clear();
        OrderedDictionary<int, T>? table = null;
        // At 5 rows a frame, the 12 rows are spread over several frames, so damage can strike in
        // any batch.
        KvMasterManager.GetMasterDataAsync<T>(x => table = x, 5);
        Step(10);
        // A refused file must not stay in the queue, where it would hold up the next one.
        Assert.Empty(KvLoadMasterDataAsync.GetLoadingProgresses()!);
        if (table is null) Assert.Contains(path, Assert.Single(Logged).Text);
        return table;
    }

    private static string Put<T>(byte[] file)
    {
        var kind = KvDef.MasterTableType[typeof(T)];
        KvMasterManager.ClearMasterData(kind);
        string path = KvMasterManager.GetFilePath(kind);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, file);
        return path;
    }

    /// <summary>
    /// Applies one to three random changes and returns the result; the caller's array stays as it
    /// was, since each change builds a new one. A change can come to nothing, for instance when to
    /// equals at.
    /// </summary>
    private static byte[] Damage(byte[] bytes, Random chance)
    {
        for (int left = chance.Next(1, 4); left > 0 && bytes.Length > 4; left--)
        {
            // Every other time near the start, where the counts are.
            int at = chance.Next(Math.Min(bytes.Length - 4, chance.Next(2) == 0 ? 32 : int.MaxValue)), to = chance.Next(at, bytes.Length);
            // Cut off the end, drop a stretch, repeat a stretch, replace a byte or overwrite four
            // bytes with a length. With at 1 and to 3, ABCDEF becomes ADEF when dropping and
            // ABCBCDEF when repeating. Position at is always below Length - 4, so the four bytes
            // fit.
            bytes = chance.Next(5) switch
            {
                0 => bytes[..at],
                1 => [.. bytes[..at], .. bytes[to..]],
                2 => [.. bytes[..to], .. bytes[at..]],
                3 => [.. bytes[..at], (byte)chance.Next(256), .. bytes[(at + 1)..]],
                _ => [.. bytes[..at], .. KvMasterBin.IntToByte(Lengths[chance.Next(Lengths.Length)]), .. bytes[(at + 4)..]],
            };
        }
        return bytes;
    }
}
