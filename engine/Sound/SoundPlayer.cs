namespace Troupe.Engine;

/// <summary>
/// One voice. Set cue, loop, start and fades, then <see cref="Start"/> it, or <see cref="Prepare"/> and
/// <see cref="Resume"/>. Dispose it by <see cref="EngineObject.DestroyNow"/>.
/// </summary>
public sealed class SoundPlayer : EngineObject
{
    private CueSheet? sheet;
    private CueEntry? cue;
    private Voice? voice;
    private float volume = 1;
    private long ended;
    private bool isStopping;

    public bool Loop { get; set; }

    /// <summary>Where the next start begins, in the cue.</summary>
    public long StartMs { get; set; }
    public int FadeInMs { get; set; }
    public int FadeOutMs { get; set; }

    /// <summary>From 0 to 1; heard at once.</summary>
    public float Volume
    {
        get => volume;
        set
        {
            volume = value;
            if (voice is not null) voice.Volume = value;
        }
    }

    public SoundStatus Status { get; private set; }

    /// <summary>Paused while it played.</summary>
    public bool IsPaused { get; private set; }

    /// <summary>Prepared and not yet resumed.</summary>
    public bool IsWaiting { get; private set; }

    /// <summary>
    /// The position in the cue at 44,100 samples a second, start included; smooth between the device's pulls and
    /// never backwards. After the end it stays there; -1 when nothing was started.
    /// </summary>
    public long PlayedSamples => Status switch
    {
        SoundStatus.Stopped => -1,
        SoundStatus.Ended => At44100(ended),
        _ => At44100(voice!.Position),
    };

    /// <summary>
    /// How loud the cue is now, from 0 to 1: with 10, the mean over the current tenth of a second. Without a device, where nothing is
    /// decoded, it swells and fades as speech does.
    /// </summary>
    public float LoudnessIn(int partsOfSecond) =>
        Status == SoundStatus.Playing && !IsPaused && !IsWaiting ? voice!.LoudnessIn(CueFormat.Rate / partsOfSecond) : 0;

    private static long At44100(long moments) => moments * 44_100 / CueFormat.Rate;

    /// <summary>Chooses what the next start plays; an unknown name is a warning, and that start does nothing.</summary>
    public void SetCue(CueSheet sheet, string name)
    {
        this.sheet = sheet;
        cue = sheet.Entry(name);
        if (cue is null) Log.Warning($"{sheet.Name} has no cue {name}");
    }

    public void Start() => Begin(false);

    /// <summary>Gets ready in silence: <see cref="Status"/> becomes Playing, and <see cref="Resume"/> lets it sound.</summary>
    public void Prepare() => Begin(true);

    private void Begin(bool waits)
    {
        Stop(true);
        if (cue is null || sheet!.IsDestroyed || IsDestroyed) return;
        int start = (int)Math.Clamp(StartMs * (CueFormat.Rate / 1000), 0, int.MaxValue / 2);
        voice = Sound.Create(sheet, cue, start, Loop, FadeInMs * (CueFormat.Rate / 1000));
        voice.Volume = volume;
        voice.IsPaused = waits;
        IsWaiting = waits;
        Status = SoundStatus.Preparing;
        Sound.Add(this);
        if (!waits) Sounds();
    }

    /// <summary>Lets a voice that is ready sound, without waiting for the next frame.</summary>
    private void Sounds()
    {
        if (!voice!.IsReady) return;
        Status = SoundStatus.Playing;
        if (!IsPaused && !IsWaiting) Sound.Bind(voice);
    }

    /// <summary>Fades out and then counts as stopped; at once when asked, or when nothing is heard.</summary>
    public void Stop(bool atOnce = false)
    {
        if (voice is not null && !atOnce && FadeOutMs > 0 && Status == SoundStatus.Playing && !IsPaused && !IsWaiting)
        {
            voice.FadeOut(FadeOutMs * (CueFormat.Rate / 1000));
            isStopping = true;
            return;
        }
        if (voice is not null) Sound.Cut(voice);
        voice = null;
        Status = SoundStatus.Stopped;
        IsPaused = IsWaiting = isStopping = false;
    }

    public void Pause()
    {
        if (voice is null || IsWaiting || IsPaused) return;
        IsPaused = voice.IsPaused = true;
    }

    /// <summary>Lets a paused or a prepared voice sound.</summary>
    public void Resume()
    {
        if (voice is null || !IsPaused && !IsWaiting) return;
        IsPaused = IsWaiting = voice.IsPaused = false;
        Sounds();
    }

    /// <summary>Once a frame; without a device the seconds pass here. Returns whether there is a voice.</summary>
    internal bool Step(double silentSeconds)
    {
        if (voice is null) return false;
        if (Status == SoundStatus.Preparing) Sounds();
        else if (silentSeconds > 0) voice.Mix(default, (int)Math.Round(silentSeconds * CueFormat.Rate), 0);
        if (IsPaused && voice.IsStill) SoundDevice.Remove(voice);
        if (!voice.IsOver) return true;
        ended = voice.Position;
        Sound.End(voice);
        voice = null;
        Status = isStopping ? SoundStatus.Stopped : SoundStatus.Ended;
        IsPaused = IsWaiting = isStopping = false;
        return false;
    }

    /// <summary>A device has come or gone: what plays goes on with it, or silently, from the same place.</summary>
    internal void Move()
    {
        if (voice is not { } old) return;
        if (isStopping)
        {
            Stop(true);
            return;
        }
        voice = Sound.Create(sheet!, cue!, Loop ? old.Place : (int)old.Position, Loop, old.FadeInLeft);
        voice.Volume = volume;
        voice.IsPaused = IsPaused || IsWaiting;
        Status = SoundStatus.Preparing;
        Sound.End(old);
    }

    internal void Forget(CueSheet gone)
    {
        if (ReferenceEquals(sheet, gone)) Stop(true);
    }

    protected override void Release() => Stop(true);
}
