/*
 * Damages files between two runs of the game, or has calls refused, and then checks that the
 * player still gets somewhere useful. Spoil applies one damage to the files that match a pattern
 * while PowerCut holds the folder, and WalkHome then presses whatever the windows offer until a
 * home screen is reached. Where a copy survives, the player's name tells whether the same player
 * came back; where none does, the old file must be set aside.
 */
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe.Tests.ProgramTests;

/// <summary>Whatever happens to a file or a call, the player is not stranded.</summary>
public sealed class DamageTests : GameTest
{
    private const string Account = "game/LocalData/DefaultClass/Auth.json", Player = "server/players/100000001.json";
    private const string Name = "生きのこり";

    /// <summary>
    /// Emptied, cut to half, changed by one bit, and deleted. The first is also used by its index
    /// to empty a table, so it has to stay in front.
    /// </summary>
    private static readonly Action<string>[] Damages =
    [
        file => File.WriteAllBytes(file, []),
        file => File.WriteAllBytes(file, File.ReadAllBytes(file) is var bytes ? bytes[..(bytes.Length / 2)] : []),
        file => File.WriteAllBytes(file, Flipped(File.ReadAllBytes(file))),
        File.Delete,
    ];

    /// <summary>
    /// A pattern ending in a slash hits every file below such a path, any other the files whose
    /// path ends so. A file and its copy are separate cases, so one of the two stays whole.
    /// </summary>
    [Theory]
    [InlineData(Account), InlineData(Account + ".copy"), InlineData(Player), InlineData(Player + ".copy")]
    [InlineData("server/exchange.key"), InlineData("server/world.key"), InlineData("server/versions.json"), InlineData("server/port")]
    [InlineData("server/authority.pem"), InlineData("server/authority.key")]
    [InlineData("game/LocalData/UserClass/"), InlineData(KvDef.KeyRuleReadFlag + ".json"), InlineData("__seal")]
    [InlineData("__version_info.dat"), InlineData("_Versions/csts.cst"), InlineData("_Versions/Sprite.cst")]
    [InlineData("csts/cards.cst"), InlineData("csts/consts.cst"), InlineData("Assets/Sprite/MyPage/")]
    public void A_damaged_file_leaves_the_same_player_at_home(string files)
    {
        // The name is set before the start and serves as the mark by which the player is
        // recognised afterwards.
        Driver.Start(Who.Veteran, prepare: server => server.Player.Name = Name);
        int spoiled = 0;
        foreach (var damage in Damages)
        {
            Driver.PowerCut(folder => spoiled += Spoil(folder, files, damage));
            WalkHome();
            Assert.Equal(Name, Driver.Ask(server => server.Player.Name));
        }
        // One damage may find nothing, for instance after a deletion, but a pattern that never
        // matched would prove nothing.
        Assert.NotEqual(0, spoiled);
    }

    [Fact]
    public void Missing_and_empty_tables_are_fetched_from_where_the_server_is_now()
    {
        Driver.Start().PowerCut(folder =>
        {
            Spoil(folder, "csts/cards.cst", File.Delete);
            Spoil(folder, "csts/consts.cst", Damages[0]);
            Spoil(folder, "server/port", File.Delete);
            Spoil(folder, "server/world.key", File.Delete);
        });
        // Not one error window may appear, even though the port file is gone as well.
        Assert.Equal(0, WalkHome());
    }

    [Theory]
    [InlineData(Account, "title/account_lost"), InlineData(Player, "はじめからになります")]
    public void What_is_lost_with_its_copy_is_set_aside_and_told_of(string file, string words)
    {
        string aside = "";
        Driver.Start(prepare: server => server.Player.Name = Name).PowerCut(folder =>
        {
            // With both destroyed there is nothing to restore from, so a new player is expected.
            foreach (string lost in (string[])[file, file + ".copy"]) File.WriteAllText(Path.Combine(folder, lost), "damaged");
            aside = Path.Combine(folder, file + ".damaged");
        }).Touch("titleButton").Expect(words);
        WalkHome();
        Assert.NotEqual(Name, Driver.Ask(server => server.Player.Name));
        // The spoiled content is kept beside the file and not overwritten by the new one.
        Assert.Equal("damaged", File.ReadAllText(aside));
    }

