using System.Globalization;
using System.Text;
using Newtonsoft.Json;
using Troupe.Client;
using Troupe.Engine;
using Troupe.World;
using Vorlane.AssetBundleSystem;

namespace Troupe.Server;

/// <summary>
/// The sample world as clients download it. A version is the moment at which the server first saw that content, so that
/// it only ever rises, even when the server's folder is lost. It also rises when the server has moved to another address,
/// since clients ask for that of the downloads only with a new version.
/// </summary>
internal sealed class Publication
{
    private const string Masters = "masters", Assets = "assets", Bundles = "bundles", MasterTable = "csts", VersionFile = "versions.json";
    private const int ShortestPassword = 16;

    /// <summary>A finished world stays as it is: a server that starts again in this process need not read it again.</summary>
    private static Reading? latest;

    private readonly Dictionary<string, DataSet> sets;
    private readonly string password;

    /// <summary>The files that were not made yet, by the addresses under which clients ask for them.</summary>
    private readonly Dictionary<string, string> promised = [];
    private readonly Func<string, Task> make;

    private Publication(WorldFolder world, Func<string, Task> make, MadeAgain files, long now, Task<string> address)
    {
        this.make = make;
        password = files.Read("world.key", text => text.Length >= ShortestPassword ? text : throw new FormatException(),
            () => Secrets.Random());
        string state = $"{world.Path} {world.FinishedAt:O} {password}";
        sets = latest is { } reading && reading.State == state ? reading.Sets : ReadAll(world);
        if (world.FinishedAt is not null && promised.Count == 0) latest = new(state, sets);
        var last = files.Read(VersionFile, text => JsonConvert.DeserializeObject<Dictionary<string, Version>>(text)!
            .ToDictionary(entry => entry.Key, entry => entry.Value with { }), () => "{}");
        var known = last.ToDictionary();
        MasterVersion = Rise(known, Masters, $"{address.Result} {sets[Masters].Fingerprint}", now);
        AssetVersion = Rise(known, Assets, $"{address.Result} {sets[Assets].Fingerprint}{sets[Bundles].Fingerprint}", now);
        if (!known.ToHashSet().SetEquals(last)) Files.Write(files.PathOf(VersionFile), JsonConvert.SerializeObject(known, Formatting.Indented));
    }

    private sealed record Version(uint Number, string Content);

    private sealed record Reading(string State, Dictionary<string, DataSet> Sets);

    public uint MasterVersion { get; }

    public uint AssetVersion { get; }

    /// <summary>Reads all of the world; null without one.</summary>
    /// <param name="make">See <see cref="ServerOptions.Make"/>.</param>
    public static Publication? Of(WorldFolder? world, Func<string, Task> make, MadeAgain files, long now, Task<string> address) =>
        world is null || !Directory.Exists(world.Path) ? null : new(world, make, files, now, address);

    public KvResponseResource Describe(string url)
    {
        KvResponseResourceInfo Info(string set) =>
            new() { baseUrl = $"{url}{set}/", summary = new() { path = DataSet.ListName } };
        return new() { masters = Info(Masters), assets = Info(Assets), assetBundles = Info(Bundles) };
    }

    public KvResponseResourcep Password() => new() { masters = new() { password = password } };

    public KvResponseBaseAsset AssetAddress(string url) => new() { baseUrl = $"{url}{Assets}/" };

    /// <summary>Where a plain file of the world is fetched; null when there is none.</summary>
    public string? AddressOf(string url, string path) =>
        sets[Assets].Hashes.TryGetValue(path, out string? hash) ? $"{url}{Assets}/{path}.{hash}" : null;

    /// <summary>A file by its path below the server's address, as soon as it is made; null when there is none.</summary>
    public async Task<byte[]?> Read(string path)
    {
        if (promised.TryGetValue(path, out string? file)) await make(file);
        string[] parts = path.Split('/', 2);
        return parts.Length == 2 && sets.TryGetValue(parts[0], out var set) ? set.Read(parts[1]) : null;
    }

    private Dictionary<string, DataSet> ReadAll(WorldFolder world)
    {
        // In this order: what is finished between the two counts as made.
        var promises = world.ReadPromises();
        var made = world.ReadList().Values.ToDictionary(file => Path.GetFullPath(Path.Combine(world.Path, file.Path)));
        var bundles = new DataSet(FilesBelow(world, Bundles, made, promises), ["Resources"], password);
        OfferBundles(bundles, world);
        return new()
        {
            [Masters] = new(MasterFiles(world), [MasterTable], password),
            [Assets] = new(FilesBelow(world, Assets, made, promises), ["Audio", "Movie", "Sprite", "System"], password),
            [Bundles] = bundles,
        };
    }

