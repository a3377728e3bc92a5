namespace Troupe.Client;

/// <summary>An idol's road. She stands on the first mission whose rewards are not given yet, or on the last one.</summary>
public sealed class KvScreenZorviWayCharacterInfo
{
    private readonly KvScreenZorviWayMissionInfo[] missions;
    private int missionProgress;

    /// <param name="pMasterMissions">In the road's order.</param>
    public KvScreenZorviWayCharacterInfo(KvMasterMission[] pMasterMissions, KvResponseZorviWayUserMission[] pUserMissions)
    {
        missions = Array.ConvertAll(pMasterMissions,
            master => new KvScreenZorviWayMissionInfo(master, Array.Find(pUserMissions, x => x.id == master.keyId)));
        missionProgress = missions.SkipLast(1).Count(x => x.HasGivenRewards());
        foreach (var (i, mission) in missions.Index()) mission.SetRarityUpCount(missions.Take(i).Count(x => x.IsRarityUpMission()));
    }

    public KvScreenZorviWayMissionInfo GetMissionInfo(int sNum) => missions[sNum];

    public KvScreenZorviWayMissionInfo GetCurrentMissionInfo() => missions[missionProgress];

    public KvScreenZorviWayMissionInfo GetFirstMissionInfo() => missions[0];

    /// <summary>Counted from the end.</summary>
    public KvScreenZorviWayMissionInfo LastMissionInfo(int sNum) => missions[^(sNum + 1)];

    public int GetMissionLength() => missions.Length;

    public int GetMissionProgress() => missionProgress;

    public int GetMissionRestProgress() => missions.Length - missionProgress - 1;

    public bool ExistMission(int sNum) => sNum < missions.Length;

    public bool IsClearedFirestMission() => ExistMission(0) && GetFirstMissionInfo().IsClearedMission();

    public bool CanReciveRewards() => ExistMission(0) && GetCurrentMissionInfo().CanReceiveRewards();

    /// <summary>The current mission's rewards are given; she steps on when the server has released another.</summary>
    public void UpdateToNextMission(KvResponseZorviWayUserMission? pNextMission)
    {
        GetCurrentMissionInfo().UpdateHasGivenRewards(true);
        if (pNextMission is { id: > 0 } && GetMissionRestProgress() > 0) missions[++missionProgress].SetResponseUserMission(pNextMission);
    }
}
