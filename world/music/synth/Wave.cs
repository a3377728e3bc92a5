using System.Runtime.Intrinsics;
using System.Runtime.Intrinsics.X86;

namespace Troupe.World.Music;

/// <summary>
/// One period of a tone, kept in several versions: a high note gets one without the overtones that no longer fit below
/// half the sample rate.
/// </summary>
internal sealed class Wave
{
    private const int Size = 2048, Levels = 10;

    private readonly float[][] levels = new float[Levels][];

    /// <param name="strength">How strong each overtone is, from 1.</param>
    /// <param name="place">Where in its own period each overtone begins, from 0 to 1.</param>
    private Wave(Func<int, double> strength, Func<int, double>? place = null)
    {
        double[] sum = new double[Size];
        for (int level = Levels - 1, overtone = 1; level >= 0; level--)
        {
            for (; overtone <= Size / 4 >> level; overtone++)
            {
                double amount = strength(overtone);
                if (amount == 0) continue;
                int shift = (int)(Size * (place?.Invoke(overtone) ?? 0));
                for (int i = 0; i < Size; i++) sum[i] += amount * Sines[(i * overtone + shift) % Size];
            }
            levels[level] = new float[Size + 1];
            for (int i = 0; i <= Size; i++) levels[level][i] = (float)sum[i % Size];
        }
    }

    private static readonly double[] Sines = [.. Enumerable.Range(0, Size).Select(i => Math.Sin(Math.Tau * i / Size))];

    public static readonly Wave Sine = new(n => n == 1 ? 1 : 0);
    public static readonly Wave Saw = new(n => 0.6 / n);
    public static readonly Wave Square = new(n => n % 2 == 1 ? 0.9 / n : 0);
    public static readonly Wave Triangle = new(n => n % 2 == 1 ? (n % 4 == 1 ? 1.0 : -1.0) / (n * n) : 0);

    /// <summary>A narrow pulse: nasal, like an old game or a clavinet.</summary>
    public static readonly Wave Pulse = new(n => 0.9 / n * Math.Sin(Math.PI * n * 0.22));

    /// <summary>Drawbars of an organ.</summary>
    public static readonly Wave Organ = new(n => n switch { 1 => 0.6, 2 => 0.5, 3 => 0.35, 4 => 0.22, 6 => 0.12, 8 => 0.1, _ => 0 });

    public static readonly Wave Pipe = new(n => n switch { 1 => 0.8, 2 => 0.42, 3 => 0.26, 4 => 0.11, 5 => 0.07, 6 => 0.03, _ => 0 });

    /// <summary>A reed: soft, with a hollow middle.</summary>
    public static readonly Wave Reed = new(n => (n % 2 == 1 ? 0.75 : 0.3) / Math.Pow(n, 1.35));

    /// <summary>What a finger leaves in a string: full of overtones, and none begins with another, or it would click.</summary>
    public static readonly Wave Pluck = new(n => 0.3 / Math.Pow(n, 0.6), n => n * (double)n * 0.618 % 1);

    /// <summary>The version for a pitch; its last value repeats the first.</summary>
    public float[] For(double hertz)
    {
        int level = 0;
        for (double top = hertz * Size / 4; top > Mixer.Rate * 0.46 && level < Levels - 1; top /= 2) level++;
        return levels[level];
    }

    /// <summary>The values at eight places, in periods of any number.</summary>
    public static unsafe Vector256<float> Read(float[] table, Vector256<float> place)
    {
        var at = (place - Vector256.Floor(place)) * Size;
        var index = Vector256.Min(Vector256.ConvertToInt32(at), Vector256.Create(Size - 1));
        var part = at - Vector256.ConvertToSingle(index);
        Vector256<float> first, second;
        if (Avx2.IsSupported)
            fixed (float* start = table)
            {
                first = Avx2.GatherVector256(start, index, sizeof(float));
                second = Avx2.GatherVector256(start + 1, index, sizeof(float));
            }
        else
        {
            Span<float> here = stackalloc float[8], next = stackalloc float[8];
            for (int i = 0; i < 8; i++)
            {
                here[i] = table[index[i]];
                next[i] = table[index[i] + 1];
            }
            first = Vector256.Create<float>(here);
            second = Vector256.Create<float>(next);
        }
        return first + (second - first) * part;
    }

    /// <summary>The value at a place in the period, from 0 up to 1.</summary>
    public static float Read(float[] table, float place)
    {
        float at = place * Size;
        int i = (int)at;
        float value = table[i];
        return value + (table[i + 1] - value) * (at - i);
    }
}
