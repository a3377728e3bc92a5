namespace Troupe.Client;

/// <summary>Edits a key and an order for the friend list. The list itself keeps the server's order.</summary>
public class KvDialogFriendListSort : KvDialogSortBase
{
    /// <summary>Total, producer's level, rarity, card's level, last login; ascending, then descending.</summary>
    [Set] public KvButtonFast[] sortButtons = [], orderButtons = [];

    public static KvDialogFriendListSort? I { get; private set; }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;

    protected override void OnStarted()
    {
        sortButtonList.AddRange(sortButtons);
        orderButtonList.AddRange(orderButtons);
        SetEvents();
        InitConditions(0, KvParamCache.s_FRIEND_LIST_SORT, KvParamCache.s_FRIEND_LIST_ORDER);
    }

    protected override void CbSaveConditions() => (KvParamCache.s_FRIEND_LIST_SORT, KvParamCache.s_FRIEND_LIST_ORDER) = (sort, order);
}
