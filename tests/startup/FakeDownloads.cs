/*
 * Answers the client's requests from memory. The constructor puts itself before FakeApi's own
 * handler: paths under /api go on to it and get JSON, others go to Send. Send notes the path,
 * looks in Others and then in the published sets, adds a head and passes the whole through Spoil.
 * Publish replaces the sets and the version headers together, so that the next API answer tells
 * the client of the change.
 */
using System.Collections.Concurrent;
using System.Text;
using Newtonsoft.Json;
using Troupe.Client;
using Troupe.Server;
using Troupe.Tests.NetTests;

namespace Troupe.Tests.StartupTests;

/// <summary>A game server whose files a test can change, spoil or cut. All calls answer nothing but the versions.</summary>
internal sealed class FakeDownloads : IDisposable
{
    private const string Password = "the password of this world";

    private readonly FakeApi api = new();
    private readonly Dictionary<string, DataSet> sets = [];

    public FakeDownloads()
    {
        // Kept before the handler is replaced; the new one passes API calls on to it.
        var calls = api.Server.Answer;
        api.Server.Answer = request => request.Split(' ')[1] is var path && !path.StartsWith("/api") ? Send(path[1..]) : calls(request);
        api.Answer = call => (200, JsonConvert.SerializeObject(call.Path switch
        {
            "/api/resource/p" => new KvResponseResourcep { masters = new() { password = Password } },
            "/api/resource" => new KvResponseResource
            {
                masters = Info("masters"), assets = Info("assets"), assetBundles = Info("bundles"),
            },
            _ => new object(),
        }));
        Publish(0, []);
    }

    public string Url => api.Server.Url;

    /// <summary>The addresses of all files that were asked for.</summary>
    public ConcurrentQueue<string> Sent { get; } = [];

    /// <summary>Changes a whole answer on its way, by address; null closes the connection.</summary>
    public Func<string, byte[], byte[]?> Spoil { get; set; } = (_, answer) => answer;

    /// <summary>Files outside of all lists.</summary>
    public Dictionary<string, byte[]> Others { get; } = [];

    /// <summary>Offers these plain files, and bundles, as a new version.</summary>
    public void Publish(int version, Dictionary<string, string> files, string[]? tables = null, Dictionary<string, string>? bundles = null)
    {
        DataSet Set(Dictionary<string, string> texts, params string[] always) => new(texts.ToDictionary(x => x.Key, x =>
        {
            byte[] bytes = Encoding.UTF8.GetBytes(x.Value);
            return new DataSet.Source(bytes.Length, () => bytes);
        }), always, Password);
        // Null and empty differ: without a choice there is the Sprite table, with an empty array
        // there is none.
        sets["assets"] = Set(files, tables ?? ["Sprite"]);
        sets["bundles"] = Set(bundles ?? [], "Resources");
        sets["masters"] = Set([], "csts");
        api.Headers.Clear();
        api.Headers.AddRange([$"x-assetversion: {version}", $"x-masterversion: {version}"]);
    }

    public void Dispose() => api.Dispose();

    private KvResponseResourceInfo Info(string set) => new() { baseUrl = $"{Url}{set}/", summary = new() { path = DataSet.ListName } };

    private byte[]? Send(string path)
    {
        // Noted before the lookup, so requests that end in 404 or are spoilt count too.
        Sent.Enqueue(path);
        byte[]? file = Others.GetValueOrDefault(path);
        // "assets/Sprite/one" is read as "Sprite/one" from the set "assets"; a path without a
        // slash can be found in Others alone.
        if (file is null && path.Split('/', 2) is [var name, var rest] && sets.TryGetValue(name, out var set)) file = set.Read(rest);
        byte[] head = Encoding.ASCII.GetBytes(
            $"HTTP/1.1 {(file is null ? 404 : 200)} Some reason\r\nContent-Length: {file?.Length ?? 0}\r\nConnection: close\r\n\r\n");
        // Spoil gets head and body in one piece, after the length was written, so shortening the
        // answer leaves the announced length as it was.
        return Spoil(path, [.. head, .. file ?? []]);
    }
}
