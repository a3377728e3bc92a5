namespace Troupe.Client;

/// <summary>Answer to MISSIONS_REWARDS: the missions that were achieved since the last one.</summary>
public class KvResponseClearedMissions
{
    public void RequestMissionAchieveDialogs() { }
}
