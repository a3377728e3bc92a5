using Troupe.World.Art;

namespace Troupe.World.Stories;

/// <summary>What the server tells of stories beyond their rows: the shelves of special stories, past events and voice dramas.</summary>
public static class Archive
{
    /// <summary>Opens any story that can be opened; the golden one opens those of the month's item event.</summary>
    public const int Bookmark = 20000, GoldenBookmark = 20001;

    public const int ItemEventId = 1;

    public sealed record Shelf(int Id, string Title, string Picture);

    /// <param name="IdolId">Whose card stands beside its episodes.</param>
    public sealed record PastEvent(int Id, string Title, string Banner, string Backdrop, int IdolId);

    /// <param name="File">Without its ending.</param>
    public sealed record Radio(int Id, string Description, string Actors, string Picture, string File);

    public static IEnumerable<Shelf> Shelves => PlaysIn("extra").Select(x => new Shelf(x.Number, x.Shelf!.Value.Title, PosterOf(x)));

    public static IEnumerable<PastEvent> PastEvents => PlaysIn("events").Where(x => x.Shelf is not null).Select(x => new PastEvent(x.Number,
        x.Shelf!.Value.Title, PosterOf(x), Pictures.Background(x.Shelf.Value.Place), x.Shelf.Value.Idols[0]));

    public static IEnumerable<Radio> Radios => PlaysIn("radio").SelectMany(play => play.Episodes).Select(x => new Radio(x.Number, x.Title,
        string.Join('\n', x.Cast.Select(who => who.Name)), ShelfPictures.Radio(x.Number), RadioFile(x.Number)));

    internal static string RadioFile(int number) => $"Audio/VoiceDrama/drama_{number}";

    internal static string PosterOf(Screenplay play) => $"12_ExtraDramaEvent/{play.Folder}_{play.Number}.png";

    /// <summary>A scene of a special story.</summary>
    internal static string SceneOf(Episode episode) => $"12_ExtraDramaEvent/{episode.Id}.png";

    internal static IEnumerable<Screenplay> PlaysIn(string folder) => Screenplay.All.Where(play => play.Folder == folder);
}
