namespace Troupe.Client;

/// <summary>The events that are being held.</summary>
public sealed class KvEventContainer
{
    public static KvEventContainer I { get; } = new();

    /// <summary>The event that the event screens show; -1 when none.</summary>
    public int CurrentEventId { get; set; } = -1;

    /// <summary>The last marathon whose details were fetched.</summary>
    public KvResponseMarathonDetail? LatestMarathonDetail;

    /// <summary>Forgets the events that were fetched.</summary>
    public void Clear() => LatestMarathonDetail = null;

    /// <summary>By how many percent the running event raises a card; 0 without an event.</summary>
    public int GetInSessionEventSpecial(KvUserCard card) => KvMasterDataUtility.GetAllMarathonSpecial(card);

    public void SetMarathonUserDetail(KvResponseMarathonUserDataDetail pDetail, bool bIsUpdateAppealTime, bool bIsUpdateClearedQuest) { }
}
