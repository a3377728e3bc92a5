/*
 * Plays the ways into the game: the title with its menu and dialogs, maintenance and the end of
 * service, asset download, and the transfer of an account. The methods share no state. Each begins
 * with Start or StartAtTitle on the Driver it is given and chains its steps from there, so a step
 * relies on the screen that the step before it left open. Expect names a text or screen that must
 * turn up, and Picture names a view to keep.
 */
using Troupe.Client;
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;

namespace Troupe;

/// <summary>The title, the first start, and an account's move.</summary>
internal static class StartupScenarios
{
    public static void ScreenTitle(Driver game) => game.StartAtTitle().Wait(2);

    /// <summary>
    /// The day passes while the title is open, so the login that follows falls on a later date than
    /// the start did.
    /// </summary>
    public static void Overnight(Driver game) =>
        game.Start().Open(KvScreenDef.eSCREENPATHTYPE.TITLE).Pass(TimeSpan.FromDays(1)).LogIn().GoHome();

    /// <summary>Whoever has no player yet reads how one comes here.</summary>
    public static void DialogTitleMenu(Driver game) => game.StartAtTitle().Wait(2).Tap("menuButton").Picture()
        .Tap("faqButton").Picture("Offer").Tap("common/ok_button").Expect("よくある質問").Picture("Questions")
        .Drag("content", 0, 600).Picture("QuestionsEnd").Tap("くわしいやり方へ").Expect("データの引っ越し").Picture("Move")
        .Drag("content", 0, 600).Picture("MoveEnd").Back().Tap("contactButton", "questionBtn").Expect("お問い合わせ");

    /// <summary>
    /// Both fields are filled before the first picture, and btnOK then leads to the second. The
    /// scenario goes no further than that confirmation.
    /// </summary>
    public static void DialogTransfer(Driver game) => game.StartAtTitle().Wait(2).Tap("menuButton", "takeoverDataButton")
        .Type("inputTextCode", "ABCDEFGHJK100000001").Type("inputTextPassword", "curtain42").Picture().Tap("btnOK").Picture("Confirm");

    public static void DialogTermsOfServiceConsent(Driver game) => game.StartAtTitle().Wait(2)
        .Tap("titleButton").Rest().Picture("NewOrNot").Tap("common/new_data");

    public static void DialogTermsOfService(Driver game) => game.Start().Open(TERMS_OF_SERVICE);

    public static void DialogProducerRegist(Driver game) => game.Start().Open("Dialog/DialogProducerRegist");

    public static void DialogQuestion(Driver game) => game.Start().Open("Dialog/DialogQuestion");

    public static void DialogCloseAnnouncement(Driver game) => game.StartAtTitle().Open("Dialog/DialogCloseAnnouncement");

    /// <summary>
    /// The action and message go straight to the screen through the callback of Open, with no
    /// Switch on the server as in ServiceEnded.
    /// </summary>
    public static void ScreenMaintenance(Driver game) => game.Start().Open(KvScreenDef.eSCREENPATHTYPE.MAINTENANCE, () =>
        KvScreenMaintenance.SetParameter(new()
        {
            action = KvAPIManager.c_ERROR_ACTION_SCHEDULED_MAINTENANCE, message = "ただいま、舞台の張りかえ中です。\n17時ごろに幕が上がります。",
        }));

    /// <summary>A player reads who she was; a machine without one has nobody to tell of.</summary>
    public static void ScreenUserInformation(Driver game) => game.Start(Who.Veteran).Switch(new()
    {
        Maintenance = KvAPIManager.c_ERROR_ACTION_SERVICE_HAS_ENDED,
        Message = "{user_name}さん、長いあいだありがとうございました。\n払いもどしには、つぎの内容をお知らせください。\n\n"
            + "ID：{user_id}\n有償のあかり石：{stone_paid}個\n連携トークン：{pleko_token}",
    }).Touch("btnMenu").Expect("あかつきPさん").Rest().Picture("Home").Tap("formButton").Expect("困ったときは").Back()
        .Tap("backButton").Touch("titleButton").Expect("あかつきPさん");

    /// <summary>
    /// The switch is thrown once the title already stands, so it is the touch on titleButton that
    /// meets the ended service. Expect looks for the opening words of the message only.
    /// </summary>
    public static void ServiceEnded(Driver game) => game.StartAtTitle()
        .Switch(new() { Maintenance = KvAPIManager.c_ERROR_ACTION_SERVICE_HAS_ENDED, Message = "ご愛顧ありがとうございました。" })
        .Touch("titleButton").Expect("ご愛顧");

    public static void ScreenAssetDownload(Driver game) => game.Start().Open(KvScreenDef.eSCREENPATHTYPE.ASSET_DOWNLOAD);

    /// <summary>
    /// Opens the screen from within a started game, where DialogTransfer begins at the title and
    /// types a code.
    /// </summary>
    public static void ScreenTransfer(Driver game) => game.Start().Open(KvScreenDef.eSCREENPATHTYPE.TRANSFER).Picture()
        .Tap("transfer/screen_button_show_settings").Type("inputTextPassword", "curtain42").Picture("Password")
        .Tap("btnOK").Picture("Code");
}
