/*
 * Lets the player choose a song and a difficulty for a marathon's live and starts it with the
 * event deck. SetMarathonId has to be called before the screen is requested, as the song request
 * and the level are read from it. OnCreated starts the music and then the song request, whose
 * answer builds the song selector; OnStarted connects the buttons to that selector and so needs it
 * to exist. The static handovers outlive the screen: the live is only peeked at and stays, while
 * the start callback and the kept song choice are taken by one visit.
 */
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The songs of a marathon's live over the event deck. Who leaves keeps the live for later.</summary>
public class KvScreenMarathonEventLiveTop : Component
{
    /// <summary>
    /// Read with Peek, so it still answers while the live runs and after it, until SetMarathonId
    /// replaces it.
    /// </summary>
    private static readonly KvHandover<(int MarathonId, int LiveLevelId)> s_live = new((-1, 1));
    private static readonly KvHandover<Action?> s_onStart = new();
    /// <summary>
    /// Filled by KeepChoice before a detour. With nothing left there, a visit begins without a
    /// given song and on DEBUT.
    /// </summary>
    private static readonly KvHandover<(KvSongSet? Song, KvPlayType Type)> s_choice =
        new((null, KvPlayType.CreateDifficulty(ZrDef.eDIFFICULTY.DEBUT)));

    [Set] public KvScreen thisScreen;
    [Set] public SceneObject groupLeft, appealTimeParent;
    [Set] public Text totalAllParamText;
    [Set] public KvDeckMemberIconList deckMemberList;
    [Set] public KvLiveStartButton liveStartButton;
    [Set] public KvButtonFast liveRetentionButton, performanceButton, changeCostumeButton, liveSettingButton;

    private KvMusicSelect musicSelect = null!;
    private Action? onStart;
    /// <summary>
    /// The copy that the costume dialog works on. Deck makes a new copy at each read, so the edited
    /// one has to be held here to be saved; null until the dialog is first opened.
    /// </summary>
    private KvUserDeck? deckToDress;

    /// <summary>A copy of the one that she has last worked with.</summary>
    private static KvUserDeck Deck =>
        KvUserData.GetUserDecks().GetClonedDecks(KvUserDecks.Category.Marathon)[KvLocalDataManager.Get(KvDef.KeyEventDeckIndex, 0)];

    /// <param name="sLiveLevelId">The row of the level at which the live was reached.</param>
    public static void SetMarathonId(int sMarathonId, int sLiveLevelId) => s_live.Leave((sMarathonId, sLiveLevelId));

    /// <summary>Runs once, when the screen next starts.</summary>
    public static void SetCallbackOnStart(Action? callback) => s_onStart.Leave(callback);

    public static int GetPlayingMarathonId() => s_live.Peek().MarathonId;

    /// <summary>After the result: to the appeal time that the live has won, else to the top.</summary>
    public static void GoOnAfterLive() => KvUIManager.ReqScreen(
        KvScreenMarathonAppealTime.IsElectedAppealTime() ? eSCREENPATHTYPE.EVENT_APPEAL_TIME : eSCREENPATHTYPE.MARATHON_TOP);

    protected override void OnCreated()
    {
        // Taken at creation but run as the last step of OnStarted, when the buttons, the deck and
        // the title are set up.
        onStart = s_onStart.Take();
        // The steps form a chain: the music's callback requests the songs, and the loading ends
        // only in the innermost callback of RequestSongs. A path that breaks the chain has to end
        // the loading itself if the screen is still there.
        KvLoadingManager.SetLoadingProcessOnAwake(() =>
            KvUIAudioPlayer.RequestBgm(KvUIAudioPlayer.eBGM_TYPE.SONG, RequestSongs, Object.Name));
    }

