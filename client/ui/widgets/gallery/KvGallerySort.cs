/*
 * Hands its filter, sort and order buttons to the base before it sets the starting conditions and
 * the events; saving only writes the three current values into a text.
 */
namespace Troupe.Client;

/// <summary>A dialog that sorts and filters nothing, for the gallery.</summary>
public class KvGallerySort : KvDialogSortBase
{
    public List<KvButtonFast> filters = [], sorts = [], orders = [];
    [Set] public Text saved;

    protected override void OnStarted()
    {
        filters.ForEach(AddFilterButton);
        sorts.ForEach(AddSortButton);
        orders.ForEach(AddOrderButton);
        InitConditions(0b1010, 1, 0);
        SetEvents();
    }

    protected override void CbSaveConditions() => saved.Content = $"filter {filter}, sort {sort}, order {order}";
}
