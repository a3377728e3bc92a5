/*
 * Draws the pictures of the story shelves: a poster for each shelved play, a small scene for each
 * episode of the extra plays, the radio posters and the doors. Named yields a path, a function and
 * a cost for each, and nothing is painted until the function is called. Scene, Door and Poster do
 * the painting, each on a JPEG canvas of its own size.
 */
using SkiaSharp;
using Troupe.Client;
using Troupe.World.Art;
using Troupe.World.Cast;

namespace Troupe.World.Stories;

/// <summary>The doors to the shelves, and the posters that stand on them.</summary>
internal sealed class ShelfPictures : PictureMaker
{
    public static string Radio(int number) => $"11_BNox/drama_{number}.png";

    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named()
    {
        foreach (var play in Screenplay.All)
            if (play.Shelf is var (title, place, idols))
                yield return (Archive.PosterOf(play), Poster(new("drama", play.Number, title, "ストーリー", place, idols), 580, 320), 150);
        foreach (var episode in Archive.PlaysIn("extra").SelectMany(play => play.Episodes))
            yield return (Archive.SceneOf(episode), () => Scene(episode), 60);
        foreach (var poster in Roster.PostersOf("drama")) yield return (Radio(poster.Number), Poster(poster, 620, 360), 150);
        (string Place, int Left, int Right)[] doors =
            [("theatre", 1, 6), ("festival", 29, 31), ("sunset", 11, 20), ("teatime", 26, 27), ("moon", 16, 17)];
        // Zip pairs by position, so the doors must stand in the order of the button types' values;
        // a type beyond the fifth would get no picture.
        foreach (var (kind, door) in Enum.GetValues<KvStoryTypeSelect.eButtonType>().Zip(doors))
            yield return (KvStoryTypeSelect.GetPicturePath(kind), () => Door(door.Place, door.Left, door.Right), 150);
    }

    /// <summary>Where it begins, with the first idols who come.</summary>
    private static byte[] Scene(Episode episode) => Canvas.Jpeg(264, 164, canvas =>
    {
        canvas.DrawPlace(episode.Beats.OfType<Direction>().First(x => x.Kind == "place").Word, new SKRect(0, 0, 264, 164));
        // Index comes before Reverse, so the first idol keeps i = 0 and her place on the left, yet
        // is painted last and lies over the second.
        foreach (var (i, who) in episode.Cast.Where(x => x.IsIdol).Take(2).Index().Reverse())
            new Pen(canvas).At(i == 0 ? 84 : 184, 84, 0, 0.6f, 0.6f,
                () => Figure.Of(who.Voice!, true, episode.Id, i == 0 ? Mood.Normal : Mood.Smile).Draw(canvas, SKColors.White.Fade(0.4f)));
    });

    /// <summary>Two idols in a place; the game writes the door's name below them.</summary>
    private static byte[] Door(string place, int left, int right) => Canvas.Jpeg(420, 260, canvas =>
    {
        canvas.DrawPlace(place, new SKRect(0, 0, 420, 260));
        // The right one is painted first, so the left one lies over her where they overlap.
        foreach (var (id, x, face) in new[] { (right, 292, Mood.Smile), (left, 132, Mood.Normal) })
            new Pen(canvas).At(x, 116, 0, 0.9f, 0.9f, () =>
            {
                Figure.Measure(canvas, Roster.Idol(id));
                Figure.Of(Roster.Idol(id), true, 0, face).Draw(canvas, SKColors.White.Fade(0.4f));
            });
    });

    private static Func<byte[]> Poster(Poster poster, int width, int height) =>
        () => Canvas.Jpeg(width, height, canvas => new PosterArt(poster).Draw(canvas, width, height));
}
