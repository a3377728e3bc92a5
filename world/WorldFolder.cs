namespace Troupe.World;

/// <summary>
/// How a finished sample world lies on the disk. Its maker writes it, the server hands it out; client paths stand below
/// each folder as the game asks for them.
/// </summary>
public sealed record WorldFolder(string Path)
{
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

    /// <summary>All files with sizes and hashes, by path below this folder, so that nobody has to read them for that.</summary>
    public Dictionary<string, MadeFile> ReadList() => MadeList.Read(List);
}
