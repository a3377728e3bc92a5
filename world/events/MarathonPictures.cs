/*
 * Names each event picture with its path, the function that draws it and a cost, and leaves the
 * drawing to the caller.
 */
using Troupe.World.Art;
using Troupe.World.Cast;

namespace Troupe.World.Events;

/// <summary>Logos, backdrops, banners and tasks of the events.</summary>
internal sealed class MarathonPictures : PictureMaker
{
    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named()
    {
        yield return (MarathonProgramme.RewardLabel, MarathonArt.RewardLabel, 10);
        foreach (var marathon in MarathonProgramme.All)
        {
            foreach (var (name, make) in new MarathonArt(marathon).All()) yield return (marathon.Picture(name), make, 150);
            // The type is the work's position. MarathonRows points to the posters by the same
            // WorkId, so both must number alike.
            foreach (var (type, work) in marathon.Works.Index())
                foreach (var (path, make) in new PosterArt(new Poster("work", marathon.WorkId(type), "", "", work.Place, [])).All())
                    yield return (path, make, 50);
        }
    }
}
