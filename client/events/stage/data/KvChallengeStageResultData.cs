using static Troupe.Client.KvDef;

namespace Troupe.Client;

/// <summary>What an attempt at a stage has brought.</summary>
public abstract class KvChallengeStageResultData
{
    public KvResponseEventStageResultInfo resultInfo = new();

    /// <summary>The stage after the attempt.</summary>
    public KvResponseEventStageInfo stageData = new();

    /// <summary>After a challenge stage, the encore.</summary>
    public KvResponseEventStageInfo? nextStageData;

    /// <summary>Those that this attempt has reached.</summary>
    public abstract List<KvResponseEventPointReward> GetPointRewards();

    /// <inheritdoc cref="GetPointRewards"/>
    public abstract List<KvResponseEventIteratingPointReward> GetIteratingPointRewards();

    public abstract KvResponseEventAppealTime GetAppealTime();

    public abstract int GetTotalPoint();

    public abstract int GetExp();

    public abstract KvMasterEventPointRewards? GetNextPointReward(int sIndex);

    public abstract KvMasterEventIteratingPointsRewards? GetNextIterationPointReward(int sIndex);

    public abstract void SetStagePreparationParameter(int sDeckIndex, List<KvMotivation> pMotivationList, eEVENT_STAGE_TYPE eType);

    public abstract void SetStageOpeningParameter(int sDeckIndex, List<KvMotivation> pMotivationList);

    /// <summary>Takes the new standing over into the event's registry.</summary>
    public abstract void UpdateUserDetail(bool bIsElectedAppealTime);
}
