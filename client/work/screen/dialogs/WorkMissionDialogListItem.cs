/*
 * Fills what mission rows share: the achievement icon, the title and, if there is one, the reward.
 * Initialize asks the virtual GetAchieveIconSprite for the icon, so a derived row can change the
 * icon without repeating the rest.
 */
namespace Kv.Work;

/// <summary>A mission's row: whether it is cleared, its title, and its reward.</summary>
public abstract class WorkMissionDialogListItem : Component
{
    [Set] private Text conditionText;
    /// <summary>
    /// A row may do without either reward field; that part is then skipped.
    /// </summary>
    [Set] private SceneObject? rewardThumbnailRoot;
    [Set] private Text? rewardNumText;
    [Set] private Image missionAchieveIcon;
    [Set] private Sprite missionAchieveSprite, missionNotAchieveSprite;

    /// <summary>Once for each row.</summary>
    public virtual void Initialize(IWorkContext context, WorkMission workMission)
    {
        var mission = workMission.FindMasterMission()!;
        missionAchieveIcon.Sprite = GetAchieveIconSprite(context, workMission);
        conditionText.Content = mission.title;
        // Without a reward the row ends here, and its reward fields stay as they were laid out.
        if (mission.FindReward() is not { } reward) return;
        if (rewardThumbnailRoot is { } root) KvItemThumbnail.Load(root, reward.itemId, reward.itemType);
        rewardNumText?.Content = $"×<color=#0066ffff>{reward.quantity}</color>";
    }

    protected virtual Sprite GetAchieveIconSprite(IWorkContext context, WorkMission workMission) =>
        IsCleared(context, workMission) ? missionAchieveSprite : missionNotAchieveSprite;

    protected static bool IsCleared(IWorkContext context, WorkMission workMission) =>
        context.SubContextRegistry.Find<WorkMissionContext>()!.IsCleared(workMission);
}
