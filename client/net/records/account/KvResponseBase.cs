namespace Troupe.Client;

/// <summary>What several answers begin with.</summary>
public class KvResponseBase
{
    public long serverTime;
}

/// <summary>The answer of calls whose body tells nothing.</summary>
public class KvResponseNull;

/// <summary>The request of every call that needs only the player's id.</summary>
public class KvRequestGeneric
{
    public uint user_id;
}
