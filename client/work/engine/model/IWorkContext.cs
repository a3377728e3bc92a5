namespace Kv.Work;

/// <summary>A run as views, executers and handlers see it.</summary>
public interface IWorkContext
{
    int Duration { get; }

    /// <summary>The finished weeks, and so the present one counted from 0.</summary>
    int CurrentWeek { get; }

    int Remain { get; }

    ProduceUnit ProduceUnit { get; }

    ISubContextRegistry SubContextRegistry { get; }

    TaskList TaskList { get; }

    IReadOnlyList<WorkHistory> WorkHistories { get; }

    /// <summary>Only while a week remains.</summary>
    IWeekCondition CurrentWeekCondition { get; }
}
