namespace Troupe.Client;

/// <summary>Request of FRIEND_GET.</summary>
public class KvRequestFriend
{
    public uint user_id;
}

public class KvResponseFriend
{
    public List<KvResponseFriendship> approvedFriendships = [];
    public List<KvResponseFriendship> requestedFriendships = []; // received
    public List<KvResponseFriendship> requestingFriendships = []; // sent
}

public class KvResponseFriendship
{
    public ulong id;
    public long createdAt;
    public KvResponseFriendInfo friend = new();
    public bool yellable = true;

    public KvResponseFriendship() { }

    public KvResponseFriendship(KvResponseFriendDetail pDetail)
    {
        id = pDetail.friendship.id;
        friend = new KvResponseFriendInfo(pDetail);
    }
}

/// <summary>Another player.</summary>
public class KvResponseFriendInfoBase
{
    public uint id;
    public string name = "";
    public string comment = "";
    public int level;
    public int exp;
    public long lastLoginedAt;
    public bool isFriend;
    public KvResponseMedal[] configuredMedals = [];
}

/// <summary>Another player in a list.</summary>
public class KvResponseFriendInfo : KvResponseFriendInfoBase
{
    public KvResponseCard centerCard = new(); // of the deck lent to friends
    public KvResponseCharacter centerCharacter = new(); // of the home deck

    public KvResponseFriendInfo() { }

    /// <summary>A deck without a third slot leaves the card or the idol empty.</summary>
    public KvResponseFriendInfo(KvResponseFriendDetail pDetail)
    {
        foreach (var field in typeof(KvResponseFriendInfoBase).GetFields()) field.SetValue(this, field.GetValue(pDetail));
        centerCard = pDetail.deckFriend.GetCenterCard() ?? new();
        centerCharacter = pDetail.deckMyDesk.GetCenterCharacter() ?? new();
    }
}

/// <summary>Another player with decks: USER_SEARCH and every change of a friendship.</summary>
public class KvResponseFriendDetail : KvResponseFriendInfoBase
{
    public KvResponseFriendshipStatus friendship = new();
    public KvResponseDecksSub deckFriend = new();
    public KvResponseDecksSub deckMyDesk = new();
}

public class KvResponseFriendshipStatus
{
    public ulong id;
    public bool isRequesting;
    public bool isRequested;
}

/// <summary>Request of USER_SEARCH.</summary>
public class KvRequestFriendSearch
{
    public uint id;
}

/// <summary>Request of FRIEND_REQUEST.</summary>
public class KvRequestFriendRequest
{
    public uint friendId;
}

/// <summary>Request of FRIEND_ACCEPT.</summary>
public class KvRequestFriendAccept
{
    public ulong friendship_id;
}

/// <summary>Request of FRIEND_DELETE: takes a request back, refuses one or ends a friendship.</summary>
public class KvRequestFriendDelete
{
    public ulong friendship_id;
}

public class KvResponseFriendRequest;

public class KvResponseFriendAccept;

public class KvResponseFriendDelete;

/// <summary>Answer to FRIEND_REQUESTED_COUNT.</summary>
public class KvResponseFriendRequestedCount : KvResponseBase
{
    public int requestedFriendshipsCount;
}
