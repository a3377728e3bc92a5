/*
 * Adds the master mission's description to what the base row shows, so the base Initialize has to
 * run too.
 */
namespace Kv.Work;

/// <summary>A mission that is told in words.</summary>
public class WorkMissionDialogCommonItem : WorkMissionDialogListItem
{
    [Set] private Text descriptionText;

    public override void Initialize(IWorkContext context, WorkMission workMission)
    {
        base.Initialize(context, workMission);
        descriptionText.Content = workMission.FindMasterMission()!.description;
    }
}
