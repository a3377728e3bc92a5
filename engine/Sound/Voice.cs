namespace Troupe.Engine;

/// <summary>
/// One running sound: reads the samples of its cue and applies volume and fades. The device's thread calls
/// <see cref="Mix"/>; without a device there are no samples, and the loop calls it to let the time pass. Positions count
/// moments at 48 kHz.
/// </summary>
internal sealed class Voice
{
    /// <summary>The steepest change when a sound begins, pauses or ends, so that nothing clicks.</summary>
    private const float Step = 1f / 240;

    /// <summary>The steepest change of the volume. It comes anew with each frame, and its steps would be heard.</summary>
    private const float Glide = 1f / 9600;

    private readonly Lock gate = new();
    private CueEntry cue = null!;
    private CueSamples? samples;
    private Func<double>? deviceTime;
    private int start, fadeIn, next;
    private float gain, loudness;
    private long given, fadeOutAt, fadeOutLength, shown;
    private double origin;
    private bool loops, isPaused, isOver;

    public volatile float Volume = 1;

    /// <summary>Whether enough is decoded to begin.</summary>
    public bool IsReady
    {
        get
        {
            if (samples is null || samples.IsComplete) return true;
            int from = Wrap(next);
            return samples.CountFrom(from) >= Math.Min(samples.Enough, cue.Samples - from);
        }
    }

    /// <summary>Nothing more will be heard: it has come to its end or faded out.</summary>
    public bool IsOver { get { lock (gate) return isOver; } }

    /// <summary>Paused and silent, so that it may be taken off the device.</summary>
    public bool IsStill { get { lock (gate) return isPaused && gain <= 0; } }

    public bool IsPaused
    {
        get { lock (gate) return isPaused; }
        set
        {
            lock (gate)
            {
                if (isPaused == value) return;
                isPaused = value;
                if (!value) origin = double.NaN;
                else if (deviceTime is null) gain = 0;
            }
        }
    }

    /// <summary>Makes it a fresh voice of a cue: a new one, or one that was closed.</summary>
    public Voice Open(CueEntry cue, CueSamples? samples, int start, bool loop, int fadeIn, Func<double>? deviceTime)
    {
        this.cue = cue;
        this.samples = samples;
        this.start = start;
        this.fadeIn = fadeIn;
        this.deviceTime = deviceTime;
        loops = loop && cue.Samples > cue.LoopStart;
        next = start;
        // A sound that is played from its very start needs no ramp: -1 takes its volume at once.
        gain = start > 0 || fadeIn > 0 ? 0 : -1;
        Volume = 1;
        loudness = -1;
        given = 0;
        fadeOutAt = -1;
        fadeOutLength = 0;
        shown = 0;
        origin = double.NaN;
        isPaused = false;
        isOver = false;
        return this;
    }

    /// <summary>Fades out over so many moments; a second call does not make it longer.</summary>
    public void FadeOut(long length)
    {
        lock (gate)
        {
            if (fadeOutAt >= 0 && fadeOutAt + fadeOutLength <= given + length) return;
            fadeOutAt = given;
            fadeOutLength = Math.Max(1, length);
        }
    }

    /// <summary>The moment that is heard now, start included; a loop's keeps growing. Never less than it was.</summary>
    public long Position
    {
        get
        {
            lock (gate)
            {
                long most = start + given, at = most;
                if (deviceTime is not null && !isPaused && !isOver)
                {
                    // A late pull is bridged, since the device still plays what it has.
                    at = double.IsNaN(origin) ? 0 : start + (long)((deviceTime() - origin) * CueFormat.Rate);
                    at = Math.Min(at, most + CueFormat.Rate / 50);
                    if (!loops) at = Math.Min(at, cue.Samples);
                }
                return shown = Math.Max(Math.Max(shown, start), at);
            }
        }
    }

    /// <summary>Where in the cue it goes on; a loop's comes round again.</summary>
    public int Place { get { lock (gate) return Wrap(next); } }

    /// <summary>For how many moments its beginning still swells.</summary>
    public int FadeInLeft { get { lock (gate) return (int)Math.Max(0, fadeIn - given); } }

    /// <summary>Of the stretch of this length that is heard now.</summary>
    public float LoudnessIn(int length)
    {
        int at = (int)(Position / length) * length;
        return samples?.LoudnessOf(Wrap(at), length) ?? 0.1f - 0.1f * MathF.Cos(at * MathF.Tau * 3 / CueFormat.Rate);
    }

    /// <summary>Fills a block in two channels, with silence where nothing sounds; an empty one only passes the time.</summary>
    /// <param name="mixed">What the device had been given before this block, in seconds.</param>
    public void Mix(Span<float> to, int count, double mixed)
    {
        lock (gate)
        {
            int got = 0;
            if (!isOver && !(isPaused && gain <= 0))
            {
                // The last bit before a pause is only as long as its fade.
                int wanted = isPaused ? Math.Min(count, (int)(gain / Step) + 1) : count;
                if (double.IsNaN(origin)) origin = mixed - given / (double)CueFormat.Rate;
                got = Read(to, wanted);
                Shape(to, got);
                given += got;
                if (!loops && next >= cue.Samples) isOver = true;
                else if (!isPaused) origin += (wanted - got) / (double)CueFormat.Rate;
            }
            if (!to.IsEmpty) to[(got * 2)..(count * 2)].Clear();
        }
    }

    /// <summary>Ends the use of the samples; nothing mixes it any more.</summary>
    public void Close()
    {
        samples?.Leave();
        cue = null!;
        samples = null;
    }

    private int Wrap(int at) => !loops || at < cue.Samples ? Math.Min(at, cue.Samples)
        : cue.LoopStart + (at - cue.Samples) % (cue.Samples - cue.LoopStart);

    private int Read(Span<float> to, int count)
    {
        int done = 0;
        while (done < count)
        {
            next = Wrap(next);
            int part = Math.Min(count - done, cue.Samples - next);
            if (samples is not null) part = samples.Read(next, to.Slice(done * 2, part * 2));
            if (part == 0) break;
            next += part;
            done += part;
        }
        return done;
    }

    private void Shape(Span<float> to, int count)
    {
        if (to.IsEmpty) gain = Volume * Fade(given + count);
        else
        {
            float wanted = Volume;
            if (loudness < 0) loudness = wanted;
            for (int i = 0; i < count; i++)
            {
                loudness += Math.Clamp(wanted - loudness, -Glide, Glide);
                float target = isPaused ? 0 : loudness * Fade(given + i);
                if (gain < 0) gain = target;
                gain += Math.Clamp(target - gain, -Step, Step);
                to[i * 2] *= gain;
                to[i * 2 + 1] *= gain;
            }
        }
        if (fadeOutAt >= 0 && given + count >= fadeOutAt + fadeOutLength) isOver = true;
    }

    private float Fade(long at)
    {
        float fade = at < fadeIn ? at / (float)fadeIn : 1;
        return fadeOutAt < 0 ? fade : fade * Math.Max(0, 1 - (at - fadeOutAt) / (float)fadeOutLength);
    }
}
