/*
 * Lists the pictures of the roster's posters, then those of the story: each chapter's own poster
 * and one for each of its areas, so three areas make four posters.
 */
using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>Banners, jobs, chapters and areas.</summary>
internal sealed class PosterPictures : PictureMaker
{
    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named()
    {
        var story = Roster.Chapters.SelectMany(x => (Poster[])[Poster.Of(x), .. x.Areas.Select(Poster.Of)]);
        foreach (var poster in Roster.Posters.Concat(story))
            foreach (var (path, make) in new PosterArt(poster).All()) yield return (path, make, 150);
    }
}
