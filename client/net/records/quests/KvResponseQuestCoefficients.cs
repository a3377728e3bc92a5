namespace Troupe.Client;

/// <summary>Answer to QUEST_COEFFICIENTS: campaigns that change what main quests cost.</summary>
public class KvResponseQuestCoefficients : KvResponseBase
{
    public KvResponseQuestCoefficient[] questCoefficients = [];
}

public class KvResponseQuestCoefficient
{
    public int id;
    public string targetType = "";
    public int targetId; // a chapter, an area or a quest
    public float apCoefficient;
    public long startAt;
    public long endAt;

    /// <summary>The campaign runs; both ends count.</summary>
    public bool ValidateTerm() => KvDef.GetCurrentClientTime() is var now && startAt <= now && now <= endAt;
}