    /// <summary>The game's loader asks for bundles by their plain paths, and first for the list of them.</summary>
    private void OfferBundles(DataSet set, WorldFolder world)
    {
        foreach (string path in set.Hashes.Keys)
        {
            string name = AssetBundleDef.GetAssetBundlePath(path);
            set.Offer(name, () => File.ReadAllBytes(Path.Combine(world.Bundles, path)));
            if (IsPromised(path)) promised[$"{Bundles}/{name}"] = $"{Bundles}/{path}";
        }
        // Only a game that starts needs the list.
        var list = new Lazy<byte[]>(() =>
        {
            var manifest = new AssetBundleManifest();
            foreach (var (path, hash) in set.Hashes)
            {
                string name = AssetBundleDef.GetAssetBundlePath(path);
                // Its version is not known yet: the game keeps no copy of it.
                if (IsPromised(path))
                {
                    manifest.Add(name, 0);
                    continue;
                }
                using var bundle = Engine.Bundle.Open(Path.Combine(world.Bundles, path));
                manifest.Add(name, UInt128.Parse(hash, NumberStyles.HexNumber, CultureInfo.InvariantCulture),
                    bundle.Contains(World.Bundle.Dependencies) ? bundle.Load<string>(World.Bundle.Dependencies)!.Split('\n') : []);
            }
            return World.Bundle.Pack([(AssetBundleManifest.AssetName + ".txt", Encoding.UTF8.GetBytes(manifest.ToString()))]);
        });
        set.Offer(AssetBundleDef.GetPlatformName(), () => list.Value);

        bool IsPromised(string path) => promised.ContainsKey($"{Bundles}/{path}.{set.Hashes[path]}");
    }

    private static uint Rise(Dictionary<string, Version> known, string name, string content, long now)
    {
        var old = known.GetValueOrDefault(name, new(0, ""));
        if (old.Content != content) known[name] = old = new((uint)Math.Max(old.Number + 1, now), content);
        return old.Number;
    }

    private Dictionary<string, DataSet.Source> FilesBelow(WorldFolder world, string set, Dictionary<string, MadeFile> made,
        Dictionary<string, MadeFile> promises)
    {
        var files = new Dictionary<string, DataSet.Source>();
        string folder = Path.Combine(world.Path, set);
        foreach (var file in Directory.Exists(folder) ? new DirectoryInfo(folder).EnumerateFiles("*", SearchOption.AllDirectories) : [])
        {
            if (WorldFolder.IsUnfinished(file.Name)) continue;
            string? hash = made.GetValueOrDefault(file.FullName) is { } known && known.Size == file.Length ? known.Hash : null;
            files.Add(Path.GetRelativePath(folder, file.FullName).Replace('\\', '/'),
                new(file.Length, () => File.ReadAllBytes(file.FullName), hash));
        }
        foreach (var (path, file) in promises)
        {
            if (!path.StartsWith(set + "/", StringComparison.Ordinal) || !files.TryAdd(path[(set.Length + 1)..],
                new(file.Size, () => File.ReadAllBytes(Path.Combine(world.Path, path)), file.Hash))) continue;
            promised[$"{path}.{file.Hash}"] = path;
        }
        return files;
    }

    /// <summary>
    /// Every table that the game may read, encrypted; one that the world lacks is an empty one. Their hashes are those of
    /// the encrypted files: under another password clients must fetch them anew.
    /// </summary>
    private Dictionary<string, DataSet.Source> MasterFiles(WorldFolder world) =>
        KvDef.MasterTableName.Values.Distinct().AsParallel().Select(table =>
        {
            string name = table + KvMasterCluster.cEXTENSION_FORMAT, file = Path.Combine(world.Masters, name);
            byte[] locked = KvCrypt.EncryptBytes(File.Exists(file) ? File.ReadAllBytes(file) : new byte[8], password);
            return (Path: $"{MasterTable}/{name}", Source: new DataSet.Source(locked.Length, () => locked));
        }).ToDictionary(made => made.Path, made => made.Source);
}
