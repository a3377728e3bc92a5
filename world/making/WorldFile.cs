namespace Troupe.World;

/// <summary>
/// A file of the world and how to make it. <see cref="Make"/> runs on any thread, beside others, and gives the same bytes
/// each time.
/// </summary>
/// <param name="Path">Below the world's folder, with "/".</param>
/// <param name="Cost">About how many milliseconds it takes; the longest begin first.</param>
public sealed record WorldFile(string Path, Func<byte[]> Make, double Cost = 20)
{
    /// <summary>All that it takes from rows and from folders of texts, so that it is not made again when the rest of them changes.</summary>
    public string Source { get; init; } = "";

    /// <summary>A picture, sound or page, by the path under which the game asks for it: "Sprite/Unit/01/logo.png".</summary>
    public static WorldFile Asset(string path, Func<byte[]> make, double cost = 20) => new("assets/" + path, make, cost);

    /// <summary>A bundle, by its path on the server; <see cref="Bundle.Pack"/> puts one together.</summary>
    public static WorldFile OfBundle(string path, Func<byte[]> make, double cost = 20) => new("bundles/" + path, make, cost);

    /// <summary>A page of the game's page view: "helps/3" is shown for the address "helps/3".</summary>
    public static WorldFile Page(string path, Func<byte[]> make) => new($"pages/{path}.html", make);
}
