namespace Troupe.Client;

/// <summary>What all quests of the work have in common: their cost, their length, what is gained.</summary>
public abstract class KvMasterQuest : KvMasterData
{
    public int priority;
    public string name = "";
    public int ap, weeksCount;

    /// <summary>The tasks that are offered.</summary>
    public int workGroupId;

    public int acquireFriendshipExp, acquireTrustExp, acquireUserExp, acquireCardExp, acquireFansCount;
    public int motivationId;
}

/// <summary>How an idol's work is graded: what adds to the motivation, and how much of it each grade needs.</summary>
public abstract class KvMasterQuestMotivaion : KvMasterData
{
    public int basePoint;
    public int onMatchedSpecialFeeling, onMatchedGoodFeeling, onMatchedOnly;
    public int onUnmatchedSpecialFeeling, onUnmatchedGoodFeeling, onUnmatchedOnly;
    public int onSolo, onDuet, onTrio, onQuartet, onQuintet;
    public int requireForMiracle, requireForPerfect, requireForGreat, requireForGood;
}

/// <summary>A task that a week of work can offer.</summary>
public abstract class KvMasterQuestWork : KvMasterData
{
    public int workGroupId, workType;
    public string name = "", imagePath = "", imageMPath = "", imageSPath = "", imageThumbnailPath = "";
}

/// <summary>A quest of the main story.</summary>
public class KvMasterMainQuest : KvMasterQuest
{
    public int areaId, isReview, isTutorial;
    public string releaseConditionText = "";
    public float specialFeelingProbPercent, goodFeelingProbPercent, rewardDropProbPercent;
    public int miracleWorkRewardTableId, perfectWorkRewardTableId, greatWorkRewardTableId, goodWorkRewardTableId;
    public int songDifficultyCoefficientSetId, liveStageId;
    public long startAt, endAt;
    public int liveStageSize;

    public bool IsTutorial() => isTutorial == 1;
}

/// <inheritdoc cref="KvMasterQuestMotivaion"/>
public class KvMasterMainQuestMotivation : KvMasterQuestMotivaion
{
    public float upgradeProbPercent;
}

/// <inheritdoc cref="KvMasterQuestWork"/>
public class KvMasterMainQuestWork : KvMasterQuestWork
{
    /// <summary>How often the task is drawn, against the others.</summary>
    public int weight;
}

/// <summary>A chapter of the main story.</summary>
public class KvMasterMainChapter : KvMasterData
{
    public int priority;
    public string name = "", logoPath = "", imagePath = "";
    public int unitId;
}

/// <summary>An area of a chapter.</summary>
public class KvMasterMainArea : KvMasterData
{
    public int chapterId, prevId;
    public string name = "", imagePath = "", description = "";
    public int questsCount, questMissionsCount;
}

/// <summary>A mission of a main quest. Missions sort by their priority, the highest first.</summary>
public class KvMasterMainQuestConditionMission : KvMasterData, IComparable<KvMasterMainQuestConditionMission>
{
    public int questId, isSpMission, priority;
    public string type = "", condition = "", title = "", description = "";
    public int rewardSetId;

    public bool IsSpecialMission() => isSpMission > 0;

    public bool IsMissionTypeSong() => type == "Main::Quest::ConditionMission::RequiringLiveSongDifficultyScore";

    /// <summary>The song and score asked for; unset for a mission of another kind.</summary>
    public KvRequiringLiveSongDifficulty GetCondition()
    {
        var decoded = new KvRequiringLiveSongDifficulty();
        if (IsMissionTypeSong()) KvJson.Decode(condition, decoded);
        return decoded;
    }

    public KvMasterMainQuestConditionMissionRewardItem? FindReward() =>
        KvMasterManager.GetMasterData<KvMasterMainQuestConditionMissionRewardItem>().Values
            .FirstOrDefault(x => x.rewardSetId == rewardSetId);

    public int CompareTo(KvMasterMainQuestConditionMission? other) => (other?.priority ?? int.MaxValue).CompareTo(priority);
}

/// <summary>A reward of a quest's mission.</summary>
public class KvMasterMainQuestConditionMissionRewardItem : KvMasterData
{
    public int rewardSetId, itemId;
    public string itemType = "";
    public int level, quantity;
}

/// <summary>A quest that must be cleared before another opens.</summary>
public class KvMasterMainQuestReleaseCondition : KvMasterData
{
    public int questId, requiringQuestId;
}

/// <summary>A song that a quest's live plays.</summary>
public class KvMasterMainQuestRequiringSong : KvMasterData
{
    public int id, questId, songId;
}
