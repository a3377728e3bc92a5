namespace Troupe.Client;

/// <summary>Request of SEND_YELL.</summary>
public class KvRequestSendYell
{
    public ulong id; // of the friendship
}

public class KvResponseSendYell
{
    public KvResponseFriendship[] approvedFriendships = [];
    public int yelledFriendshipId;
}

/// <summary>Answer to SEND_YELL_ALL.</summary>
public class KvResponseSendYellAll
{
    public KvResponseFriendship[] approvedFriendships = [];
    public int[] yelledFriendshipIds = [];
}
