/*
 * Shows the main screen of a marathon-type event and decides where its main button leads.
 * OnCreated hands CbOnLoading to the loading manager; its requests share one KvLoadCounter, and
 * UpdateLoadingProgress either ends the loading or leaves for the awards once they are done.
 * OnStarted fills the widgets and wires the buttons from Detail, the server's answer, which the
 * registry receives as well. The produce button depends on workContinuationData, the unfinished
 * run found while loading. Subclasses supply the screen path, the header, the kind of run they
 * own, and how to select or resume one.
 */
using Kv.Work;
using static Troupe.Client.KvEventScreens;
using static Troupe.Client.KvScreenDef;
using Task = System.Threading.Tasks.Task;

namespace Troupe.Client;

/// <summary>
/// The top of the registry's current event: period, points, rank, what comes next, and the ways to all of it. Entering stores the
/// event's detail in the registry. After the event's end the first visit leads to the awards instead.
/// </summary>
public abstract class KvScreenEventTopBase : Component
{
    /// <summary>
    /// Repeated here for the subclasses, which pass it on when they start a run.
    /// </summary>
    protected const int c_AUTO_INPUT_INTERVAL = KvScreenEventConfirmPrepareBase.c_AUTO_INPUT_INTERVAL;

    private const float c_RANKING_EVENT_INFO_POS_Y = 125, c_NON_RANKING_EVENT_INFO_POS_Y = 55;
    private const string c_DATA_FORMAT_EVENT_PERIOD = "MM/dd HH:mm";

    [Set] public Image backgroundIdolImage;
    [Set] public SceneObject eventInfoUiParent, rankingUiParent, nonRankingUiParent, inSessionRankUi, aggregatingText, eventEndText;
    [Set] public SceneObject nextStoryUiParent, appealTimeWindowParent, presentBadgeRoot;
    [Set] public Text eventPeriodText, currentRankText, currentTotalPointText, nextStoryPointText;
    [Set] public KvScreenMarathonEventNextReward eventNextRewardUI;
    [Set] public KvButtonFast eventProduceButton, missionButton, presentButton, howToButton, rankingButton, rewardListButton;
    [Set] public KvButtonFast eventStoryButton;
    public int paramMaxInfoDisplayNum = 99;

    /// <summary>
    /// Filled while loading and shown by the rule dialog; this screen owns the sprites of the pages
    /// and destroys them with itself.
    /// </summary>
    private List<KvDescriptionSet> descriptionSetList = [];
    /// <summary>
    /// None until the inquiry has answered, and None again once a run has been discarded, so the
    /// produce button always acts on the latest known state.
    /// </summary>
    private IWorkContinuationData workContinuationData = NoneWorkContinuationData.Default;
    private KvBadge? presentBadge;

    /// <summary>
    /// An empty detail until the entry call has answered; only CbResponseMarathonDetail replaces
    /// it.
    /// </summary>
    protected KvResponseMarathonDetail Detail { get; private set; } = new();

    protected KvResponseMarathonUserDataDetail Progress => Detail.user.marathon;

    /// <summary>
    /// Given to the list, mission and story screens as the way back, so it must name the subclass's
    /// own screen.
    /// </summary>
    protected abstract eSCREENPATHTYPE Top { get; }

    protected abstract KvDef.eHEADER_TYPE HeaderType { get; }

    /// <summary>The kind of run that is taken up again from here.</summary>
    protected abstract WorkContinuationDataExtension.QuestType OwnRuns { get; }

    /// <summary>
    /// Looked up again on each read from the current points, so it follows Detail and must not be
    /// read before the response has been stored.
    /// </summary>
    private KvEventNextRewardSet NextReward => KvMasterDataUtility.FindNextReward(Detail.marathon.id, Progress.totalPoint);

    public void UpdatePresentBoxBadge(int presentNum)
    {
        // The badge is loaded on the first call and reused afterwards.
        presentBadge ??= KvBadge.LoadSmall(presentBadgeRoot, "");
        presentBadge.SetActive(presentNum > 0);
        // With the limit at 99, 99 presents show "99" and 100 show "99+". At 0 the text is still
        // set, but the badge is hidden.
        presentBadge.SetText(presentNum > paramMaxInfoDisplayNum ? $"{paramMaxInfoDisplayNum}+" : $"{presentNum}");
    }

    /// <summary>
    /// Reached when there is no run to recover, or right after the old one was discarded.
    /// </summary>
    protected abstract void GoToEpisodeSelect();

