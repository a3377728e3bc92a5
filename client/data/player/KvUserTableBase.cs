namespace Troupe.Client;

/// <summary>A table of the player's data, filled from the server and patched from later answers.</summary>
public abstract class KvUserTableBase
{
    public KvDef.eUSERTABLE eUserTable = KvDef.eUSERTABLE.NONE;

    /// <summary>Fetches the table; its contents are replaced only when the answer is there.</summary>
    public abstract void RequestAPI(Action? pCbOnEnd);

    /// <summary>Adds the fetch to a group of calls.</summary>
    public abstract void AddApiCacheToCluster(KvAPICacheCluster pCluster, Action? pCbOnEnd);
}
