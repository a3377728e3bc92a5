using System.Text;

namespace Troupe.World;

/// <summary>
/// How a finished sample world lies on the disk. Its maker writes it, the server hands it out; client paths stand below
/// each folder as the game asks for them.
/// </summary>
public sealed record WorldFolder(string Path)
{
    /// <summary>About what one of a song's bundles has; players are told the size of these.</summary>
    private const long LikelySize = 1 << 20;

    /// <summary>Master tables, not encrypted, as "cards.cst" and so on.</summary>
    public string Masters => System.IO.Path.Combine(Path, "masters");

    /// <summary>Pictures, sounds and pages: "Sprite/…", "Audio/…".</summary>
    public string Assets => System.IO.Path.Combine(Path, "assets");

    /// <summary>Asset bundles.</summary>
    public string Bundles => System.IO.Path.Combine(Path, "bundles");

    /// <summary>Pages for the game's page view: "helps/3.html" answers the address "helps/3".</summary>
    public string Pages => System.IO.Path.Combine(Path, "pages");

    /// <summary>The home screen's banners, recommendations and music, as the JSON of a KvResponseMyDesk.</summary>
    public string Home => System.IO.Path.Combine(Path, "home.json");

    /// <summary>The list of all files.</summary>
    internal string List => System.IO.Path.Combine(Path, "files.txt");

    /// <summary>The rules by which all was made; missing while something is.</summary>
    internal string Finished => System.IO.Path.Combine(Path, "finished.txt");

    /// <summary>The files that are still to come, while a game begins before they are made.</summary>
    internal string Promises => System.IO.Path.Combine(Path, "promises.txt");

    /// <summary>When all was there and its rules were noted; null while something is made.</summary>
    public DateTime? FinishedAt => File.Exists(Finished) ? File.GetLastWriteTimeUtc(Finished) : null;

    /// <summary>All files with sizes and hashes, by path below this folder, so that nobody has to read them for that.</summary>
    public Dictionary<string, MadeFile> ReadList() => MadeList.Read(List);

    /// <summary>
    /// The files that were still to come when the game began, by path. Nobody knows their content yet: the size is a guess, and the hash is
    /// that of their rules, filled up to the usual length, since clients cut so many digits off the end of a file's address.
    /// </summary>
    public Dictionary<string, MadeFile> ReadPromises() => (File.Exists(Promises) ? File.ReadLines(Promises) : [])
        .Select(line => line.Split(' ', 2))
        .Select(x => new MadeFile(x[1], x[0], LikelySize, x[0].PadRight(MadeFile.HashLength, '0'))).ToDictionary(file => file.Path);

    /// <summary>Whether somebody is just writing it: it will be renamed.</summary>
    public static bool IsUnfinished(string file) => file.EndsWith(Disk.Unfinished, StringComparison.Ordinal);

    internal void Promise(IEnumerable<(string Path, string Rules)> files) =>
        Disk.Write(Promises, Encoding.UTF8.GetBytes(string.Concat(files.Select(file => $"{file.Rules} {file.Path}\n"))));
}
