using Troupe.Client;
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;

namespace Troupe;

/// <summary>The title, the first start, and an account's move.</summary>
internal static class StartupScenarios
{
    public static void ScreenTitle(Driver game) => game.StartAtTitle().Wait(2);

    public static void DialogTitleMenu(Driver game) => game.StartAtTitle().Wait(2).Tap("menuButton");

    public static void DialogTransfer(Driver game) => game.StartAtTitle().Wait(2).Tap("menuButton", "takeoverDataButton")
        .Type("inputTextCode", "ABCDEFGHJK100000001").Type("inputTextPassword", "curtain42").Picture().Tap("btnOK").Picture("Confirm");

    public static void DialogTermsOfServiceConsent(Driver game) => game.StartAtTitle().Tap("titleButton", "common/new_data");

    public static void DialogTermsOfService(Driver game) => game.Start().Open(TERMS_OF_SERVICE);

    public static void DialogProducerRegist(Driver game) => game.Start().Open("Dialog/DialogProducerRegist");

    public static void DialogQuestion(Driver game) => game.Start().Open("Dialog/DialogQuestion");

    public static void DialogCloseAnnouncement(Driver game) => game.StartAtTitle().Open("Dialog/DialogCloseAnnouncement");

    public static void ScreenMaintenance(Driver game) => game.Start().Open(KvScreenDef.eSCREENPATHTYPE.MAINTENANCE, () =>
        KvScreenMaintenance.SetParameter(new()
        {
            action = KvAPIManager.c_ERROR_ACTION_SCHEDULED_MAINTENANCE, message = "ただいま、舞台の張りかえ中です。\n17時ごろに幕が上がります。",
        }));

    public static void ScreenAssetDownload(Driver game) => game.Start().Open(KvScreenDef.eSCREENPATHTYPE.ASSET_DOWNLOAD);

    public static void ScreenTransfer(Driver game) => game.Start().Open(KvScreenDef.eSCREENPATHTYPE.TRANSFER).Picture()
        .Tap("transfer/screen_button_show_settings").Type("inputTextPassword", "curtain42").Picture("Password")
        .Tap("btnOK").Picture("Code");
}
