/*
 * Ties the shared card sorting sheet to the idol list's choices, which lie in static fields of
 * KvParamCache and are read back by KvScreenIdolList when it filters and sorts.
 */
using static Troupe.Client.KvParamCache;

namespace Troupe.Client;

/// <summary>Which cards the idol list shows, and in what order.</summary>
public class KvDialogIdolListSort : KvDialogCardSortBase
{
    [Set] public KvButtonFast buttonGreatCondition, buttonSpecialEffect;

    public static KvDialogIdolListSort? I { get; private set; }

    protected override (int Filter, int Units, int Sort, int Order) Choices
    {
        get => (s_IDOL_LIST_FILTER, s_IDOL_LIST_UNIT_FILTER, s_IDOL_LIST_SORT, s_IDOL_LIST_ORDER);
        set => (s_IDOL_LIST_FILTER, s_IDOL_LIST_UNIT_FILTER, s_IDOL_LIST_SORT, s_IDOL_LIST_ORDER) = value;
    }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;

    protected override void OnStarted()
    {
        // Without an open idol list the category is null and matches neither case, so both extra
        // filters are hidden. The list itself drops these filter bits for the same categories.
        var category = KvScreenIdolList.I?.GetDeckCategory();
        buttonGreatCondition.Object.Active = category == KvUserDecks.Category.ZorviLive;
        buttonSpecialEffect.Object.Active = category == KvUserDecks.Category.Marathon;
        base.OnStarted();
    }
}
