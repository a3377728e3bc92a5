namespace Troupe.Client;

/// <summary>A score to reach in one difficulty of a song.</summary>
public class KvRequiringLiveSongDifficulty
{
    public int songId = -1, difficulty = -1, totalScore;
}
