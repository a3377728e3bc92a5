/*
 * Brings a screen, dialog or loading display up inside the running game, filled with sample
 * content. Show first walks the game to a suitable screen, then requests the template. Many
 * dialogs take their input from static setters, so the actions in Before run ahead of the request;
 * those in After need the dialog's instance and run behind it. Both tables are keyed by dialog
 * kind, and a dialog found in neither opens with nothing staged. When a picture is wanted, Show
 * ends by handing over to TemplateShow.SaveShot.
 */
using Troupe.Client;
using Troupe.Engine;
using static Troupe.Client.KvDialogDef;

namespace Troupe;

/// <summary>
/// Screens and dialogs as a maintainer wants to see them: in the running game, with something in them. What a caller would
/// hand to a dialog stands here, one line for each.
/// </summary>
internal static class Samples
{
    /// <summary>
    /// Prefixes of template paths, by which NeedsGame and Show tell the kinds apart.
    /// </summary>
    private const string DialogFolder = "Dialog/", LoadingFolder = "Loading/";

    /// <summary>What is staged before a dialog opens.</summary>
    private static readonly Dictionary<eDIALOGPATHTYPE, Action> Before = new()
    {
        [eDIALOGPATHTYPE.MESSAGE_WINDOW_SS] = () => StageWindow("おしらせ", "幕が上がるまで、あと少しです。"),
        [eDIALOGPATHTYPE.MESSAGE_WINDOW_SM] = () => StageWindow("ライブの準備", "ユニットの編成を保存しますか？\n保存すると、前の編成にはもどせません。"),
        [eDIALOGPATHTYPE.MESSAGE_WINDOW_SL] = () => StageWindow("今日のできごと", "朝の練習、昼の取材、夜の舞台。\n今日も一日、おつかれさまでした。\nあしたもよろしくお願いします。"),
        [eDIALOGPATHTYPE.REWARD_ITEM_LIST_WINDOW] = () =>
        {
            KvDialogRewardItemListWindow.SetParam("クリア報酬", "はじめてのクリア、おめでとうございます！", null);
            foreach (var (id, type, num) in Rewards) KvDialogRewardItemListWindow.AddItem(id, type, num);
        },
        [eDIALOGPATHTYPE.ITEM_LIST_WINDOW] = () =>
        {
            KvDialogItemListWindow.SetParam("まとめて受け取り", "次の品物を受け取ります。よろしいですか？");
            foreach (var (id, type, num) in Rewards) KvDialogItemListWindow.AddItem(id, type, num);
            KvDialogCommonWindowBase.AddButton(false, "common/cancel_button", KvDialogCommonWindowBase.Close);
            KvDialogCommonWindowBase.AddButton(true, "common/ok_button", KvDialogCommonWindowBase.Close);
        },
        [eDIALOGPATHTYPE.ERROR] = () =>
            KvDialogError.SetInputParameter(KvScreenDef.eSCREENPATHTYPE.MY_PAGE, "エラー", "舞台のしたくに手間どっています。\nもう一度お試しください。"),
        [eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW] = StageError,
        [eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW_M] = StageError,
        [eDIALOGPATHTYPE.LIVE_RESUME] = () =>
        {
            // Texts and buttons are set separately, as in StageWindow; both have to be in place
            // before the dialog is requested.
            KvDialogLiveResume.SetCodes("ライブの再開", "中断したライブがあります。\nつづきから演奏しますか？");
            StageButtons();
        },
        [eDIALOGPATHTYPE.WEB_VIEW_INFORMATION] = () =>
            KvDialogWebViewInformation.SetParameter(KvDef.GetHelpUrlFromConsts("data_transfer_help_id"), KvLocalizeCode.c_MENU__HELP, false),
        [eDIALOGPATHTYPE.REWARD_SINGLE] = () => KvDialogRewardSingle.SetInputParam(Rewards[0].Id, Rewards[0].Type, 3, null),
        [eDIALOGPATHTYPE.SINGLE_ITEM_RECEVED] = () =>
        {
            KvDialogSingleItemReceived.SetText("交換完了", "次の品物と交換しました。");
            KvDialogSingleItemReceived.SetItem(Rewards[1].Id, Rewards[1].Type, 5);
        },
        [eDIALOGPATHTYPE.ITEM_DETAIL] = () =>
            KvDialogItemDetail.SetParameter(Items[0], 12, KvDef.GetCurrentClientTime() + 7 * 24 * 3600),
        [eDIALOGPATHTYPE.SELECTABLE_ITEM_LIST] = () => KvDialogSelectableItemList.SetInputParam(
            new([.. Items.Take(8).Select(Own)], result => result.GetDialog().CloseDialog())
            {
                pCanUseItem = item => item.GetQuantity() != 4,
            }),
        [eDIALOGPATHTYPE.GET_PRESENT] = StagePresents,
        [eDIALOGPATHTYPE.RECEIVE_PRESENT] = () => KvDialogReceivePresent.SetInputParam($"{Items[0].name} ×3"),
        [eDIALOGPATHTYPE.RELEASE_SONG] = () => StageSong(KvMasterManager.GetMasterData<KvMasterSong>().Keys.ToArray(), 0),
        [eDIALOGPATHTYPE.RELEASE_LIVE_COSTUME] = () => KvDialogReleaseLiveCostume.SetInputParameter(
            [.. KvMasterManager.GetMasterData<KvMasterCharacterLiveCostume>().Keys.Take(4)], null),
        [eDIALOGPATHTYPE.INPUT_ANSWER_FORM] = () => KvDialogInputAnswerForm.SetInputParameter(new Riddle()),
        [eDIALOGPATHTYPE.MOVIE_PLAYER] = () => KvDialogMoviePlayer.SetUrl("Movie/programme.movie"),
        [eDIALOGPATHTYPE.IMAGE] = () => KvDialogImage.SetInputParam("相関図", "Unit/01/relationship.png"),
        [eDIALOGPATHTYPE.FULL_SCREEN_IMAGE] = () => KvDialogFullScreenImage.SetFullScreenImage(
            KvMasterManager.GetMasterData<KvMasterCard>().Values.Last(card => card.rarity == (int)KvDef.eRARITY.SSR), true),
    };

