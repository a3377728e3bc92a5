/*
 * Runs the asset download manager against FakeDownloads and checks what it asks for, what lies on
 * the disk afterwards and which version it records. A test publishes files under a version number,
 * then uses Call, whose answer carries that number and sets off the update of the tables. The
 * files themselves come later, through Fetch or a direct request. Both helpers step the game frame
 * by frame until there is a result, a dialog or no patience left. Spoil lets a test damage answers
 * on their way, and Press answers the dialog that follows.
 */
using System.Security.Cryptography;
using System.Text;
using Troupe.Client;
using Troupe.Engine;
using Troupe.Tests.UiTests;

namespace Troupe.Tests.StartupTests;

/// <summary>Files and their versions, on a server that does what a test wants.</summary>
public sealed class DownloadTests : StartedGameTest
{
    private readonly FakeDownloads server;

    public DownloadTests()
    {
        server = new();
        // The address is set before Rest lets the game run, so that calls made while it settles
        // already go to the fake server.
        KvAPIManager.OverrideServer(server.Url);
        Rest();
    }

    public override void Dispose()
    {
        base.Dispose();
        server.Dispose();
    }

    /// <summary>
    /// Paths are made by plain concatenation, as in Folder + "Sprite/two", so this has to end with
    /// a separator.
    /// </summary>
    private static string Folder => KvDef.AssetsCstFilePath;

    /// <summary>
    /// The version the client has on record for plain files; 0 when it has none, as after a failed
    /// first update.
    /// </summary>
    private static uint Version => KvAssetDownloadManager.GetCurrentVersionInfo<KvAssetMetaData>().GetVersion();

    /// <summary>Makes a call, whose answer tells of the versions.</summary>
    private static bool Call()
    {
        bool called = false;
        KvAPIManager.ReqAPI<KvResponseBase>(KvAPIDef.eAPITYPE.GET_CARDS, _ => called = true, new KvRequestGeneric());
        // An open dialog ends the wait, since the call can't go on until it is answered. False
        // therefore means a dialog or 60 frames without an answer. After true the new version is
        // already recorded, and the tests rely on that.
        for (int i = 0; i < 60 && !called && !KvUIManager.IsDialogExistOnScreen(); i++) Step();
        return called;
    }

    private static string[]? Fetch(params string[] files)
    {
        string[]? paths = null;
        KvAssetDownloadManager.ReqAssets(files, got => paths = got);
        // The callback must not run inside ReqAssets, even if the files are on the disk already;
        // it comes in a later frame.
        Assert.Null(paths);
        for (int i = 0; i < 40 && paths is null && !KvUIManager.IsDialogExistOnScreen(); i++) Step();
        return paths;
    }

    private void Press(string code)
    {
        // A window needs some frames to grow before its button can be touched.
        Step(15);
        Driver.Touch(code);
    }

