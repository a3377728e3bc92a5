/*
 * Turns button presses, auto mode ticks and dialogs into one of three signals: start, cancel or
 * timeout. InitializeAsync comes first, as it stores the collaborators and loads the title,
 * header, menu and time window that the other methods use. Each attempt then goes through
 * SetUpAsync, Show and PlayOpeningEffectAsync, which opens the page for input; a start leads on to
 * the stage effect and the result. Whether input is open is held in isWaiting, which is changed
 * through SetWaiting so that the blocker, the buttons and the auto timer agree with it.
 */
using Kv.CutinEffect;
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Kv.Work;

/// <summary>
/// The page of a run on which a stage is played: its opening, the choices before an attempt, the show and the result. It is made once
/// for a work screen and stays hidden between stages. That the time has run out is noticed only when the player or auto mode acts.
/// </summary>
public sealed class EventStageActionHandlerView : Component, EventStageActionHandler.IView
{
    [Set] private SceneObject mainGroup, blockObject, appealTimeParent;
    [Set] private Image backgroundImage;
    [Set] private KvStageSheet sheet;
    [Set] private KvScreenAnimMaker animMaker;
    [Set] private KvButtonFast autoModeButton;
    [Set] private float autoModeWaitTime = 2, closeTimeoutDialogTime = 2;

    private readonly Subject<Unit> appealSubject = new(), cancelSubject = new(), timeoutSubject = new();
    /// <summary>
    /// Assigning a new timer disposes the one before, so no more than one auto timer runs at a
    /// time.
    /// </summary>
    private readonly SerialDisposable autoInput = new();
    private KvUIScreenTitle uiScreenTitle;
    private KvUIScreenHeader uiScreenHeader;
    private KvGlobalMenu globalMenu;
    private KvAppealTimeWindow appealTimeWindow;
    private IWorkExecuterView workExecuterView;
    private IFadeEffect fadeEffect;
    private IStageViewSettings stageViewSettings;
    private AutoModeFlag autoModeFlag;
    private Observable<Unit> clickSource;
    private KvChallengeStageDataSet dataSet;
    private ProduceUnit unit;
    private bool isFirstPlay = true, isWaiting;

    /// <summary>
    /// A negative index means that no performer is chosen, and gives the default Idol instead of an
    /// index error.
    /// </summary>
    public Idol PerformanceIdol => sheet.PerformanceIndex < 0 ? default : unit.Idols[sheet.PerformanceIndex];

    /// <summary>
    /// May be null before a boost is set. AppealStart refuses to signal a start until then, so a
    /// reader that waits for the start gets a value.
    /// </summary>
    public KvMasterEventBoosts ApBoost => sheet.ApBoost!;

    public Observable<Unit> OnStartAsObservable() => appealSubject;

    public Observable<Unit> OnCancelAsObservable() => cancelSubject;

    public Observable<Unit> OnTimeoutAsObservable() => timeoutSubject;

    /// <param name="clickSource">The ticks of auto mode, which end the waits of the shows.</param>
    public ValueTask InitializeAsync(IWorkContext context, IWorkExecuterView workExecuterView, IFadeEffect fadeEffect,
        IStageViewSettings stageViewSettings, AutoModeFlag autoModeFlag, Observable<Unit> clickSource, CancellationToken ct)
    {
        this.workExecuterView = workExecuterView;
        this.fadeEffect = fadeEffect;
        this.stageViewSettings = stageViewSettings;
        this.autoModeFlag = autoModeFlag;
        this.clickSource = clickSource;
        unit = context.ProduceUnit;
        autoModeFlag.Bind(autoModeButton);
        // Switching auto mode on or off starts or stops the timer at once, even in the middle of a
        // wait.
        autoModeFlag.OnStateChangedAsObservable().Subscribe(_ => RestartAutoInput()).RegisterTo(Lifetime);
        sheet.appealButton.OnClickUp(AppealStart);
        sheet.cancelButton.OnClickUp(ReqCancel);
        sheet.helpButton.OnClickUp(ReqDescription);

        // Without an event in session the comparison is false, so the header is the EVENT one.
        bool isDrama = KvEventContainer.I.GetInSessionEvent()?.GetEventType() == eEVENT_TYPE.MARATHON_DRAMA_ON_STAGE;
        uiScreenTitle = KvUIScreenTitle.Load(mainGroup, c_MARATHON__CHALLENGE_STAGE_REQUEST, null, KvDef.eSCREEN_TITLE_TYPE.TITLE_AND_HELP);
        uiScreenHeader =
            KvUIScreenHeader.Load(mainGroup, isDrama ? KvDef.eHEADER_TYPE.GAUGE_AND_STONE : KvDef.eHEADER_TYPE.EVENT, ReqPurchase);
        globalMenu = KvGlobalMenu.Load(mainGroup, null, StopAuto);
        appealTimeWindow = KvAppealTimeWindow.Load(appealTimeParent, KvAppealTimeWindow.eWINDOW.LARGE_ONLY_TIME)!;
        appealTimeWindow.SetAutoDestory(false);
        // Must follow the loads above, because Hide calls SetWaiting, which uses the header and
        // the menu.
        Hide();
        return default;
    }

