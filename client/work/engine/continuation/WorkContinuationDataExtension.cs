namespace Kv.Work;

/// <summary>Tells where an open run belongs.</summary>
public static class WorkContinuationDataExtension
{
    public enum QuestType { Unknown, ZorviProStory, Marathon, DOS }

    /// <summary>Unknown for a run of an event that is over.</summary>
    public static QuestType GetQuestType(this IWorkContinuationData data)
    {
        if (data.EventId < 1) return QuestType.ZorviProStory;
        if (KvEventContainer.I.GetInSessionEvent() is not { } running || running.GetData()?.id != data.EventId) return QuestType.Unknown;
        return running.GetEventType() switch
        {
            eEVENT_TYPE.MARATHON => QuestType.Marathon,
            eEVENT_TYPE.MARATHON_DRAMA_ON_STAGE => QuestType.DOS,
            _ => QuestType.Unknown,
        };
    }
}
