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
        foreach (string old in new[] { Path.Combine(Data, "game"), Path.Combine(Data, "server"), Pictures })
            if (Directory.Exists(old)) Directory.Delete(old, true);
        bool sung = false;
        new Game(new Options { Data = Path.GetFullPath(Data) }, async () =>
        {
            _ = GiveUp();
            await Guide.WalkTo(KvScreenDef.eSCREENPATHTYPE.MY_PAGE, Keep);
            await Keep("ScreenMyPage");
            KvSongOpener.Open(1, ZrDef.eDIFFICULTY.PRO, bResume: false);
            await Frames.Until(ZethRhythmManager.GetStartedFlag);
            await Frames.RealSeconds(8);
            await Keep("Song");
            sung = true;
            Loop.Quit();
        }).Run();
        Assert.Equal([], Logged.Select(entry => entry.Text));
        Assert.True(sung, $"the way ends after {string.Join(", ", stations)}");
        Assert.Equal(["ScreenTitle", "DialogMessageWindowSM", "DialogTermsOfServiceConsent", "DialogCommonAssetDownload", "ScreenMyPage", "Song"],
            stations.Distinct());
    }

    private async Task Keep(string station)
    {
        stations.Add(station);
        await Frames.RealSeconds(1);
        await Frames.End();
        Files.Write(Path.Combine(Pictures, $"{stations.Count}-{station}.png"), Screen.ToPng(Screen.Read()));
    }

    /// <summary>A way that leads nowhere must not hold up the other tests.</summary>
    private static async Task GiveUp()
    {
        await Frames.RealSeconds(300);
        Loop.Quit();
    }
}
