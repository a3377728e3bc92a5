namespace Kv.Work;

/// <summary>A week as it is worked: the idol whom the player chose, and an assignment for every task, manned or not.</summary>
public readonly struct Schedule(Idol produceIdol, IEnumerable<Assignment> assignments)
{
    private readonly Assignment[] assignments = [.. assignments];

    public Idol ProduceIdol { get; } = produceIdol;

    public IReadOnlyList<Assignment> Assignments => assignments;

    public Task FindAssignedTask(Idol idol) => assignments.First(x => x.Idols.Contains(idol)).Task;

    /// <summary>The week as the server's calls take it: places in the unit and in the list of tasks.</summary>
    public KvWorkPartAssignment CreateOldAssignment(ProduceUnit unit, TaskList tasks, int weekNum)
    {
        var week = new KvWorkPartAssignment { weekNum = weekNum, characterAssignedWorkTypes = new int[unit.Idols.Count] };
        foreach (var assignment in assignments)
        {
            int task = tasks.FindIndex(assignment.Task);
            foreach (var idol in assignment.Idols)
            {
                week.characterAssignedWorkTypes[unit.FindIndex(idol)] = task;
                if (idol == ProduceIdol) week.selectedCharacterIndex = unit.FindIndex(idol);
            }
        }
        return week;
    }

    public override string ToString() => $"{{ ProduceIdol = {ProduceIdol}, Assignments = [{string.Join(", ", assignments ?? [])}] }}";
}
