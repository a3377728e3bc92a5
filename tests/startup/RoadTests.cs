/*
 * Plays the way from the title to the home screen against a started server with a small world of
 * its own. Walk does the work: it steps the game, looks for the most urgent thing to tap and taps
 * it once it has stood still for a while. Tests hook into its taps and frames to stop or replace
 * the server at a chosen moment. Serve starts each server on the same data folder, so accounts
 * outlive a restart. The account test goes beyond the road and uses Tap and Write for single
 * steps.
 */
using SkiaSharp;
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using Troupe.Tests.ServerTests;
using Troupe.World;

namespace Troupe.Tests.StartupTests;

/// <summary>From the title to the home screen, through the real screens and on the real server.</summary>
public sealed class RoadTests : GameTest
{
    /// <summary>What there may be to tap, the most urgent first.</summary>
    private static readonly string[] Stations = ["common/ok_button", "common/agree", "common/new_data", "title/tap_to_start"];

    private readonly string folder = Directory.CreateTempSubdirectory("troupe-road-").FullName;
    private readonly WorldFolder world;
    private readonly TestClock clock = new();
    private Server.Server server;
    private int timePort;

    public RoadTests()
    {
        world = new(Path.Combine(folder, "world"));
        TestWorld.Write(world);
        using var bitmap = new SKBitmap(40, 30);
        byte[] picture = bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        // Four pictures for each idol and for the rare card, then the home background and the
        // navigator. All are 40 pixels wide, by which a test knows them again.
        foreach (string name in Enumerable.Range(1, TestWorld.Idols).Append(TestWorld.RareCard)
            .SelectMany(id => new[] { "thumbnail", "tanzaku", "standing", "mydesk" }
            .Select(kind => $"03_Card/{id}/01/{kind}.png")).Append(KvDef.c_MYPAGE_BACKGROUND_PATH).Append("Common/navigator.png"))
            Files.Write(Path.Combine(world.Assets, "Sprite", name), picture);
        // Port 0 leaves the choice to the system, and timePort is still 0 as well. The chosen time
        // port is kept, so that a later server opens the same one.
        server = Serve(0);
        timePort = server.TimePort;
        Begin();
    }

    public override void Dispose()
    {
        // The game ends before its server, and the server before the folder that holds its data.
        base.Dispose();
        server.Dispose();
        Directory.Delete(folder, true);
    }

    private static string Screen => KvUIManager.GetCurrentScreen() is { } screen ? screen.Object.Name : "";

    private Server.Server Serve(int port) => TestServer.Start(new ServerOptions
    {
        DataFolder = Path.Combine(folder, "server"), WorldFolder = world.Path, Port = port, TimePort = timePort, Clock = clock,
    });

    private void Begin()
    {
        // Ends a running game first, so that the same method serves as a second start. The build
        // settings must know the server before the start scene begins.
        EndGame();
        server.Introduce(KvBuildSettings.I);
        KvStartScene.Begin();
    }

    /// <summary>Does what a player would do, until the home screen is there.</summary>
    /// <param name="onTap">Called before each tap with what is tapped.</param>
    private void Walk(Action<string>? onTap = null, Action? onFrame = null, string onFailure = "common/retry")
    {
        string? seen = null;
        int since = 0;
        // The limit turns a road that is stuck into a failure that names the screen, the dialogs
        // and the log.
        for (int i = 0; i < 2000 && Screen != "ScreenMyPage"; i++)
        {
            onFrame?.Invoke();
            Step();
            // Touches would be lost while the barrier lies over the screen or the interface is
            // busy. Such frames neither count towards the wait nor reset it.
            if (KvUIManager.I!.objTopBarrier.Object.Active || !KvUIManager.I.InternalIsIdle()) continue;
            // The failure button goes before all stations, because what lies under its window
            // can't be used until it is answered.
            string? what = Stations.Prepend(onFailure).FirstOrDefault(Driver.Sees);
            // Only failures are shown above the busy sign.
            if (what != onFailure && KvLoadingManager.IsAnyLoadingObject()) continue;
            // Windows take a moment to grow.
            (seen, since) = (what, what == seen ? since + 1 : 0);
            // Tapped when the same thing has been seen in 15 further frames. The count then starts
            // anew, so a tap without effect is repeated after another 15.
            if (what is null || since < 15) continue;
            since = 0;
            onTap?.Invoke(what);
            Driver.Touch(what);
        }
        string dialogs = string.Join(", ", KvUIManager.GetCurrentDialogs()!.Select(x => x.Object.Name));
        Assert.True(Screen == "ScreenMyPage", $"the way ends at {Screen} {dialogs}\n{string.Join('\n', Logged.Select(x => x.Text))}");
    }

