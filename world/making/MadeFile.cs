namespace Troupe.World;

/// <summary>A finished file of the world.</summary>
/// <param name="Path">Below the world's folder.</param>
/// <param name="Rules">By which rules it was made.</param>
/// <param name="Hash">32 hexadecimal digits of its content.</param>
public sealed record MadeFile(string Path, string Rules, long Size, string Hash)
{
    /// <summary>Whether it lies there whole.</summary>
    internal bool IsIn(WorldFolder world) =>
        new FileInfo(System.IO.Path.Combine(world.Path, Path)) is { Exists: true } info && info.Length == Size;
}
