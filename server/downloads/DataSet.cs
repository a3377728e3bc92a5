using System.Security.Cryptography;
using System.Text;
using Troupe.Client;

namespace Troupe.Server;

/// <summary>
/// One of the three sets of files that clients keep in step with the server: a table for each first folder, which names
/// the files with hash and size, and a list of the tables with their checksums. Everything is addressed below one base.
/// </summary>
internal sealed class DataSet
{
    public const string ListName = "checksums.txt";

    private const int HashLength = 32;

    private readonly Dictionary<string, Func<byte[]>> files = [];
    private readonly Dictionary<string, string> hashes;

    /// <param name="sources">The files by the path under which the game asks for them.</param>
    /// <param name="tables">Tables that must be there even when they are empty: the game gives up a set that lacks one.</param>
    public DataSet(IReadOnlyDictionary<string, Source> sources, string[] tables, string password)
    {
        hashes = sources.AsParallel().ToDictionary(file => file.Key, file => file.Value.Hash ?? HashOf(file.Value.Read()));
        var list = new StringBuilder();
        foreach (string table in sources.Keys.Select(TableOf).Concat(tables).Distinct().Order(StringComparer.Ordinal))
        {
            var rows = sources.Where(file => TableOf(file.Key) == table).OrderBy(file => file.Key, StringComparer.Ordinal)
                .Select((file, i) => KeyValuePair.Create(i + 1L, new KvClientAssetInfo
                {
                    id = i + 1,
                    name = file.Key,
                    hash = hashes[file.Key],
                    filesize = file.Value.Size,
                }));
            byte[] content = KvCrypt.EncryptBytes(KvMasterCluster.Encode_ToMasterCluster(rows), password);
            string name = table + KvMasterCluster.cEXTENSION_FORMAT;
            files[name] = () => content;
            list.Append($"{Convert.ToHexStringLower(SHA256.HashData(content))}  {name}\n");
        }
        foreach (var (path, source) in sources) files[$"{path}.{hashes[path]}"] = source.Read;
        byte[] bytes = Encoding.ASCII.GetBytes(list.ToString());
        files[ListName] = () => bytes;
        Fingerprint = Convert.ToHexStringLower(SHA256.HashData(bytes));
    }

    /// <summary>Where one file comes from; the hash of its content, when somebody has it already.</summary>
    public sealed record Source(long Size, Func<byte[]> Read, string? Hash = null);

    /// <summary>The files' hashes by path.</summary>
    public IReadOnlyDictionary<string, string> Hashes => hashes;

    /// <summary>Offers something more, outside of all lists.</summary>
    public void Offer(string address, Func<byte[]> read) => files[address] = read;

    /// <summary>Differs whenever a file does.</summary>
    public string Fingerprint { get; }

    /// <summary>A file by its address below the set's base; null when there is none.</summary>
    public byte[]? Read(string address) => files.GetValueOrDefault(address)?.Invoke();

    private static string TableOf(string path) => path.Split('/')[0];

    private static string HashOf(byte[] content) => Convert.ToHexStringLower(SHA256.HashData(content))[..HashLength];
}