    public async ValueTask SetUpAsync(IWorkContext context, bool isFirstPlay, KvUserDeck marathonDeck, KvChallengeStageDataSet dataSet,
        CancellationToken ct)
    {
        this.dataSet = dataSet;
        this.isFirstPlay = isFirstPlay;
        uiScreenTitle.SetTitle(KvStage.RequestCodeOf(dataSet.stageType));
        appealTimeWindow.ShowAppealTime(context);
        // Started before the sheet's setup and awaited after it, so that the two overlap.
        var background = KvStage.LoadPicture(dataSet.bgPath, Object.Name, ct);
        await sheet.SetUpAsync(dataSet, marathonDeck, isFirstPlay, ct);
        KvStage.Show(await background, backgroundImage);
    }

    public void Show() => Object.Active = mainGroup.Active = true;

    /// <summary>
    /// Also turns the background off, which makes the next opening take the work screen away and
    /// fade in again.
    /// </summary>
    public void Hide()
    {
        Object.Active = backgroundImage.Object.Active = false;
        SetWaiting(false);
    }

    /// <summary>
    /// Nobody awaits this fade, so it is bound to the component's lifetime instead of a caller's
    /// token.
    /// </summary>
    public void FadeIn() => KvAwait.Start(fadeEffect.FadeInAsync(Lifetime).AsTask());

    public async ValueTask PlayOpeningEffectAsync(KvChallengeStageDataSet dataSet, bool isReturned, CancellationToken ct)
    {
        mainGroup.Active = false;
        // The background is still on after an attempt that did not clear, and then the change of
        // screens is skipped.
        if (!backgroundImage.Object.Active)
        {
            await workExecuterView.HideAsync(ct);
            backgroundImage.Object.Active = true;
            await fadeEffect.FadeInAsync(ct);
        }
        if (isFirstPlay && !isReturned)
        {
            using var opening = ChallengeStageOpeningCutin.Create(Object, dataSet.stageData.stage.level, dataSet.stageType,
                dataSet.GetLevelFocusCardCostume(), dataSet.bgPath, autoModeFlag, clickSource);
            await opening.PlayAsync(ct);
        }
        mainGroup.Active = true;
        KvStage.PlayStageBgm(Object.Name);
        await KvStagePanel.Slide(animMaker.GetStartAnim(), ct);
        // Input opens before the time is checked, because ReqTimeoutStage closes it again. In the
        // other order the page would take presses behind the timeout dialog.
        SetWaiting(true);
        if (sheet.IsTimeOver) ReqTimeoutStage();
        else if (dataSet.isRuleExplanation) ReqDescription();
    }

    public async ValueTask PlayStageEffectAsync(KvEventStageEffectParam parameter, CancellationToken ct)
    {
        using var show = EventStageCutin.Create(Object, parameter, autoModeFlag, clickSource);
        await show.InitAsync(ct);
        // Hidden only after InitAsync, so the page stays in sight while the show loads.
        mainGroup.Active = false;
        await show.PlayAsync(ct);
    }

    public async ValueTask PlayResultAsync(KvMarathonChallengeStageDataSet dataSet, CancellationToken ct)
    {
        using var result = ChallengeStageResultCutin.Create(Object, dataSet, autoModeFlag, stageViewSettings, clickSource);
        await result.InitializeAsync(ct);
        await result.PlayAsync(ct);
        // Without a clear the background stays on for the next attempt.
        if (dataSet.IsCleared) await LeaveAsync(ct);
    }

