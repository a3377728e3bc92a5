namespace Troupe.Client;

/// <summary>The missions of the run's quest.</summary>
public class KvDialogWorkGroupProduceMission : Component
{
    private static List<KvMasterMainQuestConditionMission> s_MissionList = [];

    [Set] public KvDialog dialogThis;
    [Set] public KvButtonFast buttonCloseDialog;
    [Set] public SceneObject missionListItemParent;
    [Set] public KvDialogProduceMissionItem itemFreeToClone, itemScoreToClon;

    public static void SetMissionData(List<KvMasterMainQuestConditionMission> list) => s_MissionList = list;

    /// <summary>Before the saved run began.</summary>
    internal static bool IsCleared(KvMasterMainQuestConditionMission pMission) =>
        KvScreenWorkGroup.LoadInputParamByLocal()?.clearedMissionIdsCondition.Contains((int)pMission.keyId) == true;

    protected override void OnStarted()
    {
        buttonCloseDialog.OnClickUp(dialogThis.CloseDialog);
        foreach (var mission in s_MissionList.Order())
        {
            Copy(mission.IsMissionTypeSong() ? itemScoreToClon : itemFreeToClone, missionListItemParent)
                .SetMissionData(mission, mission.FindReward(), IsCleared(mission));
        }
    }
}
