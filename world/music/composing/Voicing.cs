namespace Troupe.World.Music;

/// <summary>Spreads a chord over a keyboard so that each finger moves as little as it can.</summary>
internal static class Voicing
{
    /// <param name="before">What was held before; empty at the beginning.</param>
    /// <returns>Three or four notes from below.</returns>
    public static int[] Next(int[] before, Chord chord, int low)
    {
        int[] notes = chord.Notes.Length > 4 ? [.. chord.Notes.Skip(1)] : chord.Notes;
        int[]? best = null;
        double bestCost = double.MaxValue;
        for (int start = low - 3; start <= low + 9; start++)
        {
            if (!chord.Has(start) || !notes.Contains(start % 12)) continue;
            int[] voicing = [.. notes.Select(x => start + (x - start % 12 + 12) % 12).Order()];
            double cost = Math.Abs(voicing.Average() - low - 5) * 0.4;
            for (int i = 0; i < voicing.Length && before.Length > 0; i++)
                cost += Math.Abs(voicing[i] - before[Math.Min(i, before.Length - 1)]);
            if (cost >= bestCost) continue;
            best = voicing;
            bestCost = cost;
        }
        return best!;
    }
}
