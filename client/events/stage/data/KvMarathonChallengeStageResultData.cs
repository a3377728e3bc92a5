/*
 * Presents the server's answer to a marathon stage attempt in the form shared by all stage
 * results. The constructor picks the stage and a possible encore from the answer; the getters read
 * the new standing directly. The Set methods pass that standing to the next screen, and
 * UpdateUserDetail writes it to the registry.
 */
using static Troupe.Client.KvDef;

namespace Troupe.Client;

/// <summary>What an attempt at a marathon's stage has brought.</summary>
public class KvMarathonChallengeStageResultData : KvChallengeStageResultData
{
    public KvMarathonChallengeStageResultData(KvResponseChallengeStageResult pResult, eEVENT_STAGE_TYPE eStageType)
    {
        resultInfo = pResult.result;
        // Must precede the assignment below, because Standing reads UserData.
        UserData = pResult.user;
        (stageData, nextStageData) =
            eStageType == eEVENT_STAGE_TYPE.ENCORE_STAGE ? (Standing.encore, null) : (Standing.challenge, Standing.encore);
    }

    public KvResponseMarathonUserData UserData { get; }

    private KvResponseMarathonUserDataDetail Standing => UserData.marathon;

    public override List<KvResponseEventPointReward> GetPointRewards() => Standing.pointRewards;

    public override List<KvResponseEventIteratingPointReward> GetIteratingPointRewards() => Standing.iteratingPointRewards;

    public override KvResponseEventAppealTime GetAppealTime() => Standing.appealTime;

    public override int GetTotalPoint() => Standing.totalPoint;

    public override int GetExp() => Standing.exp;

    /// <summary>
    /// sIndex counts within the rewards this attempt reached and must lie in that list. The row is
    /// matched by pointId; null means that the master data has none.
    /// </summary>
    public override KvMasterEventPointRewards? GetNextPointReward(int sIndex) =>
        KvMasterManager.GetMasterData<KvMasterMarathonPointRewards>().Values
            .FirstOrDefault(row => row.pointId == Standing.pointRewards[sIndex].pointId);

    public override KvMasterEventIteratingPointsRewards? GetNextIterationPointReward(int sIndex)
    {
        // One pointId can cover several repeating rewards, so the row must match the rewardId as
        // well.
        var reached = Standing.iteratingPointRewards[sIndex];
        return KvMasterManager.GetMasterData<KvMasterMarathonIteratingPointsRewards>().Values
            .FirstOrDefault(row => row.pointId == reached.pointId && row.keyId == reached.rewardId);
    }

    public override void SetStagePreparationParameter(int sDeckIndex, List<KvMotivation> pMotivationList, eEVENT_STAGE_TYPE eType) =>
        KvScreenChallengeStagePreparation.SetInputParam(UserData, sDeckIndex, pMotivationList, eType);

    /// <summary>
    /// The stage type is fixed to the encore, whichever stage this result came from.
    /// </summary>
    public override void SetStageOpeningParameter(int sDeckIndex, List<KvMotivation> pMotivationList) =>
        KvScreenEventStageOpening.SetInputParameter(UserData, eEVENT_STAGE_TYPE.ENCORE_STAGE, sDeckIndex, pMotivationList);

    /// <summary>
    /// From here on, readers of the registry see the new standing; anything that compares old with
    /// new has to run earlier.
    /// </summary>
    public override void UpdateUserDetail(bool bIsElectedAppealTime) =>
        KvEventContainer.I.SetMarathonUserDetail(Standing, bIsElectedAppealTime, false);
}
