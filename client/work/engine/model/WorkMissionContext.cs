/*
 * Joins missions and their cleared flags by index; marking and asking both go through IndexOf,
 * which throws for a mission that the run lacks.
 */
namespace Kv.Work;

/// <summary>The quest's missions, and which of them were cleared before the run.</summary>
public sealed class WorkMissionContext : ISubContext
{
    private readonly WorkMission[] missions;
    /// <summary>
    /// Same length and order as missions; every flag starts false.
    /// </summary>
    private readonly bool[] isCleared;

    public WorkMissionContext(IEnumerable<WorkMission> missions)
    {
        this.missions = [.. missions];
        isCleared = new bool[this.missions.Length];
    }

    public IReadOnlyList<WorkMission> Missions => missions;

    public void MarkAsCleared(WorkMission mission) => isCleared[IndexOf(mission)] = true;

    public bool IsCleared(WorkMission mission) => isCleared[IndexOf(mission)];

    /// <summary>
    /// Missions are equal when their MissionId is.
    /// </summary>
    private int IndexOf(WorkMission mission) => Array.IndexOf(missions, mission) is var index and >= 0 ? index
        : throw new WorkPartException($"存在しない{nameof(WorkMission)} : {mission}");
}
