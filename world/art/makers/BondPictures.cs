using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>The name of each pair of idols.</summary>
internal sealed class BondPictures : PictureMaker
{
    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named()
    {
        foreach (var idol in Roster.Idols)
            foreach (var other in Roster.Idols.Skip(idol.Id))
                yield return ($"images/kizuna/kiz_text_ch{idol.Id:000}ch{other.Id:000}_001_00.png", () => HouseArt.Bond(idol, other), 15);
    }
}
