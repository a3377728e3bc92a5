namespace Troupe.Engine;

/// <summary>
/// Plays a movie of ours on an image. Open one, wait for <see cref="Ready"/>, then <see cref="Play"/> it. Its pictures follow
/// its sound; without sound they follow real time. On a slow machine pictures are left out.
/// </summary>
public sealed class MoviePlayer : Component
{
    private readonly SoundPlayer sound = new();
    private MovieFile? movie;
    private Texture? texture;
    private Image? picture;
    private double time;

    /// <summary>Counted on through loops: the picture that is decoded, or waits for its time.</summary>
    private long next;
    private int opened;
    private bool isOver;

    /// <summary>Where it shows.</summary>
    [Set]
    public Image? Picture
    {
        get => picture;
        set
        {
            picture = value;
            Show();
        }
    }

    /// <summary>Begins again without a gap; set before opening.</summary>
    [Set] public bool Loop { get; set; }

    public float Volume { get => sound.Volume; set => sound.Volume = value; }

    /// <summary>Its first picture can be shown.</summary>
    public bool IsReady => movie is not null;
    public bool IsPlaying { get; private set; }

    /// <summary>Halted by <see cref="Pause"/>.</summary>
    public bool IsPaused { get; private set; }

    /// <summary>Seconds played; goes on through loops.</summary>
    public double Position => movie?.Sound is null ? time : Math.Max(0, sound.PlayedSamples / 44_100.0);

    /// <summary>In seconds; 0 until it is ready.</summary>
    public double Length => movie is null ? 0 : movie.Count / (double)movie.Rate;

    public event Action? Ready;

    /// <summary>It has come to its end, or could not be opened.</summary>
    public event Action? Finished;

    /// <summary>
    /// Opens a file instead of the one before. <see cref="Ready"/> follows in a later frame, or <see cref="Finished"/>, with a
    /// warning, when it can't be read.
    /// </summary>
    public void Open(string path)
    {
        Close();
        int order = opened;
        Background.Run(() =>
        {
            var file = new MovieFile(path);
            file.DecodeNow();
            return file;
        }, file =>
        {
            if (order == opened) Begin(file);
            else file.Dispose();
        }, e =>
        {
            Log.Warning($"movie {path}: {Files.Describe(e)}");
            if (order == opened) Finished?.Invoke();
        });
    }

    private void Begin(MovieFile file)
    {
        movie = file;
        texture = Texture.FromRows(file.Width, file.Height, file.Rows, "movie");
        Show();
        Rewind();
        DecodeFrom(1);
        Ready?.Invoke();
    }

    private void Rewind()
    {
        time = 0;
        isOver = false;
        if (movie!.Sound is null) return;
        sound.SetCue(movie.Sound, movie.Sound.Cues[0].Name);
        sound.Loop = Loop;
        sound.Prepare();
    }

    private void Show()
    {
        if (picture != null) picture.Sprite = texture is null ? null : new Sprite(texture);
    }

    /// <summary>Starts, goes on after a pause, or begins anew after the end.</summary>
    public void Play()
    {
        if (movie is null || IsPlaying) return;
        if (isOver)
        {
            Rewind();
            DecodeFrom(0);
        }
        IsPlaying = true;
        IsPaused = false;
        sound.Resume();
    }

    public void Pause()
    {
        if (!IsPlaying) return;
        IsPlaying = false;
        IsPaused = true;
        sound.Pause();
    }

    /// <summary>Ends it and lets the file go; the last picture goes, too.</summary>
    public void Close()
    {
        opened++;
        sound.Stop(true);
        IsPlaying = IsPaused = false;
        if (movie is null) return;
        movie.Dispose();
        DestroyNow(texture);
        movie = null;
        texture = null;
        Show();
    }

    protected override void OnFrame()
    {
        if (!IsPlaying) return;
        time += Time.RealDelta;
        double now = Position * movie!.Rate;
        if (movie.IsDecoded && next <= now && (Loop || next < movie.Count))
        {
            texture!.Replace(movie.Rows);
            DecodeFrom(Math.Max(next + 1, (long)now));
        }
        isOver = !Loop && next >= movie.Count && (movie.Sound is null ? now >= movie.Count : sound.Status == SoundStatus.Ended);
        if (!isOver) return;
        IsPlaying = false;
        Finished?.Invoke();
    }

    private void DecodeFrom(long number)
    {
        next = number;
        if (Loop || next < movie!.Count) movie!.Decode((int)(next % movie.Count));
    }

    // Hidden, it waits.
    protected override void OnEnabled() { if (IsPlaying) sound.Resume(); }

    protected override void OnDisabled() => sound.Pause();

    protected override void OnDestroyed()
    {
        Close();
        DestroyNow(sound);
    }
}
