/*
 * Fetches the marathons into the shared API cache and answers every later question from there, so
 * the list holds no records itself.
 */
namespace Troupe.Client;

/// <summary>The marathons and dramas on stage that the server named last, in its order.</summary>
public class KvMarathonDataList : KvEventDataList
{
    private static KvAPICacheMarathon Cache => KvAPICacheData.GetMarathonCache();

    public override void RequestEventData(KvAPICacheCluster pCluster, Action? cbCallback) =>
        pCluster.AddCache<KvResponseMarathons>(KvAPIDef.eAPITYPE.MARATHONS, response =>
        {
            // Stored first, so that a callback which reads this list finds the new marathons.
            Cache.SetMarathonsData(response.marathons);
            cbCallback?.Invoke();
        }, new KvRequestGeneric { user_id = KvDef.GetUserID() });

    /// <summary>
    /// Null when none is being held; of several, the first is taken.
    /// </summary>
    public override KvEventData? GetInSessionEvent() => Cache.FindHoldingMarathonData() is [var first, ..] ? Wrap(first) : null;

    public override List<KvEventData> GetAccessibleEvent() => Cache.SearchLatestMarathonData().ConvertAll(Wrap);

    public override bool IsCached() => Cache.Cached();

    /// <summary>
    /// Each call makes a new wrapper, so compare events by id.
    /// </summary>
    private static KvEventData Wrap(KvResponseMarathonData record) => new KvMarathonData(record, record.GetEventType());
}
