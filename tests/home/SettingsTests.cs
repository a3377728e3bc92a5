/*
 * Taps through the settings menu, the account takeover and the help pages as a player would, then
 * reads the audio manager, local data and disk to see what was kept. Mute changes the playing
 * volume at once, while the stored one, read through Music, moves only with the save button.
 * Driver comes from GameTest and carries the client and its server, so the steps in a chain depend
 * on their order.
 */
using Troupe.Client;
using Troupe.Engine;
using Troupe.Server;

namespace Troupe.Tests.HomeTests;

/// <summary>What the settings keep, and where the support leads.</summary>
public sealed class SettingsTests : GameTest
{
    private static float Music => KvUIAudioPlayer.GetLocalVolumeData(KvUIAudioPlayer.eVOLUME_TYPE.OUTGAME).bgmVolume;

    [Fact]
    public void Only_what_is_saved_stays_and_it_outlives_a_kill()
    {
        Driver.Start().Tap("btnMenu", "systemBtn", "bgmSlider > muteButton");
        Assert.Equal(0, KvAudioManager.GetVolume(KvAudioManager.eAUDIOTYPE.BGM));
        // Both switches are tapped and then left with Back, which must drop the taps together with
        // the mute.
        Driver.Tap("notificationButton", "staminaButton").Back();
        Assert.Equal(0.7f, Music);

        // Saving from the volumes leaves the switches as they were.
        Driver.Tap("systemBtn").Drag("bgmSlider > knob", -160, 0).Tap("saveSettingsButton");
        // The fallback is the opposite of what is expected, so an answer that merely echoed it
        // would fail.
        Assert.True(KvLocalDataManager.Get(KvDef.KeyStaminaNotification, false));
        Driver.Tap("systemBtn", "notificationButton", "lpButton", "saveSettingsButton").Restart();
        // The drag of -160 took 0.4 off the 0.7, and the restart shows that the value comes from
        // storage.
        Assert.Equal(0.3f, Music);
        Assert.False(KvLocalDataManager.Get(KvDef.KeyLpNotification, true));
    }

    [Fact]
    public void Who_takes_another_account_over_has_neither_the_old_ones_volumes_nor_her_song_and_week()
    {
        const string password = "sesame77";
        Driver.Start().Tap("btnMenu", "systemBtn", "bgmSlider > muteButton", "saveSettingsButton");
        // The copied Visit holds a newly added player, so the code belongs to another account
        // while the client stays logged in as the first.
        string code = Driver.Ask(server =>
        {
            var other = server.Visit with { Player = server.Visit.Players.Add(server.Now) };
            server.Get<Welcome>().Prepare(other.Player, server.Now);
            return server.Get<Accounts>()
                .IssueTransferCode(other, new() { password = password, password_confirmation = password }).linkCode;
        });
        string run = Path.Combine(KvDefinedPathSetter.PersistentDataPath, Kv.Work.PersistentWorkContextRepository.FileName);
        // Planted leftovers of the old account; the takeover has to delete both files.
        foreach (string left in new[] { ZrDef.GetSerializePath(), run }) File.WriteAllText(left, "hers");
        // The password is typed in full-width characters and must still match the plain one that
        // was set.
        Driver.Kill().Tap("menuButton", "takeoverDataButton").Type("inputTextCode", code).Type("inputTextPassword", "ｓｅｓａｍｅ７７")
            .Tap("btnOK", "okButton").Expect("transfer/transfer_success_title");
        Assert.Equal((0.7f, false, false),
            (KvAudioManager.GetVolume(KvAudioManager.eAUDIOTYPE.BGM), File.Exists(ZrDef.GetSerializePath()), File.Exists(run)));
    }

    [Fact]
    public void Questions_are_answered_in_the_game_and_without_a_player_unless_a_browser_trusts_the_server()
    {
        Driver.StartAtTitle().Tap("menuButton", "faqButton", "common/ok_button").Expect("ログインボーナスは").Back()
            .Tap("contactButton", "questionBtn").Expect("困ったときは");
        // The pages up to here were shown without a single call to the server.
        Assert.Empty(Driver.Calls);
        KvDef.OpenServerPage("https://example.com/faq");
        Assert.Equal("https://example.com/faq", Desktop.LastOpened);
        // With no certificate file a relative page goes to the desktop browser under the server's
        // address; an absolute address went there unchanged even before.
        KvBuildSettings.I.CertificateFile = "";
        KvDef.OpenServerPage("faq");
        Assert.Equal(KvBuildSettings.I.ServerUrl + "faq", Desktop.LastOpened);
    }
}
