/*
 * Backs a sorting sheet with four choices: a filter mask, a unit mask, a sort key and a direction.
 * On start the buttons are registered, events are set and the derived class's Choices are shown;
 * clicks then change the sheet's own copies. Saving writes those back to Choices in one go, so a
 * list sees nothing of them before that.
 */
namespace Troupe.Client;

/// <summary>Filters and orders a list of cards, on the sheet <c>Cards/SortSheet</c>. Each list keeps its own choices.</summary>
public abstract class KvDialogCardSortBase : KvDialogSortBase
{
    /// <summary>All cards, the rarest first.</summary>
    protected static readonly (int Filter, int Units, int Sort, int Order) c_DEFAULT_CHOICES =
        (c_FILTER_ALL, c_FILTER_ALL, (int)KvScreenIdolList.eSORT.RARITY, 1);

    /// <summary>In the order of their bits, keys and directions.</summary>
    [Set] public List<KvButtonFast> filterButtons, unitFilterButtonList, sortButtons, orderButtons;

    private int unitFilter = c_FILTER_ALL;

    /// <summary>Where the list keeps them.</summary>
    protected abstract (int Filter, int Units, int Sort, int Order) Choices { get; set; }

    protected override void OnStarted()
    {
        filterButtons.ForEach(AddFilterButton);
        sortButtons.ForEach(AddSortButton);
        orderButtons.ForEach(AddOrderButton);
        // Indexing comes before the skip, so the second button gets unit id 1. Button 0 belongs to
        // no unit, and a button whose unit is missing from the table is hidden.
        foreach (var (unitId, button) in unitFilterButtonList.Index().Skip(1))
        {
            var unit = KvMasterManager.GetMasterData<KvMasterUnit>().GetValueOrDefault(unitId);
            button.Object.Active = unit is not null;
            foreach (var label in button.Object.GetAllBelow<Text>(true)) label.Content = unit?.name ?? "";
        }
        SetEvents();
        Show(Choices);
    }

    protected override void SetEvents()
    {
        // The lambda reads unitFilter when clicked, so a flip starts from the mask of the moment.
        foreach (var (index, button) in unitFilterButtonList.Index()) button.OnClickUp(() => ShowUnits(Flip(unitFilter, index)));
        base.SetEvents();
    }

    /// <summary>
    /// Resets what the sheet shows but leaves Choices untouched until the player saves.
    /// </summary>
    protected override void CbReset() => Show(c_DEFAULT_CHOICES);

    protected override void CbSaveConditions() => Choices = (filter, unitFilter, sort, order);

    private void Show((int Filter, int Units, int Sort, int Order) choices)
    {
        ShowUnits(choices.Units);
        InitConditions(choices.Filter, choices.Sort, choices.Order);
    }

    private void ShowUnits(int mask) => ShowMask(unitFilterButtonList, unitFilter = mask);
}
