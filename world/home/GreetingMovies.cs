namespace Troupe.World.Movies;

/// <summary>The performances with which the months and some birthdays begin.</summary>
internal sealed class GreetingMovies : IMaker
{
    public IEnumerable<WorldFile> List() =>
    [
        .. Greetings.MovieUnits.Select(unit => WorldFile.Asset(Greetings.MovieOf(unit), () => new StageMovie(unit).Make(), 8000)),
        .. Greetings.MovieStars.Select(idol =>
            WorldFile.Asset(Greetings.BirthdayMovieOf(idol), () => new StageMovie(idol.Unit, idol).Make(), 8000)),
    ];
}
