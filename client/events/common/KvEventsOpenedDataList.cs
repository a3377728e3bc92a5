namespace Troupe.Client;

/// <summary>All events whose stories can be read.</summary>
public class KvEventsOpenedDataList(KvResponseEventsOpened pResponse)
{
    /// <summary>The one that ends last comes first. Dramas on stage count as marathons here.</summary>
    public readonly List<KvEventOpenedData> events =
    [
        .. pResponse.marathons.Select(KvEventOpenedData (x) => new KvMarathonEventOpenedData(x, eEVENT_TYPE.MARATHON))
            .Concat(pResponse.cycles.Select(x => new KvCycleEventOpenedData(x, eEVENT_TYPE.CYCLE)))
            .OrderByDescending(x => (x.eventData.endAt, x.eventData.id, x.eventType)),
    ];
}
