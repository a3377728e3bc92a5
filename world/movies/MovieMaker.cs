using Troupe.World.Cast;

namespace Troupe.World.Movies;

/// <summary>The movies that the game plays.</summary>
public sealed class MovieMaker : IMaker
{
    /// <summary>What the game's live stream shows.</summary>
    public const string Programme = "Movie/programme.movie";

    public IEnumerable<WorldFile> List() => [WorldFile.Asset(Programme, () => new StageMovie(Roster.Unit(1)).Make(), 8000)];
}
