namespace Kv.Work;

/// <summary>One of a quest's works, known by its master row. Because of this name, the engine's async operations are ValueTasks.</summary>
public readonly record struct Task(int Id);
