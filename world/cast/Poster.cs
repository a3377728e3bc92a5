namespace Troupe.World.Cast;

/// <summary>
/// A place with some idols and a heading. Kinds: banners (home, scout, exchange, pack), events, voice dramas (drama), jobs
/// (work), chapters and areas. Numbers are those of the rows that show them.
/// </summary>
public sealed record Poster(string Kind, int Number, string Heading, string Over, string Scene, int[] Idols)
{
    public static Poster Of(Chapter x) => new("chapter", x.UnitId, x.Name, x.Unit.Name, x.Areas[0].Place,
        [.. x.Unit.Members.OrderBy(idol => idol.Id != x.Unit.LeaderId).Select(idol => idol.Id).Take(3)]);

    public static Poster Of(Area x) => new("area", x.Id, x.Name, "", x.Place, []);
}
