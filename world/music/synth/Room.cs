/*
 * Adds reverberation to a signal without adding the signal itself. Each sample loses its bass,
 * waits in a delay, is smeared by two all-pass stages and enters eight delay lines that feed back
 * into each other. All buffers and places live on between calls of Add, so one Room serves one
 * stream, fed in order and without gaps.
 */
namespace Troupe.World.Music;

/// <summary>A hall: eight echoes that feed each other until none can be told from the next.</summary>
internal sealed class Room
{
    /// <summary>
    /// From about 30 to 64 ms, none a multiple of another, so that echoes seldom fall together.
    /// Their count is also fixed in the loops and in the factor 0.25.
    /// </summary>
    private static readonly int[] Lengths = [1423, 1637, 1811, 2039, 2281, 2503, 2767, 3049];

    private readonly float[][] lines = [.. Lengths.Select(x => new float[x])];
    private readonly int[] places = new int[8];
    private readonly float[] keeps, dark = new float[8];
    private readonly float[] before;
    private readonly float[][] spreads = [new float[223], new float[397]];
    private readonly int[] spreadPlaces = new int[2];
    private readonly float darkness;
    private int at;
    private Filter bass;

    /// <param name="seconds">How long it rings.</param>
    public Room(double seconds, double brightness = 0.6, double distance = 0.02)
    {
        // Longer lines lose more per round, so that all fall by 60 decibels in the same time: at
        // 1.5 seconds, 0.87 for the shortest and 0.75 for the longest.
        keeps = [.. Lengths.Select(x => (float)Math.Pow(0.001, x / (seconds * Mixer.Rate)))];
        darkness = (float)(1 - brightness) * 0.9f;
        before = new float[Math.Max(1, (int)(distance * Mixer.Rate))];
        bass.Tune(180);
    }

    /// <summary>Adds the hall's answer to what sounds in it.</summary>
    public void Add(ReadOnlySpan<float> sound, Span<float> left, Span<float> right, float amount)
    {
        Span<float> outs = stackalloc float[8];
        for (int i = 0; i < sound.Length; i++)
        {
            float input = before[at];
            before[at] = bass.High(sound[i]);
            if (++at == before.Length) at = 0;
            for (int s = 0; s < 2; s++)
            {
                float[] line = spreads[s];
                float old = line[spreadPlaces[s]], fresh = input + 0.6f * old;
                line[spreadPlaces[s]] = fresh;
                if (++spreadPlaces[s] == line.Length) spreadPlaces[s] = 0;
                input = old - 0.6f * fresh;
            }
            float sum = 0;
            for (int n = 0; n < 8; n++)
            {
                float value = lines[n][places[n]];
                dark[n] = value += (dark[n] - value) * darkness;
                outs[n] = value;
                sum += value;
            }
            // Two eighths of the sum: taking this from each line mixes them without changing their
            // total power, so only keeps and darkness let the hall die away.
            sum *= 0.25f;
            for (int n = 0; n < 8; n++)
            {
                lines[n][places[n]] = input * 0.35f + (outs[n] - sum) * keeps[n];
                if (++places[n] == lines[n].Length) places[n] = 0;
            }
            left[i] += (outs[0] - outs[2] + outs[4] - outs[6]) * amount;
            right[i] += (outs[1] - outs[3] + outs[5] - outs[7]) * amount;
        }
    }
}
