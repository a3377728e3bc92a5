/*
 * Walks through the menu, settings, support and token screens, mostly as one chain of taps and
 * checks for each scenario. DesktopWithoutMessages and LegalPages break the chain, because they
 * reach into client objects between two steps.
 */
using Troupe.Client;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe;

/// <summary>The menu, the settings and the support.</summary>
internal static class MenuScenarios
{
    public static void ScreenMenu(Driver game) => game.Start(Who.Veteran).Tap("btnMenu").Picture("Top")
        .Tap("helpBtn").Expect("よくある質問").Picture("Help").Tap("よくある質問").Expect("ログインボーナスは");

    /// <summary>
    /// The knob is dragged 160 to the left with no vertical movement, and the voice is silenced by
    /// its mute button instead, so one picture shows both ways of changing a volume.
    /// </summary>
    public static void DialogSystemSettings(Driver game) => game.Start().Tap("btnMenu", "systemBtn")
        .Drag("bgmSlider > knob", -160, 0).Tap("voiceSlider > muteButton").Picture("Volumes")
        .Tap("notificationButton", "lpButton").Picture("Notifications");

    public static void DesktopWithoutMessages(Driver game)
    {
        game.Start().Tap("btnMenu", "systemBtn");
        // The device is replaced after the settings are open and before notificationButton is
        // tapped, so that the tap meets LocalNotificationEditor and brings up the alert.
        LocalNotificationManager.Device = new LocalNotificationEditor();
        game.Tap("notificationButton").Expect("system/notification_settings_alert").Picture("Told").Tap("common/ok_button");
    }

    public static void ScreenSystemConfig(Driver game) => game.Start().Open(SYSTEM_CONFIG).Tap("homeVoiceOffButton", "lpButton");

    public static void ScreenSupport(Driver game) => game.Start().Tap("btnMenu", "supportBtn").Wait(0.5).Picture("Top")
        .Tap("termsOfService").Back().Tap("copyRight").Picture("Rights").Back().Tap("frequentlyQuestions")
        .Picture("Offer").Tap("common/ok_button").Expect("ログインボーナスは").Back().Tap("questions", "questionBtn").Expect("困ったときは");

    public static void LegalPages(Driver game)
    {
        // The page is switched through the KvSwitchList itself, not by a tap. The wait before it
        // gives the list time to appear, and the one after it lets the new page settle before the
        // picture.
        game.Start().Open(SUPPORT).Wait(0.5).Find("pages").Get<KvSwitchList>()!
            .SwitchScreen((int)KvScreenSupportGroup.eSCREEN_INDEX.TERMS_OF_SERVICE);
        game.Wait(1).Picture("Top").Tap("support/terms_of_service").Expect("DialogTermsOfService");
    }

    public static void ScreenPlekoToken(Driver game) => game.Start().Open(PLEKO_TOKEN).Picture("Top").Tap("createTokenButton").Wait(0.5);
}
