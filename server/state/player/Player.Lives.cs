namespace Troupe.Server;

/// <content>Songs, lives and the way through the main quests.</content>
public sealed partial class Player
{
    public List<OpenLive> OpenLives { get; init; } = [];

    /// <summary>Songs that were given to her before her level would open them.</summary>
    public List<int> ReleasedSongs { get; init; } = [];

    /// <summary>The best score in each song difficulty.</summary>
    public Dictionary<int, int> BestScores { get; init; } = [];

    /// <summary>The main quest in progress and its deck; 0 for none.</summary>
    public int QuestId { get; set; }

    public ulong QuestDeckId { get; set; }
    public List<int> ClearedQuests { get; init; } = [];
    public List<int> ClearedQuestMissions { get; init; } = [];
}
