using Troupe.Client;
using Troupe.World;
using static Troupe.Client.KvMasterMission;

namespace Troupe.Server;

/// <content>What the client is told.</content>
internal sealed partial class Missions
{
    [Serves(MISSIONS)]
    public KvResponseUserMissions List(Visit visit)
    {
        Attend(visit);
        return new()
        {
            dailyMissions = Show(visit, MissionLabel.Daily),
            weeklyMissions = Show(visit, MissionLabel.Weekly),
            regularMissions = Show(visit, MissionLabel.Regular),
            eventMissions = [.. Show(visit, MissionLabel.Event), .. Show(visit, MissionLabel.EventDaily)],
            beginnerMissions = WhileUnfinished(Show(visit, MissionLabel.Beginner)),
            comebackMissions = WhileUnfinished(Show(visit, MissionLabel.Comeback)),
        };

        static List<KvResponseUserMission> WhileUnfinished(List<KvResponseUserMission> list) =>
            list.TrueForAll(x => x.hasGivenRewards) ? [] : list;
    }

    [Serves(MISSIONS_MYDESK)]
    public KvResponseMyDeskMissions Summary(Visit visit)
    {
        var all = List(visit);
        return new()
        {
            dailyLatestStartAt = Latest(all.dailyMissions),
            weeklyLatestStartAt = Latest(all.weeklyMissions),
            regularLatestStartAt = Latest(all.regularMissions),
            eventLatestStartAt = Latest(all.eventMissions),
            hasClearedZorviWayMissions = roads.HasRewardWaiting(visit.Player),
            beginnerMissions = Period(all.beginnerMissions),
            comebackMissions = Period(all.comebackMissions),
        };

        static long Latest(List<KvResponseUserMission> list) => list.Select(x => x.startAt).DefaultIfEmpty().Max();

        static KvResponseMyDeskPeriodMission Period(List<KvResponseUserMission> list) =>
            new() { trying = list.Count > 0, hasCleared = list.Exists(x => x.isCleared && !x.hasGivenRewards) };
    }

    /// <summary>Those cleared since the last answer, each once. In the tutorial the client has no place to tell of them: they wait.</summary>
    [Serves(MISSIONS_REWARDS)]
    public KvResponseClearedMissions Announce(Visit visit)
    {
        Attend(visit);
        if (visit.Player.IsTutee) return new();
        visit.Player.UnannouncedMissions.AddRange(roads.TakeUnannounced(visit.Player));
        var cleared = visit.Player.UnannouncedMissions.ConvertAll(id => new KvResponseClearedMission { id = id });
        visit.Player.UnannouncedMissions.Clear();
        return new() { clearedMissions = cleared };
    }

    [Serves(MISSIONS_RECEIVE_REWARDS)]
    public KvResponseNull Receive(Visit visit, KvRequestReceiveMissionReward request)
    {
        if (data.Find<KvMasterMission>(request.userMissionId) is not { } mission || !IsWaiting(visit, mission))
            throw Refusal.ReloadScreen("この報酬は受け取れません。");
        Reward(visit, mission);
        return new();
    }

    /// <summary>A list whose time is over stays while a reward waits in it.</summary>
    private List<KvResponseUserMission> Show(Visit visit, MissionLabel label)
    {
        var round = RoundOf(visit, label);
        List<KvResponseUserMission> list =
        [
            .. Listed(label).Select(mission => new KvResponseUserMission
            {
                id = (int)mission.keyId,
                missionId = (int)mission.keyId,
                isCleared = IsCleared(visit, mission),
                hasGivenRewards = ProgressOf(visit, mission).IsRewarded,
                startAt = round.Start,
                endAt = round.End == long.MaxValue ? 0 : round.End,
                currentCount = ProgressOf(visit, mission).Count,
                maxCount = Goal(mission),
                displayType = mission.type == Deed.AssignedSong ? "song" : "",
                details = new() { songId = mission.type == Deed.AssignedSong ? agency.AssignedSong(visit.Now) : 0 },
            }),
        ];
        return round.Holds(visit.Now) ? list : list.FindAll(x => x.isCleared && !x.hasGivenRewards);
    }
}
