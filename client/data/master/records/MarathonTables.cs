/*
 * Gives the marathon event its own record types on top of the shared event records. Master data is
 * fetched by type, so even a subclass without members gives callers a marathon type to ask for.
 * Where a record refers to its marathon directly it adds marathonId, and two of the types also
 * expose that through GetEventId. Special cards additionally turn their type text into an enum.
 */
namespace Troupe.Client;

/// <summary>What a special card of a marathon gives more of.</summary>
public enum MarathonSpecialType { None, Appeal, Point }

/// <inheritdoc cref="KvMasterEventBoosts"/>
public class KvMasterMarathonBoosts : KvMasterEventBoosts;

/// <inheritdoc cref="KvMasterEventCharacterWords"/>
public class KvMasterMarathonCharacterWords : KvMasterEventCharacterWords;

/// <inheritdoc cref="KvMasterEventFocusCard"/>
public class KvMasterMarathonFocusCard : KvMasterEventFocusCard
{
    /// <summary>
    /// Starts at -1, so a record whose field was never filled does not pass for one of marathon 0.
    /// </summary>
    public int marathonId = -1;

    /// <summary>
    /// Lets code that knows just the base type ask which event the card belongs to, without knowing
    /// the name of the field.
    /// </summary>
    public override int GetEventId() => marathonId;
}

/// <inheritdoc cref="KvMasterEventFocusCardLevel"/>
public class KvMasterMarathonFocusCardLevel : KvMasterEventFocusCardLevel;

/// <inheritdoc cref="KvMasterEventFocusCardWords"/>
public class KvMasterMarathonFocusCardWords : KvMasterEventFocusCardWords;

/// <inheritdoc cref="KvMasterEventIteratingPoints"/>
public class KvMasterMarathonIteratingPoints : KvMasterEventIteratingPoints
{
    public int marathonId = -1;
}

/// <inheritdoc cref="KvMasterEventIteratingPointsRewards"/>
public class KvMasterMarathonIteratingPointsRewards : KvMasterEventIteratingPointsRewards;

/// <inheritdoc cref="KvMasterEventLevel"/>
public class KvMasterMarathonLevel : KvMasterEventLevel;

/// <inheritdoc cref="KvMasterEventPerformanceCoefficients"/>
public class KvMasterMarathonPerformanceCoefficients : KvMasterEventPerformanceCoefficients;

/// <inheritdoc cref="KvMasterEventPointRewards"/>
public class KvMasterMarathonPointRewards : KvMasterEventPointRewards;

/// <inheritdoc cref="KvMasterEventPoints"/>
public class KvMasterMarathonPoints : KvMasterEventPoints
{
    public int marathonId = -1;
}

/// <inheritdoc cref="KvMasterEventQuest"/>
public class KvMasterMarathonQuest : KvMasterEventQuest
{
    /// <summary>
    /// Starts at 0 here, not at -1 as in the focus cards, so a test for an unset id must not assume
    /// one value for all these records.
    /// </summary>
    public int marathonId;

    /// <summary>
    /// Answers for the base type in the same way as the focus card does.
    /// </summary>
    public override int GetEventId() => marathonId;
}

/// <inheritdoc cref="KvMasterEventQuestMotivation"/>
public class KvMasterMarathonQuestMotivation : KvMasterEventQuestMotivation;

/// <inheritdoc cref="KvMasterEventQuestWork"/>
public class KvMasterMarathonQuestWork : KvMasterEventQuestWork;

/// <inheritdoc cref="KvMasterEventRankingRanges"/>
public class KvMasterMarathonRankingRanges : KvMasterEventRankingRanges
{
    public int marathonId = -1;
}

/// <inheritdoc cref="KvMasterEventRankingRangesRewards"/>
public class KvMasterMarathonRankingRangesRewards : KvMasterEventRankingRangesRewards;

/// <inheritdoc cref="KvMasterEventRequiringSongs"/>
public class KvMasterMarathonRequiringSongs : KvMasterEventRequiringSongs
{
    /// <summary>
    /// Unset is 0 here too, as in the quests.
    /// </summary>
    public int marathonId;
}

/// <inheritdoc cref="KvMasterEventSpecialCardLimitBreaking"/>
public class KvMasterMarathonSpecialCardLimitBreaking : KvMasterEventSpecialCardLimitBreaking;

/// <inheritdoc cref="KvMasterEventSpecialCards"/>
public class KvMasterMarathonSpecialCards : KvMasterEventSpecialCards
{
    /// <summary>
    /// Raw text from the data; read it through GetSpecialType, which knows the accepted spellings.
    /// </summary>
    public string type = "";
    public int marathonId = -1;

    /// <summary>
    /// The match is exact and respects case. "Marathon::SpecialCard::EventPoint" gives Point, while
    /// an empty or unknown text gives None instead of throwing, so a new kind of card needs a case
    /// here and a member in the enum.
    /// </summary>
    public MarathonSpecialType GetSpecialType() => type switch
    {
        "Marathon::SpecialCard::Appeal" => MarathonSpecialType.Appeal,
        "Marathon::SpecialCard::EventPoint" => MarathonSpecialType.Point,
        _ => MarathonSpecialType.None,
    };
}

/// <summary>An item that raises the appeal for a while.</summary>
public class KvMasterMarathonAppealItem : KvMasterData
{
    /// <summary>
    /// The duration is in seconds and the bonus in percent, so 600 means ten minutes.
    /// </summary>
    public int id, itemId, additionalPercent, durationSeconds;
}
