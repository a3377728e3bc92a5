using System.IO.Compression;

namespace Troupe.Engine;

/// <summary>
/// A downloaded zip of files such as the program ships with, found by path or by name, whatever their case. Closing
/// it may keep what was loaded from it.
/// </summary>
public sealed class Bundle : ResourceStore, IDisposable
{
    private readonly ZipArchive archive;
    private readonly Dictionary<string, string> byPath = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, string> byName = new(StringComparer.OrdinalIgnoreCase);

    private Bundle(Stream stream)
    {
        archive = new ZipArchive(stream, ZipArchiveMode.Read);
        foreach (var entry in archive.Entries)
        {
            if (entry.Name.Length == 0) continue;
            byPath[entry.FullName] = entry.FullName;
            byName.TryAdd(entry.Name, entry.FullName);
        }
    }

    /// <summary>The paths of all files in it, with their endings.</summary>
    public IReadOnlyCollection<string> Names => byPath.Values;

    /// <summary>Whether it has a file of this path or name, with or without its ending.</summary>
    public bool Contains(string path) => FileOf(path) is not null;

    /// <summary>
    /// Loads a file as what its ending says: a template, model, clip, material or record, a picture as <see cref="Sprite"/>,
    /// text as string, everything else as bytes. Null when there is none.
    /// </summary>
    public object? Load(string path)
    {
        if (FileOf(path) is not { } file) return null;
        string stem = file[..^Path.GetExtension(file).Length];
        return Path.GetExtension(file).ToLowerInvariant() switch
        {
            ".xml" => Load(stem, typeof(object)),
            ".glb" => Load(stem, typeof(SceneObject)),
            ".clip" => Load(stem, typeof(Clip)),
            ".material" => Load(stem, typeof(Material)),
            ".png" or ".jpg" or ".svg" => Load(stem, typeof(Sprite)),
            ".txt" or ".json" => Load(stem, typeof(string)),
            _ => Load(file, typeof(byte[])),
        };
    }

    private string? FileOf(string path) => Find(path, [""]) ?? byPath.Values.FirstOrDefault(file =>
    {
        var stem = file.AsSpan(0, file.Length - Path.GetExtension(file).Length);
        return stem.Equals(path, StringComparison.OrdinalIgnoreCase)
            || Path.GetFileName(stem).Equals(path, StringComparison.OrdinalIgnoreCase);
    });

    /// <summary>Opens a bundle; throws an <see cref="InvalidDataException"/> when it is damaged.</summary>
    public static Bundle Open(byte[] bytes) => new(new MemoryStream(bytes, writable: false));

    /// <inheritdoc cref="Open(byte[])"/>
    public static Bundle Open(string path) => new(File.OpenRead(path));

    protected internal override string? Find(string path, ReadOnlySpan<string> endings)
    {
        foreach (string ending in endings)
            if (byPath.TryGetValue(path + ending, out string? file) || byName.TryGetValue(path + ending, out file)) return file;
        return null;
    }

    protected internal override byte[] Read(string file)
    {
        lock (archive)
        {
            using var stream = archive.GetEntry(file)!.Open();
            using var memory = new MemoryStream();
            stream.CopyTo(memory);
            return memory.ToArray();
        }
    }

    protected override long StampOf(string file) => 0;

    /// <summary>Closes it and destroys what was loaded from it.</summary>
    public void Destroy()
    {
        Dispose();
        foreach (var asset in Loaded.OfType<EngineObject>().ToArray()) EngineObject.DestroyNow(asset);
    }

    public void Dispose() => archive.Dispose();
}
