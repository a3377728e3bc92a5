namespace Troupe.Server;

/// <summary>An event's run, from its start until its event stage.</summary>
public sealed partial class EventRun : QuestRun
{
    public int EventId { get; init; }

    public int QuestId { get; init; }

    public ulong DeckId { get; init; }

    /// <summary>The last week whose stage has been opened; 0 before the first.</summary>
    public int StageWeek { get; set; }

    /// <summary>For each stage that was cleared, its week and the slot of the idol who performed.</summary>
    public List<Cheer> Cheers { get; init; } = [];

    /// <summary>The server has heard of no week, so a client without a save may begin it again.</summary>
    internal bool IsJustStarting => Worked.Count == 0 && StageWeek == 0;

    public sealed record Cheer(int Week, int Slot);
}