    [Fact]
    public void A_new_player_comes_home_and_comes_back_without_a_download()
    {
        var taps = new List<string>();
        Walk(taps.Add);
        // The first tap only opens the curtain.
        Assert.Equal(["title/tap_to_start", "title/tap_to_start", "common/new_data", "common/agree", "common/ok_button"], taps);
        Step(30);
        Assert.Equal(40, Driver.Find("charaImage").Get<Image>()!.Sprite!.Texture.Width);
        Assert.False(KvUIManager.IsDialogExistOnScreen());

        uint id = KvDef.GetUserID();
        var files = Directory.GetFiles(Files.DataFolder + "/Assets", "*", SearchOption.AllDirectories)
            .ToDictionary(x => x, File.GetLastWriteTimeUtc);
        Begin();
        taps.Clear();
        Walk(taps.Add);
        Assert.Equal(["title/tap_to_start", "title/tap_to_start"], taps);
        Assert.Equal(id, KvDef.GetUserID());
        // Unchanged write times prove that the second start has not written these files again.
        Assert.Equal(files, files.Keys.ToDictionary(x => x, File.GetLastWriteTimeUtc));
        Assert.Empty(Logged);
    }

    /// <summary>The old files are gone from the server: the player begins again at the title, with the new ones.</summary>
    [Fact]
    public void The_world_may_change_before_the_download()
    {
        // The client already knows the address, so the changed server must come back on the same
        // port.
        int port = new Uri(server.Url).Port;
        var taps = new List<string>();
        Walk(what =>
        {
            // Runs at the first tap of the OK button, before the touch itself: the client has its
            // lists by now but not yet the pictures.
            if (what == "common/ok_button" && !taps.Contains(what))
            {
                server.Dispose();
                foreach (string picture in Directory.GetFiles(world.Assets, "standing.png", SearchOption.AllDirectories))
                    File.AppendAllText(picture, "changed");
                server = Serve(port);
            }
            taps.Add(what);
        }, onFailure: "common/go_to_title");
        Assert.Contains("common/go_to_title", taps);
        Assert.All(Directory.GetFiles(KvDef.AssetsCstFilePath, "standing.png", SearchOption.AllDirectories),
            file => Assert.EndsWith("changed", File.ReadAllText(file)));
    }

    [Fact]
    public void An_account_moves_with_its_code()
    {
        Walk();
        Step(60);
        uint id = KvDef.GetUserID();
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.TRANSFER, KvLoadingManager.eLOADTYPE.SCREEN_SHORT);
        Step(60);
        Tap("transfer/screen_button_show_settings");
        // Seven characters are refused. The field keeps them, so writing "8" into it below makes
        // "secret78", which is accepted.
        Write("inputTextPassword", "secret7");
        Tap("btnOK");
        Assert.True(Driver.Sees("transfer/settings_error"));
        Write("inputTextPassword", "8");
        Tap("btnOK");
        Step(30);
        string code = Driver.Find("textCode").Get<Text>()!.Content;

        // Another machine.
        Files.DataFolder = Path.Combine(folder, "other");
        Begin();
        Step(180);
        Tap("menuButton");
        Tap("takeoverDataButton");
        Step(20);
        Write("inputTextCode", code);
        Write("inputTextPassword", "secret78");
        Tap("btnOK");
        Step(20);
        Tap("okButton");
        Step(60);
        Tap("closeButton");
        Step(60);
        // The title shows the number of the first machine's account, so the account has moved and
        // no new one was made.
        Assert.Equal($"ID:{id}", Driver.Find("V_USER_ID").Get<Text>()!.Content);
        Assert.Empty(Logged);
    }

    private void Tap(string what)
    {
        Driver.Touch(what);
        Step(20);
    }

    private void Write(string field, string text)
    {
        // The tap gives the field the focus, without which the text would go nowhere; Return ends
        // the entry.
        Tap(field);
        Input.InjectText(text);
        Step();
        Input.Inject(Key.Return);
        Step(2);
    }

    /// <summary>So many frames after a tap the server goes; it is back when the player tries again.</summary>
    [Theory]
    [InlineData("title/tap_to_start", 0), InlineData("common/agree", 0), InlineData("common/agree", 12), InlineData("common/agree", 33)]
    [InlineData("common/ok_button", 6), InlineData("common/ok_button", 30)]
    public void Without_a_server_the_road_waits_and_goes_on_after_a_retry(string station, int frames)
    {
        // The highest number means that the countdown has not begun.
        int port = new Uri(server.Url).Port, left = int.MaxValue;
        bool isGone = false;
        Walk(what =>
        {
            // The smaller value wins, so a second tap on the same station can't set a running
            // countdown back.
            if (what == station) left = Math.Min(left, frames);
            // Walk calls this before it touches the button, so the server is already there when
            // the client tries again.
            if (what == "common/retry") server = Serve(port);
        }, () =>
        {
            // With 12 frames, twelve calls count down and the thirteenth stops the server. After
            // that isGone protects the new server from the same fate.
            if (isGone || left == int.MaxValue || left-- > 0) return;
            server.Dispose();
            isGone = true;
        });
        // Without this the test would also pass if the player came home before the server went.
        Assert.True(isGone);
    }
}
