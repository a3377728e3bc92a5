/*
 * Stages shared dialogs, one scenario method for each, so that they can be shown without playing
 * up to them. As a rule a method starts the game through the Driver and hands Open a dialog path
 * with a callback that puts the input into static members of the dialog's class. Where the input
 * goes to a live instance instead, the method requests the dialog first and fills it afterwards.
 * The private helpers hold texts, buttons and rewards that several dialogs have in common, and
 * read the master data only once a game has been started. LoadingDisplays and DialogGlobalMenu
 * open no dialog path, but show loading displays and the menu.
 */
using Troupe.Client;
using Troupe.Engine;
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;

namespace Troupe;

/// <summary>The dialogs that all features share, each with what a caller would hand to it.</summary>
internal static class DialogsScenarios
{
    /// <summary>
    /// The three message windows differ here only in path and length of text. They share
    /// StageWindow, because KvDialogMessageWindow takes the input for all three.
    /// </summary>
    public static void DialogMessageWindowSS(Driver game) =>
        game.Start().Open(MESSAGE_WINDOW_SS, () => StageWindow("おしらせ", "幕が上がるまで、あと少しです。"));

    public static void DialogMessageWindowSM(Driver game) => game.Start().Open(MESSAGE_WINDOW_SM,
        () => StageWindow("ライブの準備", "ユニットの編成を保存しますか？\n保存すると、前の編成にはもどせません。"));

    public static void DialogMessageWindowSL(Driver game) => game.Start().Open(MESSAGE_WINDOW_SL,
        () => StageWindow("今日のできごと", "朝の練習、昼の取材、夜の舞台。\n今日も一日、おつかれさまでした。\nあしたもよろしくお願いします。"));

    public static void DialogRewardItemListWindow(Driver game) => game.Start().Open(REWARD_ITEM_LIST_WINDOW, () =>
    {
        // The header is set on its own, then AddItem is called once for each reward, so the window
        // shows as many rows as Rewards has entries.
        KvDialogRewardItemListWindow.SetParam("クリア報酬", "はじめてのクリア、おめでとうございます！", null);
        foreach (var (id, type, num) in Rewards) KvDialogRewardItemListWindow.AddItem(id, type, num);
    });

    public static void DialogItemListWindow(Driver game) => game.Start().Open(ITEM_LIST_WINDOW, () =>
    {
        KvDialogItemListWindow.SetParam("まとめて受け取り", "次の品物を受け取ります。よろしいですか？");
        foreach (var (id, type, num) in Rewards) KvDialogItemListWindow.AddItem(id, type, num);
        // This window takes its buttons from the common window base, so they have to be staged
        // beside its own texts and items.
        StageButtons();
    });

    public static void DialogError(Driver game) => game.Start().Open(ERROR, () =>
        KvDialogError.SetInputParameter(KvScreenDef.eSCREENPATHTYPE.MY_PAGE, "エラー", "舞台のしたくに手間どっています。\nもう一度お試しください。"));

    /// <summary>
    /// Both error windows, this one and the M variant, read the same static input, hence the one
    /// StageError for two paths.
    /// </summary>
    public static void DialogErrorMessageWindow(Driver game) => game.Start().Open(ERROR_MESSAGE_WINDOW, StageError);

    public static void DialogErrorMessageWindowM(Driver game) => game.Start().Open(ERROR_MESSAGE_WINDOW_M, StageError);

    public static void DialogLiveResume(Driver game) => game.Start().Open(LIVE_RESUME, () =>
    {
        KvDialogLiveResume.SetCodes("ライブ再開", "中断したライブがあります。\nつづきから演奏しますか？");
        // StageButtons does not fit here, because the dialog offers two ways to go on besides
        // cancelling. All three buttons only close the dialog, so no live is resumed from this
        // scenario; HomeScenarios.DialogLiveResume reaches the dialog through a live that was
        // really broken off.
        KvDialogCommonWindowBase.AddButton(false, "common/cancel_button", KvDialogCommonWindowBase.Close);
        KvDialogCommonWindowBase.AddButton(true, "live/resume_in_2d", KvDialogCommonWindowBase.Close);
        KvDialogCommonWindowBase.AddButton(true, "live/resume_in_3d", KvDialogCommonWindowBase.Close);
    });

    public static void DialogWebViewInformation(Driver game) => game.Start().Open(WEB_VIEW_INFORMATION, () =>
        KvDialogWebViewInformation.SetParameter(KvDef.GetHelpUrlFromConsts("data_transfer_help_id"), KvLocalizeCode.c_MENU__HELP, false));

    /// <summary>
    /// Takes id and type from the first reward, 1001 and "Item", but passes its own count of 3 in
    /// place of the 12000 held there. Reordering Rewards changes what this dialog and
    /// DialogSingleItemReceived show.
    /// </summary>
    public static void DialogRewardSingle(Driver game) =>
        game.Start().Open(REWARD_SINGLE, () => KvDialogRewardSingle.SetInputParam(Rewards[0].Id, Rewards[0].Type, 3, null));

