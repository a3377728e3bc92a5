namespace Troupe.Client;

/// <summary>The missions by kind.</summary>
public sealed partial class KvScreenMission : Component
{
    private const string c_NAMESPACE = "MISSION";

    public enum eMISSION_TYPE { DAILY, WEEKLY, NORMAL, LIMITED, BEGINNER, COMEBACK }

    /// <summary>Missions of some kind have begun since the player last looked at that kind.</summary>
    public static bool HasUnconfirmedMission(KvResponseMyDeskMissions pResMyDeskMissions) =>
        IsNew("DAILY_LAST_ACCESS", pResMyDeskMissions.dailyLatestStartAt)
        || IsNew("WEEKLY_LAST_ACCESS", pResMyDeskMissions.weeklyLatestStartAt)
        || IsNew("NORMAL_LAST_ACCESS", pResMyDeskMissions.regularLatestStartAt)
        || IsNew("LIMITED_LAST_ACCESS", pResMyDeskMissions.eventLatestStartAt);

    private static bool IsNew(string key, long startAt) => KvLocalDataManager.Get(key, 0L, c_NAMESPACE) < startAt;
}
