namespace Troupe.Engine;

/// <summary>Where a cue's packets lie in its sheet or bank, and its samples once they were needed.</summary>
internal sealed class CueEntry(Cue cue, int samples, int loopStart, ushort[] sizes, long offset)
{
    /// <summary>Cues up to this long keep their samples as long as their sheet is loaded.</summary>
    public const int Short = CueFormat.Rate * 3 / 2;

    public readonly Cue Cue = cue;
    public readonly int Samples = samples, LoopStart = loopStart;
    public readonly ushort[] Sizes = sizes;
    public readonly long Offset = offset;

    private CueSamples? kept;

    /// <summary>A long cue takes 12 MB a minute. It stays while it plays, and then until the collector needs the room.</summary>
    private WeakReference<CueSamples>? recent;

    /// <summary>The samples for one more voice, which gives them back with <see cref="CueSamples.Leave"/>.</summary>
    public CueSamples Use(CueSheet sheet, int start)
    {
        if ((kept ?? Recent) is not { } all)
        {
            all = new CueSamples(sheet, this, start);
            if (Samples <= Short) kept = all;
            else recent = new(all);
            // A few packets are decoded here, so that a tap sounds at once.
            if (SoundWorker.IsWarm) all.FillFirst();
        }
        all.Use(Math.Min(start, Samples));
        if (!all.IsComplete) SoundWorker.Add(all);
        return all;
    }

    /// <summary>Has the worker decode a short cue that nobody plays yet.</summary>
    public void Preload(CueSheet sheet)
    {
        if (Samples > Short || kept is not null) return;
        (kept = new CueSamples(sheet, this, 0)).Keep();
        SoundWorker.Add(kept);
    }

    private CueSamples? Recent => recent is not null && recent.TryGetTarget(out var all) ? all : null;
}
