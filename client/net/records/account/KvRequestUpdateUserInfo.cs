namespace Troupe.Client;

/// <summary>Request of UPDATE_PRODUCER_INFO: carries both texts, the unchanged one as it was.</summary>
public class KvRequestUpdateUserInfo
{
    public uint userId;
    public string name = "";
    public string comment = "";
}

public class KvResponseUpdateUserInfo
{
    public int id;
    public string name = "";
    public long lastLoginedAt;
    public bool isFriend;
    public KvResponseFriendshipStatus friendship = new();
    public int level = 1;
    public int exp;
    public KvUserDeck userDeck = new();
    public int grade;
    public string comment = "";
}

/// <summary>Request of CONFIRM_SUPPORT_PRODUCER.</summary>
public class KvRequestConfirmSupportProducer
{
    public string name = "";
    public int item_id; // the item of the support event
}

public class KvResponseConfirmSupportProducer
{
    public List<KvResponseItemSub> items = []; // those that changed
}
