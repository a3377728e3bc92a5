namespace Troupe.Client;

/// <summary>The events of one family.</summary>
public abstract class KvEventDataList
{
    /// <summary>Adds the call that refreshes the list to a group; calls back when its answer is stored.</summary>
    public abstract void RequestEventData(KvAPICacheCluster pCluster, Action? cbCallback);

    public abstract KvEventData? GetInSessionEvent();

    public abstract List<KvEventData> GetAccessibleEvent();

    public abstract bool IsCached();
}
