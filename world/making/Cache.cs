using System.Security.Cryptography;

namespace Troupe.World;

/// <summary>
/// All that was made on this machine, by key, whichever checkout asked. An entry begins with the hash of its content, so a damaged
/// one counts as missing. The folder may be deleted at any time.
/// </summary>
internal sealed class Cache(string folder, long limit = 2L << 30)
{
    private const int HashLength = SHA256.HashSizeInBytes;

    /// <summary>The user's folder for what can be made again.</summary>
    public static string Home { get; } = Path.Combine(Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } chosen
        ? chosen : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache"), "troupe");

    public static Cache Shared { get; } = new(Path.Combine(Home, "made"));

    /// <summary>Null when it is not there whole.</summary>
    public byte[]? Read(string key)
    {
        try
        {
            byte[] entry = File.ReadAllBytes(PathOf(key));
            if (entry.Length < HashLength || !entry.AsSpan().StartsWith(SHA256.HashData(entry.AsSpan(HashLength)))) return null;
            File.SetLastWriteTimeUtc(PathOf(key), DateTime.UtcNow);
            return entry[HashLength..];
        }
        catch (IOException) { return null; }
    }

    public void Write(string key, byte[] content)
    {
        try { Disk.Write(PathOf(key), [.. SHA256.HashData(content), .. content]); }
        catch (Exception e) when (e is DirectoryNotFoundException or FileNotFoundException) { /* The cache is being deleted. */ }
    }

    /// <summary>Waits until no other process is making things: one alone keeps all cores busy, and may be making the same.</summary>
    public IDisposable TakeTurn(CancellationToken cancel) => Disk.Lock(folder + ".lock", cancel);

    /// <summary>Drops what has not been asked for longest, until the rest is within the limit.</summary>
    public void Trim()
    {
        long size = 0;
        foreach (var entry in Directory.CreateDirectory(folder).EnumerateFiles("*", SearchOption.AllDirectories)
            .OrderByDescending(entry => entry.LastWriteTimeUtc))
            if ((size += entry.Length) > limit) entry.Delete();
    }

    private string PathOf(string key) => Path.Combine(folder, key[..2], key);
}
