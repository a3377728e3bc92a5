namespace Kv.Work;

/// <summary>The whole state of a run. Only the <see cref="WorkManager"/> writes the properties that begin with Last.</summary>
public sealed class WorkContext : IWorkContext
{
    /// <summary>The step that comes next.</summary>
    public enum State { IdolSelect, TaskSelect, Working, WorkResult, Completed }

    private readonly IWeekCondition[] weekConditions;
    private readonly SubContextRegistry subContextRegistry = new();
    private readonly List<WorkHistory> workHistories = [];

    /// <param name="eventId">-1 outside events.</param>
    public WorkContext(int questId, int eventId, ProduceUnit produceUnit, TaskList tasks, IEnumerable<IWeekCondition> weekConditions,
                       IEnumerable<ISubContext> subContexts)
    {
        QuestId = questId;
        EventId = eventId;
        ProduceUnit = produceUnit;
        TaskList = tasks;
        this.weekConditions = [.. weekConditions];
        foreach (var subContext in subContexts) subContextRegistry.Register(subContext);
    }

    public int QuestId { get; }

    public int EventId { get; }

    public State LastState { get; set; }

    public Idol LastProduceIdol { get; set; }

    public AssignmentsBuilder? LastTemporaryAssignments { get; set; }

    public Schedule LastSchedule { get; set; }

    public List<IAction> LastActions { get; set; } = [];

    /// <summary>Which of <see cref="LastActions"/> have been handled.</summary>
    public List<bool> LastActionCompletionFlags { get; set; } = [];

    public ProduceUnit ProduceUnit { get; }

    public TaskList TaskList { get; }

    public int Duration => weekConditions.Length;

    public int CurrentWeek => workHistories.Count;

    public int Remain => Duration - CurrentWeek;

    public ISubContextRegistry SubContextRegistry => subContextRegistry;

    public IReadOnlyList<WorkHistory> WorkHistories => workHistories;

    public IWeekCondition CurrentWeekCondition => weekConditions[CurrentWeek];

    /// <summary>A file that was read had all that no run is without.</summary>
    internal bool IsWhole => new object?[] { weekConditions, subContextRegistry, workHistories, ProduceUnit, TaskList }
        .All(part => part is not null) && LastActions?.Count == LastActionCompletionFlags?.Count && Enum.IsDefined(LastState);

    /// <summary>Records the week as finished.</summary>
    public void Proceed() => workHistories.Add(new(LastSchedule, LastActions));

    public override string ToString() => $"{{ ProduceUnit = {ProduceUnit}, SubContextRegistry = {subContextRegistry}, Tasks = {TaskList}, "
        + $"Duration = {Duration}, CurrentWeek = {CurrentWeek}, WorkHistories = [{string.Join(", ", workHistories)}] }}";
}
