/*
 * Covers gratuities between players of a cycle event: the request names one receiver, while the
 * answer gives a point quantity and an array of senders, each with a card.
 */
namespace Troupe.Client;

/// <summary>Request of CYCLE_SEND_GRATUITIES.</summary>
public class KvRequestGratuities
{
    public int cycleId;
    public int receiverUserId;
}

/// <summary>Answer to CYCLE_RECEIVE_GRATUITIES.</summary>
public class KvResponseReceiveGratuities
{
    public int pointQuantity;
    public KvResponseReceiveGratuitiesSender[] senders = [];
}

public class KvResponseReceiveGratuitiesSender
{
    public int userId;
    public int type;
    public string name = "";
    public int level = 1;
    public int count;
    public KvResponseCyclePartyCard card = new();
}
