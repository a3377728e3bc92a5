/*
 * Fills the parts that mission rows have in common; subclasses override SetMissionData, call this
 * one first and then add their own texts.
 */
namespace Troupe.Client;

/// <summary>A mission's row: whether it is cleared, its title, and its reward.</summary>
public abstract class KvDialogProduceMissionItem : Component
{
    [Set] public Text conditionText, rewardNumText;
    [Set] public SceneObject rewardIconParent;
    [Set] public Image missionAchieveIcon;
    [Set] public Sprite missionAchieveSprite, missionNotAchieveSprite;

    /// <summary>Once for each row.</summary>
    public virtual void SetMissionData(KvMasterMainQuestConditionMission mission, KvMasterMainQuestConditionMissionRewardItem? reward,
                                       bool cleared)
    {
        missionAchieveIcon.Sprite = cleared ? missionAchieveSprite : missionNotAchieveSprite;
        conditionText.Content = mission.title;
        // Without a reward the icon parent and the number keep what they already hold.
        if (reward is null) return;
        KvItemThumbnail.Load(rewardIconParent, reward.itemId, reward.itemType);
        // A quantity of 3 reads ×3, with only the digit in blue.
        rewardNumText.Content = $"×<color=#0066ffff>{reward.quantity}</color>";
    }
}
