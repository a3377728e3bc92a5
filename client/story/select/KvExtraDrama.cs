/*
 * Joins a drama's id and period to its row in the master data, looked up anew on each call, and
 * tells from both whether the drama can still be opened.
 */
namespace Troupe.Client;

/// <summary>One drama of an extra story, and when it is offered.</summary>
public class KvExtraDrama
{
    public int id;
    public long startAt;
    public long endAt;

    public KvMasterDrama GetMasterDrama() => KvMasterManager.GetMasterData<KvMasterDrama>()[id];

    public int GetPriority() => GetMasterDrama().priority;

    public int GetEventId() => GetMasterDrama().eventId;

    public bool IsEventType(KvDef.eCHARAGEKI_EVENT eEvent) => GetMasterDrama().eventType == KvDef.ConvertCharagekiEventTypeToString(eEvent);

    public bool IsNotSpecifiedEventType() => string.IsNullOrEmpty(GetMasterDrama().eventType);

    /// <summary>
    /// The start itself belongs to the period: at exactly startAt this is true.
    /// </summary>
    public bool IsStart() => KvDef.GetCurrentClientTime() >= startAt;

    /// <summary>
    /// The end belongs to it too, so at exactly endAt this is still false.
    /// </summary>
    public bool IsEnd() => endAt < KvDef.GetCurrentClientTime();

    /// <summary>
    /// A count of -1 rules out opening after the end; any other number, even 0, allows it.
    /// </summary>
    public bool CanReleaseAfterEnd() => GetMasterDrama().requiringItemCount != -1;

    public bool CanReleaseAtNow() => !IsEnd() || CanReleaseAfterEnd();

    public KvExtraDrama Copy() => (KvExtraDrama)MemberwiseClone();
}
