/*
 * The player's card with its costumes, limit break history and special lesson counts. The same
 * record is nested in the lesson, live ending and live guest answers, so a changed field affects
 * those as well. Except for CountOf and the log text, it is plain data.
 */
namespace Troupe.Client;

/// <summary>One card that the player owns.</summary>
public class KvResponseCard
{
    public ulong id;
    public uint userId;
    public int cardId; // in the master data
    public int exp;
    public int level;
    public int limitBreakingsCount;
    public bool isChanged;
    public bool hasSpPerformance;
    public KvResponseCardCostume currentCostume = new();
    public KvResponseCardLiveCostume defaultCharacterLiveCostume = new();
    public List<KvResponseCardCostume> costumes = [];
    public List<KvResponseLimitBreakingLogs> limitBreakingLogs = [];
    public long createdAt;
    public KvResponseCardSpLesson spLesson = new();

    /// <summary>
    /// Leaves out costumes, limit breaks and lessons; KvResponseCards joins these texts for its
    /// own.
    /// </summary>
    public override string ToString() =>
        $"id: {id}\nuserId: {userId}\ncardId: {cardId}\nexp: {exp}\nlevel: {level}\ncreatedAt: {createdAt}";
}

public class KvResponseCardCostume
{
    public ulong id;
    public int cardCostumeId;
}

public class KvResponseCardLiveCostume
{
    public ulong id;
    public ulong characterId;
    public int characterLiveCostumeId;
}

public class KvResponseCardSpLesson
{
    public int vocalLessonsCount;
    public int danceLessonsCount;
    public int visualLessonsCount;
    public int completedAt;

    /// <summary>
    /// Picks the counter for one lesson type: with 2 dance lessons, DANCE gives 2. A type outside
    /// the three gives 0 instead of throwing.
    /// </summary>
    public int CountOf(KvDef.eSP_LESSON_TYPE eType) => eType switch
    {
        KvDef.eSP_LESSON_TYPE.VOCAL => vocalLessonsCount,
        KvDef.eSP_LESSON_TYPE.DANCE => danceLessonsCount,
        KvDef.eSP_LESSON_TYPE.VISUAL => visualLessonsCount,
        _ => 0,
    };
}

public class KvResponseLimitBreakingLogs
{
    public ulong id;
    public int beforeCount;
    public int afterCount;
    public long updatedAt;
}
