using Troupe.World.Art;
using Troupe.World.Cast;

namespace Troupe.World.Stories;

/// <summary>Posters of the special stories, past events and voice dramas, and the bookmarks on their buttons.</summary>
internal sealed class ShelfPictures : PictureMaker
{
    public static string Radio(int number) => $"11_BNox/drama_{number}.png";

    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named()
    {
        foreach (var play in Screenplay.All)
            if (play.Shelf is var (title, place, idols))
                yield return (Archive.PosterOf(play), Poster(new("drama", play.Number, title, "ストーリー", place, idols), 580, 320), 150);
        foreach (var poster in Roster.PostersOf("drama")) yield return (Radio(poster.Number), Poster(poster, 620, 360), 150);
        foreach (var (item, icon) in new[] { (Archive.Bookmark, "bookmark 9fb0cc"), (Archive.GoldenBookmark, "bookmark f2b53a") })
            yield return ($"12_ExtraDramaEvent/Item/{item}.png", () => ItemArt.Icon(icon), 10);
    }

    private static Func<byte[]> Poster(Poster poster, int width, int height) =>
        () => Canvas.Jpeg(width, height, canvas => new PosterArt(poster).Draw(canvas, width, height));
}
