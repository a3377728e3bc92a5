/*
 * Lists for each unit the pictures that UnitArt offers, in the unit's own folder, and a cake that
 * goes under 99_System with the same two-digit number.
 */
using Troupe.World.Cast;

namespace Troupe.World.Art;

/// <summary>Group pictures, logos and cakes of the units.</summary>
internal sealed class UnitPictures : PictureMaker
{
    protected override IEnumerable<(string Path, Func<byte[]> Make, double Cost)> Named()
    {
        foreach (var unit in Roster.Units)
        {
            foreach (var (kind, make) in new UnitArt(unit).All()) yield return ($"Unit/{unit.Id:00}/{kind}.png", make, 200);
            yield return ($"99_System/01_UI/01_Idol/02_Unit/{unit.Id:00}/cake.png", () => UnitArt.Cake(unit), 30);
        }
    }
}
