namespace Troupe.Client;

/// <summary>Request of GET_CARDS.</summary>
public class KvRequestCards
{
    public uint user_id;
}

public class KvResponseCards
{
    public List<KvResponseCard> cards = [];

    public override string ToString() => string.Join("\n", cards);
}

/// <summary>Request of GET_CARD.</summary>
public class KvRequestCardDetail
{
    public uint userId;
    public ulong userCardId;
}

/// <summary>Request of CHANGE_COSTUME.</summary>
public class KvRequestChangeCostume
{
    public uint userId;
    public ulong userCardId;
    public ulong costumeId; // the player's costume id
}

/// <summary>Answer to GET_CARD and CHANGE_COSTUME: the card as it now is.</summary>
public class KvResponseCardDetail
{
    public KvResponseCard card = new();
}
