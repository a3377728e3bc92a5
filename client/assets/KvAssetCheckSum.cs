namespace Troupe.Client;

/// <summary>A table's file and its SHA-256 checksum, 64 lower-case digits.</summary>
public sealed record KvAssetCheckSum(string checksum, string fileName)
{
    public const string c_SEPARATORS = "  ";

    /// <summary>Lines without a file name are skipped; what follows one is ignored.</summary>
    public static List<KvAssetCheckSum> Parse(string text) =>
    [
        .. text.ReplaceLineEndings("\n").Split('\n').Select(line => line.Split(c_SEPARATORS))
            .Where(parts => parts.Length > 1).Select(parts => new KvAssetCheckSum(parts[0], parts[1])),
    ];
}
