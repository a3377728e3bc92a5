namespace Troupe.Client;

/// <summary>A mission that says in its own words what it asks for.</summary>
public class KvRhythmResultMissionFreeItem : KvRhythmResultMissionItem
{
    [Set] public Text textFreeMissionDescription;

    public override void SetMissionData(KvMasterMainQuestConditionMission pMissionData,
        KvMasterMainQuestConditionMissionRewardItem? pReward)
    {
        base.SetMissionData(pMissionData, pReward);
        textFreeMissionDescription.Content = pMissionData.description;
    }
}
