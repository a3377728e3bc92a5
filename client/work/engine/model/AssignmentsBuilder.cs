using System.Collections;

namespace Kv.Work;

/// <summary>A week's assignments while they are planned.</summary>
public sealed class AssignmentsBuilder(IEnumerable<Task> tasks) : IEnumerable<AssignmentsBuilder.Entry>
{
    public sealed record Entry(Task Task, List<Idol> Idols);

    private readonly Entry[] entries = [.. tasks.Select(task => new Entry(task, []))];

    /// <summary>The list itself: callers add to it.</summary>
    public List<Idol> this[Task task] => entries.First(entry => entry.Task == task).Idols;

    public Task FindAssignedTask(Idol idol) => entries.First(entry => entry.Idols.Contains(idol)).Task;

    public IEnumerable<Entry> FindMannedAssignments() => entries.Where(entry => entry.Idols.Count > 0);

    /// <summary>One assignment for every task, the empty ones too.</summary>
    public Assignment[] Build() => [.. entries.Select(entry => new Assignment(entry.Task, entry.Idols))];

    public IEnumerator<Entry> GetEnumerator() => entries.AsEnumerable().GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override string ToString() => $"{{ Entries = [{string.Join(", ", Build())}] }}";
}
