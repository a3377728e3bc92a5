/*
 * Downloads the world's files as a client does and checks how their versions change. A signed-in
 * TestClient asks for the file sets and the password, and ReadTables turns a set's list into rows
 * from which a file's address, name and hash, is built. Versions reads both version numbers from
 * the headers. Restart can run an action, which lets a test change the world while the server is
 * down; Make stands by for promised files.
 */
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using Troupe.Client;
using Troupe.Engine;
using Vorlane.AssetBundleSystem;
using static Troupe.Client.KvAPIDef.eAPITYPE;

namespace Troupe.Tests.ServerTests;

public class DownloadTests : ServerTest
{
    [Fact]
    public void Every_file_is_found_through_its_list()
    {
        using var client = new TestClient(Host).Enter();
        var sets = client.Call<KvResponseResource>(RESOURCE);
        string password = client.Call<KvResponseResourcep>(RESOURCEP).masters.password;

        var pictures = ReadTables(client, sets.assets, password)["Sprite"];
        var picture = Assert.Single(pictures);
        Assert.Equal(("Sprite/a/b.png", 7L, 32), (picture.name, picture.filesize, picture.hash.Length));
        // The address is the name, a dot and the hash from the row; the plain name is not found,
        // as the end of this test shows.
        Assert.Equal("picture"u8, client.Download($"{sets.assets.baseUrl}{picture.name}.{picture.hash}")!);
        Assert.Equal("film"u8, client.Download(client.Call<KvResponseMovie>(MOVIE_LIVE_STREAMING).url)!);

        var masters = ReadTables(client, sets.masters, password)["csts"];
        Assert.Equal(161, masters.Count);
        var songs = masters.Find(file => file.name == "csts/songs.cst")!;
        byte[] table = KvCrypt.DecryptBytes(client.Download($"{sets.masters.baseUrl}{songs.name}.{songs.hash}")!, password);
        Assert.Contains(TestWorld.Song, KvMasterCluster.Decode_ToMasterBins(table, false).Keys);
        // The bundles' contents are not looked at, but ReadTables checks the hash of each table on
        // the way.
        Assert.NotEmpty(ReadTables(client, sets.assetBundles, password));

        // The slashes are written %2f so that the client sends the path as it is and does not
        // resolve the dots itself.
        Assert.Equal("<p>help</p>"u8, client.Download("helps/3")!);
        Assert.All(["assets/Sprite/a/b.png", "masters/..%2f..%2fdata%2fexchange.key", "..%2fhome", "nothing"],
            path => Assert.Null(client.Download(path)));
    }

    [Fact]
    public void Versions_rise_when_the_world_or_the_address_changes()
    {
        var before = Versions();
        string address = Host.Url;
        // Time alone must not raise a version, or clients would load everything again after each
        // restart.
        Clock.Now += 100;
        Restart();
        Assert.Equal(before, Versions());
        // Clients don't ask for the address again while the version stands.
        Assert.Equal(address, Host.Url);
        Files.Write(Path.Combine(World.Assets, "Sprite", "a", "b.png"), "another");
        Restart();
        // A changed set takes the clock's time as its version, here 100 later; the masters are
        // unchanged and keep theirs.
        Assert.Equal((before.Masters, before.Assets + 100), Versions());
        using var stranger = new TcpListener(IPAddress.Loopback, new Uri(address).Port);
        // The port can be taken only after the old server has let go of it, so the listener starts
        // within the restart and forces a new address.
        Restart(stranger.Start);
        Assert.NotEqual(address, Host.Url);
        // Both sets rise with the address. The masters go to the clock's time, but the assets
        // already have that number, so they go one further.
        Assert.Equal((before.Masters + 100, before.Assets + 101), Versions());
    }

    [Fact]
    public void A_promised_file_is_made_when_somebody_asks_and_has_its_true_version_after_a_restart()
    {
        const string promise = "0123456789abcdef01234567";
        var before = Versions();
        string address;
        Restart(() => World.Promise([("assets/Sprite/late.png", promise), ("bundles/Resources/Late", promise)]));
        using (var client = new TestClient(Host).Enter())
        {
            var sets = client.Call<KvResponseResource>(RESOURCE);
            var rows = ReadTables(client, sets.assets, client.Call<KvResponseResourcep>(RESOURCEP).masters.password)["Sprite"];
            string hash = rows.Find(row => row.name == "Sprite/late.png")!.hash;
            address = $"Sprite/late.png.{hash}";
            // The client has to be able to take name and hash apart again, although the name has a
            // dot of its own.
            Assert.Equal(("Sprite/late.png", hash), KvAssetBundleManager.SeparateServerFileName(address));
            Assert.Equal("made"u8, client.Download(sets.assets.baseUrl + address)!);
            Assert.Equal("made"u8, client.Download(sets.assetBundles.baseUrl + AssetBundleDef.GetAssetBundlePath("Resources/Late"))!);
        }
        Restart(() => Files.Delete(World.Promises));
        // The clock stands still, so each change adds one: the promise made the first, and the
        // finished file has to make another.
        Assert.True(Versions().Assets > before.Assets + 1);
        using var later = new TestClient(Host).Enter();
        // That address carried the hash from the time of the promise, which no longer fits the
        // file that was made.
        Assert.Null(later.Download(later.Call<KvResponseResource>(RESOURCE).assets.baseUrl + address));
    }

    /// <summary>
    /// Called when a promised file is asked for; the file must be in the world folder when the task
    /// completes.
    /// </summary>
    protected override Task Make(string file)
    {
        Files.Write(Path.Combine(World.Path, file), "made");
        return Task.CompletedTask;
    }

    /// <summary>
    /// Signs in anew each time, since the client and the address from before a restart may no
    /// longer serve.
    /// </summary>
    private (long Masters, long Assets) Versions()
    {
        using var client = new TestClient(Host).Enter();
        return (long.Parse(client.Headers["x-masterversion"]), long.Parse(client.Headers["x-assetversion"]));
    }

    /// <summary>
    /// Reads a list whose lines are a SHA-256 hash, two spaces and a path, and returns the rows of
    /// each table under its file name without extension, such as "Sprite" or "csts". Two tables of
    /// the same name would throw.
    /// </summary>
    private static Dictionary<string, List<KvClientAssetInfo>> ReadTables(TestClient client, KvResponseResourceInfo set,
        string password)
    {
        string list = Encoding.ASCII.GetString(client.Download(set.baseUrl + set.summary.path)!);
        return list.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => line.Split("  ")).ToDictionary(
            line => Path.GetFileNameWithoutExtension(line[1]),
            line =>
            {
                byte[] file = client.Download(set.baseUrl + line[1])!;
                // The hash is of the file as it is sent, so it has to be compared before
                // decrypting.
                Assert.Equal(line[0], Convert.ToHexStringLower(SHA256.HashData(file)));
                return KvMasterCluster.Decode_ToMasterBins(KvCrypt.DecryptBytes(file, password), false).Values
                    .Select(row => KvMasterBin.Decode<KvClientAssetInfo>(row!, false)).ToList();
            });
    }
}
