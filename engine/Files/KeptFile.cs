using System.Security.Cryptography;

namespace Troupe.Engine;

/// <summary>
/// A file that cannot be made again, such as an account. Beside it lies a copy that begins with the hash of its content, so that
/// either can be lost or damaged. While the copy is whole, it is what counts: delete it to change the file by hand.
/// </summary>
public sealed record KeptFile(string Path)
{
    private const int HashLength = SHA256.HashSizeInBytes;

    private string Copy => Path + ".copy";

    /// <summary>Whether there is one, or was one that had to be set aside.</summary>
    public bool HasExisted => ((string[])[Path, Copy, Aside(Path), Aside(Copy)]).Any(File.Exists);

    /// <summary>When it throws, the old content still counts.</summary>
    public void Write(byte[] bytes)
    {
        Files.Write(Copy, [.. SHA256.HashData(bytes), .. bytes]);
        try { Files.Write(Path, bytes); }
        catch (IOException) { /* The copy counts, so it is written; the next reading mends the file. */ }
    }

    /// <summary>Reads whichever of the two is good, and mends the other. Null when there is none.</summary>
    /// <param name="isReadable">Judges the file where the copy cannot.</param>
    /// <param name="report">Gets a line on what was mended.</param>
    /// <param name="isLost">Neither was good. They have been set aside, and the next reading finds none.</param>
    public byte[]? Read(Func<byte[], bool> isReadable, Action<string> report, out bool isLost)
    {
        byte[]? file = File.Exists(Path) ? File.ReadAllBytes(Path) : null, copy = File.Exists(Copy) ? File.ReadAllBytes(Copy) : null;
        bool isCopyWhole = copy is { Length: >= HashLength } && copy.AsSpan().StartsWith(SHA256.HashData(copy.AsSpan(HashLength)));
        byte[]? good = isCopyWhole ? copy![HashLength..] : file is not null && isReadable(file) ? file : null;
        isLost = good is null && (file ?? copy) is not null;
        if (isLost)
        {
            foreach (string path in ((string[])[Path, Copy]).Where(File.Exists)) File.Move(path, Aside(path), overwrite: true);
            report($"{Path} and its copy cannot be read and were set aside");
        }
        else if (good is not null && !(isCopyWhole && good.AsSpan().SequenceEqual(file)))
        {
            report(isCopyWhole ? $"{Path} is restored from its copy" : $"{Path} gets a new copy");
            try { Write(good); }
            catch (IOException e) { report(Files.Describe(e)); }
        }
        return good;
    }

    private static string Aside(string path) => path + ".damaged";
}
