namespace Troupe.Client;

/// <summary>What follows from the kind of an event.</summary>
public static class KvEventTypeExtensions
{
    public static bool IsMarathon(this eEVENT_TYPE eEventType) => eEventType is eEVENT_TYPE.MARATHON or eEVENT_TYPE.MARATHON_DRAMA_ON_STAGE;

    /// <summary>The quests of all events are played like a marathon's.</summary>
    public static KvDef.eQUEST_TYPE GetQuestType(this eEVENT_TYPE eEventType) => KvDef.eQUEST_TYPE.MARATHON;
}
