/*
 * Tests how master tables are loaded, kept, dropped and reported when their files are bad. Tests
 * write a table file first and then read it through KvMasterManager, either at once or through the
 * KvLoadMasterDataAsync component, which works as frames are stepped. Callbacks append to one
 * list, so its content and order show who was answered and when. Rows written without an id are
 * found by their position, counted from 1.
 */
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.DataTests;

public sealed class MasterManagerTests : MasterTest
{
    private readonly List<string> calls = [];

    private static KvMasterTips[] Tips(int count) => [.. Enumerable.Range(1, count).Select(x => new KvMasterTips { title = $"tip {x}" })];

    /// <summary>
    /// The entry holds the caller's name and the row count, so two requests for one table can be
    /// told apart.
    /// </summary>
    private void Ask(string name, int rowsPerFrame = 100) =>
        KvMasterManager.GetMasterDataAsync<KvMasterTips>(x => calls.Add($"{name}:{x.Count}"), rowsPerFrame);

    private static void AddLoader() => new SceneObject("master").Add<KvLoadMasterDataAsync>();

    [Fact]
    public void A_table_stays_until_it_is_dropped()
    {
        Write(Tips(2));
        var table = KvMasterManager.GetMasterData<KvMasterTips>();
        Assert.Equal("tip 2", KvMasterManager.GetMasterDataSingle<KvMasterTips>(2)!.title);
        // For an id without a row the result is null and the extra callback runs as well.
        Assert.Null(KvMasterManager.GetMasterDataSingle<KvMasterTips>(3, () => calls.Add("none")));
        Assert.Equal(["none"], calls);
        Assert.Same(table, KvMasterManager.GetMasterData<KvMasterTips>());

        Write(Tips(3));
        // Deleting the asset drops the table held in memory, so the next read finds the three rows
        // of the new file.
        new KvMasterMetaData("").OnAssetDeleted(new KvClientAssetInfo { name = "csts/tips.cst" });
        Assert.Equal(3, KvMasterManager.GetMasterData<KvMasterTips>().Count);
    }

    [Fact]
    public void Constants_are_found_by_their_trimmed_keys_even_after_their_table_is_dropped()
    {
        WriteConstants((" ap_max ", "1.5"), ("day", " 12 "));
        var constants = KvMasterManager.GetMasterDataConst();
        // "1.5" is no whole number, which GetValueToInt answers with -1 and not with a rounded 1.
        Assert.Equal((-1, 1.5f), (constants["ap_max"].GetValueToInt(), constants["ap_max"].GetValueToFloat()));
        Assert.Equal(12, constants["day"].GetValueToInt());
        Write(new KvMasterConst { key = "other" });
        // The lookup of constants is kept apart from the table: the same object comes back after a
        // new file is written, until Initialize clears it.
        Assert.Same(constants, KvMasterManager.GetMasterDataConst());
        Assert.False(constants.ContainsKey("other"));
        KvMasterManager.Initialize();
        Assert.True(KvMasterManager.GetMasterDataConst().ContainsKey("other"));
    }

    [Fact]
    public void Missing_foreign_and_damaged_files_are_reported_by_name()
    {
        string path = KvMasterManager.GetFilePath(KvDef.eMASTERTABLE.TIPS);
        Assert.Contains("tips.cst", Assert.ThrowsAny<IOException>(KvMasterManager.GetMasterData<KvMasterTips>).Message);
        // The foreign file is encrypted with the wrong password. The damaged one decrypts
        // properly, but its two bytes are too few for a row count.
        byte[] foreign = KvCrypt.EncryptBytes([1, 2, 3], "another"), damaged = KvCrypt.EncryptBytes([9, 9], KvMasterManager.GetPassword());
        foreach (byte[] file in new[] { new byte[5], new byte[64], foreign, damaged })
        {
            Files.Write(path, file);
            Assert.Contains("tips.cst", Assert.Throws<InvalidDataException>(KvMasterManager.GetMasterData<KvMasterTips>).Message);
        }
        // A refusal must not stick: once a good file is in place, the same call succeeds.
        Write(Tips(1));
        Assert.Single(KvMasterManager.GetMasterData<KvMasterTips>());
    }

    /// <summary>
    /// 250 rows need three batches of at most 100 and 200 need two; the callbacks follow one frame
    /// later. An empty table still takes two frames.
    /// </summary>
    [Theory]
    [InlineData(250, 4)]
    [InlineData(200, 3)]
    [InlineData(0, 2)]
    public void The_loader_decodes_a_hundred_rows_a_frame(int rows, int frames)
    {
        AddLoader();
        Write(Tips(rows));
        Ask("a");
        Ask("b");
        while (!KvLoadMasterDataAsync.GetLoadingProgresses()![0].progressToBin.isDone) Step();
        // Frames are counted only from the moment the file is split into rows, so the time spent
        // before that does not matter.
        for (int i = 1; i < frames; i++) Step();
        Assert.Empty(calls);
        Step();
        Assert.Equal([$"a:{rows}", $"b:{rows}"], calls);
        if (rows == 0) return;
        // Once the table is in memory, the callback runs within the call, without another step.
        Ask("now");
        Assert.Equal($"now:{rows}", calls[^1]);
    }

    [Fact]
    public void A_table_that_cannot_be_read_is_reported_and_makes_way_for_the_next()
    {
        AddLoader();
        Ask("missing");
        // A missing file is logged during the request itself, before any frame is stepped.
        Assert.Contains("tips.cst", Assert.Single(Logged).Text);
        string path = KvMasterManager.GetFilePath(KvDef.eMASTERTABLE.TIPS);
        // The file claims one row but ends within its key, so it fails only after decryption,
        // while the loader is at work.
        Files.Write(path, KvCrypt.EncryptBytes([1, 0, 0, 0, 0, 0, 0, 0, 5], KvMasterManager.GetPassword()));
        Ask("damaged");
        Write(new KvMasterMedals { title = "first" });
        KvMasterManager.GetMasterDataSingleAsync<KvMasterMedals>(1, x => calls.Add(x.title));
        KvMasterManager.GetMasterDataSingleAsync<KvMasterMedals>(2, x => calls.Add(x.title), () => calls.Add("no second"));
        Step(10);
        Assert.Equal(["first", "no second"], calls);
        Assert.Equal(2, Logged.Count);
        Assert.Contains("tips.cst", Logged[1].Text);
        // The loader removes the file it could not read, and the request waiting for it gets no
        // callback.
        Assert.False(File.Exists(path));
    }
}
