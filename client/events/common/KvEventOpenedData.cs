namespace Troupe.Client;

/// <summary>An event whose story can be read, and how far the player has come in that story.</summary>
public abstract class KvEventOpenedData(KvResponseEvent pEventData, eEVENT_TYPE eEventType)
{
    public readonly KvResponseEvent eventData = pEventData;
    public readonly eEVENT_TYPE eventType = eEventType;

    /// <summary>The newest first.</summary>
    public readonly List<KvMasterDrama> releasedDramas = [];

    /// <summary>The one that is released next, unless the story is complete.</summary>
    public readonly List<KvMasterDrama> nextDramas = [];

    /// <summary>Which of the event's featured cards belongs to this point of the story.</summary>
    public int focusCardNumber;

    /// <summary>Fills both lists and <see cref="focusCardNumber"/> anew.</summary>
    public abstract void CreateEventDramas(KvResponseUserDramas pUserDramas);

    /// <summary>Null where the event has no such card.</summary>
    public abstract KvMasterCardCostume? GetFocusCardCostume();

    public void ClearDramasList()
    {
        releasedDramas.Clear();
        nextDramas.Clear();
    }

    protected void CreateEventDramas<TQuest>(KvResponseUserDramas pUserDramas, string dramaEventType, string afterQuestType)
        where TQuest : KvMasterEventQuest, new()
    {
        ClearDramasList();
        var quests = KvMasterManager.GetMasterData<TQuest>().Values.Where(quest => quest.GetEventId() == eventData.id).ToList();
        var dramas = KvMasterManager.GetMasterData<KvMasterDrama>().Values
            .Where(drama => drama.eventType == dramaEventType && quests.Exists(quest => quest.keyId == drama.eventId))
            .OrderByDescending(drama => drama.eventId).ThenByDescending(drama => drama.type == afterQuestType).ToList();
        releasedDramas.AddRange(dramas.Where(drama => pUserDramas.CheckIsReleased((int)drama.keyId)));

        var latest = releasedDramas.FirstOrDefault();
        var next = latest is null ? dramas.LastOrDefault() : dramas.Find(drama => drama.keyId == latest.nextDramaId);
        if (next is not null) nextDramas.Add(next);
        focusCardNumber = quests.FindLast(quest => quest.keyId == (latest ?? next)?.eventId)?.focusCardNumber ?? 0;
    }

    protected static KvMasterCardCostume? CostumeOf(KvMasterEventFocusCard? card) =>
        card is null ? null : KvDef.GetMarathonFocusCardCostume(card);
}
