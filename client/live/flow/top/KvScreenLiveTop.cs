namespace Troupe.Client;

/// <summary>
/// Between the work of a main quest and its live: the unit as the work has left it, and the songs. It needs no input but the run
/// that is saved on this machine. Song and difficulty are kept from visit to visit. If one of the quest's missions asks for a song, that
/// one is chosen instead, unless the player comes back from the settings or the shop.
/// </summary>
public partial class KvScreenLiveTop : Component
{
    private const string c_TITLE = KvLocalizeCode.c_MUSICSELECT__LIVE_TOP;

    [OfPlayer] private static KvSongSet? s_pCurrentSongSet;
    [OfPlayer] private static ZrDef.eDIFFICULTY s_eCurrentDifficulty;
    private static readonly KvHandover<Action?> s_onStart = new();
    private static readonly KvHandover<bool> s_keepsChoice = new();

    [Set] public KvScreen thisScreen;
    [Set] public SceneObject groupLeft, idolListParent;
    [Set] public KvLiveTopCharaItem idolListItemToClone;
    [Set] public KvLiveStartButton btnLIVE;
    [Set] public KvButtonFast btnPerformace, btnMenu, btnLiveSetting, btnChangeCostume;
    [Set] public Text V_Total;
    [Set] public KvScreenTutorialLiveTop tutorialManager;

    private readonly List<KvLiveTopCharaItem> idolItems = [];
    private Action? onStart;
    private bool keepsChoice;
    private KvMusicSelect musicSelect = null!;
    private Dictionary<int, float> motivationDict = [];
    private int questId = -1, deckIndex = -1;
    private KvUserDeck userDeck = null!;
    private KvWorkPartIdolModel[]? idolModels;
    private KvWorkPartKizunaModels? kizunaModels;

    public static KvScreenLiveTop? I { get; private set; }

    /// <summary>Runs once, when the screen next starts.</summary>
    public static void SetCallbackOnStart(Action? callback) => s_onStart.Leave(callback);

    public static int GetCurrentSongId() => s_pCurrentSongSet?.sSongID ?? 0;

    public int GetCardMotivation(int cardId) => (int)motivationDict.GetValueOrDefault(cardId);

    public KvUserCard GetUnitMemberCard(int slot) => userDeck.GetCard(slot);

    /// <summary>The idol in this place is one of the pair whose bond will be performed.</summary>
    public bool CheckIsKizunaPerforamnce(int slot) =>
        idolModels is not null && kizunaModels?.FindKizunaPerformance()?.Contains(idolModels[slot]) == true;

    protected override void OnCreated()
    {
        I = this;
        onStart = s_onStart.Take();
        keepsChoice = s_keepsChoice.Take();
        if (KvScreenWorkGroup.LoadInputParamByLocal() is not { } run || run.FindUserDeck() is not { } deck)
        {
            KvLoadingManager.SetLoadingProcessOnAwake(() => KvAwait.Start(LeaveWithoutRun()));
            return;
        }
        userDeck = deck;
        deckIndex = run.FindUserDeckIndex();
        questId = run.MakeQuestInfo().GetQuestId();
        idolModels = KvScreenWorkGroup.LoadIdolModelsByLocal();
        kizunaModels = KvScreenWorkGroup.LoadKizunaModelsByLocal();
        KvLoadingManager.SetLoadingProcessOnAwake(OnLoading, callOnlyOnce: false);
    }

    protected override void OnStarted()
    {
        KvUIAudioPlayer.UnloadAllVoice();
        Build();
        tutorialManager.TutorialCheck();
        onStart?.Invoke();
    }

    /// <summary>Saves the chosen costumes, which otherwise happens when their dialog closes.</summary>
    protected override void OnQuit()
    {
        if (userDeck is not null) SaveCostumes();
    }

    protected override void OnDestroyed()
    {
        I = null;
        KvUIManager.EnableTopBarrier(false);
        KvCommonBgManager.I?.HideImageBackground();
    }