    public static void DialogSingleItemReceived(Driver game) => game.Start().Open(SINGLE_ITEM_RECEVED, () =>
    {
        KvDialogSingleItemReceived.SetText("交換完了", "次の品物と交換しました。");
        KvDialogSingleItemReceived.SetItem(Rewards[1].Id, Rewards[1].Type, 5);
    });

    /// <summary>
    /// The last argument lies 7 * 24 * 3600 = 604800 seconds after the client's present time, so it
    /// is a week ahead whenever the scenario runs.
    /// </summary>
    public static void DialogItemDetail(Driver game) =>
        game.Start().Open(ITEM_DETAIL, () => KvDialogItemDetail.SetParameter(Items[0], 12, KvDef.GetCurrentClientTime() + 7 * 24 * 3600));

    /// <summary>
    /// Own gives the eight items the quantities 1, 4, 7, 10, 13, 16, 19 and 22. The filter turns
    /// down a quantity of 4, so just the second item cannot be used and both states appear in one
    /// list. Choosing an item only closes the dialog.
    /// </summary>
    public static void DialogSelectableItemList(Driver game) => game.Start().Open(SELECTABLE_ITEM_LIST, () =>
        KvDialogSelectableItemList.SetInputParam(new([.. Items.Take(8).Select(Own)], result => result.GetDialog().CloseDialog())
        {
            pCanUseItem = item => item.GetQuantity() != 4,
        }));

    public static void DialogGetPresent(Driver game) => game.Start().Open(GET_PRESENT, StagePresents);

    public static void DialogReceivePresent(Driver game) =>
        game.Start().Open(RECEIVE_PRESENT, () => KvDialogReceivePresent.SetInputParam($"{Items[0].name} ×3"));

    /// <summary>
    /// Hands over the keys of all songs and begins at index 0. StageSong reads the indexes 0 to 2
    /// as the dialogs are closed, so the master data must hold at least three songs.
    /// </summary>
    public static void DialogReleaseSong(Driver game) =>
        game.Start().Open(RELEASE_SONG, () => StageSong([.. KvMasterManager.GetMasterData<KvMasterSong>().Keys], 0)).Wait(1.5);

    public static void DialogReleaseLiveCostume(Driver game) => game.Start().Open(RELEASE_LIVE_COSTUME, () =>
        KvDialogReleaseLiveCostume.SetInputParameter(
            [.. KvMasterManager.GetMasterData<KvMasterCharacterLiveCostume>().Keys.Take(4)], null));

    /// <summary>
    /// The dialog asks a domain object for its texts and gives the answer back to it; Riddle plays
    /// that part. The field name is spelt as the lookup needs it, so correcting the spelling here
    /// alone would make Type miss the field.
    /// </summary>
    public static void DialogInputAnswerForm(Driver game) => game.Start()
        .Open(INPUT_ANSWER_FORM, () => KvDialogInputAnswerForm.SetInputParameter(new Riddle())).Type("inputFeild", "ぶたい");

    public static void DialogJobQuestDetail(Driver game) => game.Start().Open(JOB_QUEST_DETAIL);

    public static void DialogMoviePlayer(Driver game) => game.Start()
        .Open(MOVIE_PLAYER, () => KvDialogMoviePlayer.SetUrl("Movie/programme.movie")).Tap("buttonOK").Wait(2);

    public static void DialogImage(Driver game) =>
        game.Start().Open(IMAGE, () => KvDialogImage.SetInputParam("相関図", "Unit/01/relationship.png"));

    /// <summary>
    /// Picks by rarity and not by id, so the scenario survives changes to the card list. Last
    /// throws if there is no SSR card at all.
    /// </summary>
    public static void DialogFullScreenImage(Driver game) => game.Start().Open(FULL_SCREEN_IMAGE, () =>
        KvDialogFullScreenImage.SetFullScreenImage(
            KvMasterManager.GetMasterData<KvMasterCard>().Values.Last(card => card.rarity == (int)KvDef.eRARITY.SSR), true));

    public static void DialogImageDescription(Driver game)
    {
        // The data goes to the instance I, which the dialog request has to bring into being. That
        // is why this does not use Open with a callback, and why SetImageDescriptionData must stay
        // below ReqDialog.
        game.Start();
        KvUIManager.ReqDialog(IMAGE_DESCRIPTION);
        KvDialogImageDescription.I!.SetImageDescriptionData(
        [
            new(Resources.Load<Sprite>("Common/Title/KeyVisual"), "拍に合わせて、光の輪にふれてください。"),
            new(Resources.Load<Sprite>("Common/Title/Logo"), "長い音は、おわりまで離さずに。\n離すときも、拍に合わせて。"),
            new(null, "まちがえても、歌はつづきます。"),
        ], true);
    }

    public static void DialogRewardAcquisition(Driver game)
    {
        game.Start();
        KvUIManager.ReqDialog(REWARD_ACQUISITION);
        KvDialogRewardAcquisition.I!.SetParameter(Resources.Load<Sprite>("Common/Title/Logo"), $"{Items[0].name} ×3");
    }

