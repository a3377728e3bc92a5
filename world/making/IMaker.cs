namespace Troupe.World;

/// <summary>Makes one part of the world.</summary>
public interface IMaker
{
    /// <summary>
    /// The folders whose source files decide what the part looks like, as seen from world/: "art", "cast". When one of them
    /// changes, the part is made again.
    /// </summary>
    string[] RuleFolders { get; }

    /// <summary>Names every file of the part at once, without making any.</summary>
    IEnumerable<WorldFile> List();

    /// <summary>All is made: lets go of what its files shared, since the game goes on in the same process.</summary>
    void Release() { }
}
