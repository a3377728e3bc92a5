namespace Troupe.Client;

/// <summary>A costume of a card that the player owns.</summary>
public class KvUserCardCostume
{
    public ulong id;
    public int cardCostumeId;

    public KvMasterCardCostume GetMasterCardCostume() => KvMasterManager.GetMasterData<KvMasterCardCostume>()[cardCostumeId];
}

/// <summary>How many special lessons a card has had.</summary>
public class KvUserCardSpLesson
{
    public int vocalLessonsCount, danceLessonsCount, visualLessonsCount;
    public long completedAt;
}

/// <summary>One limit break of a card.</summary>
public class KvUserLimitBreakingLogs(KvResponseLimitBreakingLogs response)
{
    public ulong id = response.id;
    public int beforeCount = response.beforeCount, afterCount = response.afterCount;
    public long updatedAt = response.updatedAt;
}
