namespace Troupe.Client;

/// <summary>The choice of who walks, with several units side by side in each row of the list.</summary>
public class KvDialogBirthdaySugorokuAttendantIdolSelect : KvDialogUnitIdolSelect
{
    protected override void InitIdolList()
    {
        int unitsInRow = unitList.itemToClone!.GetAllBelow<KvDialogUnitIdolSelectListItem>(true).Count;
        unitList.Fill<KvScrollItem, KvUnitIdolSet[]>([.. domain.UnitSets.Chunk(unitsInRow)], (row, units) =>
        {
            foreach (var (i, place) in row.GetAllBelow<KvDialogUnitIdolSelectListItem>(true).Index())
            {
                place.Object.Active = i < units.Length;
                if (place.Object.Active) place.Show(units[i], domain);
            }
        });
    }
}
