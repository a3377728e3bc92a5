/*
 * Sorts the player's missions into six lists by kind, all empty at first, and holds the small
 * records used around them.
 */
namespace Troupe.Client;

/// <summary>Answer to MISSIONS.</summary>
public class KvResponseUserMissions
{
    public List<KvResponseUserMission> dailyMissions = [];
    public List<KvResponseUserMission> weeklyMissions = [];
    public List<KvResponseUserMission> regularMissions = [];
    public List<KvResponseUserMission> eventMissions = [];
    public List<KvResponseUserMission> beginnerMissions = [];
    public List<KvResponseUserMission> comebackMissions = [];
}

/// <summary>
/// KvResponseUserMission.CreateBannerLink puts songId into the link as song_id for random song
/// missions.
/// </summary>
public class KvResponseMissionDetails
{
    public int songId;
}

/// <summary>Request of MISSIONS_RECEIVE_REWARDS.</summary>
public class KvRequestReceiveMissionReward
{
    public int userMissionId;
}

public class KvResponseClearedMission
{
    public int id;
}
