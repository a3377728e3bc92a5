using System.Collections;

namespace Kv.Work;

/// <summary>The tasks of a quest, in the order by which weeks and calls count them.</summary>
public sealed class TaskList(IEnumerable<Task> tasks) : IReadOnlyList<Task>
{
    private readonly Task[] tasks = [.. tasks];

    public int Count => tasks.Length;

    public Task this[int index] => tasks[index];

    public int FindIndex(Task task) =>
        Array.IndexOf(tasks, task) is var index and >= 0 ? index : throw new WorkPartException($"存在しないTask : {task}");

    public IEnumerator<Task> GetEnumerator() => tasks.AsEnumerable().GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override string ToString() => $"{{ Tasks = [{string.Join(", ", tasks)}] }}";
}