    [Fact]
    public void A_new_version_takes_only_what_has_changed()
    {
        server.Publish(1, new() { ["Sprite/a/b/one"] = "1", ["Sprite/two"] = "2", ["Sprite/three"] = "3", ["Sprite/never/fetched"] = "5" });
        Assert.True(Call());
        // Two requests to the "assets" set are right here: its list and its one table, Sprite. No
        // picture is fetched before somebody asks for it, and an unknown name has size 0.
        Assert.Equal((1u, 2, 0L), (Version, server.Sent.Count(x => x.StartsWith("assets")),
            KvAssetDownloadManager.FindAssetFileSize<KvAssetMetaData>("Sprite/no")));
        string[] files = ["Sprite/three", "Sprite/a/b/one", "Sprite/no", "Sprite/two"];
        // Paths come back in the order of the request. The unknown third name keeps its place with
        // an empty path and costs one line in the log, but no dialog.
        Assert.Equal([Folder + files[0], Folder + files[1], "", Folder + files[3]], Fetch(files)!);
        Assert.Single(Logged, x => x.Text.Contains("Sprite/no"));

        // Against version 1, "one" is unchanged, "two" has new content, "three" has left the list,
        // and "never/fetched" changes without ever having been on the disk.
        server.Publish(2, new() { ["Sprite/a/b/one"] = "1", ["Sprite/two"] = "second", ["Sprite/never/fetched"] = "6" });
        Assert.True(Call());
        // The update itself removes what is out of date: "two" and "three" go at once, though
        // nobody has asked for them again.
        Assert.Equal([true, false, false], new[] { "a/b/one", "two", "three" }.Select(x => File.Exists(Folder + "Sprite/" + x)));
        server.Sent.Clear();
        Assert.Equal("second", File.ReadAllText(Fetch("Sprite/a/b/one", "Sprite/two")![1]));
        // Of the two files fetched, "one" was still valid on the disk, so the single request is
        // for "two".
        Assert.Single(server.Sent);

        // Everything is there: the next start asks for nothing, and damage to the record brings all anew.
        server.Sent.Clear();
        KvAssetDownloadManager.Initialize();
        Assert.True(Call());
        Assert.Empty(server.Sent);
        // False says that the record was sound and nothing had to be thrown away.
        Assert.False(KvAssetDownloadManager.CorrectAssetMetaData());
        File.WriteAllText(Folder + "_Versions/__version_info.dat", "no record");
        KvAssetDownloadManager.Initialize();
        Assert.True(KvAssetDownloadManager.CorrectAssetMetaData());
        // An unreadable record costs the whole folder, as no file in it can be matched to a
        // version any more. The version falls to 0, so the next call brings version 2 again.
        Assert.Equal((0u, false), (Version, Directory.Exists(Folder)));
        Assert.True(Call());
        Assert.Equal(2u, Version);
    }

