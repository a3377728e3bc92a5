using Newtonsoft.Json;
using Velto.CurlClient;

namespace Troupe.Client;

/// <summary>
/// Shows a movie on an image: <see cref="Initialize"/>, then <see cref="OpenVideo"/>; the movie begins with <see cref="Play"/>.
/// It may get ready while this object is still hidden. It halts while the game is minimised, and the screen stays awake.
/// </summary>
public class KvMediaPlayer : Component
{
    /// <summary>Seconds that a movie may take to arrive.</summary>
    private const float TimeOut = 300;

    [Set] public Image mediaDisplay;

    private MoviePlayer? mediaPlayer;
    private Action? readyToPlayCallback, endCallback;
    private long expirationTime = -1;
    private Dictionary<string, string>? httpHeader;

    /// <summary>Halted because the game was minimised.</summary>
    public bool IsApplicationPause { get; private set; }

    /// <summary>The movie has been ready to play.</summary>
    public bool IsLoaded { get; private set; }

    /// <summary>Plays as soon as this object is shown, if the movie is ready by then.</summary>
    public bool AutoPlay { get; set; }

    private static string StreamPath => KvDef.GetDownloadCachePath() + "Temp/stream.movie";

    public void Initialize(Action cbReadyToPlay)
    {
        readyToPlayCallback = cbReadyToPlay;
        Init();
    }

    public void Init()
    {
        // Not below this object, which may be hidden until the movie is ready.
        mediaPlayer = new SceneObject("movie").Add<MoviePlayer>();
        mediaPlayer.Ready += CbReadyToPlay;
        mediaPlayer.Finished += CbFinishedPlaying;
        mediaPlayer.Picture = mediaDisplay;
        mediaDisplay.Color = Color.Black;
    }

    /// <summary>Until when the movie may be seen, in seconds since 1970; -1 for always.</summary>
    public void SetExpirationTime(long expirationTime) => this.expirationTime = expirationTime;

    /// <summary>Goes along when a movie is fetched.</summary>
    public void SetHttpHeader(string headerJson) => httpHeader = JsonConvert.DeserializeObject<Dictionary<string, string>>(headerJson);

    /// <summary>Runs a second after the end, also when the movie cannot be shown.</summary>
    public void SetEndCallback(Action callback) => endCallback = callback;

    /// <summary>Opens a file, or fetches the movie at an address first.</summary>
    public void OpenVideo(string url)
    {
        if (Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "http" or "https")
            KvWeb.OpenURL(url, CbFetched, false, KvWeb.ePARAMMETHOD.GET, httpHeader, "", TimeOut);
        else mediaPlayer!.Open(url);
    }

    private void CbFetched(CurlResponse response)
    {
        if (IsDestroyed) return;
        if (response.StatusCode != 200)
        {
            Log.Warning($"no movie came: {response.Result}, status {response.StatusCode}");
            CbFinishedPlaying();
            return;
        }
        try { Files.Write(StreamPath, response.ResponseBody); }
        catch
        {
            CbFinishedPlaying();
            throw;
        }
        mediaPlayer!.Open(StreamPath);
    }

    private void CbReadyToPlay()
    {
        IsLoaded = true;
        readyToPlayCallback?.Invoke();
    }

    private void CbFinishedPlaying() => KvWait.WaitSeconds(1, CbInvokeEndCallback);

    public void CbInvokeEndCallback() => endCallback?.Invoke();

    public void Play()
    {
        if (!IsLoaded || mediaPlayer is not { IsPlaying: false }) return;
        mediaDisplay.Color = Color.White;
        mediaPlayer.Play();
    }

    public void Pause()
    {
        if (IsPlaying()) mediaPlayer!.Pause();
    }

    public bool IsPlaying() => mediaPlayer is { IsPlaying: true };

    public bool IsPaused() => mediaPlayer is null or { IsPaused: true };

    /// <summary>Whether the movie may still be seen.</summary>
    public bool IsExpiryTime() => expirationTime == -1 || expirationTime >= (long)(Time.Utc - DateTime.UnixEpoch).TotalSeconds;

    protected override void OnStarted()
    {
        KvDef.DisableAutoSleep();
        if (AutoPlay) Play();
    }

    protected override void OnFrame()
    {
        // It takes the place of the music, so it is as loud.
        if (mediaPlayer is not null) mediaPlayer.Volume = KvAudioManager.GetVolume(KvAudioManager.eAUDIOTYPE.BGM);
    }

    protected override void OnPaused(bool paused)
    {
        if (!paused || !IsPlaying()) return;
        Pause();
        IsApplicationPause = true;
    }

    protected override void OnFocused(bool focused)
    {
        if (!focused || mediaPlayer is not { IsPaused: true } || !IsExpiryTime()) return;
        KvWait.WaitSeconds(0.5f, Play);
        IsApplicationPause = false;
    }

    protected override void OnDestroyed()
    {
        if (mediaPlayer is not null) Destroy(mediaPlayer.Object);
        mediaPlayer = null;
        readyToPlayCallback = endCallback = null;
        if (File.Exists(StreamPath)) File.Delete(StreamPath);
        KvDef.RestoreAutoSleepSetting();
    }
}
