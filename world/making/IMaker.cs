namespace Troupe.World;

/// <summary>
/// Makes one family of the world's files. Every class that implements this is found, and its files are made again when the code
/// that it reaches has changed: see <see cref="Rules"/>.
/// </summary>
public interface IMaker
{
    /// <summary>Names every file of the family at once, without making any.</summary>
    IEnumerable<WorldFile> List();

    /// <summary>All is made: lets go of what its files shared, since the game goes on in the same process.</summary>
    void Release() { }
}
