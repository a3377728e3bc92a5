namespace Troupe.Client;

/// <summary>What a mission of a main quest gives: a song, something else, or both.</summary>
public class KvMainQuestMissionRewardSet
{
    public KvMasterMainQuestConditionMissionRewardItem? rewardSong, rewardItem;
}
