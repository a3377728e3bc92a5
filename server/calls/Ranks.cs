using Troupe.Client;

namespace Troupe.Server;

/// <summary>The ranks of songs, from 0, which has no border, to 4.</summary>
internal static class Ranks
{
    private const int Unit = 500;

    /// <summary>
    /// For saves from before 27 December 2026, which hold scores but no ranks: the lowest borders that each chart had until then, in units
    /// of <see cref="Unit"/> points; for each difficulty those of B, A, S and SS, song by song.
    /// </summary>
    private static readonly int[][][] BordersBefore =
    [
        [
            [14, 14, 8, 15, 15, 13, 12, 15, 9, 14, 13, 13, 9, 13, 11, 14, 14, 9],
            [27, 27, 16, 28, 28, 25, 23, 28, 17, 27, 24, 25, 17, 24, 21, 26, 26, 17],
            [40, 39, 23, 41, 42, 37, 34, 41, 26, 39, 36, 37, 26, 35, 31, 38, 38, 26],
            [59, 58, 35, 60, 62, 55, 50, 60, 38, 58, 53, 54, 38, 52, 46, 56, 57, 38],
        ],
        [
            [46, 45, 29, 43, 47, 43, 44, 44, 38, 47, 45, 43, 32, 44, 44, 46, 43, 34],
            [87, 84, 54, 80, 87, 70, 82, 83, 61, 87, 84, 80, 61, 82, 73, 85, 80, 59],
            [127, 117, 75, 116, 126, 95, 118, 116, 82, 119, 115, 116, 82, 121, 99, 125, 112, 79],
            [185, 170, 106, 172, 182, 136, 171, 167, 117, 172, 165, 170, 117, 178, 142, 184, 161, 113],
        ],
        [
            [91, 89, 61, 90, 90, 68, 94, 89, 65, 91, 90, 92, 63, 95, 71, 104, 85, 69],
            [178, 175, 116, 176, 177, 130, 184, 174, 123, 178, 176, 181, 121, 187, 137, 204, 166, 132],
            [277, 272, 178, 273, 274, 201, 286, 270, 190, 277, 273, 281, 186, 291, 212, 319, 258, 204],
            [405, 397, 258, 399, 401, 293, 418, 395, 277, 405, 399, 411, 271, 426, 309, 466, 377, 297],
        ],
    ];

    public static int Of(KvMasterSongDifficulty chart, int score) =>
        new[] { chart.rankBMinScore, chart.rankAMinScore, chart.rankSMinScore, chart.rankSsMinScore }.Count(border => score >= border);

    /// <summary>The best one that a player has earned. Borders may move; it stays.</summary>
    public static int Best(Player player, KvMasterSongDifficulty chart)
    {
        if (player.BestRanks.TryGetValue((int)chart.keyId, out int rank)) return rank;
        int score = player.BestScores.GetValueOrDefault((int)chart.keyId);
        int[][]? before = BordersBefore.ElementAtOrDefault(chart.difficulty);
        return before is null || chart.songId > before[0].Length ? Of(chart, score)
            : before.Count(borders => score >= borders[chart.songId - 1] * Unit);
    }
}
