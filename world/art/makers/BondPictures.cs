using Troupe.World.Cast;
using Troupe.World.Tables;

namespace Troupe.World.Art;

/// <summary>The phrase of each pair of idols. One that several share is drawn once.</summary>
internal sealed class BondPictures : PictureMaker
{
    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named() =>
        from idol in Roster.Idols
        from other in Roster.Idols.Skip(idol.Id)
        group $"images/kizuna/kiz_text_ch{idol.Id:000}ch{other.Id:000}_001_00.png" by Lines.OfBond(idol, other) into paths
        let picture = new Lazy<byte[]>(() => HouseArt.Bond(paths.Key))
        from path in paths
        select (path, (Func<byte[]>)(() => picture.Value), 15.0);
}
