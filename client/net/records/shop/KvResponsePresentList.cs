/*
 * Carries the present box and the receiving of presents. The list keeps waiting and received
 * presents apart. A request sends the chosen ids in two lists, split by whether the present has a
 * deadline, and the answer splits those left in the box the same way. It also brings the received
 * items and the player's new state.
 */
namespace Troupe.Client;

/// <summary>Answer to PRESENT_LIST.</summary>
public class KvResponsePresentList
{
    public List<KvResponsePresent> presents = [];
    public List<KvResponsePresent> receivedPresents = [];
}

public class KvResponsePresent
{
    public ulong id;
    public int itemId = -1;
    public string itemType = "";
    public int quantity;
    public int level;
    public string message = "";
    public long createdAt;
    public long limitedAt; // to be received until then
    public long receivedAt;
}

/// <summary>Request of PRESENT_RECEIVE.</summary>
public class KvRequestReceivePresent
{
    public uint userId;
    public List<ulong> presentIds = [];
    public List<ulong> presentUnlimitIds = []; // those without a deadline
}

public class KvResponseReceivePresent
{
    public List<KvResponseReceivedItem> receivedItems = [];
    public KvResponseReceivePresentUserData user = new();
    public KvResponseNotReceivedPresent notReceivedPresents = new();
}

public class KvResponseReceivedItem
{
    public string itemType = "";
    public int itemId = -1;
    public int quantity;

    /// <summary>
    /// The kind is tested as well as the id, since the same number can mean something else under
    /// another itemType. Free and paid stones both pass; other points, such as money, do not.
    /// </summary>
    public bool IsStone() => KvDef.SearchItemMajorTypeEnum(itemType) == KvDef.eMAJOR_ITEM.POINT
        && itemId is (int)KvDef.ePOINT_TYPE.STONE_FREE or (int)KvDef.ePOINT_TYPE.STONE_PAID;
}

/// <summary>The new balances, and what the presents brought.</summary>
public class KvResponseReceivePresentUserData
{
    public int stone;
    public int stonePaid;
    public int stoneFree;
    public int money;
    public int producePoint;
    public List<KvResponseCard> cards = [];
    public List<KvResponseItemSub> items = [];
    public KvResponseCharacter[] characters = [];
}

/// <summary>Presents that stayed in the box, and why.</summary>
public class KvResponseNotReceivedPresent
{
    public ulong[] presentIds = [];
    public ulong[] presentUnlimitIds = [];
    public bool overPossessionLimitFlag;
    public bool overReceivableTermFlag;
}
