/*
 * Plays a movie from a local server on the live streaming screen and checks when it halts, goes on
 * or gives way to the home screen. The test class is itself the game's API service and answers
 * with the announced programme, whose address points to the fake server. The constructor sets up
 * service, certificate and programme; a test may change them before Open asks for the screen.
 * After that it steers the player through its expiry, the hooks of the application or touches.
 */
using System.Text;
using SkiaSharp;
using Troupe.Client;
using Troupe.Engine;
using Troupe.Tests.NetTests;

namespace Troupe.Tests.AudioTests;

public sealed class LiveStreamTests : AudioTest, KvApiService
{
    private readonly FakeServer server = new();
    private readonly byte[] programme;
    /// <summary>
    /// Read when a request is answered, so a test can still replace it before it opens the screen.
    /// </summary>
    private KvResponseMovie announced;
    private string? cookie;

    public LiveStreamTests()
    {
        KvServiceLocator.I!.pApiService = this;
        // A bare home screen is enough, as the tests check just its name. This call passes markup
        // and does not use the Ship of AudioTest, which makes sheets.
        Ship("Screen/ScreenMyPage", "<Object anchor='fill'><KvScreen/></Object>");
        using var bitmap = new SKBitmap(32, 18);
        byte[] picture = bitmap.Encode(SKEncodedImageFormat.Jpeg, 80).ToArray();
        // One picture repeated a hundred times. The first test waits 12 seconds for the end, so a
        // longer movie needs a longer wait there.
        programme = MovieWriter.Write([.. Enumerable.Repeat(picture, 100)], 10, null);
        string certificate = Path.Combine(Files.DataFolder, "ca.pem");
        File.WriteAllText(certificate, server.CertificatePem);
        // The server has its own certificate, and the client has to know it before the first
        // connection.
        KvBuildSettings.I = new() { CertificateFile = certificate };
        server.Answer = request =>
        {
            // Keeps what the player sent, so that a test can compare it with the announced cookie.
            cookie = FakeServer.Header(request, "Cookie");
            return [.. Encoding.ASCII.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {programme.Length}\r\n\r\n"), .. programme];
        };
        announced = new() { url = server.Url + "programme", cookie = "ticket=\"7\"", expiresAt = Now + 20 };
    }

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Counts seconds on the game's clock, the one that expiry times are set against here.
    /// </summary>
    private static long Now => (long)(Time.Utc - DateTime.UnixEpoch).TotalSeconds;

    private static KvMediaPlayer Player => KvUIManager.GetCurrentScreen()!.GetBelow<KvMediaPlayer>()!;

    private static string Current => KvUIManager.GetCurrentScreen()!.ScreenName;

    private static void Open()
    {
        Rest();
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.LIVE_STREAMING, KvLoadingManager.eLOADTYPE.SCREEN);
        Rest();
    }

    /// <summary>
    /// Press and release fall into different frames at the same point, which makes a tap.
    /// </summary>
    private static void Touch()
    {
        Input.Inject(0, TouchPhase.Began, new(300, 300));
        Step();
        Input.Inject(0, TouchPhase.Ended, new(300, 300));
        Step();
    }

    [Fact]
    public void A_programme_plays_halts_when_it_expires_and_leads_home()
    {
        Open();
        // The cookie has to reach the server exactly as announced, quotation marks included.
        Assert.Equal(("ScreenLiveStream", true, announced.cookie), (Current, Player.IsPlaying(), cookie));
        var close = KvUIManager.GetCurrentScreen()!.GetBelow<KvButtonFast>(true)!.Object;
        Assert.False(close.Active);
        Touch();
        Assert.True(close.Active);
        Touch();
        Assert.False(close.Active);

        // An expiry in the past pauses the movie but keeps the screen, and a later one lets it go
        // on. Only the end of the movie leads home.
        Player.SetExpirationTime(Now - 1);
        Step(2);
        Assert.True(Player.IsPaused());
        Player.SetExpirationTime(Now + 60);
        Step(2);
        Assert.True(Player.IsPlaying());
        StepSeconds(12);
        Rest();
        Assert.Equal("ScreenMyPage", Current);
        Assert.Empty(Logged);
    }

    [Fact]
    public void A_minimised_game_halts_the_movie_until_it_has_the_keyboard_again()
    {
        Open();
        Scene.Tell(Hook.Paused, true);
        Scene.Tell(Hook.Paused, false);
        // The end of the pause alone must not resume the movie, even after a second; the focus
        // does that.
        StepSeconds(1);
        Assert.True(Player.IsPaused() && Player.IsApplicationPause);
        Scene.Tell(Hook.Focused, true);
        StepSeconds(0.6);
        Assert.True(Player.IsPlaying() && !Player.IsApplicationPause);

        // Left before the movie has gone on.
        Scene.Tell(Hook.Paused, true);
        Scene.Tell(Hook.Paused, false);
        Scene.Tell(Hook.Focused, true);
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.MY_PAGE, KvLoadingManager.eLOADTYPE.SCREEN_SHORT);
        Rest();
        StepSeconds(1);
        // The wait gives a resumption that was still due time to run after its screen has gone,
        // and it must not log anything.
        Assert.Empty(Logged);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_cannot_be_shown_leads_home(bool hasAddress)
    {
        server.Answer = _ => FakeServer.Reply(404, "");
        // Without this the address is valid but the server answers 404; with it there is no
        // address at all. Both ways end at home with a single logged line.
        if (!hasAddress) announced = default;
        Open();
        StepSeconds(2);
        Rest();
        Assert.Equal("ScreenMyPage", Current);
        Assert.Contains("movie", Assert.Single(Logged).Text);
    }

    /// <summary>
    /// Requests for the movie get the announced one and others an empty answer. It is posted, so it
    /// arrives after the call has returned.
    /// </summary>
    void KvApiService.ReqAPI<T>(KvAPIDef.eAPITYPE eApiType, Action<T>? cbOnSuccess, object? pRequestClass,
        Func<KvAPIError, bool>? cbOnError, Dictionary<string, string>? pHeaderDic) =>
        Background.Post(() => cbOnSuccess?.Invoke(announced is T answer ? answer : new T()));

    void KvApiService.ReqAPIParallel(KvAPICacheCluster pCaches) { }

    bool KvApiService.ReqLogin(Action? pCallback) => false;
}
