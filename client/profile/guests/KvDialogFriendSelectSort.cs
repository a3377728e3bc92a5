namespace Troupe.Client;

/// <summary>Which guests are listed, and in what order.</summary>
public class KvDialogFriendSelectSort : KvDialogSortBase
{
    /// <summary>In the order of <see cref="KvScreenFriendSelect.eFILTER"/> and of its eSORT; ascending, then descending.</summary>
    [Set] public KvButtonFast[] filterButtons = [], sortButtons = [], orderButtons = [];

    public static KvDialogFriendSelectSort? I { get; private set; }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;

    protected override void OnStarted()
    {
        filterButtonList.AddRange(filterButtons);
        sortButtonList.AddRange(sortButtons);
        orderButtonList.AddRange(orderButtons);
        SetEvents();
        InitConditions(KvParamCache.s_FRIEND_SELECT_FILTER, KvParamCache.s_FRIEND_SELECT_SORT, KvParamCache.s_FRIEND_SELECT_ORDER);
    }

    protected override void CbSaveConditions()
    {
        KvParamCache.s_FRIEND_SELECT_FILTER = filter;
        KvParamCache.s_FRIEND_SELECT_SORT = sort;
        KvParamCache.s_FRIEND_SELECT_ORDER = order;
    }
}
