using Troupe.Client;

namespace Troupe.Server;

/// <summary>The ranks of songs, from 0, which has no border, to 4.</summary>
internal static class Ranks
{
    /// <summary>
    /// What the borders were made of while players kept only their scores: how often each song's charts were judged, what a chart asked
    /// for a note, and the parts of that.
    /// </summary>
    private static readonly int[][] NotesBefore =
    [
        [75, 70, 42, 76, 77, 66, 61, 72, 48, 73, 70, 70, 57, 62, 55, 76, 68, 46],
        [132, 126, 80, 121, 126, 118, 118, 124, 113, 139, 126, 114, 87, 121, 123, 131, 121, 92],
        [204, 230, 143, 215, 213, 192, 205, 220, 152, 241, 223, 215, 154, 200, 172, 216, 212, 154],
    ];

    private static readonly int[] PointsBefore = [300, 540, 900];
    private static readonly double[] PartsBefore = [0.35, 0.65, 0.95, 1.4];

    public static int Of(KvMasterSongDifficulty chart, int score) =>
        new[] { chart.rankBMinScore, chart.rankAMinScore, chart.rankSMinScore, chart.rankSsMinScore }.Count(border => score >= border);

    /// <summary>The best one that a player has earned. Borders may move; it stays.</summary>
    public static int Best(Player player, KvMasterSongDifficulty chart)
    {
        if (player.BestRanks.TryGetValue((int)chart.keyId, out int rank)) return rank;
        int score = player.BestScores.GetValueOrDefault((int)chart.keyId);
        int notes = NotesBefore.ElementAtOrDefault(chart.difficulty)?.ElementAtOrDefault(chart.songId - 1) ?? 0;
        if (notes == 0) return Of(chart, score);
        int perfect = notes * PointsBefore[chart.difficulty];
        return PartsBefore.Count(part => score >= (int)(perfect * part / 500) * 500);
    }
}
