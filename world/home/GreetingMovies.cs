namespace Troupe.World.Movies;

/// <summary>The performances with which the months begin.</summary>
internal sealed class GreetingMovies : IMaker
{
    public IEnumerable<WorldFile> List() =>
        Greetings.MovieUnits.Select(unit => WorldFile.Asset(Greetings.MovieOf(unit), () => new StageMovie(unit).Make(), 8000));
}