    /// <summary>What is handed over once the dialog stands.</summary>
    private static readonly Dictionary<eDIALOGPATHTYPE, Action> After = new()
    {
        [eDIALOGPATHTYPE.IMAGE_DESCRIPTION] = () => KvDialogImageDescription.I!.SetImageDescriptionData(
        [
            new(Resources.Load<Sprite>("Common/Title/KeyVisual"), "拍に合わせて、光の輪にふれてください。"),
            new(Resources.Load<Sprite>("Common/Title/Logo"), "長い音は、おわりまで離さずに。\n離すときも、拍に合わせて。"),
            new(null, "まちがえても、歌はつづきます。"),
        ], true),
        [eDIALOGPATHTYPE.REWARD_ACQUISITION] = () =>
            KvDialogRewardAcquisition.I!.SetParameter(Resources.Load<Sprite>("Common/Title/Logo"), $"{Items[0].name} ×3"),
    };

    /// <summary>
    /// Reads the master data at each use. The tables above hold lambdas, so nothing is looked up
    /// until a dialog is actually staged, after the walk through the game.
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
    /// Makes varied stock out of the index. The third argument runs 1, 4, 7 and so on, and the
    /// second item's 4 is the very quantity that the selectable list refuses, so a disabled entry
    /// can be seen too. Every third item, from the first on, gets 0 as its time; the others get
    /// 90000 times the index from now, which is 25 hours for index 1 if counted in seconds.
    /// </summary>
    private static KvUserItem Own(KvMasterItems item, int i) =>
        new((ulong)i + 1, (int)item.keyId, 3 * i + 1, i % 3 == 0 ? 0 : KvDef.GetCurrentClientTime() + 90000 * i);

    /// <summary>A question for the answer form.</summary>
    private sealed class Riddle : KvDialogInputAnswerFormDomainBase
    {
        public override string GetTitle() => "なぞなぞ";

        public override string GetDescription() => "幕が上がると見えて、下がると見えなくなるものは？";

        /// <summary>
        /// Does nothing with the answer, since the form is only there to be looked at.
        /// </summary>
        public override void Answer(string pStr) { }
    }

