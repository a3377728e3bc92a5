/*
 * Joins a mission's master data with the player's record from the server and answers for its
 * state, progress and rewards. KvScreenZorviWayCharacterInfo creates one per mission, sets its
 * rarity count and later hands in the record of a newly released mission. While the record is
 * null, the checks on it give false and the progress reads 0 of the master's maximum. The rewards
 * come from the master data alone and are collected once, at construction.
 */
namespace Troupe.Client;

/// <summary>One mission on an idol's road. It has a record from the moment the server has released it.</summary>
public sealed class KvScreenZorviWayMissionInfo(KvMasterMission masterMission, KvResponseZorviWayUserMission? responseUserMission)
{
    private const string c_RARITY_UP_ITEM = "Item::RarityUp";

    private readonly KvMasterMissionRewardItem[] masterMissionReward =
        [.. KvMasterManager.GetMasterData<KvMasterMissionRewardItem>().Values.Where(x => x.rewardSetId == masterMission.rewardSetId)];

    /// <summary>
    /// Set from outside, since a mission does not know those before it. If the missions at indexes
    /// 1 and 3 raise the card, indexes 0 to 4 get 0, 0, 1, 1 and 2.
    /// </summary>
    private int rarityUpCount;

    public KvMasterMission GetMasterMission() => masterMission;

    public KvResponseZorviWayUserMission? GetResponseUserMission() => responseUserMission;

    public void SetResponseUserMission(KvResponseZorviWayUserMission pRecord) => responseUserMission = pRecord;

    public KvMasterMissionRewardItem[] GetMasterMissionRewardItems() => masterMissionReward;

    /// <summary>How many missions before this one raise her card.</summary>
    public int GetRarityUpCount() => rarityUpCount;

    public void SetRarityUpCount(int sCount) => rarityUpCount = sCount;

    public void UpdateHasGivenRewards(bool bHasGiven) => responseUserMission?.hasGivenRewards = bHasGiven;

    public bool IsLockedMission() => masterMission.IsLocked();

    public bool IsReleasedMission() => responseUserMission is not null;

    /// <summary>
    /// Stays true for a cleared mission until its rewards are given.
    /// </summary>
    public bool IsChallengingMission() => responseUserMission is { hasGivenRewards: false };

    public bool IsClearedMission() => responseUserMission is { isCleared: true };

    public bool CanReceiveRewards() => responseUserMission is { isCleared: true, hasGivenRewards: false };

    public bool HasGivenRewards() => responseUserMission is { hasGivenRewards: true };

    public long GetCurrentProgress() => responseUserMission?.currentCount ?? 0;

    public long GetMaxProgress() => responseUserMission?.maxCount ?? masterMission.GetMaxCount();

    /// <summary>
    /// Only the start of the item's type is compared, so any ending counts. A reward whose item is
    /// not in the database does not.
    /// </summary>
    public bool IsRarityUpMission() => RewardsOf(KvDef.eMAJOR_ITEM.ITEM).Any(x =>
        KvMasterManager.GetMasterData<KvMasterItems>()
            .GetValueOrDefault(x.itemId)?.type.StartsWith(c_RARITY_UP_ITEM, StringComparison.Ordinal) == true);

    public bool IsSongRewardMission() => RewardsOf(KvDef.eMAJOR_ITEM.SONG).Any();

    public string GetSongTitle() => string.Concat(
        RewardsOf(KvDef.eMAJOR_ITEM.SONG).Select(x => KvMasterManager.GetMasterData<KvMasterSong>().GetValueOrDefault(x.itemId)?.title));

    private IEnumerable<KvMasterMissionRewardItem> RewardsOf(KvDef.eMAJOR_ITEM kind) =>
        masterMissionReward.Where(x => KvDef.SearchItemMajorTypeEnum(x.itemType) == kind);
}
