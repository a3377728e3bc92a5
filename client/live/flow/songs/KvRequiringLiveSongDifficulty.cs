namespace Troupe.Client;

/// <summary>What a mission asks for: a score in one song, on one difficulty or on any (-1).</summary>
public class KvRequiringLiveSongDifficulty
{
    public int songId = -1, difficulty = -1, totalScore;

    /// <summary>The difficulty to offer for it: the easiest where any will do.</summary>
    public int GetSelectDifficulty() => Math.Max(0, difficulty);
}