    public static void DialogCommonAssetDownload(Driver game)
    {
        game.Start();
        // This dialog has a request method of its own that takes the download along, so neither
        // Open nor a separate staging step is used. The request names a single file, the same
        // movie that DialogMoviePlayer plays.
        KvDialogCommonAssetDownload.ReqDialog(
            new(new KvMetaDataAssetDownloadRequest(typeof(KvAssetMetaData), ["Movie/programme.movie"]), null));
    }

    public static void DialogGlobalMenu(Driver game) => game.Start()
        .Tap("btnIdolList", nameof(KvGlobalMenu) + " > " + nameof(KvButtonFast));

    public static void LoadingDisplays(Driver game)
    {
        game.Start();
        // The position in loadingTemplatePath is cast to the load type, so the order of the paths
        // has to match the values of eLOADTYPE, counted from 0.
        foreach (var (kind, template) in KvLoadingManager.I!.loadingTemplatePath.Index())
        {
            // Clears the display of the round before, so that each picture shows one kind only.
            // The progress is set before showing, and 63 of 100 leaves a bar visibly part full.
            KvLoadingManager.HideAllLoading();
            KvLoadingManager.SetProgress(63, 100);
            KvLoadingManager.ShowLoading((KvLoadingManager.eLOADTYPE)kind);
            game.Wait(1.5).Picture(Path.GetFileName(template));
        }
    }

    /// <summary>
    /// Builds a new array from the master data at each access. The scenarios read it inside a
    /// staging callback or after Start; a static field would be filled at a time that no scenario
    /// controls.
    /// </summary>
    private static KvMasterItems[] Items => [.. KvMasterManager.GetMasterData<KvMasterItems>().Values];

    /// <summary>One of each kind.</summary>
    private static (int Id, string Type, int Num)[] Rewards =>
    [
        (1001, "Item", 12000), (10001, "Item", 3), (1, "Card", 1), (4, "Point", 250), (1, "Song", 1), (1, "Medal", 1),
        (1, "Memorial::Card", 1), (10, "Memorial::CustomItem", 1),
        (KvMasterManager.GetMasterData<KvMasterCharacterLiveCostume>().Keys.First(), "Character::LiveCostume", 1),
    ];

    /// <summary>
    /// Makes an owned item out of a master item and its place in the list. Place 0 gives id 1,
    /// quantity 1 and time 0; place 1 gives id 2, quantity 4 and a time 90000 ahead; place 2 gives
    /// id 3, quantity 7 and 180000 ahead; place 3 has time 0 again. So items with and without a
    /// time stand side by side.
    /// </summary>
    private static KvUserItem Own(KvMasterItems item, int i) =>
        new((ulong)i + 1, (int)item.keyId, 3 * i + 1, i % 3 == 0 ? 0 : KvDef.GetCurrentClientTime() + 90000 * i);

    /// <summary>A question for the answer form.</summary>
    private sealed class Riddle : KvDialogInputAnswerFormDomainBase
    {
        public override string GetTitle() => "なぞなぞ";

        public override string GetDescription() => "幕が上がると見えて、下がると見えなくなるものは？";

        /// <summary>
        /// Drops the answer, so sending the form changes nothing in the game.
        /// </summary>
        public override void Answer(string pStr) { }
    }

    /// <summary>
    /// Serves DialogGetPresent directly and also ends the chain of songs in StageSong, so a change
    /// here shows in both.
    /// </summary>
    private static void StagePresents()
    {
        foreach (var (id, type, num) in Rewards) KvDialogGetPresent.AddItem(id, type, num);
    }

    /// <summary>As after a live: three songs are announced one after the other, then come the presents.</summary>
    private static void StageSong(int[] songs, int index) => KvDialogReleaseSong.SetInputParam(songs[index], () =>
    {
        // Runs when a song's dialog is done, and stages the next input before the request below
        // asks for its dialog. From index 0 it stages song 1, then song 2, and at index 2 the
        // presents. The closure keeps its own index, so the chain ends after three songs.
        if (index < 2) StageSong(songs, index + 1);
        else StagePresents();
        // Repeats the test above, because the path must fit what was just staged: a song for
        // RELEASE_SONG, presents for GET_PRESENT.
        KvUIManager.ReqDialog(index < 2 ? RELEASE_SONG : GET_PRESENT);
    });

    private static void StageWindow(string title, string body)
    {
        KvDialogMessageWindow.SetTexts(title, body);
        StageButtons();
    }

    private static void StageError()
    {
        KvDialogErrorMessageWindow.SetTexts("通信に失敗しました。\nもう一度お試しください。");
        StageButtons();
    }

    /// <summary>
    /// Cancel is added before OK, and both only close the window. Windows that need other buttons,
    /// such as the one for resuming a live, add their own and leave this out.
    /// </summary>
    private static void StageButtons()
    {
        KvDialogCommonWindowBase.AddButton(false, "common/cancel_button", KvDialogCommonWindowBase.Close);
        KvDialogCommonWindowBase.AddButton(true, "common/ok_button", KvDialogCommonWindowBase.Close);
    }
}
