using Kv.CutinEffect;
using static Troupe.Client.KvEventScreens;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>
/// The way into a run of the event that was entered last: its episodes, the deck, the idol list. Around them stand the idol of the
/// latest episode, the player's points and the appeal time, which a ticket starts from here.
/// </summary>
public abstract class KvScreenEventEpisodeSelectGroupBase : Component, IKvDeckPanelHost
{
    public enum eSCREEN_INDEX { EPISODE_SELECT, CONFIRM_PREPARE, IDOL_LIST }

    /// <summary>A ticket's time is shown rounded up to so many seconds, so that it reads as whole as it was promised.</summary>
    private const int c_TICKET_ROUNDING = 10;

    [Set] public KvSwitchList switchList;
    [Set] public SceneObject groupLeftUi, groupRightUi, rankingUiParent, nonRankingUiParent, appealTimeParent;
    [Set] public Image eventBackground, focusIdolImage;
    [Set] public Text currentPointText, currentRankingText;
    [Set] public KvScreenMarathonEventNextReward nextReward;

    private KvUIScreenTitle screenTitle;
    private List<KvMasterMarathonQuest> questList = [];
    private KvMasterCardCostume? focusIdolCostume;
    private KvAppealTimeWindow? appealTimeWindow;
    private KvResponseUserDramas responseUserDramas = new();
    private bool isPlayingCutin;

    /// <summary>The ticket that was chosen last.</summary>
    public KvUserItem? AppealItemData { get; set; }

    protected abstract eSCREEN_INDEX FirstPage { get; }

    protected abstract eSCREENPATHTYPE BackScreen { get; }

    protected abstract string EpisodeTitle { get; }

    protected abstract KvDef.eHEADER_TYPE HeaderType { get; }

    private static KvResponseMarathonDetail Detail => KvEventContainer.I.LatestMarathonDetail!;

    private static KvResponseMarathonUserDataDetail Progress => Detail.user.marathon;

    private string Title => GetCurrentScreenIndex() switch
    {
        eSCREEN_INDEX.EPISODE_SELECT => EpisodeTitle,
        eSCREEN_INDEX.CONFIRM_PREPARE => KvLocalizeCode.c_COMMON__DECK_INFO,
        _ => KvLocalizeCode.c_IDOLLIST__TITLE_LIST,
    };

    /// <summary>Dropped while one page is giving way to another.</summary>
    public void SwitchScreen(eSCREEN_INDEX index)
    {
        if (!switchList.IsSwitching()) switchList.SwitchScreen((int)index);
    }

    public void SwitchScreenToIdolList() => SwitchScreen(eSCREEN_INDEX.IDOL_LIST);

    public void SwitchScreenFromIdolListToDeckSelect() => SwitchScreen(eSCREEN_INDEX.CONFIRM_PREPARE);

    public eSCREEN_INDEX GetCurrentScreenIndex() => (eSCREEN_INDEX)switchList.GetIndex();

    /// <summary>The first episode first.</summary>
    public List<KvMasterMarathonQuest> GetQuestList() => questList;

    /// <summary>
    /// What makes the next visit begin where the player is now, also in the unit; the list of idols comes back as the preparation.
    /// </summary>
    public Action KeepPage()
    {
        var page = (eSCREEN_INDEX)Math.Min((int)GetCurrentScreenIndex(), (int)eSCREEN_INDEX.CONFIRM_PREPARE);
        return GetBelow<KvUnitInformation>(true)?.KeepEdits() + (() => BeginOn(page));
    }

    public int GetFocusCardId() => focusIdolCostume?.cardId ?? 0;

    public bool CheckIsNewDrama(int sDramaId) =>
        responseUserDramas.newDramaIds.Contains(sDramaId) || !responseUserDramas.CheckIsReleased(sDramaId);

    public bool CheckClearedQuest(KvMasterMarathonQuest pQuest) => Progress.clearedQuestIds.Contains((int)pQuest.keyId);

    /// <summary>Announces the appeal time of the chosen ticket and then uses the ticket; not if the screen goes meanwhile.</summary>
    public void PlayAppealTimeCutin(KvResponseEventAppealTime appealTime) => KvAwait.Start(StartAppealTimeCutin(appealTime));

    /// <summary>Says on which page the next visit begins.</summary>
    protected abstract void BeginOn(eSCREEN_INDEX page);

