namespace Troupe.Client;

// What the rows of the two point-collecting events have in common. The marathon's and the cycle's own classes add the id
// of the event where a row belongs to one.

/// <summary>A boost of an event stage, paid with stamina.</summary>
public class KvMasterEventBoosts : KvMasterData
{
    public int setId, targetType, ap;
    public float coefficient = 1;
}

/// <summary>A line that an idol says in the event.</summary>
public abstract class KvMasterEventCharacterWords : KvMasterData
{
    public int setId, characterId = -1, wordType;
    public string words = "";
}

/// <summary>A focus card of an event.</summary>
public abstract class KvMasterEventFocusCard : KvMasterData
{
    public int cardId, isChanged, number = 1;

    public abstract int GetEventId();

    public bool IsChanged() => isChanged != 0;

    public KvDef.eCHANGE_STATE GetChengeState() => IsChanged() ? KvDef.eCHANGE_STATE.CHANGE : KvDef.eCHANGE_STATE.NOT_CHANGE;
}

/// <summary>Which focus card a stage uses at which levels of the event.</summary>
public abstract class KvMasterEventFocusCardLevel : KvMasterData
{
    public int setId, targetType, startLevel = 1, endLevel = 1, focusCardNumber;
}

/// <summary>What a focus card says: 1 after a clear, else 0.</summary>
public abstract class KvMasterEventFocusCardWords : KvMasterData
{
    public int focusCardId = -1, wordType;
    public string words = "";
}

/// <summary>The step at which rewards repeat after the last fixed one.</summary>
public abstract class KvMasterEventIteratingPoints : KvMasterData
{
    public int iteratingPoint;
}

/// <summary>One possible repeating reward.</summary>
public class KvMasterEventIteratingPointsRewards : KvMasterData
{
    public int pointId = -1, itemId = -1;
    public string itemType = "";
    public int level = 1, quantity = 1, weight;
}

/// <summary>A level of the event.</summary>
public abstract class KvMasterEventLevel : KvMasterLevelBase
{
    public int setId = -1;

    public override int GetLevelType() => setId;
}

/// <summary>How much a card of a rarity counts on a kind of stage.</summary>
public abstract class KvMasterEventPerformanceCoefficients : KvMasterData
{
    public int setId, targetType, rarity, isChanged;
    public float coefficient = 1;

    public bool IsChenged() => isChanged != 0;
}

/// <summary>The reward of a fixed threshold.</summary>
public abstract class KvMasterEventPointRewards : KvMasterData
{
    public int pointId = -1, itemId = -1;
    public string itemType = "";
    public int level = 1, quantity = 1;
}

/// <summary>A fixed threshold of event points.</summary>
public abstract class KvMasterEventPoints : KvMasterData
{
    public int requiringPoint = -1;
}

/// <summary>A quest of an event.</summary>
public abstract class KvMasterEventQuest : KvMasterQuest
{
    public int isReview, acquireBasePoint, requiringPoint;
    public float eventProbPercent, challengeProbPercent;
    public int focusCardNumber, rankAMinScore, rankSMinScore, rankSsMinScore;
    public int acquireRankBBasePoint, acquireRankABasePoint, acquireRankSBasePoint, acquireRankSsBasePoint;
    public float specialFeelingProbPercent, goodFeelingProbPercent;
    public int acquireMarathonExp;
    public float rewardDropProbPercent;
    public int miracleWorkRewardTableId, perfectWorkRewardTableId, greatWorkRewardTableId, goodWorkRewardTableId;

    public abstract int GetEventId();

    public bool IsReview() => isReview != 0;
}

/// <inheritdoc cref="KvMasterQuestMotivaion"/>
public abstract class KvMasterEventQuestMotivation : KvMasterQuestMotivaion
{
    public float upgradeProbPercent;
}

/// <inheritdoc cref="KvMasterQuestWork"/>
public abstract class KvMasterEventQuestWork : KvMasterQuestWork
{
    public int weight;
}

/// <summary>A range of places in the ranking.</summary>
public abstract class KvMasterEventRankingRanges : KvMasterData
{
    public int startValue = -1, endValue = -1;
}

/// <summary>The reward of a range of places.</summary>
public abstract class KvMasterEventRankingRangesRewards : KvMasterData
{
    public int rangeId = -1, itemId = -1;
    public string itemType = "";
    public int level = 1, quantity = 1;
}

/// <summary>A song that the event's live offers at one level.</summary>
public abstract class KvMasterEventRequiringSongs : KvMasterData
{
    public int level, songId;
}

/// <summary>What a special card gives more at exactly one number of limit breaks.</summary>
public abstract class KvMasterEventSpecialCardLimitBreaking : KvMasterData
{
    public int setId = -1, limitBreakingsCount, additionalPercent;
}

/// <summary>A card that gives more points or appeal in the event.</summary>
public abstract class KvMasterEventSpecialCards : KvMasterData
{
    public int cardId = -1, setId = -1, additionalPercent;
}