    /// <summary>
    /// Receives the quest, context provider and repository that the overload without parameters has
    /// worked out; the subclass only has to start the run.
    /// </summary>
    protected abstract void ResumeWork(KvMasterMarathonQuest pQuest, IWorkContextProvider pProvider, IWorkContextRepository pRepository);

    /// <summary>
    /// An override has to call this, or none of the screen's data is requested.
    /// </summary>
    protected override void OnCreated() => KvLoadingManager.SetLoadingProcessOnAwake(CbOnLoading);

    protected override void OnStarted()
    {
        KvWorkAutoMode.DisableAuto();
        PlayBgm(this);
        KvUIScreenTitle.Load(Object, KvLocalizeCode.c_MARATHON__HEADER_TITLE, () => KvUIManager.ReqScreen(eSCREENPATHTYPE.MY_PAGE),
            KvDef.eSCREEN_TITLE_TYPE.FULL);
        KvUIScreenHeader.Load(Object, HeaderType, null).SetLiveLevel(Progress.level,
            KvEventContainer.I.CalcLiveLevelExpRate(Progress.level, Progress.exp), KvEventContainer.I.CheckIsMaxLiveLevel(Progress.level));
        KvGlobalMenu.Load(Object, null, null);

        eventProduceButton.OnClickUp(CbPressProduceButton);
        rewardListButton.OnClickUp(() => OpenLists(KvScreenEventRankingAndReward.eLISTTYPE.POINTREWARD));
        rankingButton.OnClickUp(() => OpenLists(KvScreenEventRankingAndReward.eLISTTYPE.RANKING));
        missionButton.OnClickUp(CbPressMissionButton);
        howToButton.OnClickUp(CbPressEventRuleButton);
        eventStoryButton.OnClickUp(CbPressEventStoryButton);
        presentButton.OnClickUp(() => KvDialogPresentBox.Open(new() { requestPresentListApi = true, effectParent = Object }));
        // The only call that fills the widgets; a change to Detail after this point does not show
        // by itself.
        UpdateEventTopMain();
        // The server's flag opens the rules without a press. The pages come from
        // descriptionSetList, which the loading fills.
        if (Progress.isRuleExplanation) CbPressEventRuleButton();
    }

    protected override void OnDestroyed() => descriptionSetList.ForEach(page => page.DestroySprite());

    // ---- loading -----------------------------------------------------------------------------------------

