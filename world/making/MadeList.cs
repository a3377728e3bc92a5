namespace Troupe.World;

/// <summary>The list of finished files. It grows by a line as soon as a file is done, so that an interruption loses nothing.</summary>
internal sealed class MadeList : IDisposable
{
    private readonly string path;
    private readonly Dictionary<string, MadeFile> files;
    private StreamWriter? end;

    public MadeList(string path)
    {
        this.path = path;
        files = Read(path);
        WriteAll();
    }

    /// <summary>The files by path; a line that an interruption cut off counts for nothing.</summary>
    public static Dictionary<string, MadeFile> Read(string path)
    {
        var files = new Dictionary<string, MadeFile>(StringComparer.Ordinal);
        foreach (string line in File.Exists(path) ? File.ReadLines(path) : [])
            if (line.Split(' ', 5) is [var rules, var size, var hash, "·", var file] && long.TryParse(size, out long bytes)
                && !file.Any(char.IsControl))
                files[file] = new MadeFile(file, rules, bytes, hash);
        return files;
    }

    public bool Has(WorldFolder world, string file, string rules) =>
        files.TryGetValue(file, out var made) && made.Rules == rules && made.IsIn(world);

    public void Add(MadeFile file)
    {
        lock (files)
        {
            files[file.Path] = file;
            end!.WriteLine(Line(file));
        }
    }

    /// <summary>Forgets all other files and names those that were there.</summary>
    public List<string> KeepOnly(IEnumerable<string> wanted)
    {
        var old = files.Keys.Except(wanted).ToList();
        old.ForEach(x => files.Remove(x));
        WriteAll();
        return old;
    }

    public void Dispose() => end?.Dispose();

    private void WriteAll()
    {
        end?.Dispose();
        File.WriteAllLines(path + ".new", files.Values.OrderBy(x => x.Path, StringComparer.Ordinal).Select(Line));
        File.Move(path + ".new", path, overwrite: true);
        end = new StreamWriter(path, append: true) { AutoFlush = true };
    }

    private static string Line(MadeFile file) => $"{file.Rules} {file.Size} {file.Hash} · {file.Path}";
}
