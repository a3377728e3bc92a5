namespace Troupe.Client;

/// <summary>Edits the key and the order of the friend list.</summary>
public class KvDialogFriendListSort : KvDialogSortBase
{
    /// <summary>Total, producer's level, rarity, card's level, last login; ascending, then descending.</summary>
    [Set] public KvButtonFast[] sortButtons = [], orderButtons = [];

    public static KvDialogFriendListSort? I { get; private set; }

    /// <summary>In the saved order; equals stay as they are.</summary>
    public static List<KvResponseFriendship> Arrange(IEnumerable<KvResponseFriendship> pFriends) =>
        [.. pFriends.OrderBy(x => (KvParamCache.s_FRIEND_LIST_ORDER == 0 ? 1 : -1) * KeyOf(x.friend))];

    private static long KeyOf(KvResponseFriendInfo pFriend)
    {
        var guest = new KvFriendDataSet(pFriend, KvDef.eZORVI_LIVE_GUEST_CLASS.FRIEND);
        return KvParamCache.s_FRIEND_LIST_SORT switch
        {
            0 => guest.ComputeCenterCardTotalStatus(),
            1 => pFriend.level,
            2 => guest.pMaster?.rarity ?? 0,
            3 => guest.pUserCard.level,
            _ => pFriend.lastLoginedAt,
        };
    }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;

    protected override void OnStarted()
    {
        sortButtonList.AddRange(sortButtons);
        orderButtonList.AddRange(orderButtons);
        SetEvents();
        InitConditions(0, KvParamCache.s_FRIEND_LIST_SORT, KvParamCache.s_FRIEND_LIST_ORDER);
    }

    protected override void CbSaveConditions()
    {
        KvParamCache.s_FRIEND_LIST_SORT = sort;
        KvParamCache.s_FRIEND_LIST_ORDER = order;
    }
}
