using System.Security.Cryptography;

namespace Troupe.Client;

/// <summary>Finds downloads that the disk has spoiled, before anybody reads them: the server names each file by its content.</summary>
internal static class KvDownloadedFile
{
    private const int HashLength = 32;

    /// <summary>A file is read through once in a run, and again when it has changed.</summary>
    private static readonly HashSet<(string Path, string Hash, long Length, DateTime Written)> s_whole = [];

    /// <summary>Whether the file is there with this content. One with another is deleted, so that it is fetched again.</summary>
    /// <param name="pHash">The beginning of its SHA-256. Any other name of a version says nothing of the content.</param>
    public static bool IsWhole(string pFullPath, string pHash)
    {
        var file = new FileInfo(pFullPath);
        if (!file.Exists) return false;
        var state = (pFullPath, pHash, file.Length, file.LastWriteTimeUtc);
        if (pHash.Length != HashLength || s_whole.Contains(state)) return true;
        using (var content = file.OpenRead())
        {
            if (Convert.ToHexStringLower(SHA256.HashData(content)).StartsWith(pHash, StringComparison.Ordinal)) return s_whole.Add(state);
        }
        Log.Plain($"{pFullPath} is damaged and will be fetched again");
        file.Delete();
        return false;
    }
}