    /// <summary>What follows a stage begins under the veil.</summary>
    private async ValueTask LeaveAsync(CancellationToken ct)
    {
        SetWaiting(false);
        await fadeEffect.FadeOutAsync(ct);
        backgroundImage.Object.Active = false;
    }

    // ---- the player's choice -----------------------------------------------------------------------------

    /// <summary>Only while it waits does the page take touches, and auto mode act.</summary>
    private void SetWaiting(bool waits)
    {
        isWaiting = waits;
        blockObject.Active = !waits;
        uiScreenHeader.SetInteractablePurchaseStoneButton(waits);
        globalMenu.SetInteractableOpenMenuButton(waits);
        // Comes after isWaiting is set, since the timer's condition reads it.
        RestartAutoInput();
    }

    /// <summary>
    /// The interval repeats because AppealStart may turn a tick down, for instance while a dialog
    /// is open. With a wait of 2 seconds it tries again 2 seconds later, until a start closes the
    /// input.
    /// </summary>
    private void RestartAutoInput() => autoInput.Disposable = isWaiting && autoModeFlag.IsEnabled
        ? Observable.Interval(TimeSpan.FromSeconds(autoModeWaitTime)).Subscribe(_ => AppealStart())
        : null;

    private void StopAuto() => autoModeFlag.IsEnabled = false;

    private void AppealStart()
    {
        // Button and timer both come here, so these checks hold for either.
        if (!isWaiting || KvUIManager.IsDialogExistOnScreen() || sheet.ApBoost is null) return;
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_004);
        if (sheet.IsTimeOver) ReqTimeoutStage();
        else if (sheet.HasEnoughAp)
        {
            sheet.PlayVoice();
            // Closed before the signal goes out, so a second press or tick cannot start the same
            // attempt twice.
            SetWaiting(false);
            appealSubject.OnNext(Unit.Default);
        }
        else
        {
            // Left on, auto mode would ask for recovery again at a tick after the dialog has
            // closed.
            StopAuto();
            KvDialogStaminaLpRecovery.SetReturnShopCallback(MarathonWorkRestarter.WorkRestartSetUp);
            KvStageSheet.ReqRecovery();
        }
    }

    private void ReqCancel()
    {
        if (sheet.IsTimeOver)
        {
            ReqTimeoutStage();
            return;
        }
        StopAuto();
        KvDialogChallengeStageCancelConfirm.SetInputParameter(dataSet, dialog =>
        {
            // The fade and the signal wait until the dialog has finished closing.
            dialog.SetOnPopDownEnd(() => KvAwait.Start(EndAsync(cancelSubject).AsTask()));
            dialog.CloseDialog();
        });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.EVENT_CHALLENGE_STAGE_CANCEL_CONFIRM);
    }

    private void ReqTimeoutStage()
    {
        SetWaiting(false);
        KvAwait.Start(Tell().AsTask());

        async ValueTask Tell()
        {
            // Auto mode passes a closing time for the dialog, by default 2 seconds; otherwise null
            // is passed.
            await sheet.TellTimeoutAsync(autoModeFlag.IsEnabled ? closeTimeoutDialogTime : null, Lifetime);
            await EndAsync(timeoutSubject);
        }
    }

    /// <summary>
    /// The veil falls before the signal, because the handler hides the page as soon as it hears it.
    /// </summary>
    private async ValueTask EndAsync(Subject<Unit> reason)
    {
        await LeaveAsync(Lifetime);
        reason.OnNext(Unit.Default);
    }

    private void ReqDescription()
    {
        StopAuto();
        sheet.ReqDescription();
    }

    private void ReqPurchase(Action _)
    {
        StopAuto();
        KvScreenPurchaseShop.SetBackScreen(eSCREENPATHTYPE.WORK_NEW, MarathonWorkRestarter.WorkRestartSetUp);
        KvUIManager.ReqScreen(eSCREENPATHTYPE.PURCHASE_SHOP);
    }

    protected override void OnPaused(bool paused)
    {
        // On return to the game the server is checked only if the page is in sight, not while it
        // is hidden between stages.
        if (!paused && mainGroup.ActiveInTree) KvStage.CheckServer(StopAuto);
    }

    protected override void OnDisabled() => sheet.UnloadVoice();

    /// <summary>
    /// A disposed SerialDisposable also disposes whatever is assigned later, so a late restart
    /// leaves no timer running.
    /// </summary>
    protected override void OnDestroyed() => autoInput.Dispose();
}
