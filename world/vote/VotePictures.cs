/*
 * Gathers the pictures of both votes for each production, the motif's before the cast's, and gives
 * each the same cost of 120.
 */
using Troupe.World.Art;

namespace Troupe.World.Vote;

/// <summary>Logos, backdrops, banners and charts of the productions.</summary>
internal sealed class VotePictures : PictureMaker
{
    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named() =>
        from production in Production.All
        from forCast in (bool[])[false, true]
        from picture in new VoteArt(production, forCast).All()
        select (picture.Path, picture.Make, 120.0);
}
