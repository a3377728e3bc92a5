/*
 * Describes missions, with the conditions to meet and the label that groups them, and the items
 * given as rewards. Missions and reward items both carry a rewardSetId.
 */
namespace Troupe.Client;

/// <summary>A mission.</summary>
public class KvMasterMission : KvMasterData
{
    public const int DefaultConditionCount = 1;
    public const string MissionTypeZorviLiveClearRandom = "Mission::ZorviLive::Clear::Random";
    public const string MissionTypeClearAllMissions = "Mission::ClearAllMissions";

    /// <summary>
    /// The label column stores these members by number, Daily being 0, so their order must not
    /// change.
    /// </summary>
    public enum MissionLabel { Daily, Weekly, Regular, Event, EventDaily, ZorviWay, Beginner, Comeback }

    public int scheduleId, rewardSetId, label;
    public string type = "", condition = "", title = "", description = "", linkTo = "";
    /// <summary>
    /// GetMaxCount takes the first that applies: a positive count, a positive score, then a level
    /// of at least 2. Count 0, score 5000 and level 10 give 5000; if none applies, the result is 1.
    /// </summary>
    public int num, conditionCount, conditionScore, conditionLevel, conditionCharacterId, isLocked, groupNum, conditionLabel;
    public int conditionQuestId, conditionSongId, conditionOutworkId, conditionCardId, conditionCharacterFriendshipId;
    public int conditionElement, conditionRarity, conditionUnitId;
    public string conditionLiveCostumeIds = "";

    public MissionLabel Label => (MissionLabel)label;

    /// <summary>
    /// For clear-all missions this leaves Event, EventDaily, Beginner and Comeback among the named
    /// labels.
    /// </summary>
    public bool ShouldBeHighlighted => type == MissionTypeClearAllMissions &&
        Label is not (MissionLabel.Daily or MissionLabel.Weekly or MissionLabel.Regular or MissionLabel.ZorviWay);

    public bool IsLocked() => isLocked == 1;

    /// <summary>What the mission counts up to.</summary>
    public int GetMaxCount() =>
        conditionCount > 0 ? conditionCount
        : conditionScore > 0 ? conditionScore
        : conditionLevel >= 2 ? conditionLevel : DefaultConditionCount;
}

/// <summary>A reward of a mission.</summary>
public class KvMasterMissionRewardItem : KvMasterData
{
    public int rewardSetId, itemId;
    public string itemType = "";
    public int level, quantity;
}
