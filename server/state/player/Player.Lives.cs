namespace Troupe.Server;

/// <content>Songs, lives and the way through the main quests.</content>
public sealed partial class Player
{
    public List<OpenLive> OpenLives { get; init; } = [];

    /// <summary>Songs that were given to her before her level would open them.</summary>
    public List<int> ReleasedSongs { get; init; } = [];

    /// <summary>The best score in each song difficulty.</summary>
    public Dictionary<int, int> BestScores { get; init; } = [];

    /// <summary>The best rank in each; ask <see cref="Ranks.Best"/>, which knows those of older saves, too.</summary>
    public Dictionary<int, int> BestRanks { get; init; } = [];

    /// <summary>The main quest in progress and its deck; 0 for none.</summary>
    public int QuestId { get; set; }

    public ulong QuestDeckId { get; set; }
    public List<int> ClearedQuests { get; init; } = [];

    /// <summary>Her stars, by the ids of the missions' rows.</summary>
    public List<int> ClearedQuestMissions { get; init => field = value.ConvertAll(StarOf); } = [];

    /// <summary>
    /// Saves once knew a mission by its place among all, from 1 to 181: three of each quest, one of the fourth, and the tutorial's at the
    /// end. An id that is none of these is returned as it is.
    /// </summary>
    private static int StarOf(int saved)
    {
        const int Last = 181, Tutorial = 9999;
        if (saved is < 1 or > Last) return saved;
        // The fourth quest has only its hardest, which is the tenth of all.
        int place = saved < 10 ? saved - 1 : saved + 1, quest = place / 3 + 1;
        return (quest > 60 ? Tutorial : quest) * 1000 + place % 3;
    }
}
