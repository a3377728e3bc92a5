using Troupe.Client;
using Troupe.Engine;

namespace Troupe.Tests.AppTests;

/// <summary>What a player can send when the game breaks.</summary>
public sealed class LogFileTests : GameTest
{
    private readonly string folder = Path.Combine(Files.DataFolder, "logs");

    private string Read() => File.ReadAllText(Path.Combine(folder, KvLogFile.FileName));

    [Fact]
    public void What_goes_wrong_is_told_once_and_with_where_the_player_was()
    {
        using (new KvLogFile(folder))
        {
            KvCrashReport.SetLastScreenData("ScreenHome");
            for (int i = 0; i < 1000; i++) Log.Warning($"frame {i} is late");
            Log.Exception(new InvalidOperationException("no idol stands there"));
            KvCrashReport.SetLastScreenData("ScreenIdol");
            Log.Error("nobody sings");
        }
        string log = Read();
        foreach (string once in (string[])["frame 0 is late", "(for the 1000th time)", "no idol stands there", "Last Screen: ScreenHome", "Last Screen: ScreenIdol"])
            Assert.Equal(2, log.Split(once).Length);
        Assert.True(log.IndexOf("nobody sings", StringComparison.Ordinal) < log.IndexOf("ScreenIdol", StringComparison.Ordinal));

        for (int run = 0; run < 3; run++)
            using (new KvLogFile(folder)) Log.Plain("the next run");
        Assert.StartsWith(log, Read());
        Assert.Equal(4, Read().Split("the next run").Length);
    }

    [Fact]
    public void It_does_not_grow_without_end_and_a_folder_that_cannot_be_written_hurts_nobody()
    {
        using (new KvLogFile(folder))
            for (int i = 0; i < 500; i++) Log.Warning(new string((char)('あ' + i), 5000));
        Assert.InRange(new DirectoryInfo(folder).GetFiles().Sum(file => file.Length), 1 << 20, 5 << 19);

        using (new KvLogFile(Path.Combine(folder, KvLogFile.FileName))) Log.Warning("lost");
        Assert.All(Logged, entry => Assert.DoesNotContain("Exception", entry.Text));
    }

    [Fact]
    public void Names_and_secrets_are_left_out()
    {
        KvUserData.Init(1);
        KvUserData.GetUserDataCommon().UpdateName("みさき");
        string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        foreach (var (text, shown) in new[]
        {
            ($"{home}/troupe/engine/Loop.cs:line 5", "~/troupe/engine/Loop.cs:line 5"),
            ($"no /media/{Environment.UserName}/disk", "no /media/…/disk"),
            ("みさきさん has no card 100010203", "…さん has no card 100010203"),
            ("https://anna:pass@host:7443/api/live?code=ABC#x is late", "https://…@host:7443/api/live… is late"),
            ("Could not convert string to integer: sesame. Path 'password', line 1.", "Could not convert string to integer: …. Path 'password', line 1."),
            ("The input string 'sesame' was not in a correct format.", "The input string '…' was not in a correct format."),
            ("Error converting value \"sesame\" to type 'System.Int32'.", "Error converting value \"…\" to type 'System.Int32'."),
            ("code HKWPTRND100000001, device 0f8fad5b-d9cb-469f-a165-70867728950e", "code …, device …"),
            (KvBuildSettings.I.ClientVersionSecret, "…"),
            ("at KvScreenMarathonTopOfTheEvent.OnStarted in card_portrait_10010011", "at KvScreenMarathonTopOfTheEvent.OnStarted in card_portrait_10010011"),
        }) Assert.Equal(shown, KvPrivacy.Hide(text));
    }
}