    protected override void OnCreated()
    {
        switchList.SetIndex((int)FirstPage);
        KvLoadCounter.LoadOnAwake(this, loads =>
        {
            questList = FindEpisodes(Detail.marathon.id);
            LoadFocusIdolSprite(loads.Add());
            KvSpriteManager.RequestSprite(Detail.marathon.episodeImagePath, eventBackground.Expect(true, loads.Add()), Object.Name);
            KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.USER_DRAMAS, loads.Add<KvResponseUserDramas>(dramas => responseUserDramas = dramas));
        });
    }

    protected override void OnStarted()
    {
        PlayBgm(this);
        screenTitle = KvUIScreenTitle.Load(Object, Title, CbBack, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(Object, HeaderType, _ => KvScreenPurchaseShop.OpenFromHere(KeepPage()));
        KvGlobalMenu.Load(Object, null, null);

        switchList.OnSwitchOutEnd = UpdateFrame;
        // The idol list gives back the pictures of the cards that it has shown.
        switchList.OnSwitchInStart = () =>
        {
            if (GetCurrentScreenIndex() == eSCREEN_INDEX.CONFIRM_PREPARE && focusIdolImage.Sprite == null) LoadFocusIdolSprite(null);
        };
        rankingUiParent.Active = Detail.marathon.isRanking;
        nonRankingUiParent.Active = !Detail.marathon.isRanking;
        currentRankingText.ShowIfAny(Progress.ranking);
        currentPointText.ShowPlain(Progress.totalPoint);
        nextReward.SetRewardData(KvMasterDataUtility.FindNextReward(Detail.marathon.id, Progress.totalPoint));
        UpdateFrame();
        KvScreenIdolList.I?.SetOnExitViewMode(() => PlayBgm(this));
    }

    protected override void OnDestroyed() => focusIdolCostume?.UnloadSpriteFullScreen();

    private void LoadFocusIdolSprite(Action? cbDone)
    {
        var latest = questList.Take(Progress.clearedQuestIds.Count + 1).LastOrDefault(quest => quest.requiringPoint <= Progress.totalPoint);
        var card = KvDef.GetMarathonFocusCard(Detail.marathon.id, (latest ?? questList.FirstOrDefault())?.focusCardNumber ?? 0);
        focusIdolCostume = card is null ? null : KvDef.GetMarathonFocusCardCostume(card);
        var show = focusIdolImage.Expect(true, cbDone);
        if (focusIdolCostume is null) show(null);
        else focusIdolCostume.GetSpriteStanding(show);
    }

    private void UpdateFrame()
    {
        screenTitle.SetTitle(Title);
        // The deck's panel would stand in the idol's face.
        groupLeftUi.Active = GetCurrentScreenIndex() == eSCREEN_INDEX.EPISODE_SELECT;
        groupRightUi.Active = GetCurrentScreenIndex() != eSCREEN_INDEX.IDOL_LIST;
        // The window does not count while it is hidden.
        if (groupRightUi.Active) UpdateAppealTimeWindow();
    }

    private void UpdateAppealTimeWindow(bool bAfterTicket = false)
    {
        double seconds = Progress.appealTime.endAt - KvDef.GetCurrentClientTime();
        // A clock that is a second behind the server's must not promise ten more.
        if (bAfterTicket)
            seconds = Math.Min(Math.Ceiling(seconds / c_TICKET_ROUNDING) * c_TICKET_ROUNDING, Progress.appealTime.durationSeconds);
        if (seconds > 0)
        {
            if (appealTimeWindow == null)
                appealTimeWindow = KvAppealTimeWindow.Load(appealTimeParent, KvAppealTimeWindow.eWINDOW.LARGE_ONLY_TIME);
            appealTimeWindow?.ShowWindow(Progress.appealTime.totalAdditionalPercent, seconds);
        }
        else if (appealTimeWindow != null) Destroy(appealTimeWindow.Object);
    }

    private void CbBack()
    {
        if (isPlayingCutin) return;
        var page = GetCurrentScreenIndex();
        if (page == eSCREEN_INDEX.EPISODE_SELECT) KvUIManager.ReqScreen(BackScreen);
        else if (page != eSCREEN_INDEX.IDOL_LIST || KvScreenIdolList.I?.TryExitViewMode() != true) SwitchScreen(page - 1);
    }

    private async Task StartAppealTimeCutin(KvResponseEventAppealTime appealTime)
    {
        var costume = KvAppealTimeShow.DrawFocusCostume(Detail.marathon.id);
        isPlayingCutin = true;
        using (var cutin = AppealTimeOccurrenceCutin.Create(Object, appealTime, appealTime, Detail.marathon.eventImagePath, costume, null))
            await cutin.PlayAsync(Lifetime);
        isPlayingCutin = false;
        ReqAPIUseAppealTimeTicket(AppealItemData!);
    }

    private void ReqAPIUseAppealTimeTicket(KvUserItem pTicket)
    {
        int eventId = Detail.marathon.id;
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseAppealTime>(KvAPIDef.eAPITYPE.MARATHON_APPEAL_TIME_ITEM, used =>
        {
            Progress.appealTime = used.user.marathon.appealTime;
            KvUserData.GetUserItems().Find(pTicket.itemId)?.SetQuantity(pTicket.GetQuantity() - 1);
            KvAPIManager.ReqAPI<KvResponseMarathonDetail>(KvAPIDef.eAPITYPE.MARATHON_APPEAL_TIME_RESET, reset =>
            {
                Progress.appealTime = reset.user.marathon.appealTime;
                KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
                if (!IsDestroyed) UpdateAppealTimeWindow(bAfterTicket: true);
            }, new KvRequestMarathonGeneric { user_id = KvDef.GetUserID(), marathonId = eventId });
        }, new KvRequestMarathonAppealTime { marathonId = (uint)eventId, userItemId = pTicket.id });
    }
}