    [Theory]
    [InlineData(KvAPIManager.c_ERROR_ACTION_CANCEL), InlineData(KvAPIManager.c_ERROR_ACTION_RETRY)]
    public void Cancelling_the_call_by_which_a_screen_loads_leads_back(string action)
    {
        // The refusal is planted before the screen is requested, so the call made while it loads
        // meets it.
        Driver.Start().Open(TRANSFER).Refuse(KvAPIDef.eAPITYPE.MYDESK, new Refusal(400, action, "だめです"));
        KvUIManager.ReqScreen(MY_PAGE, KvLoadingManager.eLOADTYPE.SCREEN);
        // The old screen has to come back and still obey the back key, which the last check proves
        // by its being left.
        Driver.Expect("だめです").Tap("common/cancel_button").Expect("ScreenTransfer").Back().Rest();
        Assert.NotEqual(TRANSFER, KvUIManager.GetCurrentScreenPathType());
    }

    [Theory]
    [InlineData(KvAPIDef.eAPITYPE.LOGIN), InlineData(KvAPIDef.eAPITYPE.GET_CARDS), InlineData(KvAPIDef.eAPITYPE.MYDESK)]
    public void Cancelling_a_call_on_the_way_in_leads_to_a_title_that_works(KvAPIDef.eAPITYPE kind) => Driver.Start().Kill()
        .Refuse(kind, new Refusal(400, KvAPIManager.c_ERROR_ACTION_CANCEL, "だめです"))
        .Touch("titleButton").Expect("だめです").Tap("common/cancel_button").Expect("ScreenTitle").LogIn().GoHome();

    [Theory]
    [InlineData("debug_config.txt"), InlineData("/song001"), InlineData("RhythmSE.acb")]
    public void A_song_begins_whatever_has_happened_to_its_files(string files)
    {
        Driver.Start();
        // A first song with whole files shows that it can begin at all before anything is spoiled.
        BeginSong();
        foreach (var damage in Damages)
        {
            // Stricter than for the player's files: each single damage has to find something.
            Driver.PowerCut(folder => Assert.NotEqual(0, Spoil(folder, files, damage))).LogIn(BLANK);
            BeginSong();
        }

        void BeginSong() => Driver.Open(BLANK).RequestSong(1, ZrDef.eDIFFICULTY.DEBUT).UntilSong();
    }

    private static byte[] Flipped(byte[] bytes)
    {
        // An empty file has no byte to change and stays as it is. Otherwise one bit in the middle
        // changes and the length does not, so a check of size alone would miss it. The array is
        // changed in place.
        if (bytes.Length > 0) bytes[bytes.Length / 2] ^= 1;
        return bytes;
    }

    /// <summary>
    /// Answers how many files matched, so that callers can tell a survived damage from one that
    /// never happened.
    /// </summary>
    private static int Spoil(string folder, string files, Action<string> damage)
    {
        var found = Directory.GetFiles(folder, "*", SearchOption.AllDirectories)
            .Where(file => files.EndsWith('/') ? file.Contains(files) : file.EndsWith(files)).ToList();
        foreach (string file in found)
        {
            // The driver links the first download to the world, which other tests are reading.
            if (new FileInfo(file).LinkTarget is not null) Files.Write(file, File.ReadAllBytes(file));
            damage(file);
        }
        return found.Count;
    }

    /// <summary>Takes whatever way on a window offers, and answers how many errors it met.</summary>
    private int WalkHome()
    {
        // The order is a preference: where a window offers both, the title is chosen before OK. A
        // window with none of these makes First throw, which fails the test.
        string[] ways = ["common/go_to_title", "buttonOK", "common/ok_button", "common/new_data", "agreeBtn"];
        int errors = 0;
        static bool IsIn() => KvUIManager.GetCurrentScreenPathType() is MY_PAGE or LOGIN_BONUS or NEW_CARD;
        // Reaching a home screen is not enough while an error window still lies over it.
        for (int turn = 0; !IsIn() || KvDialogErrorMessageWindow.IsShown(); turn++)
        {
            // Ends an endless round of windows after 60 turns or the third error, and tells what
            // was logged.
            Assert.True(turn < 60 && errors < 3, $"no way home: {string.Join('\n', Logged.Select(entry => entry.Text))}");
            // Counted on each turn that sees the window, so one that will not close soon ends the
            // walk.
            if (KvDialogErrorMessageWindow.IsShown()) errors++;
            if (KvUIManager.IsDialogExistOnScreen()) Driver.Wait(0.5).Touch(ways.First(Driver.Sees));
            else if (Driver.IsAtRest && Driver.Sees("ScreenTitle")) Driver.TapAt(Screen.Size.X / 2, Screen.Size.Y / 2);
            Driver.Wait(1);
        }
        Driver.GoHome();
        // The damage has left its entries in the log; they would otherwise turn up in the message
        // of the next walk.
        Logged.Clear();
        return errors;
    }
}
