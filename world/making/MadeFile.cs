using System.Security.Cryptography;

namespace Troupe.World;

/// <summary>A finished file of the world.</summary>
/// <param name="Path">Below the world's folder.</param>
/// <param name="Rules">By which rules it was made.</param>
/// <param name="Hash">32 hexadecimal digits of its content.</param>
public sealed record MadeFile(string Path, string Rules, long Size, string Hash)
{
    internal const int HashLength = 32;

    internal static MadeFile Of(string path, string rules, byte[] content) =>
        new(path, rules, content.Length, Digits(SHA256.HashData(content)));

    /// <summary>Whether it lies there whole, to the last byte.</summary>
    internal bool IsIn(WorldFolder world)
    {
        try
        {
            using var content = File.OpenRead(System.IO.Path.Combine(world.Path, Path));
            return content.Length == Size && Digits(SHA256.HashData(content)) == Hash;
        }
        catch (IOException) { return false; }
    }

    /// <summary>Whether it lies there with its full length, and nobody has written to it since then.</summary>
    internal bool IsUntouched(WorldFolder world, DateTime since)
    {
        var file = new FileInfo(System.IO.Path.Combine(world.Path, Path));
        return file.Exists && file.Length == Size && file.LastWriteTimeUtc <= since;
    }

    private static string Digits(byte[] hash) => Convert.ToHexStringLower(hash, 0, HashLength / 2);
}
