using Troupe.Client;
using Troupe.World;
using static Troupe.Client.KvMasterMission;

namespace Troupe.Server;

/// <summary>
/// The one place that counts missions: a feature calls <see cref="Report"/> in the call that did the deed. A reward goes to the present
/// box as soon as its mission is cleared; those of beginners and of players who came back are fetched from the list.
/// </summary>
internal sealed partial class Missions(GameData data, Agency agency, Roads roads) : ILiveListener, IDrawListener
{
    private const int DaysAway = 14, ComebackDays = 7;

    /// <param name="deed">One of <see cref="Deed"/>.</param>
    public void Report(Visit visit, string deed, int times = 1)
    {
        Attend(visit);
        Medals.Count(visit, deed, times);
        foreach (var mission in Open(visit).Where(mission => mission.type == deed).ToList()) Advance(visit, mission, times);
    }

    public void OnLiveEnded(Visit visit, OpenLive live, KvMasterSongDifficulty chart, KvResponseLiveEnding answer)
    {
        Report(visit, Deed.Live);
        if (answer.liveResult.combo.isFull) Report(visit, Deed.FullCombo);
        if (chart.songId == agency.AssignedSong(visit.Now)) Report(visit, Deed.AssignedSong);
    }

    public void OnDrawn(Visit visit, int cards) => Report(visit, Deed.Draw);

    /// <summary>The first call of a day is its login, also for a game that runs through the night.</summary>
    public void Attend(Visit visit)
    {
        var player = visit.Player;
        var today = Calendar.Days.At(visit.Now);
        if (player.AttendedDay == today.Number) return;
        if (today.Number - player.AttendedDay >= DaysAway)
        {
            // These missions now begin anew, and rewards that still wait from the last time would be lost.
            foreach (var mission in Listed(MissionLabel.Comeback).Where(mission => IsWaiting(visit, mission)).ToList()) Reward(visit, mission);
            player.CameBackAt = today.Start;
        }
        player.AttendedDay = today.Number;
        Report(visit, Deed.Login);
    }

    private void Advance(Visit visit, KvMasterMission mission, int times)
    {
        if (times < 1 || IsCleared(visit, mission)) return;
        var before = ProgressOf(visit, mission);
        visit.Player.Missions[(int)mission.keyId] = before with { Count = before.Count + Math.Min(times, Goal(mission) - before.Count) };
        if (!IsCleared(visit, mission)) return;

        if (!visit.Player.UnannouncedMissions.Contains((int)mission.keyId)) visit.Player.UnannouncedMissions.Add((int)mission.keyId);
        if (mission.Label is not (MissionLabel.Beginner or MissionLabel.Comeback)) Reward(visit, mission);
        if (mission.type == MissionTypeClearAllMissions) return;
        foreach (var all in Listed(mission.Label).Where(other => other.type == MissionTypeClearAllMissions)) Advance(visit, all, 1);
    }

    private void Reward(Visit visit, KvMasterMission mission)
    {
        visit.Player.Missions[(int)mission.keyId] = ProgressOf(visit, mission) with { IsRewarded = true };
        foreach (var reward in data.Rows<KvMasterMissionRewardItem>().Where(row => row.rewardSetId == mission.rewardSetId))
            visit.Player.Send(reward.itemType, reward.itemId, reward.quantity, $"ミッション「{mission.title}」の報酬です。", visit.Now);
    }

    private IEnumerable<KvMasterMission> Listed(MissionLabel label) => data.Rows<KvMasterMission>().Where(row => row.Label == label);

    private IEnumerable<KvMasterMission> Open(Visit visit) =>
        data.Rows<KvMasterMission>().Where(mission => RoundOf(visit, mission.Label).Holds(visit.Now));

    private int Goal(KvMasterMission mission) => mission.type == MissionTypeClearAllMissions
        ? Listed(mission.Label).Count(other => other.type != MissionTypeClearAllMissions) : mission.GetMaxCount();

    private bool IsCleared(Visit visit, KvMasterMission mission) => ProgressOf(visit, mission).Count >= Goal(mission);

    /// <summary>It is cleared, and its reward has not been fetched.</summary>
    private bool IsWaiting(Visit visit, KvMasterMission mission) =>
        IsCleared(visit, mission) && !ProgressOf(visit, mission).IsRewarded;

    private static MissionProgress ProgressOf(Visit visit, KvMasterMission mission)
    {
        long start = RoundOf(visit, mission.Label).Start;
        return visit.Player.Missions.GetValueOrDefault((int)mission.keyId) is { } kept && kept.Start == start ? kept : new(start);
    }

    private static Round RoundOf(Visit visit, MissionLabel label) => label switch
    {
        MissionLabel.Daily or MissionLabel.EventDaily => Calendar.Days.At(visit.Now),
        MissionLabel.Weekly => Calendar.Weeks.At(visit.Now),
        MissionLabel.Event => Calendar.Sales.At(visit.Now),
        MissionLabel.Comeback => new(0, visit.Player.CameBackAt, visit.Player.CameBackAt + ComebackDays * Calendar.Day),
        _ => new(0, visit.Player.CreatedAt, long.MaxValue),
    };
}
