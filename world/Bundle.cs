using System.IO.Compression;

namespace Troupe.World;

/// <summary>Asset bundles: zip files of files as under resources/, the same bytes for the same content.</summary>
public static class Bundle
{
    /// <summary>
    /// The file in a bundle that names the bundles which it needs, one a line, in lower case: all of them, also those that these need.
    /// </summary>
    public const string Dependencies = "dependencies.txt";

    private static readonly DateTimeOffset Always = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>Packs files by the path under which the game finds them. What is compressed already is only stored.</summary>
    public static byte[] Pack(IEnumerable<(string Path, byte[] Bytes)> files)
    {
        using var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (path, content) in files.OrderBy(x => x.Path, StringComparer.Ordinal))
            {
                bool packed = Path.GetExtension(path) is ".png" or ".jpg" or ".acb" or ".awb" or ".glb";
                var entry = zip.CreateEntry(path, packed ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
                entry.LastWriteTime = Always;
                using var stream = entry.Open();
                stream.Write(content);
            }
        return bytes.ToArray();
    }
}
