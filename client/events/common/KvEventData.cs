namespace Troupe.Client;

/// <summary>One event, as the <see cref="KvEventContainer"/> hands it out.</summary>
public abstract class KvEventData(eEVENT_TYPE eventType)
{
    public eEVENT_TYPE GetEventType() => eventType;

    /// <summary>Calls back once all that the entry needs is there.</summary>
    public abstract void RequestDetail(Action cbCallback);

    /// <summary>It can be played now.</summary>
    public abstract bool CheckInSessionEvent();

    /// <summary>It can be played, or its results are shown.</summary>
    public abstract bool CheckAccessibleEvent();

    public abstract bool IsEqualId(int sId);

    /// <summary>A deck's parameters with the bonuses of its cards.</summary>
    public abstract KvDeckParam GetDeckTotalParam(KvUserDeck pDeck);

    /// <summary>By how many percent the event raises a card's appeal.</summary>
    public abstract int GetEventSpecial(KvUserCard pUserCard);

    /// <summary>By how many percent a card raises the event's points.</summary>
    public abstract int GetEventPointSpecial(KvUserCard userCard);

    /// <summary>The server's record itself.</summary>
    public abstract KvResponseEvent GetData();
}
