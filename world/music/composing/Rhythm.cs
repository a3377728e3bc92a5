namespace Troupe.World.Music;

/// <summary>
/// Where the syllables of a line fall. A line has two halves of a bar each, parted where its words are. A gait ranks the
/// steps of a bar: few syllables take its first places, more the next ones, so that lines of different length still walk
/// alike.
/// </summary>
internal static class Rhythm
{
    private static readonly int[][] Even =
    [
        [0, 4, 8, 2, 6, 10, 12, 14, 3, 7, 11, 13], // straight on
        [0, 6, 3, 10, 8, 12, 14, 4, 2, 13, 11, 7], // ahead of the beat
        [4, 8, 6, 2, 12, 10, 14, 3, 7, 11, 13, 15], // after a breath
        [0, 8, 6, 10, 12, 4, 14, 2, 7, 11, 13, 3], // a long first note
        [0, 6, 8, 2, 12, 10, 14, 4, 3, 11, 13, 7], // a skip in the middle
    ];

    private static readonly int[][] Waltz =
        [[0, 4, 8, 2, 6, 10, 3, 7], [0, 6, 8, 4, 10, 2, 7, 3], [0, 8, 4, 10, 6, 2, 3, 7], [2, 4, 8, 6, 10, 3, 7, 9]];

    /// <summary>How many gaits there are for a meter.</summary>
    public static int Count(int beats) => (beats == 3 ? Waltz : Even).Length;

    /// <summary>The steps on which syllables begin, and how long they last.</summary>
    /// <param name="first">Syllables of the first half.</param>
    public static List<(int Step, int Length)> Spread(int beats, int gait, int first, int second)
    {
        int bar = beats * 4;
        int[][] gaits = beats == 3 ? Waltz : Even;
        // The second half begins on its beat, so that the line comes home.
        var end = Half(gaits[gait % 2 == 0 ? 0 : 1], second, bar);
        List<int> steps = [.. Half(gaits[gait % gaits.Length], first, bar), .. end.Select(x => x + bar)];
        var notes = new List<(int, int)>();
        for (int i = 0; i < steps.Count; i++)
        {
            // Lines breathe at their end.
            int next = i + 1 < steps.Count ? steps[i + 1] : Math.Max(steps[i] + 2, Math.Min(steps[i] + 9, 2 * bar - 2));
            notes.Add((steps[i], next - steps[i]));
        }
        return notes;
    }

    private static IEnumerable<int> Half(int[] gait, int count, int bar) =>
        gait.Concat(Enumerable.Range(0, bar).Except(gait)).Take(count).Order();
}