    /// <summary>
    /// Spoils the update's own files in several ways. One bad answer is made good by another try;
    /// lasting damage ends in a dialog with the version still at 0, and a later update from an
    /// honest server succeeds.
    /// </summary>
    [Theory]
    [InlineData("wrong once", true), InlineData("always wrong", false), InlineData("leads out", false), InlineData("no tables", true)]
    public void An_update_ends_well_or_at_the_title(string what, bool succeeds)
    {
        if (what == "no tables") server.Publish(1, [], []);
        else server.Publish(1, new() { ["Sprite/one"] = "1" });
        int tables = 0;
        server.Spoil = (path, answer) =>
        {
            // The counter rises with each request for the table. For "wrong once" the first
            // request finds 0 and gets its last bit flipped, the second finds 1 and passes
            // untouched.
            if (path.EndsWith("Sprite.cst") && (tables++ == 0 && what == "wrong once" || what == "always wrong")) answer[^1] ^= 1;
            if (path == "assets/checksums.txt" && what == "leads out")
                return Reply($"{Convert.ToHexStringLower(SHA256.HashData([]))}  ../../evil.cst\n");
            return answer;
        };
        server.Others["evil.cst"] = [];
        Assert.Equal(succeeds, Call());
        // The table is asked for three times before the client gives up.
        if (what == "always wrong") Assert.Equal(3, tables);
        Assert.False(File.Exists(Path.Combine(Folder, "../../evil.cst")));
        Assert.Equal(succeeds ? 1u : 0, Version);
        if (succeeds) return;
        // A list that is refused offers the way to the title, a table that stays wrong an OK
        // button.
        Press(what == "leads out" ? "common/go_to_title" : "common/ok_button");
        Rest();
        server.Spoil = (_, answer) => answer;
        KvAssetDownloadManager.Initialize();
        Assert.True(Call());
        Assert.Equal(1u, Version);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_table_damaged_on_the_disk_is_fetched_anew(bool isFoundByUpdate)
    {
        server.Publish(1, new() { ["Sprite/one"] = "1" });
        Assert.True(Call());
        // The cipher notices only what is wrong at a file's end.
        string password = KvAssetDownloadManager.GetCurrentVersionInfo<KvAssetMetaData>().GetPassword();
        // Encrypted with the right password, the nonsense deciphers without complaint and fails
        // when it is read as a table.
        File.WriteAllBytes(Folder + "_Versions/Sprite.cst", KvCrypt.EncryptBytes("this is no table at all"u8.ToArray(), password));
        KvAssetDownloadManager.Initialize();
        // The damage shows in one of two places: an update to version 2 stumbles over the old
        // table, or without an update the first lookup throws. Both lead to the same dialog, after
        // which a call brings a good table.
        if (isFoundByUpdate)
        {
            server.Publish(2, new() { ["Sprite/one"] = "1" });
            Assert.False(Call());
        }
        else Assert.ThrowsAny<ArgumentException>(() => KvAssetDownloadManager.IsAssetExists("Sprite/one"));
        Press("common/ok_button");
        Rest();
        Assert.True(Call());
        Assert.Equal("1", File.ReadAllText(Fetch("Sprite/one")![0]));
    }

    [Fact]
    public void A_cut_download_leaves_nothing_and_goes_on_after_a_retry()
    {
        server.Publish(1, new() { ["Sprite/large"] = new string('x', 5000) });
        Assert.True(Call());
        // The head still announces the full length while the last 100 bytes are missing, so the
        // client can tell that the answer was cut.
        server.Spoil = (_, answer) => answer[..^100];
        Assert.Null(Fetch("Sprite/large"));
        // The pattern also finds a partial file with something added to its name.
        Assert.Empty(Directory.GetFiles(Folder, "large*", SearchOption.AllDirectories));
        server.Spoil = (_, answer) => answer;
        // No new request is made: the button takes up the one that failed.
        Press("common/retry");
        Step(20);
        Assert.Equal(5000, new FileInfo(Folder + "Sprite/large").Length);
    }

    /// <summary>As on a full disk, where the server has a window open and its retry is pressed once there is room.</summary>
    [Fact]
    public void What_cannot_be_written_beside_an_open_window_is_written_when_there_is_room()
    {
        server.Publish(1, new() { ["Sprite/full/one"] = "1" });
        Assert.True(Call());
        Directory.CreateDirectory(Folder + "Sprite");
        // A plain file named "full" stands where the folder "full" is needed, so writing fails
        // until the file is deleted.
        File.WriteAllText(Folder + "Sprite/full", "in the folder's place");
        KvDialogErrorMessageWindow.SetTexts("no room");
        // This retry does no more than close the test's own window. The request has to go on by
        // itself once the window is gone.
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__RETRY, KvDialogCommonWindowBase.Close);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW);
        string[]? paths = null;
        KvAssetDownloadManager.ReqAssets(["Sprite/full/one"], got => paths = got);
        Step(60);
        Assert.Null(paths);
        File.Delete(Folder + "Sprite/full");
        Press("common/retry");
        Step(60);
        Assert.Equal("1", File.ReadAllText(Assert.Single(paths!)));
    }

    /// <summary>Another server may name its versions as it likes.</summary>
    [Fact]
    public void A_file_whose_name_says_nothing_of_its_content_is_fetched_once_and_again_when_damaged()
    {
        server.Publish(1, new() { ["Sprite/one"] = "1" });
        Assert.True(Call());
        // The last byte becomes '2', so the content no longer fits the checksum in the list
        // although the length does.
        server.Spoil = (path, answer) => path.Contains("Sprite/one") ? [.. answer[..^1], (byte)'2'] : answer;
        // First the file is downloaded, once, and accepted despite its checksum. The second pass
        // finds it as it was stored and asks for nothing. It is then overwritten with "damaged",
        // so the third pass downloads it again.
        foreach (int expected in new[] { 1, 0, 1 })
        {
            server.Sent.Clear();
            string file = Fetch("Sprite/one")![0];
            Assert.Equal(("2", expected), (File.ReadAllText(file), server.Sent.Count));
            if (expected == 0) File.WriteAllText(file, "damaged");
        }
    }

    [Fact]
    public void A_request_during_an_update_gets_the_new_file()
    {
        server.Publish(1, new() { ["Sprite/one"] = "old" });
        Assert.True(Call());
        Assert.NotNull(Fetch("Sprite/one"));
        server.Publish(2, new() { ["Sprite/one"] = "new" });
        KvAPIManager.ReqAPI<KvResponseBase>(KvAPIDef.eAPITYPE.GET_CARDS);
        // Waits for the update to begin, so that the request below falls into the middle of it,
        // while the old file may still be there.
        for (int i = 0; i < 60 && !KvAssetDownloadManager.IsSyncing(); i++) Step();
        Assert.Equal("new", File.ReadAllText(Fetch("Sprite/one")![0]));
    }

    /// <summary>The screen goes while it loads, and the title drops its requests.</summary>
    [Fact]
    public void The_release_of_a_picture_that_never_came_spares_the_next_one()
    {
        server.Publish(1, new() { ["Sprite/one"] = "1" });
        Assert.True(Call());
        var cache = new KvSpriteCache("one", true);
        Sprite? got = null;
        cache.GetAsync(sprite => got = sprite);
        Step();
        // The picture is still loading, so its release has to wait for it. Initialize then drops
        // the request, and the waiting release must not strike the sprite of the second GetAsync.
        cache.Unload();
        KvAssetDownloadManager.Initialize();
        cache.GetAsync(sprite => got = sprite);
        Step(20);
        Assert.False(got!.IsDestroyed);
    }

    [Fact]
    public void A_batch_ends_once_and_notes_the_versions_of_its_bundles()
    {
        server.Publish(1, new() { ["Sprite/one"] = "1", ["Sprite/two"] = "2" }, null, new() { ["Resources/Live/song"] = "song" });
        Assert.True(Call());
        string name = KvAssetDownloadManager.GenerateFilePathsWithHash<KvAssetBundleMetaData>(["Resources/Live/song"])[0];
        Assert.False(KvAssetBundleManager.CheckIfLocalAssetIsLatest(name));
        int ended = 0;
        var batch = new KvAssetDownloadObserver(["Sprite/one", "Sprite/two"], ["Resources/Live/song"], [], () => ended++);
        // Before the first frame the batch reports 0 files to download and 3 as downloaded; after
        // its run both numbers are 3.
        Assert.Equal((0, 3), (batch.GetAllAssetNumToDownload(), batch.GetDownloadedAssetNum()));
        Step(20);
        Assert.Equal((1, 3, 3), (ended, batch.GetAllAssetNumToDownload(), batch.GetDownloadedAssetNum()));
        Assert.True(KvAssetBundleManager.CheckIfLocalAssetIsLatest(name));
        // The same bundle under a name with another last character counts as a different version.
        Assert.False(KvAssetBundleManager.CheckIfLocalAssetIsLatest(name[..^1] + "x"));
        Assert.Empty(Logged);
    }

    /// <summary>An older version has left it there.</summary>
    [Fact]
    public void A_bundle_in_the_place_of_its_folder_makes_room()
    {
        server.Publish(1, [], null, new() { ["Resources/LiveVer2D/Data/song"] = "song" });
        Assert.True(Call());
        Directory.CreateDirectory(KvDef.PathAssetLive2d);
        // The bundle belongs into a folder of this name, so the file has to be removed first. Here
        // the client does that itself, whereas a file in the way of a plain download is waited
        // out.
        File.WriteAllText(KvDef.PathAssetLive2dData, "in the folder's place");
        string[]? paths = null;
        KvAssetDownloadManager.ReqAssets<KvAssetBundleMetaData>(["Resources/LiveVer2D/Data/song"], got => paths = got);
        Step(40);
        Assert.Equal("song", File.ReadAllText(Assert.Single(paths!)));
    }

    /// <summary>
    /// The length counts characters, which equals the bytes sent because the body is ASCII.
    /// </summary>
    private static byte[] Reply(string body) => Encoding.ASCII.GetBytes(
        $"HTTP/1.1 200 Fine\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n{body}");
}