    /// <summary>
    /// Compares prefixes only, by exact characters and case; whether such a template exists is not
    /// checked.
    /// </summary>
    public static bool NeedsGame(string template) =>
        template.StartsWith(KvUIManager.c_BASE_SCREEN_PATH, StringComparison.Ordinal) || template.StartsWith(DialogFolder, StringComparison.Ordinal)
        || template.StartsWith(LoadingFolder, StringComparison.Ordinal);

    /// <summary>
    /// Tries loading displays first, then whatever lies outside the dialog folder, then dialogs.
    /// The order matters: the second test only rules out dialogs, so a loading template that came
    /// to it would be treated as a screen.
    /// </summary>
    public static async Task Show(Options options)
    {
        string template = options.Show!;
        // The position in the list of paths doubles as the eLOADTYPE value further down, so list
        // and enum have to keep the same order. A template that is not in the list gives -1 and
        // falls through to the next branch.
        if (KvLoadingManager.I!.loadingTemplatePath.IndexOf(template) is >= 0 and var display)
        {
            await Guide.WalkTo(KvScreenDef.eSCREENPATHTYPE.MY_PAGE);
            // Sets a progress of 63 out of 100, so the display is seen partly filled.
            KvLoadingManager.SetProgress(63, 100);
            KvLoadingManager.ShowLoading((KvLoadingManager.eLOADTYPE)display);
        }
        else if (!template.StartsWith(DialogFolder, StringComparison.Ordinal))
        {
            var screen = KvScreenDef.GetScreenPassType(template);
            // Walks to the screen of the kind found for the path. If that kind's own path differs
            // from the template, the walk has ended elsewhere, and the template is then requested
            // directly by its path.
            await Guide.WalkTo(screen);
            // Not every screen has a kind by which the game knows it.
            if (KvScreenDef.GetScreenPath(screen) != template) KvUIManager.ReqScreen(template, KvLoadingManager.eLOADTYPE.SCREEN_SHORT);
        }
        else
        {
            await Guide.WalkTo(KvScreenDef.eSCREENPATHTYPE.MY_PAGE);
            var dialog = GetDialogPassType(template);
            // Has to come before the request, because the dialog is to find its texts, items and
            // buttons already set.
            if (Before.TryGetValue(dialog, out var stage)) stage();
            // This dialog is requested with an object that names the asset to download, not by its
            // template path.
            if (dialog == eDIALOGPATHTYPE.COMMON_ASSET_DOWNLOAD) KvDialogCommonAssetDownload.ReqDialog(new(
                new KvMetaDataAssetDownloadRequest(typeof(KvAssetMetaData), ["Movie/programme.movie"]), null));
            else KvUIManager.ReqDialog(template);
            // The actions in After go through the dialog's static instance I, so they rely on the
            // request above having created it.
            if (After.TryGetValue(dialog, out var hand)) hand();
        }
        // SaveShot waits for the chosen delay, writes the picture and quits the loop. Without a
        // shot the sample simply stays open.
        if (options.Shot is not null) await TemplateShow.SaveShot(options);
    }

    private static void StagePresents()
    {
        foreach (var (id, type, num) in Rewards) KvDialogGetPresent.AddItem(id, type, num);
    }

    /// <summary>As after a live: three songs are announced one after the other, then come the presents.</summary>
    private static void StageSong(int[] songs, int index) => KvDialogReleaseSong.SetInputParam(songs[index], () =>
    {
        // Stages the next dialog before requesting it below. Starting from 0, the callbacks of
        // songs 0 and 1 each stage another song, and that of song 2 stages the presents; the array
        // therefore needs at least three songs.
        if (index < 2) StageSong(songs, index + 1);
        else StagePresents();
        // Makes the same choice as the lines above, so the kind requested matches what was just
        // staged.
        KvUIManager.ReqDialog(index < 2 ? eDIALOGPATHTYPE.RELEASE_SONG : eDIALOGPATHTYPE.GET_PRESENT);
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
    /// Adds a pair of buttons that both merely close the dialog, so pressing OK in a sample saves
    /// or resumes nothing.
    /// </summary>
    private static void StageButtons()
    {
        KvDialogCommonWindowBase.AddButton(false, "common/cancel_button", KvDialogCommonWindowBase.Close);
        KvDialogCommonWindowBase.AddButton(true, "common/ok_button", KvDialogCommonWindowBase.Close);
    }
}
