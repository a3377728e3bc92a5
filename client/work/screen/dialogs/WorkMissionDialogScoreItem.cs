/*
 * Adds the song, difficulty and required score to the shared mission row, and gives special
 * missions their own pair of icons.
 */
namespace Kv.Work;

/// <summary>A mission that asks for a score in a song.</summary>
public class WorkMissionDialogScoreItem : WorkMissionDialogListItem
{
    [Set] private Text songNameText, difficultyText, requiringScoreText;
    [Set] private Sprite spMissionAchieveSprite, spMissionNotAchieveSprite;

    public override void Initialize(IWorkContext context, WorkMission workMission)
    {
        base.Initialize(context, workMission);
        KvDialogWorkGroupProduceMissionScoreItem.ShowCondition(workMission.FindMasterMission()!, songNameText, difficultyText,
            requiringScoreText);
    }

    /// <summary>
    /// Called from the base Initialize. An ordinary mission falls back on the base icons; a special
    /// one gets the sp sprite for cleared or not cleared.
    /// </summary>
    protected override Sprite GetAchieveIconSprite(IWorkContext context, WorkMission workMission) =>
        !workMission.FindMasterMission()!.IsSpecialMission() ? base.GetAchieveIconSprite(context, workMission)
        : IsCleared(context, workMission) ? spMissionAchieveSprite : spMissionNotAchieveSprite;
}
