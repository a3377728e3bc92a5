/*
 * Identifies a quest by type, quest id and event id, which are fixed once constructed.
 * CreateQuestInfo checks the ids and falls back to c_pInvalid, while the other two factories
 * return what they were given, so their callers need Validate. The master quest and the event's
 * response are looked up anew from these ids at each call.
 */
namespace Troupe.Client;

/// <summary>Which quest a run belongs to.</summary>
public class KvWorkPartQuestInfo
{
    public static readonly KvWorkPartQuestInfo c_pInvalid = new(KvDef.eQUEST_TYPE.NORMAL, -1, -1);

    private readonly KvDef.eQUEST_TYPE mbrQuestType;
    private readonly int mbrQuestId, mbrEventId;

    private KvWorkPartQuestInfo(KvDef.eQUEST_TYPE eQuestType, int sEventId, int sQuestId)
    {
        mbrQuestType = eQuestType;
        // Dropping the id outside events keeps IsSame true for equal normal quests: event 7 with
        // quest 3 is stored as -1 with 3.
        mbrEventId = eQuestType.IsEvent() ? sEventId : -1;
        mbrQuestId = sQuestId;
    }

    /// <summary><see cref="c_pInvalid"/> where an id is missing that the type needs.</summary>
    public static KvWorkPartQuestInfo CreateQuestInfo(KvDef.eQUEST_TYPE eQuestType, int sEventId, int sQuestId) =>
        new KvWorkPartQuestInfo(eQuestType, sEventId, sQuestId) is var info && info.Validate() ? info : c_pInvalid;

    public static KvWorkPartQuestInfo CreateNormalQuestInfo(int sQuestId) => new(KvDef.eQUEST_TYPE.NORMAL, -1, sQuestId);

    public static KvWorkPartQuestInfo CreateEventQuestInfo(KvDef.eQUEST_TYPE eQuestType, int sEventId, int sQuestId) =>
        new(eQuestType, sEventId, sQuestId);

    public KvDef.eQUEST_TYPE GetQuestType() => mbrQuestType;

    public int GetQuestId() => mbrQuestId;

    /// <summary>-1 outside events.</summary>
    public int GetEventId() => mbrEventId;

    /// <summary>
    /// Id 0 counts as present. A type that is neither normal nor event fails whatever its ids.
    /// </summary>
    public bool Validate() => mbrQuestId >= 0 && (mbrQuestType.IsNormal() || mbrQuestType.IsEvent() && mbrEventId >= 0);

    public bool IsSame(KvWorkPartQuestInfo? pOther) =>
        pOther is not null && (pOther.mbrQuestType, pOther.mbrQuestId, pOther.mbrEventId) == (mbrQuestType, mbrQuestId, mbrEventId);

    public KvMasterQuest? FindMasterQuest() => mbrQuestType.FindMasterQuest(mbrQuestId);

    /// <summary>
    /// Other event types give null without a search.
    /// </summary>
    public KvResponseEvent? FindResponseEvent() =>
        mbrQuestType.IsMarathon() ? KvAPICacheData.GetMarathonCache().SearchMarathonData(mbrEventId) : null;

    public KvRequestWorkConfirm CreateConfirmRequest() => new() { eventId = Math.Max(mbrEventId, 0) };
}
