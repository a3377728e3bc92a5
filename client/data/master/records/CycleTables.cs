namespace Troupe.Client;

/// <inheritdoc cref="KvMasterEventBoosts"/>
public class KvMasterCycleBoosts : KvMasterEventBoosts;

/// <inheritdoc cref="KvMasterEventCharacterWords"/>
public class KvMasterCycleCharacterWords : KvMasterEventCharacterWords;

/// <inheritdoc cref="KvMasterEventFocusCard"/>
public class KvMasterCycleFocusCard : KvMasterEventFocusCard
{
    public int cycleId = -1;

    public override int GetEventId() => cycleId;
}

/// <inheritdoc cref="KvMasterEventFocusCardLevel"/>
public class KvMasterCycleFocusCardLevel : KvMasterEventFocusCardLevel;

/// <inheritdoc cref="KvMasterEventFocusCardWords"/>
public class KvMasterCycleFocusCardWords : KvMasterEventFocusCardWords;

/// <inheritdoc cref="KvMasterEventIteratingPoints"/>
public class KvMasterCycleIteratingPoints : KvMasterEventIteratingPoints
{
    public int cycleId = -1;
}

/// <inheritdoc cref="KvMasterEventIteratingPointsRewards"/>
public class KvMasterCycleIteratingPointsRewards : KvMasterEventIteratingPointsRewards;

/// <inheritdoc cref="KvMasterEventLevel"/>
public class KvMasterCycleLevel : KvMasterEventLevel;

/// <inheritdoc cref="KvMasterEventPerformanceCoefficients"/>
public class KvMasterCyclePerformanceCoefficients : KvMasterEventPerformanceCoefficients;

/// <inheritdoc cref="KvMasterEventPointRewards"/>
public class KvMasterCyclePointRewards : KvMasterEventPointRewards;

/// <inheritdoc cref="KvMasterEventPoints"/>
public class KvMasterCyclePoints : KvMasterEventPoints
{
    public int cycleId = -1;
}

/// <inheritdoc cref="KvMasterEventQuest"/>
public class KvMasterCycleQuest : KvMasterEventQuest
{
    public int cycleId;

    public override int GetEventId() => cycleId;
}

/// <inheritdoc cref="KvMasterEventQuestMotivation"/>
public class KvMasterCycleQuestMotivation : KvMasterEventQuestMotivation;

/// <inheritdoc cref="KvMasterEventQuestWork"/>
public class KvMasterCycleQuestWork : KvMasterEventQuestWork;

/// <inheritdoc cref="KvMasterEventRankingRanges"/>
public class KvMasterCycleRankingRanges : KvMasterEventRankingRanges
{
    public int cycleId = -1;
}

/// <inheritdoc cref="KvMasterEventRankingRangesRewards"/>
public class KvMasterCycleRankingRangesRewards : KvMasterEventRankingRangesRewards;

/// <inheritdoc cref="KvMasterEventRequiringSongs"/>
public class KvMasterCycleRequiringSongs : KvMasterEventRequiringSongs
{
    public int cycleId;
}

/// <inheritdoc cref="KvMasterEventSpecialCardLimitBreaking"/>
public class KvMasterCycleSpecialCardLimitBreaking : KvMasterEventSpecialCardLimitBreaking;

/// <inheritdoc cref="KvMasterEventSpecialCards"/>
public class KvMasterCycleSpecialCards : KvMasterEventSpecialCards
{
    public int cycleId = -1;
}

/// <summary>How often the automatic live's wheel picks a difficulty.</summary>
public class KvMasterCycleAutoLiveRouletteDifficulties : KvMasterData
{
    public int setId, difficulty, rouletteId, weight;
}

/// <summary>How likely the automatic live's wheel is to succeed.</summary>
public class KvMasterCycleAutoLiveRouletteSuccessProbPercents : KvMasterData
{
    public int rouletteId, num, successProbPercent;
}

/// <summary>The lowest score of a rank in the party live.</summary>
public class KvMasterCyclePartyLiveScoreRank : KvMasterData
{
    public int setId, rank, minScore;
}
