/*
 * Tests how bundles are loaded, shared, released and asked for again after failures, against a
 * fake download server. The constructor publishes twenty small bundles with a manifest and waits
 * for the bundle system to be ready. Tests then call Load, let frames pass with Step, and compare
 * the log of callbacks and the server's list of requests. Handles are shared by everyone who asks
 * for the same bundle, so the order of loads and releases matters.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using Troupe.Client;
using Troupe.Tests.UiTests;
using Vorlane.AssetBundleSystem;

namespace Troupe.Tests.StartupTests;

/// <summary>Bundles, who holds them, and what happens when they do not come.</summary>
public sealed class BundleTests : StartedGameTest
{
    private readonly FakeDownloads server;
    private readonly List<string> log = [];

    public BundleTests()
    {
        server = new();
        var manifest = new AssetBundleManifest();
        foreach (string name in Enumerable.Range(0, 20).Select(i => $"b{i}"))
        {
            // Each bundle holds one text, its own name, so the log shows whether a caller got the
            // right content.
            byte[] bundle = server.Others[name] = World.Bundle.Pack([($"{name}.txt", Encoding.UTF8.GetBytes(name))]);
            // The manifest lists the first 16 bytes of the SHA-256 hash, read as big-endian, which
            // is how a damaged download can be told. Only b0 depends on others.
            manifest.Add(name, BinaryPrimitives.ReadUInt128BigEndian(SHA256.HashData(bundle)), name == "b0" ? ["b1", "b2"] : []);
        }
        byte[] list = Encoding.UTF8.GetBytes(manifest.ToString());
        server.Others["android"] = World.Bundle.Pack([(AssetBundleManifest.AssetName + ".txt", list)]);
        Rest();
        KvAssetBundleSystemWrapper.InitAssetBundleSystem(server.Url);
        // Bounded, so that a system that never gets ready makes the test fail instead of hanging.
        for (int i = 0; i < 20 && !KvAssetBundleSystemWrapper.IsReady(); i++) Step();
    }

    public override void Dispose()
    {
        base.Dispose();
        server.Dispose();
    }

    /// <summary>
    /// Logs the path as the caller wrote it, followed by the text found, which tells callers of the
    /// same bundle apart: "B0 b0" and "b0 b0".
    /// </summary>
    private void Load(string path) => KvAssetBundleSystemWrapper.LoadAsync(path,
        handle => log.Add($"{path} {handle.Get<string>(handle.AssetBundlePath)}"));

    private static AssetHandle? HandleOf(string path) => AssetBundleManager.I.GetAssetHandle(path, false);

    [Fact]
    public void Callers_share_a_load_and_what_is_needed_comes_first()
    {
        Load("B0");
        Load("b0");
        Step(30);
        Assert.Equal(["B0 b0", "b0 b0"], log);
        // Two callers cause one request for b0, since upper and lower case name the same bundle,
        // and the two it depends on are fetched before it.
        Assert.Equal(["android", "b1", "b2", "b0"], server.Sent);
        var handle = HandleOf("b0")!;
        Assert.True(handle.IsHoldSelf() && HandleOf("b1")!.IsHoldSelfRecursive());
        Assert.Equal("b1", HandleOf("b1")!.Find<string>("B1"));

        // It comes from the cache the next time; the others were never let go.
        KvAssetBundleSystemWrapper.Unload(handle, true);
        // Only b0 itself is given up; b1, which was loaded for its sake, stays.
        Assert.Equal((AssetBundleLoadStatus.Unloaded, null, true), (handle.Status, handle.Find("b0"), HandleOf("b1") is not null));
        Load("b0");
        Step(20);
        // One more callback but still four requests, so nothing was downloaded again.
        Assert.Equal((3, 4), (log.Count, server.Sent.Count));

        // Held twice and given back once it stays.
        AssetBundleManager.LoadAsync("b0", null);
        Step(5);
        // Two holds exist now, from the load above and from this call without a callback. The
        // first release leaves the bundle in place and the second removes it.
        AssetBundleManager.Release(HandleOf("b0"));
        Assert.True(HandleOf("b0")!.IsCompleted);
        AssetBundleManager.Release(HandleOf("b0"));
        Assert.Null(HandleOf("b0"));
    }

    [Fact]
    public void Failures_open_one_window_and_a_retry_serves_everybody()
    {
        // Cutting off the last five bytes spoils b2 and b5. As b0 needs b2, it has to wait as
        // well, and only b6 comes through.
        server.Spoil = (path, answer) => path is "b2" or "b5" ? answer[..^5] : answer;
        foreach (string path in new[] { "b0", "b5", "b6" }) Load(path);
        Step(40);
        Assert.Equal(["b6 b6"], log);
        Assert.Single(KvUIManager.GetCurrentDialogs()!);

        // Another failure while the window still closes is told, too.
        Driver.Touch("common/retry");
        Step(60);
        Assert.Single(KvUIManager.GetCurrentDialogs()!);
        // The downloads are whole from here on, so one retry must serve both waiting callers,
        // while b6 is not reported again.
        server.Spoil = (_, answer) => answer;
        Driver.Touch("common/retry");
        Step(60);
        Assert.Equal(["b0 b0", "b5 b5", "b6 b6"], log.Order());
        Assert.False(KvUIManager.IsDialogExistOnScreen());
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_list_that_cannot_be_read_is_asked_for_again(bool isBundle)
    {
        byte[] list = server.Others["android"], nonsense = "no hash  b0\n"u8.ToArray();
        // Two ways to fail: a proper bundle whose list makes no sense, and bytes that are no
        // bundle at all. Both must lead to the same retry.
        server.Others["android"] = isBundle ? World.Bundle.Pack([(AssetBundleManifest.AssetName + ".txt", nonsense)]) : nonsense;
        KvAssetBundleSystemWrapper.UpdateAssetBundleManifest(server.Url);
        Step(30);
        Assert.False(KvAssetBundleSystemWrapper.IsReady());
        server.Others["android"] = list;
        Driver.Touch("common/retry");
        Step(30);
        Assert.True(KvAssetBundleSystemWrapper.IsReady());
    }

    [Fact]
    public void A_bundle_for_which_nobody_waits_is_let_go_unless_somebody_holds_it()
    {
        Action<AssetHandle> callback = _ => log.Add("called");
        // A load without a callback still counts as a hold on b3; b4 gets none.
        AssetBundleManager.LoadAsync("b3", null);
        foreach (string path in new[] { "b3", "b4" })
        {
            KvAssetBundleSystemWrapper.LoadAsync(path, callback);
            // Withdrawing the callback before the load ends leaves nobody waiting: the log stays
            // empty, b3 remains because it is held, and b4 is dropped.
            KvAssetBundleSystemWrapper.Revoke(path, callback);
        }
        Step(30);
        Assert.Equal((0, true, false), (log.Count, HandleOf("b3") is { IsCompleted: true }, HandleOf("b4") is not null));

        // Let go while it loads, it is loaded once more for the one who waits.
        Load("b7");
        Step(1);
        AssetBundleManager.Unload(HandleOf("b7"), true);
        // Twelve more loads compete with b7, and each of the thirteen must be reported exactly
        // once.
        for (int i = 8; i < 20; i++) Load($"b{i}");
        Step(60);
        Assert.Equal(Enumerable.Range(7, 13).Select(i => $"b{i} b{i}").Order(), log.Order());

        // Updating the list drops the bundles that were loaded under the old one, even those still
        // held.
        KvAssetBundleSystemWrapper.UpdateAssetBundleManifest(server.Url);
        Assert.Null(HandleOf("b7"));
        Step(10);
        Assert.True(KvAssetBundleSystemWrapper.IsReady());
        Assert.Empty(Logged);
    }
}