    protected override void OnStarted()
    {
        liveStartButton.Connect(musicSelect, StartLive);
        liveStartButton.Refresh();
        liveRetentionButton.OnClickUp(AskToLeave);
        // KeepChoice is called at the click, so ComeBack carries the song and difficulty that
        // stand when the settings open, not those from the start of the screen.
        liveSettingButton.OnClickUp(() =>
            KvDialogLiveSetting.Open(new KvLiveSettingParamAtMarathonEventLiveTop(s_live.Peek().MarathonId, s_live.Peek().LiveLevelId)
            {
                ComeBack = KeepChoice(),
            }));
        performanceButton.OnClickUp(OpenPerformances);
        changeCostumeButton.OnClickUp(OpenCostumes);
        KvUIScreenTitle.Load(Object, KvLocalizeCode.c_MARATHON__EVENTLIVE_TITLE, null, KvDef.eSCREEN_TITLE_TYPE.TITLE_AND_HELP)
            .SetBackButtonActive(false);
        KvUIScreenHeader.Load(Object, KvDef.eHEADER_TYPE.EVENT, _ => KvScreenPurchaseShop.OpenFromHere(KeepChoice()));
        // The empty handler leaves the back key without effect, in line with the hidden back
        // button: the way out leads through liveRetentionButton and its question.
        thisScreen.OnBackKeyPressed(() => { });

        deckMemberList.SetDeckMemberData(Deck);
        // Without a current song the icons are given song id 0; later changes reach them through
        // CbSongChanged.
        deckMemberList.SetSongId(musicSelect.GetCurrentSong()?.sSongID ?? 0);
        totalAllParamText.ShowPlain(KvDeckUtility.GetDeckTotalParam(Deck).GetTotalAllParam());
        if (KvEventContainer.I.LatestMarathonDetail!.user.marathon.appealTime is var time && time.GetRemainingTime() > TimeSpan.Zero)
            KvAppealTimeWindow.ShowAppealTimeWindow(
                appealTimeParent, time.totalAdditionalPercent, time.GetRemainingTime().TotalSeconds,
                KvAppealTimeWindow.eWINDOW.LARGE_ONLY_TIME);
        onStart?.Invoke();
    }

    /// <summary>Saves the chosen costumes, which otherwise happens when their dialog closes.</summary>
    protected override void OnQuit() => SaveCostumes();

    protected override void OnDestroyed()
    {
        // StartLive raises this barrier and nothing else here lowers it, so without this line it
        // would outlast the screen.
        KvUIManager.EnableTopBarrier(false);
        KvCommonBgManager.I?.HideImageBackground();
    }

    private void RequestSongs() => KvAPIManager.ReqAPI<KvResponseSong>(KvAPIDef.eAPITYPE.SONG_GET, songs =>
    {
        // The answer may come after the player has left; the selector must not be built into a
        // destroyed screen.
        if (IsDestroyed) return;
        KvLoadingManager.SetProgress(1, 2);
        musicSelect = KvMusicSelect.Load(groupLeft, CbSongChanged);
        musicSelect.SetMusicInfoUi(KvMusicSelect.eMUSICINFO_UI_TYPE.EVENT_LIVE);
        musicSelect.SetEventLiveLevel(KvEventContainer.I.SearchEventLiveLevel(s_live.Peek().LiveLevelId));
        // Both callbacks are registered before the list is created, so that a change of difficulty
        // or filter during its creation also refreshes the start button.
        musicSelect.SetOnPlayTypeChanged(_ => liveStartButton.Refresh());
        musicSelect.SetFilteredCallback(_ => liveStartButton.Refresh());
        // Taken, not peeked at, so that a choice kept for a detour counts for one return and does
        // not come back on later visits.
        var (song, type) = s_choice.Take();
        musicSelect.SetMusicList(songs, type, () =>
        {
            if (IsDestroyed) return;
            musicSelect.CreateMusicList(song, type);
            KvLoadingManager.EndLoading();
        });
    }, new KvRequestSongAll
    {
        user_id = KvDef.GetUserID(), targetType = KvDef.GetStringFromLiveType(KvDef.eLIVE_TYPE.MARATHON_EVENT),
        targetId = GetPlayingMarathonId(),
    });

    /// <summary>What makes the next visit begin with the song and the difficulty that are chosen now.</summary>
    private Action KeepChoice()
    {
        // Read now and not inside the returned action, because the selector may be gone with its
        // screen when the action runs.
        var choice = (musicSelect.GetCurrentSong(), musicSelect.GetCurrentPlayType());
        return () => s_choice.Leave(choice);
    }

