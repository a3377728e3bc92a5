/*
 * Joins a mission to its rewards by searching the reward table for the mission's rewardSetId at
 * construction. A set without rows gives an empty array, not null, and later changes to the table
 * don't show.
 */
namespace Troupe.Client;

/// <summary>A mission with its rewards, in the order of their table.</summary>
public class KvAchieveMissionDetailData(KvMasterMission mission)
{
    public readonly KvMasterMission masterMission = mission;

    public readonly KvAchieveMissionReward[] rewardItems =
    [
        .. KvMasterManager.GetMasterData<KvMasterMissionRewardItem>().Values.Where(row => row.rewardSetId == mission.rewardSetId)
            .Select(row => new KvAchieveMissionReward(row.itemId, row.itemType, row.quantity)),
    ];
}

public record KvAchieveMissionReward(int itemId, string itemType, int itemQuantity);
