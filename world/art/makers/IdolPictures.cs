/*
 * Lists for each idol the portraits that IdolArt offers, two live costumes and a present, each as
 * a path with a delegate to be run later.
 */
using Troupe.World.Cast;
using Troupe.World.Tables;

namespace Troupe.World.Art;

/// <summary>Portraits, names and live costumes of the idols.</summary>
internal sealed class IdolPictures : PictureMaker
{
    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named()
    {
        foreach (var idol in Roster.Idols)
        {
            foreach (var (kind, make) in new IdolArt(idol).All())
                yield return ($"99_System/01_UI/01_Idol/01_Character/{idol.Id:000}/Illust/{kind}.png", make, 70);
            yield return (Pictures.LiveCostume(IdolRows.UnitDress(idol)), () => IdolArt.LiveCostume(idol, false), 70);
            yield return (Pictures.LiveCostume(IdolRows.StageDress(idol)), () => IdolArt.LiveCostume(idol, true), 70);
            // The first six characters of her colour go into the icon's description, so the gift
            // follows the idol's colour.
            yield return (Pictures.Present(idol.Id), () => ItemArt.Icon("gift " + idol.Colour.ToRgba()[..6]), 10);
        }
    }
}