    private void CbOnLoading()
    {
        int eventId = KvEventContainer.I.CurrentEventId;
        // The counter reports to UpdateLoadingProgress. Work that the screen must wait for needs
        // its own Add, or loading can end without it.
        var loads = new KvLoadCounter(this, UpdateLoadingProgress);
        KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.MARATHON_ENTRY, loads.Add<KvResponseMarathonDetail>(x => CbResponseMarathonDetail(x, loads)),
            new KvRequestMarathonGeneric { user_id = KvDef.GetUserID(), marathonId = eventId });
        // This load is a task, not an API callback, so it gets a bare completion action and calls
        // it itself.
        KvAwait.Start(InquireWorkContinuation(loads.Add()));
        KvDescriptionSet.CreateList(KvDescriptionSet.eDESCRIPTION_TYPE.MARATHON_TOP, eventId,
            loads.Add<List<KvDescriptionSet>>(pages => descriptionSetList = pages));
        KvAPIManager.ReqAPI(KvAPIDef.eAPITYPE.PRESENT_LIST, loads.Add<KvResponsePresentList>(x => UpdatePresentBoxBadge(x.presents.Count)));
        // Comes after the four loads above are registered. The two pictures join the same counter
        // from inside the entry call's handler.
        loads.Seal();
    }

    private async Task InquireWorkContinuation(Action cbDone)
    {
        // Asks for the event in session, which need not be the registry's current event; -1 is
        // passed when none is in session.
        int running = KvEventContainer.I.GetInSessionEvent()?.GetData().id ?? -1;
        // Stored before cbDone, so the produce button has the answer by the time this load counts
        // as finished.
        workContinuationData = await WorkContinuationUtility.InquiryAsync(running, new PersistentWorkContextRepository(), Lifetime);
        cbDone();
    }

    private void CbResponseMarathonDetail(KvResponseMarathonDetail pRes, KvLoadCounter pLoads)
    {
        // Must stay first: Progress and NextReward read Detail, and the lookup of the reward
        // picture below depends on it.
        KvEventContainer.I.LatestMarathonDetail = Detail = pRes;
        // A call that was refused for want of stamina leads here.
        KvUserData.GetUserDataCommon().SetStatusPoints(pRes.user);
        // An event that has come round again will have awards of its own.
        if (pRes.GetMarathonStatus() == KvDef.eEVENT_STATUS.OPEN) KvMarathonAwardsEffectDataStore.ForgetSetId(pRes.marathon.id);
        KvSpriteManager.RequestSprite(pRes.marathon.topImagePath, backgroundIdolImage.Expect(true, pLoads.Add()), Object.Name);
        // Has no handler of its own and only makes the loading wait for the picture; the reward
        // widget asks for the item itself later.
        KvItemThumbnail.LoadSprite(NextReward.itemId, NextReward.itemType, pLoads.Add<Sprite?>());
    }

    private void UpdateLoadingProgress(KvLoadCounter pLoads)
    {
        KvLoadingManager.SetProgress(pLoads.Progress, 1);
        if (!pLoads.IsDone) return;
        // Awards need three things: rewards being handed out, more than 0 points, and awards not
        // yet seen for this event. A player with 0 points therefore just gets the normal screen.
        // On the way to the awards EndLoading is not called here.
        if (Detail.GetMarathonStatus() == KvDef.eEVENT_STATUS.ACCEPTING_REWARD && Progress.totalPoint > 0
            && !KvMarathonAwardsEffectDataStore.IsViewedSetId(Detail.marathon.id))
            KvAwait.Start(GoToAwards());
        else KvLoadingManager.EndLoading();
    }

    /// <summary>The change that has led here may still be running, and would drop the request.</summary>
    private async Task GoToAwards()
    {
        await Frames.Until(KvUIManager.I!.InternalIsIdle, Lifetime);
        // The awards screen takes its input from static parameters, so they are set before it is
        // requested.
        KvScreenEventAwards.SetInputParam(Detail.marathon.id, Progress.totalPoint, Progress.ranking, eEVENT_TYPE.MARATHON);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.EVENT_AWARD);
    }

    // ---- what it shows -----------------------------------------------------------------------------------

    private void UpdateEventTopMain()
    {
        var held = Detail.marathon;
        var status = Detail.GetMarathonStatus();
        // The cached list's entry decides about ranking and missions, with the response's marathon
        // as fallback when the list lacks the event. The end of the period is read from the
        // response.
        var listed = KvAPICacheData.GetMarathonCache().SearchMarathonData(held.id) ?? held;
        bool isOpen = status == KvDef.eEVENT_STATUS.OPEN, isCounting = status == KvDef.eEVENT_STATUS.AGGREGATING;
        // The rank is hidden only while points are being counted; once that is over it shows
        // again.
        inSessionRankUi.Active = !isCounting;
        rankingButton.Object.Active = !isCounting && listed.isRanking;
        eventNextRewardUI.Object.Active = nextStoryUiParent.Active = eventProduceButton.Object.Active = isOpen;
        aggregatingText.Active = isCounting;
        // Shown in every status other than OPEN, so during the count it appears together with the
        // aggregating text.
        eventEndText.Active = !isOpen;
        missionButton.Object.Active = listed.hasLinkToMission;
        // Skipped for a closed event because SetRewardData activates the widget once its picture
        // is there, which would undo the hiding above.
        if (isOpen) eventNextRewardUI.SetRewardData(NextReward);

        rankingUiParent.Active = listed.isRanking;
        nonRankingUiParent.Active = !listed.isRanking;
        // Only the height depends on the ranking: 125 with one, 55 without. X is kept and Z
        // becomes 0.
        eventInfoUiParent.LocalPosition =
            new(eventInfoUiParent.LocalPosition.X, listed.isRanking ? c_RANKING_EVENT_INFO_POS_Y : c_NON_RANKING_EVENT_INFO_POS_Y, 0);
        currentRankText.ShowIfAny(Progress.ranking);
        currentTotalPointText.ShowPlain(Progress.totalPoint);
        nextStoryPointText.ShowIfAny(CalcNextStoryRequiringPoint());
        eventPeriodText.Content = KvLocalizeManager.Format(
            KvLocalizeCode.c_MARATHON__PERIOD_FORMAT, KvDef.ConvertUnixTimeToString(held.endAt, c_DATA_FORMAT_EVENT_PERIOD));
        // The window opens only for a positive remainder: an end at 1000 with server time 940
        // passes 60, while a remainder of 0 or less opens nothing.
        if (Progress.appealTime.endAt - KvAPIManager.GetServerTime() is > 0 and var seconds)
            KvAppealTimeWindow.ShowAppealTimeWindow(
                appealTimeWindowParent, Progress.appealTime.totalAdditionalPercent, seconds, KvAppealTimeWindow.eWINDOW.LARGE_ONLY_TIME);
    }

    /// <summary>
    /// Takes the first episode, in the order FindEpisodes gives, whose points are not yet reached.
    /// With 500 points and requirements of 100, 500 and 800 the differences are -400, 0 and 300, so
    /// the result is 300. It is 0 when nothing is left to reach. An unsorted list could give a
    /// later episode instead of the nearest.
    /// </summary>
    private int CalcNextStoryRequiringPoint() =>
        FindEpisodes(Detail.marathon.id).Select(quest => quest.requiringPoint - Progress.totalPoint).FirstOrDefault(missing => missing > 0);

    // ---- buttons -----------------------------------------------------------------------------------------

    private void CbPressProduceButton()
    {
        // Three cases: nothing to recover leads to the selection, a run of this screen's own kind
        // is resumed, and any other recoverable run has to be given up in a dialog first.
        if (!workContinuationData.IsRecoverable) GoToEpisodeSelect();
        else if (workContinuationData is WorkContinuationData or ServerWorkContinuationData
            && workContinuationData.GetQuestType() == OwnRuns)
            ResumeWork();
        else
        {
            KvDialogMessageWindow.SetTexts("", KvLocalizeManager.Format(KvLocalizeCode.c_EVENT__CANCEL_WORK, Detail.marathon.title));
            KvDialogCommonWindowBase.AddButton(
                true, KvLocalizeCode.c_WORK__WORK_MENU_BUTTON_CANCEL_PRODUCE, () => KvAwait.Start(DiscardWork()));
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
        }
    }

    private void ResumeWork()
    {
        var quest = KvMasterManager.GetMasterData<KvMasterMarathonQuest>()[workContinuationData.QuestId];
        // The run's unit is expected among the player's decks; a missing one is not handled here.
        var deck = KvUserData.GetUserDecks().FindUserDeckById(workContinuationData.UnitId)!;
        var repository = new PersistentWorkContextRepository();
        // A stored context is continued; without one, a new context is built from the quest, deck
        // and appeal time. The same repository serves for reading and is handed on to the run.
        ResumeWork(quest, repository.HasStoredContext()
            ? new RepositoryWorkContextProvider(repository) : new MarathonWorkContextFactory(quest, deck, Progress.appealTime), repository);
    }

    private async Task DiscardWork()
    {
        // The loading display lasts as long as the discard. If that throws, the lines below do not
        // run: the run stays known and the dialog stays open.
        using (Kv.CutinEffect.CutinSteps.ShowLoading()) await workContinuationData.DiscardAsync(Lifetime);
        // Forgets the run before moving on, so a later press does not offer to cancel it again.
        workContinuationData = NoneWorkContinuationData.Default;
        KvDialogCommonWindowBase.Close();
        GoToEpisodeSelect();
    }

    private void OpenLists(KvScreenEventRankingAndReward.eLISTTYPE eList)
    {
        // The tab and the way back are static settings of the list screen and must be in place
        // before the request.
        KvScreenEventRankingAndReward.SetDefaultListType(eList);
        KvScreenEventRankingAndReward.SetDefaultBackScreen(Top);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.EVENT_REWARD_LIST);
    }

    private void CbPressMissionButton()
    {
        KvScreenMission.SetInitialType(KvScreenMission.eMISSION_TYPE.LIMITED);
        KvScreenMission.SetReturnScreen(Top);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.MISSION);
    }

    private void CbPressEventStoryButton()
    {
        // Passes the event of the loaded detail, not whichever one the registry holds at the time
        // of the press.
        KvScreenEventStoryEpisodeSelect.SetInputParam(null, null, Detail.marathon.id, Top);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.EVENT_STORY_EPISODE_SELECT);
    }

    /// <summary>
    /// Used by the button and by OnStarted, which opens the rules unasked.
    /// </summary>
    private void CbPressEventRuleButton() => KvDialogImageDescription.Open(descriptionSetList);
}
