using Kv.Filters;
using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.AppTests;

public class GroundTests : GameTest
{
    private sealed class Divisible(int by, List<int>? asked = null) : IFilter<int>
    {
        public bool Match(int value)
        {
            asked?.Add(value);
            return value % by == 0;
        }
    }

    [Fact]
    public void Waits_end_after_their_time_and_survive_a_failing_callback()
    {
        KvWait.Initialize();
        KvWait.StopAll();
        var done = new List<string>();
        KvWait.WaitFrame(0, () => done.Add("0"));
        KvWait.WaitFrame(1, () => throw new InvalidOperationException("on purpose"));
        KvWait.WaitFrame(1, () => KvWait.WaitFrame(0, () => done.Add("inner")));
        var paused = KvWait.WaitFrame(1, () => done.Add("paused"));
        KvWait.Pause(paused);
        KvWait.Stop(KvWait.WaitFrame(0, () => done.Add("stopped")));
        KvWait.Update();
        Assert.Equal(["0"], done);
        KvWait.Update();
        Assert.Equal(["0"], done);
        KvWait.Resume(paused);
        KvWait.Update();
        Assert.Equal(["0", "inner"], done);
        KvWait.Update();
        Assert.Equal(["0", "inner", "paused"], done);
        Assert.Single(Logged);

        KvWait.WaitSeconds(0.1f, () => done.Add("seconds"));
        KvWait.Release(0.1f, () => done.Add("release"));
        KvWait.StopAll();
        Time.Scale = 0;
        Step();
        for (int i = 0; i < 6; i++) KvWait.Update();
        Assert.Equal("release", done[^1]);
        Assert.DoesNotContain("seconds", done);
    }

    [Fact]
    public void Files_are_written_whole_read_in_portions_and_never_overwritten_unasked()
    {
        string path = Files.DataFolder + "/deep/down/file";
        byte[] bytes = new byte[70000];
        Random.Shared.NextBytes(bytes);
        Assert.True(KvFile.WriteAllBytes(path, bytes, false));
        Assert.True(KvFile.WriteAllBytes(path, [1], false));
        Assert.False(KvFile.WriteAllBytes(path + "/below", [1]));
        var request = KvFileAsync.ReadAllBytes(path);
        Step(3);
        Assert.False(request.isDone);
        Step();
        Assert.Equal(bytes, request.bytes);
        var missing = KvFileAsync.ReadAllBytes(path + "2");
        Step(2);
        Assert.Equal((false, true, 0), (missing.isDone, missing.isFailed, Scene.TopObjects.Count));
    }

    [Fact]
    public void Settings_for_lives_are_made_with_their_usual_values_and_filled_from_what_the_file_says()
    {
        KvDebugConfig.s_CONFIG_FILE_PATH = "";
        string path = Files.DataFolder + "/debug_config.txt";
        Assert.True(KvDebugConfig.LoadConfig().enable3D);
        Assert.Contains("\"specMode\":0", File.ReadAllText(path));
        File.WriteAllText(path, """{"autoPlay":true}""");
        var config = KvDebugConfig.LoadConfig();
        Assert.True(config.autoPlay && config.rhythmSeFlg);
        KvDebugConfig.s_CONFIG_FILE_PATH = "";
    }

    [Fact]
    public void A_mistake_in_the_program_settings_is_told_with_the_file()
    {
        string path = Files.DataFolder + "/client.json";
        File.WriteAllText(path, """{"NtpPort":7}""");
        var settings = new KvBuildSettings();
        settings.Load(path);
        Assert.Equal((7, "127.0.0.1"), (settings.NtpPort, settings.NtpHost));
        File.WriteAllText(path, """{"NtpPrt":7}""");
        Assert.Contains(path, Assert.Throws<FormatException>(() => settings.Load(path)).Message);
    }

    [Fact]
    public void Filters_stop_at_the_first_answer()
    {
        var asked = new List<int>();
        int[] numbers = [1, 2, 3, 4, 6, 12];
        Assert.Equal([6, 12], numbers.FilterBy(new AndFilter<int>([new Divisible(2), new Divisible(3, asked)])));
        Assert.Equal([2, 4, 6, 12], asked);
        Assert.Equal([2, 3, 4, 6, 12], numbers.FilterBy(new OrFilter<int>([new Divisible(2), new Divisible(3)])));
        Assert.Equal(numbers, numbers.FilterBy(new OrFilter<int>([])));
    }

    [Theory, InlineData("https://example.com/a b", true), InlineData("file:///etc/passwd", false), InlineData("screen:x", false)]
    [InlineData("https://", false), InlineData("-h", false), InlineData("javascript:alert(1)", false)]
    public void Only_web_addresses_reach_the_browser(string address, bool opens)
    {
        KvDef.OpenUrl(address);
        Assert.Equal(opens ? 0 : 1, Logged.Count);
        Assert.Equal(opens, Desktop.LastOpened == "https://example.com/a%20b" && Logged.Count == 0);
    }

    [Fact]
    public void Wiping_keeps_what_the_patterns_find_and_does_nothing_with_a_wrong_one()
    {
        foreach (string file in new[] { "Master/a", "Assets/b", "keep.txt", "go.txt" })
            Files.Write($"{Files.DataFolder}/{file}", "x");
        Assert.ThrowsAny<ArgumentException>(() => KvDef.ClearUserData(["("], null));
        Assert.Equal(4, Directory.GetFileSystemEntries(Files.DataFolder).Length);
        KvDef.ClearUserData(["keep"], ["Master"]);
        Assert.Equal(["Master", "keep.txt"],
            Directory.GetFileSystemEntries(Files.DataFolder).Select(Path.GetFileName).Order(StringComparer.Ordinal));
    }
}
