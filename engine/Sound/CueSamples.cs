namespace Troupe.Engine;

/// <summary>
/// The samples of a cue, decoded once by <see cref="SoundWorker"/>, some 200 times faster than they play: from where the
/// first voice begins to the end, then what lies before. All voices of the cue read them here, so that a sound that
/// plays or loops costs neither decoding nor garbage.
/// </summary>
internal sealed class CueSamples(CueSheet sheet, CueEntry entry, int start)
{
    /// <summary>What must be there before a voice begins.</summary>
    public const int Enough = CueFormat.Rate / 10;

    private readonly int start = start < entry.Samples ? start : 0;
    private volatile short[]? samples;
    private CueDecoder? decoder;
    private int users;

    /// <summary>How many moments are there, counted from the start and round.</summary>
    private volatile int written;

    public bool IsComplete => written >= entry.Samples;

    /// <summary>Whether a voice needs the rest.</summary>
    public bool IsWanted => !sheet.IsDestroyed && Volatile.Read(ref users) > 0;

    public void Use() => Interlocked.Increment(ref users);

    public void Leave() => Interlocked.Decrement(ref users);

    /// <summary>How many moments can be read from a place on, without going round.</summary>
    public int CountFrom(int at)
    {
        int from = at >= start ? at - start : at - start + entry.Samples;
        return Math.Clamp(written - from, 0, entry.Samples - at);
    }

    /// <summary>Gives what is there from a place on and returns how many moments that was.</summary>
    public int Read(int at, Span<float> to)
    {
        int count = Math.Min(CountFrom(at), to.Length / 2);
        if (count == 0) return 0;
        var from = samples.AsSpan(at * 2, count * 2);
        for (int i = 0; i < from.Length; i++) to[i] = from[i] * (1 / 32768f);
        return count;
    }

    /// <summary>Decodes what a voice needs to begin; before the worker knows of it.</summary>
    public void FillFirst()
    {
        while (!IsComplete && written < Enough) Fill();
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
