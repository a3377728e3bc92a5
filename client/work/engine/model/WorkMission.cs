namespace Kv.Work;

/// <summary>A mission of the run's quest.</summary>
public readonly record struct WorkMission(int MissionId)
{
    public KvMasterMainQuestConditionMission? FindMasterMission() =>
        KvMasterManager.GetMasterDataSingle<KvMasterMainQuestConditionMission>(MissionId);
}
