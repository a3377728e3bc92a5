/*
 * Adds the mission's description to the common row, after the base class has set the icon, title
 * and reward.
 */
namespace Troupe.Client;

/// <summary>A mission that is told in words.</summary>
public class KvDialogWorkGroupProduceMissionFreeItem : KvDialogProduceMissionItem
{
    [Set] public Text textFreeMissionDescription;

    public override void SetMissionData(KvMasterMainQuestConditionMission mission, KvMasterMainQuestConditionMissionRewardItem? reward,
                                        bool cleared)
    {
        base.SetMissionData(mission, reward, cleared);
        textFreeMissionDescription.Content = mission.description;
    }
}
