namespace Troupe.Client;

/// <summary>Answer to QUESTS: the player's way through the main quests.</summary>
public class KvResponseMainQuests
{
    public KvResponseMainQuest quest = new();
}

public class KvResponseMainQuest
{
    public List<int> clearedIds = [];
    public List<int> clearedConditionMissionIds = [];
}
