/*
 * Shows a row for each mission it was handed, in sorted order. The opener calls SetMissionData
 * before it requests the dialog, OnCreated takes the list, and OnStarted copies a row template for
 * each mission.
 */
namespace Troupe.Client;

/// <summary>The missions of the run's quest.</summary>
public class KvDialogWorkGroupProduceMission : Component
{
    private static readonly KvHandover<List<KvMasterMainQuestConditionMission>> s_missions = new([]);

    [Set] public KvDialog dialogThis;
    [Set] public KvButtonFast buttonCloseDialog;
    [Set] public SceneObject missionListItemParent;
    [Set] public KvDialogProduceMissionItem itemFreeToClone, itemScoreToClon;

    private List<KvMasterMainQuestConditionMission> missions = [];

    public static void SetMissionData(List<KvMasterMainQuestConditionMission> list) => s_missions.Leave(list);

    /// <summary>Before the saved run began.</summary>
    internal static bool IsCleared(KvMasterMainQuestConditionMission pMission) =>
        KvScreenWorkGroup.LoadInputParamByLocal()?.clearedMissionIdsCondition.Contains((int)pMission.keyId) == true;

    protected override void OnCreated() => missions = s_missions.Take();

    protected override void OnStarted()
    {
        buttonCloseDialog.OnClickUp(dialogThis.CloseDialog);
        // Order sorts by the missions' own comparison and leaves the list itself unchanged.
        foreach (var mission in missions.Order())
        {
            // Song missions use the score row, others the free row; the override of SetMissionData
            // then fills in what differs.
            Copy(mission.IsMissionTypeSong() ? itemScoreToClon : itemFreeToClone, missionListItemParent)
                .SetMissionData(mission, mission.FindReward(), IsCleared(mission));
        }
    }
}
