/*
 * Turns the state of the beginner and comeback missions into the tab to open and the badge to
 * show. Both methods test for a waiting reward before missions in progress, so a reward wins over
 * mere progress. Neither changes any field, so they can be called in any order.
 */
namespace Troupe.Client;

/// <summary>Answer to MISSIONS_MYDESK: what the home screen shows of the missions.</summary>
public class KvResponseMyDeskMissions
{
    public long dailyLatestStartAt;
    public long weeklyLatestStartAt;
    public long regularLatestStartAt;
    public long eventLatestStartAt;
    public bool hasClearedZorviWayMissions;
    public KvResponseMyDeskPeriodMission beginnerMissions = new();
    public KvResponseMyDeskPeriodMission comebackMissions = new();

    public enum BadgeType { None, New, ReceivableRewards, Comeback, Beginner }

    /// <summary>The tab with which the missions open.</summary>
    public KvScreenMission.eMISSION_TYPE DetermineInitialMissionType() =>
        comebackMissions.hasCleared ? KvScreenMission.eMISSION_TYPE.COMEBACK
        : beginnerMissions.hasCleared ? KvScreenMission.eMISSION_TYPE.BEGINNER
        : comebackMissions.trying ? KvScreenMission.eMISSION_TYPE.COMEBACK
        : beginnerMissions.trying ? KvScreenMission.eMISSION_TYPE.BEGINNER
        : KvScreenMission.eMISSION_TYPE.LIMITED;

    /// <summary>
    /// The first match wins, so the order is the priority. With comeback trying and beginner
    /// cleared, the badge is ReceivableRewards and DetermineInitialMissionType picks BEGINNER; New
    /// is reached only when neither kind is cleared or being tried.
    /// </summary>
    public BadgeType DetermineBadgeType() =>
        comebackMissions.hasCleared || beginnerMissions.hasCleared ? BadgeType.ReceivableRewards
        : comebackMissions.trying ? BadgeType.Comeback
        : beginnerMissions.trying ? BadgeType.Beginner
        : KvScreenMission.HasUnconfirmedMission(this) ? BadgeType.New
        : BadgeType.None;
}

public class KvResponseMyDeskPeriodMission
{
    public bool trying;
    public bool hasCleared; // a reward waits
}
