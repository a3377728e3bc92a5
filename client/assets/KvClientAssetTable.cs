using System.Security.Cryptography;

namespace Troupe.Client;

/// <summary>The files that the server offers below one folder, by their path.</summary>
public sealed class KvClientAssetTable
{
    /// <summary>In the table's order; of two rows with one name the later counts.</summary>
    public OrderedDictionary<string, KvClientAssetInfo> records { get; } = [];

    /// <summary>Throws a cryptographic error for a wrong password, an argument error for a damaged table.</summary>
    public static KvClientAssetTable Load(string path, string password)
    {
        var table = new KvClientAssetTable();
        byte[] file = KvCrypt.DecryptBytes(File.ReadAllBytes(path), password);
        foreach (var row in KvMasterCluster.Decode<KvClientAssetInfo>(file, isLittleEndian: false).Values) table.records[row.name] = row;
        return table;
    }

    /// <summary>Whether a failure of <see cref="Load"/> lies with the file's content.</summary>
    internal static bool IsUnreadable(Exception e) => e is CryptographicException or ArgumentException;
}
