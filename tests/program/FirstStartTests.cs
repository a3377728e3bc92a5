/*
 * Plays the real game once from an empty start into a song, and checks separately that no camera
 * is left over from the display shown while the world is made. The first test hands its script to
 * Game and blocks in Run until the script quits the loop; Keep notes each station and saves its
 * picture on the way. The log, the flag and the list of stations are judged only after that.
 */
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.ProgramTests;

/// <summary>
/// The whole game as ./play starts it, in its window, by the clock, with the whole sample world. A picture of each station
/// stays in .build/stations.
/// </summary>
public sealed class FirstStartTests : GameTest
{
    private static readonly string Build = Path.Combine(Files.ShippedFolder, "../.build");

    /// <summary>Kept between runs, since it takes long to make.</summary>
    private static readonly string Data = Path.Combine(Build, "played"), Pictures = Path.Combine(Build, "stations");

    private readonly List<string> stations = [];

    [Fact]
    public void A_new_player_comes_from_the_first_start_into_a_song()
    {
        // Only the game's and the server's folders go, so what else lies in the played folder is
        // used again.
        foreach (string old in new[] { Path.Combine(Data, "game"), Path.Combine(Data, "server"), Pictures })
            if (Directory.Exists(old)) Directory.Delete(old, true);
        bool sung = false;
        new Game(new Options { Data = Path.GetFullPath(Data), Song = 1 }, game =>
        {
            game.LogIn(station: () => Keep(game, Sight.Place!.Name)).GoHome();
            Keep(game, "ScreenMyPage");
            Keep(game.RequestSong(1, ZrDef.eDIFFICULTY.PRO).UntilSong().Wait(8), "Song");
            // A software renderer must count as low hardware and go without FXAA, and any other
            // the reverse.
            Assert.Equal((Renderer.IsSoftware, !Renderer.IsSoftware),
                (ZethLiveManager.IsHardwareSpec_LOW(), ZethLiveManager.I!.effectCamera!.Get<ZlFXAA>() is { Enabled: true }));
            // Set last, so it tells a finished way from a loop that ended early.
            sung = true;
            Loop.Quit();
        }).Run();
        Assert.Equal([], Logged.Select(entry => entry.Text));
        Assert.True(sung, $"the way ends after {string.Join(", ", stations)}");
        // A station may be kept more than once, so only the order of first visits counts.
        Assert.Equal(
            ["ScreenTitle", "DialogMessageWindowSM", "DialogTermsOfServiceConsent", "DialogCommonAssetDownload", "ScreenMyPage", "Song"],
            stations.Distinct());
    }

    [Fact]
    public void The_game_finds_no_camera_of_what_was_shown_while_its_world_was_made()
    {
        var made = new TaskCompletionSource();
        Camera? found = null;
        var begun = Begin();
        Step(90);
        Assert.NotNull(Camera.Main);
        made.SetResult();
        Step(2);
        Assert.True(begun.IsCompletedSuccessfully);
        Assert.Null(found);

        async Task Begin()
        {
            await Preparation.ShowWhile(made.Task);
            // Read straight after the wait ends, at the first moment the game itself could look
            // for a camera.
            found = Camera.Main;
        }
    }

    private void Keep(Driver game, string station)
    {
        // Added before the picture is written, so numbering begins at 1, as in 1-ScreenTitle.png.
        stations.Add(station);
        game.Wait(1);
        Files.Write(Path.Combine(Pictures, $"{stations.Count}-{station}.png"), Screen.ToPng(Screen.Read()));
    }
}
