namespace Troupe.Client;

/// <summary>Which cards the idol list shows, and in what order.</summary>
public class KvDialogIdolListSort : KvDialogSortBase
{
    /// <summary>In the order of their bits, keys and directions.</summary>
    [Set] public List<KvButtonFast> filterButtons, unitFilterButtonList, sortButtons, orderButtons;

    [Set] public KvButtonFast buttonGreatCondition, buttonSpecialEffect;

    private int unitFilter = c_FILTER_ALL;

    public static KvDialogIdolListSort? I { get; private set; }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;

    protected override void OnStarted()
    {
        var category = KvScreenIdolList.I?.GetDeckCategory();
        buttonGreatCondition.Object.Active = category == KvUserDecks.Category.ZorviLive;
        buttonSpecialEffect.Object.Active = category == KvUserDecks.Category.Marathon;
        filterButtons.ForEach(AddFilterButton);
        sortButtons.ForEach(AddSortButton);
        orderButtons.ForEach(AddOrderButton);
        foreach (var (unitId, button) in unitFilterButtonList.Index().Skip(1))
        {
            var unit = KvMasterManager.GetMasterData<KvMasterUnit>().GetValueOrDefault(unitId);
            button.Object.Active = unit is not null;
            foreach (var label in button.Object.GetAllBelow<Text>(true)) label.Content = unit?.name ?? "";
        }
        SetEvents();
        ShowUnits(KvParamCache.s_IDOL_LIST_UNIT_FILTER);
        InitConditions(KvParamCache.s_IDOL_LIST_FILTER, KvParamCache.s_IDOL_LIST_SORT, KvParamCache.s_IDOL_LIST_ORDER);
    }

    protected override void SetEvents()
    {
        foreach (var (index, button) in unitFilterButtonList.Index()) button.OnClickUp(() => ShowUnits(Flip(unitFilter, index)));
        base.SetEvents();
    }

    protected override void CbReset()
    {
        ShowUnits(c_FILTER_ALL);
        InitConditions(c_FILTER_ALL, (int)KvScreenIdolList.eSORT.RARITY, 1);
    }

    protected override void CbSaveConditions()
    {
        (KvParamCache.s_IDOL_LIST_FILTER, KvParamCache.s_IDOL_LIST_UNIT_FILTER) = (filter, unitFilter);
        (KvParamCache.s_IDOL_LIST_SORT, KvParamCache.s_IDOL_LIST_ORDER) = (sort, order);
    }

    private void ShowUnits(int mask) => ShowMask(unitFilterButtonList, unitFilter = mask);
}
