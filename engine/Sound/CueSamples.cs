namespace Troupe.Engine;

/// <summary>
/// The samples of a cue, decoded once by <see cref="SoundWorker"/>, some 200 times faster than they play: from where the
/// first voice begins to the end, then what lies before. All voices of the cue read them here, so that a sound that
/// plays or loops costs neither decoding nor garbage.
/// </summary>
internal sealed class CueSamples(CueSheet sheet, CueEntry entry, int start)
{
    /// <summary>What a short cue must have before a voice begins, and what of any cue is decoded at once.</summary>
    private const int First = CueFormat.Rate / 10;

    /// <summary>Cues that nobody plays yet are decoded once those that play are this far ahead of their voices.</summary>
    private const int Comfortable = 2 * CueFormat.Rate;

    private readonly int start = start < entry.Samples ? start : 0;
    private volatile short[]? samples;
    private CueDecoder? decoder;
    private int users;

    /// <summary>How far the last voice has read, counted like <see cref="written"/>; -1 while none has begun.</summary>
    private volatile int read = -1;

    /// <summary>How many moments are decoded: from <see cref="start"/> to the end, then from 0 on.</summary>
    private volatile int written;

    public bool IsComplete => written >= entry.Samples;

    /// <summary>What must be there before a voice begins: a long cue gets a start, since a busy machine may hold up the worker.</summary>
    public int Enough => entry.Samples > CueEntry.Short ? CueFormat.Rate / 2 : First;

    /// <summary>How long this can wait for the worker, in moments.</summary>
    public int Patience => read < 0 ? Comfortable : written - read;

    /// <summary>Whether a voice needs the rest.</summary>
    public bool IsWanted => !sheet.IsDestroyed && Volatile.Read(ref users) > 0;

    /// <summary>Wanted, though no voice plays it yet.</summary>
    public void Keep() => Interlocked.Increment(ref users);

    /// <summary>A voice begins at a place.</summary>
    public void Use(int at)
    {
        Keep();
        read = Round(at);
    }

    public void Leave() => Interlocked.Decrement(ref users);

    /// <summary>How many moments can be read from a place on, without going round.</summary>
    public int CountFrom(int at) => Math.Clamp(written - Round(at), 0, entry.Samples - at);

    /// <summary>A place of the cue, counted from the start and round.</summary>
    private int Round(int at) => at >= start ? at - start : at - start + entry.Samples;

    /// <summary>Gives what is there from a place on and returns how many moments that was.</summary>
    public int Read(int at, Span<float> to)
    {
        int count = Math.Min(CountFrom(at), to.Length / 2);
        if (count == 0) return 0;
        read = Round(at) + count;
        var from = samples.AsSpan(at * 2, count * 2);
        for (int i = 0; i < from.Length; i++) to[i] = from[i] * (1 / 32768f);
        return count;
    }

    /// <summary>The mean of a stretch, as far as it is there, from 0 to 1.</summary>
    public float LoudnessOf(int at, int length)
    {
        length = Math.Min(length, CountFrom(at));
        if (length == 0) return 0;
        float sum = 0;
        foreach (short sample in samples.AsSpan(at * 2, length * 2)) sum += (float)sample * sample;
        return MathF.Sqrt(sum / (length * 2)) / short.MaxValue;
    }

    /// <summary>Decodes what a voice needs to begin; before the worker knows of it.</summary>
    public void FillFirst()
    {
        while (!IsComplete && written < First) Fill();
    }

    /// <summary>Decodes the next packet; on the worker.</summary>
    public void Fill()
    {
        int at = (start + written) % entry.Samples, left = (written < entry.Samples - start ? entry.Samples : start) - at;
        try
        {
            samples ??= GC.AllocateUninitializedArray<short>(entry.Samples * 2);
            decoder ??= new CueDecoder(sheet, entry);
            if (written == 0 || at == 0) decoder.Seek(at);
            var part = decoder.Next();
            int count = Math.Min(part.Length / 2, left);
            part[..(count * 2)].CopyTo(samples.AsSpan(at * 2));
            written += count;
        }
        catch (Exception e)
        {
            // The rest is silent: whatever follows the sound keeps its time.
            if (!sheet.IsDestroyed) Log.Warning($"cue {entry.Cue.Name} of {sheet.Name}: {e.Message}");
            samples ??= new short[entry.Samples * 2];
            samples.AsSpan(at * 2, left * 2).Clear();
            if (at >= start) samples.AsSpan(0, start * 2).Clear();
            written = entry.Samples;
        }
        if (IsComplete) decoder = null;
    }
}
