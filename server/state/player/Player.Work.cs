namespace Troupe.Server;

/// <content>The weeks of work before a main quest's live.</content>
public sealed partial class Player
{
    /// <summary>Counts only while <see cref="QuestId"/> names a quest.</summary>
    public QuestRun Run { get; set; } = new();
}
