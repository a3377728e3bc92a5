namespace Kv.Work;

/// <summary>Who works on a task in one week.</summary>
public readonly struct Assignment(Task task, IEnumerable<Idol> idols)
{
    private readonly Idol[] idols = [.. idols];

    public Task Task { get; } = task;

    public IReadOnlyList<Idol> Idols => idols;

    public override string ToString() => $"{{ Task = {Task}, Idols = [{string.Join(", ", idols)}] }}";
}