    private void CbSongChanged(KvSongSet pSongSet)
    {
        // A song without a background picture leaves the one shown before in place.
        if (pSongSet.pBackgroundSprite != null) KvCommonBgManager.I!.ShowImageBackground(pSongSet.pBackgroundSprite);
        liveStartButton.Refresh();
        deckMemberList.SetSongId(pSongSet.sSongID);
    }

    private static void StartLive(KvSongSet pSongSet, KvPlayType pPlayType)
    {
        // Held once, so that the check, the motivation table and the live's parameters all speak
        // of the same copy.
        var deck = Deck;
        // Checked before the barrier goes up, so that after the message the player can still use
        // the screen.
        if (deck.IsNotSetEssentialCards())
        {
            KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_DECKEDIT__DIALOG_TITLE, KvLocalizeCode.c_MARATHON__LIVE_ASKS_FOR_FIVE);
            KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__OK_BUTTON, KvDialogCommonWindowBase.Close);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
            return;
        }
        KvUIManager.EnableTopBarrier(true);
        int marathonId = GetPlayingMarathonId();
        // The motivation table gives every card the maximum. ToDictionary throws on a repeated
        // key, hence DistinctBy: a deck with card ids 7, 7, 8, 9 and 10 yields four entries. The
        // way on after the result is a static method, so it does not depend on this screen still
        // existing.
        var param = new KvScreenZethLiveParam
        {
            eLiveType = KvDef.eLIVE_TYPE.MARATHON_EVENT, eLiveDifficulty = pPlayType.GetDifficulty(), pCurrentSong = pSongSet.pMaster,
            pMotivationDict = deck.GetCards().DistinctBy(card => card.cardId)
                .ToDictionary(card => card.cardId, float (_) => KvDef.MaxMotivationNum),
            pUserDeck = deck, pUserKizunaList = [.. KvUserData.GetUserKizunas().kizunas], sEventId = marathonId,
            cbAfterResult = GoOnAfterLive,
        };
        // Done before the start, so that the deletion cannot reach data of the live that begins
        // below.
        KvDef.DeleteLivePlayingData();
        KvZethLiveStarter.StartZethLive(
            new KvMarathonEventZethLiveStarter(param, marathonId), KvLoadingManager.eLOADTYPE.SCREEN_LIVE_PREPARATION);
    }

    private static void AskToLeave()
    {
        KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_MARATHON__LIVE_JOIN_DIALOG_TITLE, KvLocalizeCode.c_MARATHON__LIVE_JOIN_DIALOG_BODY);
        KvDialogCommonWindowBase.AddButton(false, KvLocalizeCode.c_COMMON__CANCEL_BUTTON, KvDialogCommonWindowBase.Close);
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__OK_BUTTON, () =>
        {
            KvDialogCommonWindowBase.Close();
            // Only the screen changes; no request gives up the live, and s_live keeps its value.
            KvUIManager.ReqScreen(eSCREENPATHTYPE.MARATHON_TOP);
        });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }

    private static void OpenPerformances()
    {
        KvDialogPerformanceList.SetDeckDara(Deck);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.PERFORMANCE_LIST);
    }

    private void OpenCostumes()
    {
        const KvDialogDef.eDIALOGPATHTYPE dialog = KvDialogDef.eDIALOGPATHTYPE.DECK_ASSIGNMENTS_LIVE_COSTUME_CHANGE_5;
        // The assignment inside the argument gives the dialog and deckToDress the same instance,
        // so SaveCostumes sees what was edited, whether the dialog closes or the app quits first.
        KvDialogDeckAssignmentsCostumeChange.SetInputParameter(new(deckToDress = Deck, SaveCostumes), dialog);
        KvUIManager.ReqDialog(dialog);
    }

    private void SaveCostumes()
    {
        // Null means that the dialog was never opened, so there is nothing to save.
        if (deckToDress is not null) KvUserData.GetUserDecks().SaveIfChanged(deckToDress, null);
    }
}