    private void Build()
    {
        KvUIScreenTitle.Load(Object, c_TITLE, null, KvDef.eSCREEN_TITLE_TYPE.STANDARD).SetBackButtonActive(false);
        KvUIScreenHeader.Load(Object, KvDef.eHEADER_TYPE.STANDARD, _ => KvScreenPurchaseShop.OpenFromHere(KeepChoice));
        KvLocalDataManager.Set(KvDef.KeyNormalDeckIndex, deckIndex);
        for (int slot = 0; slot < KvUserDeck.DefaultMaxCardCount; slot++)
        {
            idolItems.Add(KvDef.Create<KvLiveTopCharaItem>(idolListItemToClone.Object, idolListParent)!);
            idolItems[slot].SetListItemIndex(slot);
        }
        V_Total.ShowPlain(userDeck.GetCards().Sum(card => card.GetTotal(KvDef.eCARD_STATUS.STANDARD)));
        thisScreen.OnBackKeyPressed(OpenMenu);
        btnMenu.OnClickUp(OpenMenu);
        btnLiveSetting.OnClickUp(() => KvDialogLiveSetting.Open(new KvLiveSettingParamAtLiveTop { ComeBack = KeepChoice }));
        btnPerformace.OnClickUp(OpenPerformances);
        btnChangeCostume.OnClickUp(OpenCostumes);
        btnLIVE.Connect(musicSelect, StartLive);
        btnLIVE.Refresh();
        if (KvTutorialManager.IsInTutorial()) musicSelect.FreezeScrollList();
    }

    private static void KeepChoice() => s_keepsChoice.Leave(true);

    private static void OpenMenu() => KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.WORK_MENU);

    private void OpenPerformances()
    {
        KvDialogPerformanceList.SetDeckDara(userDeck);
        KvDialogPerformanceList.SetKizunaSets(kizunaModels?.GetKizunaSets() ?? []);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.PERFORMANCE_LIST);
    }

    private void OpenCostumes()
    {
        const KvDialogDef.eDIALOGPATHTYPE dialog = KvDialogDef.eDIALOGPATHTYPE.DECK_ASSIGNMENTS_LIVE_COSTUME_CHANGE_5;
        KvDialogDeckAssignmentsCostumeChange.SetInputParameter(new(userDeck, SaveCostumes), dialog);
        KvUIManager.ReqDialog(dialog);
    }

    private void SaveCostumes() => KvUserData.GetUserDecks().SaveIfChanged(userDeck, null);

    private void CbSongChanged(KvSongSet pSongSet)
    {
        s_pCurrentSongSet = pSongSet;
        if (pSongSet.pBackgroundSprite != null) KvCommonBgManager.I!.ShowImageBackground(pSongSet.pBackgroundSprite);
        btnLIVE.Refresh();
        idolItems.ForEach(item => item.SetSongId(pSongSet.sSongID));
    }

    private void StartLive(KvSongSet pSongSet, KvPlayType pPlayType)
    {
        KvUIManager.EnableTopBarrier(true);
        s_pCurrentSongSet = pSongSet;
        s_eCurrentDifficulty = pPlayType.GetDifficulty();
        int quest = questId;
        var param = new KvScreenZethLiveParam
        {
            eLiveType = KvDef.eLIVE_TYPE.STANDARD, eLiveDifficulty = s_eCurrentDifficulty, pCurrentSong = pSongSet.pMaster,
            pUserDeck = userDeck, sQuestId = quest, cbAfterResult = () => GoOnAfterQuest(quest),
            pMotivationDict = motivationDict, pUserKizunaList = [.. kizunaModels?.GetKizunas().Select(x => x.GetUserKizuna()) ?? []],
        };
        if (KvTutorialManager.IsInTutorial()) KvScreenLoadingProduce.SetInstanceTipsType(KvDef.eLOADING_TIPS_TYPE.TUTORIAL_LIVE_BEFORE);
        KvDef.DeleteLivePlayingData();
        KvZethLiveStarter.StartZethLive(new KvStandardZethLiveStarter(param), KvLoadingManager.eLOADTYPE.SCREEN_LIVE_PREPARATION);
    }

    /// <summary>After a quest's result: to the story that follows it, if there is one, and to the episodes of its chapter.</summary>
    /// <param name="bAsksForVoices">The player may not have been asked yet whether to fetch the story's voices.</param>
    public static void GoOnAfterQuest(int sQuestId, bool bAsksForVoices = false)
    {
        var quest = KvMasterManager.GetMasterData<KvMasterMainQuest>()[sQuestId];
        var area = KvMasterManager.GetMasterData<KvMasterMainArea>()[quest.areaId];
        KvScreenProduceSelectGroup.SetStartIndex(KvScreenProduceSelectGroup.eSCREEN_INDEX.EPISODE_SELECT, area.chapterId);
        if (!KvDef.TryCreateCharagekiParamByQuestId(KvDef.eCHARAGEKI.MAIN_QUEST_AFTER, sQuestId, out var story))
            KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.PRODUCE_SELECT);
        else if (!bAsksForVoices || !story!.hasVoice || !KvDialogConfirmVoiceDownload.TryOpenDialog(story, Tell, TellSilently)) Tell();

        void Tell() => KvScreenCharageki.Request(story!);

        // A result has no other way out, so a question that is closed counts as a no.
        void TellSilently()
        {
            story!.hasVoice = false;
            Tell();
        }
    }
}
