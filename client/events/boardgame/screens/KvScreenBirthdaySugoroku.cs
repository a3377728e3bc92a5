/*
 * Runs the screen of one board: it takes over the parameters left for it, builds the domain,
 * prepares the views and turns taps into operations. LoadAsync does this in a fixed order and then
 * brings back the last attendant or asks for one. Most controls pass through Interrupt, which
 * refuses them during an operation and ends auto mode, while the roll button and auto mode's taps
 * share Roll. The domain reports changes through observables, which refresh the texts, the fever
 * signs and the music. Domain is null until LoadAsync has created it, and Attendant needs a chosen
 * idol.
 */
using Kv.Sugoroku;
using Kv.Sugoroku.Birthday;
using static Troupe.Client.KvDialogDef.eDIALOGPATHTYPE;
using static Troupe.Client.KvScreenDef.eSCREENPATHTYPE;

namespace Troupe.Client;

/// <summary>The board that is being played, and the controls around it. While one operation runs, no control begins another.</summary>
public partial class KvScreenBirthdaySugoroku : Component, KvScreenBirthdaySugorokuDomain.IScreenView
{
    public sealed class Parameter(int mapId, DataStore dataStore)
    {
        public readonly int mapId = mapId;
        public readonly DataStore dataStore = dataStore;
    }

    /// <summary>
    /// Static, so that a caller can leave the parameters before this screen exists. LoadAsync takes
    /// them and throws if there are none, so each way into the board has to leave them first.
    /// </summary>
    private static readonly KvHandover<Parameter?> s_input = new();

    [Set] private KvScreen screen;

    /// <summary>Lies behind the whole board: every tap that moves a roll on is a click of it.</summary>
    [Set] private KvButtonFast mainInputButton;
    [Set] private KvButtonFast requestItemListButton, startRollDiceButton, cameraZoomOutButton, enableAutoModeButton, disableAutoModeButton;
    [Set] private KvButtonFast showRuleButton, requestRewardListButton;

    /// <summary>Title and header; what is hidden in the view of the whole board; what is hidden during a roll.</summary>
    [Set] private SceneObject commonUiParent, uiParent, mutableUiParent;
    [Set] private SceneObject flexibleViewsRoot, backgroundRect, mapViewContentRect, cutinParent, feverEffect;
    [Set] private SceneObject startRollDiceButtonFeverPopUp, mapIdolIconParent, nextRewardIconParent;
    [Set] private Text staminaRequiredText, mapNameText, lapCountText, mapPointText, nextRewardPointText;
    [Set] private Sprite randomItemSprite, chanceOrnamentSprite, shopOrnamentSprite, silhouetteOrnamentSprite;
    [Set] private Material? randomItemMatrial;

    /// <summary>The birthday idol, on top of her cake.</summary>
    [Set] private Image guestOfHonour;

    [Set] private DiceView diceView;
    [Set] private MapView mapView;
    [Set] private AppearanceNotification appearanceNotification;
    [Set] private ChanceCellEffectOccurrence chanceCellEffectOccurrence;
    [Set] private KvScreenBirthdaySugorokuAttendantCharacter attendantCharacterView;
    [Set] private KvScreenBirthdaySugorokuResultView resultView;
    [Set] private KvScrollRectCamera scrollRectCamera;

    /// <summary>In seconds.</summary>
    [Set] private float autoTapInterval = 1, animationSeFadeOutDuration, cameraZoomDuration = 0.5f, feverEffectDelay;

    /// <summary>The zoom of the whole board, and that of the close view.</summary>
    [Set] private float cameraZoomFrom = 0.5f, cameraZoomTo = 2;

    /// <summary>
    /// Setting it is enough to switch modes: the subscription in Subscribe updates the two buttons
    /// and the sleep setting.
    /// </summary>
    private readonly ReactiveProperty<bool> isAutoMode = new();
    private readonly CompositeDisposable subscriptions = [];
    /// <summary>
    /// Assigning a new subscription to one of these disposes the one before, so at most one
    /// attendant's fever and one tap for zooming back are listened to.
    /// </summary>
    private readonly SerialDisposable attendantCharacterSubscription = new(), zoomOperationSubscription = new();
    /// <summary>
    /// Loaded in PrepareViews, and RefreshUI fails before that.
    /// </summary>
    private KvItemThumbnail nextRewardIcon = null!;

    public KvScreenBirthdaySugorokuDomain Domain { get; private set; } = null!;

    private static string RuleKey =>
        KvDescriptionSet.ConvertDiscriptionTypeToString(KvDescriptionSet.eDESCRIPTION_TYPE.BIRTHDAY_SUGOROKU_STAGE);

    private int MapId => Domain.SugorokuMap.MapId;

    /// <summary>
    /// For code that runs once an attendant is chosen. Before that it yields null despite its type;
    /// IsFever copes with that case and answers false.
    /// </summary>
    private AttendantCharacter Attendant => Domain.AttendantCharacter!;

    private bool IsFever => Domain.AttendantCharacter is { IsFever: true };

    public static void SetInputParameter(Parameter parameter) => s_input.Leave(parameter);

    protected override void OnCreated()
    {
        flexibleViewsRoot.Size = KvUIManager.I!.GetMainCanvasRect().Size;
        KvLoadingManager.SetLoadingProcessOnAwake(() => KvAwait.Start(LoadAsync()));
    }

    protected override void OnFocused(bool focused)
    {
        // Auto mode does not come back by itself when the focus returns.
        if (!focused) StopAutoMode();
    }

    protected override void OnDestroyed()
    {
        if (KvUIAudioPlayer.I != null) KvUIAudioPlayer.StopSe(animationSeFadeOutDuration);
        Disposable.Dispose(subscriptions, attendantCharacterSubscription, zoomOperationSubscription);
        // Domain is still null if the screen goes away before LoadAsync has built it, hence the
        // null check.
        Domain?.SugorokuMap.FindMasterMap().FindMasterCharacter()?.UnloadAllSprites(false);
        KvDef.RestoreAutoSleepSetting();
    }

    /// <summary>
    /// Loading counts as an operation, so Roll and Interrupt refuse taps until it is over, even
    /// after the loading display has ended. Missing parameters raise an exception that Operate does
    /// not catch, as it handles cancellation alone.
    /// </summary>
    public Task LoadAsync() => Operate(async cancel =>
    {
        var input = s_input.Take() ?? throw new InvalidOperationException("nobody has said which board to play");
        // Has to come before the three preparing calls below, which read the map, its name and the
        // observables from it.
        Domain = new(input.mapId, input.dataStore, diceView, attendantCharacterView, mapView, this);
        mapViewContentRect.Size = backgroundRect.Size;
        mapViewContentRect.LocalPosition = Vector3.Zero;
        // With a duration of 0 the camera starts at the whole board, from where the entrance zooms
        // in.
        await scrollRectCamera.ZoomTo(Vector3.Zero, cameraZoomFrom, 0, cancel);
        WireControls();
        PrepareViews();
        // Comes after PrepareViews, because a change reported by the domain leads to RefreshUI,
        // which needs the reward icon.
        Subscribe();
        var honoured = Domain.SugorokuMap.FindMasterMap().FindMasterCharacter()!;
        guestOfHonour.Sprite = await KvAwait.Answer<Sprite?>(done => honoured.GetSpriteSugoroku(done, false), cancel);
        KvLoadingManager.EndLoading();

        // The entrance waits until the screen is active, so that it is not played unseen.
        await Frames.Until(() => Object.ActiveInTree, cancel);
        // The stored attendant is brought back only if the player's data still hold that
        // character; otherwise the player has to choose.
        if (Domain.DataStore.TryGetLastAttendantCharacterId(Domain.SugorokuMap, out int id) && KvUserData.GetUserCharacter(id) is not null)
        {
            using var sorting = new KvSiblingIndexController(mapView.GetObjects());
            // Started but not yet awaited, so that the drop and the zoom run together. The second
            // await keeps the sorting in place until both are done and passes on a failure of the
            // entrance.
            var entrance = Domain.ChangeAttendantCharacterAsync(id, cancel);
            await ZoomOntoAttendant(cancel);
            await entrance;
            attendantCharacterView.SetButtonEnabled(true);
        }
        else
        {
            RequestCharacterSelectAtFirstVisit();
            // No attendant has been set on this path, so OnAttendantChanged has not started the
            // music.
            PlayBGM();
        }
        KvCheckWhetherFirstVisit.ShowRuleIfFirstVisit(RuleKey, RuleKey);
    });

    /// <summary>A board is never left open without an attendant: the player chooses one, or leaves.</summary>
    public void RequestCharacterSelectAtFirstVisit() =>
        Domain.RequestAttendantIdolSelectDialog(Choose, () => ConfirmExit(onStay: RequestCharacterSelectAtFirstVisit));

    public void RefreshUI()
    {
        var map = Domain.SugorokuMap;
        startRollDiceButtonFeverPopUp.Active = IsFever;
        mapPointText.Content = $"{map.Point}";
        lapCountText.Content = $"{map.LapCount}";
        // With a fixed reward at 500 and 420 points this shows 80. With a repeating reward every
        // 100 points from 1000 on, 1250 points show 100 - 250 % 100 = 50, and exactly 1200 show a
        // full 100.
        nextRewardPointText.Content = $"{map.MissingPoints}";
        nextRewardIcon.ShowReward(MapId, map.NextReward, randomItemSprite, randomItemMatrial);
    }

    /// <summary>
    /// The track is picked from the fever state at the time of the call, so it must be called again
    /// after that state changes.
    /// </summary>
    public void PlayBGM() => KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.EVENT, Object.Name,
        IsFever ? KvAcbManager.eBGM_CUE_ID.SUGOROKU_FEVER : KvAcbManager.eBGM_CUE_ID.SUGOROKU_TOP, true, 0, KvSugorokuScreens.MusicFade);

    private void PrepareViews()
    {
        KvUIScreenTitle.Load(commonUiParent, KvLocalizeCode.c_BIRTHDAY__SUGOROKU_STAGE_TITLE, AskToLeave,
            KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        // The header can lead to other screens; the parameters are left first so that this board
        // can be loaded again on return.
        KvUIScreenHeader.Load(commonUiParent, KvDef.eHEADER_TYPE.GAUGE_AND_STONE, leave =>
        {
            KeepInput();
            leave();
        });

        // The ornaments are filled before the map view is initialized with them.
        var ornaments = new CellOrnamentSpriteSet();
        ornaments.Set(CellKind.Chance, chanceOrnamentSprite);
        ornaments.Set(CellKind.Shop, shopOrnamentSprite);
        ornaments.Set(CellKind.Silhouette, silhouetteOrnamentSprite);
        mapView.Initialize(Domain.Map, ornaments);
        diceView.Initialize();
        appearanceNotification.Initialzie();
        resultView.Initialize();
        attendantCharacterView.SetFeverGaugeVisibility(false);
        feverEffect.Active = chanceCellEffectOccurrence.Object.Active = false;

        staminaRequiredText.Content =
            KvLocalizeManager.Format(KvLocalizeCode.c_BIRTHDAY__SUGOROKU_STAGE_STAMINA_REQUIRED_FORMAT, DataStore.StaminaRequired);
        mapNameText.Content = Domain.SugorokuMap.Name;
        // Must precede RefreshUI, which draws the next reward on this icon.
        nextRewardIcon = KvItemThumbnail.Load(nextRewardIconParent);
        RefreshUI();
        KvChibiCharaFaceIcon.Create(Domain.SugorokuMap.FindMasterMap().characterId, mapIdolIconParent).ShowPlainly();
    }

    private void Subscribe()
    {
        Domain.OnAppearanceChangedAsObservable().Subscribe(appearanceNotification.OnNotify).AddTo(subscriptions);
        Domain.OnDataStoreChangedAsobservable().Subscribe(_ => RefreshUI()).AddTo(subscriptions);
        Domain.OnAttendantCharacterChangedAsObservable().Subscribe(OnAttendantChanged).AddTo(subscriptions);

        // The header's windows leave auto mode on; no roll begins behind them.
        AutoTaps().Where(_ => !KvUIManager.IsDialogExistOnScreen()).Subscribe(_ => Roll()).AddTo(subscriptions);
        // A reactive property hands its current value to a new subscriber at once, so this also
        // sets the buttons' first state, with auto mode off.
        isAutoMode.Subscribe(isOn =>
        {
            KvDef.SetAutoSleepEnabled(isOn);
            enableAutoModeButton.Object.Active = !isOn;
            disableAutoModeButton.Object.Active = isOn;
        }).AddTo(subscriptions);
    }

    private void OnAttendantChanged(AttendantCharacter attendant)
    {
        // Replaces the subscription to the former attendant, whose fever would otherwise still
        // switch the pop-up. Only the pop-up follows a change of fever directly: effect and music
        // are switched on by PlayFeverStartAnimationAsync and off by EndRoll.
        attendantCharacterSubscription.Disposable =
            attendant.OnFeverChangedAsObservable().Subscribe(isFever => startRollDiceButtonFeverPopUp.Active = isFever);
        feverEffect.Active = IsFever;
        RefreshUI();
        PlayBGM();
        if (IsFever) KvUIAudioPlayer.PlayAnimationSe(AnimationSeCueType.SE_ANI_APPTIME_08);
        else KvUIAudioPlayer.StopSe(animationSeFadeOutDuration);
    }

    private void WireControls()
    {
        startRollDiceButton.OnClickDown(() => startRollDiceButton.SwitchToggle(true));
        startRollDiceButton.OnMouseExitAfterClick(() => startRollDiceButton.SwitchToggle(false));
        // Roll has its own check for a running operation and, unlike Interrupt, leaves auto mode
        // on.
        startRollDiceButton.OnClickUp(() =>
        {
            startRollDiceButton.SwitchToggle(false);
            Roll();
        });
        enableAutoModeButton.OnClickUp(() => isAutoMode.Value = true);
        disableAutoModeButton.OnClickUp(StopAutoMode);
        diceView.OnCancelButtonClicked(PutDieAway);
        screen.OnBackKeyPressed(() =>
        {
            // While the die waits for its tap, the back key calls off the roll. At other times it
            // asks to leave, which Interrupt ignores during an operation.
            if (waitingDie is null) AskToLeave();
            else PutDieAway();
        });
        cameraZoomOutButton.OnClickUp(() => Interrupt(() => KvAwait.Start(ZoomAsync(true))));
        requestItemListButton.OnClickUp(() => Interrupt(OfferTickets));
        // No cancel action is needed here: closing the choice keeps the present attendant, if
        // there is one.
        attendantCharacterView.OnButtonClicked(() => Interrupt(() => Domain.RequestAttendantIdolSelectDialog(Choose, null)));
        showRuleButton.OnClickUp(() => Interrupt(() => KvDialogImageDescription.Open(RuleKey, 0)));
        requestRewardListButton.OnClickUp(() => Interrupt(() =>
        {
            KeepInput();
            KvSugorokuScreens.OpenRewardList(BIRTHDAY_SUGOROKU_STAGE, Domain.DataStore, MapId);
        }));
    }

    /// <summary>Before each place that leads back to this board.</summary>
    private void KeepInput() => SetInputParameter(new(MapId, Domain.DataStore));

    /// <summary>Only between two operations, and it ends auto mode.</summary>
    private void Interrupt(Action action)
    {
        // A refused tap is dropped, not queued, and auto mode stays as it was.
        if (IsAnyAsyncOperationRunning) return;
        StopAutoMode();
        action();
    }

    private void StopAutoMode() => isAutoMode.Value = false;

    /// <summary>
    /// Starts the change without Interrupt, since the choice has already been opened by a permitted
    /// step.
    /// </summary>
    private void Choose(KvMasterCharacter idol) => KvAwait.Start(ChangeAttendantCharacterAsync(idol.masterCharacterId));

    private void AskToLeave() => Interrupt(() => ConfirmExit(onStay: null));

    private void ConfirmExit(Action? onStay)
    {
        // Set by the OK button before the window's close callback reads it, so that leaving can be
        // told from staying.
        bool leaves = false;
        KvDialogCommonWindowBase.AddButton(false, KvLocalizeCode.c_COMMON__CANCEL_BUTTON, KvDialogCommonWindowBase.Close);
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__OK_BUTTON, () =>
        {
            leaves = true;
            KvUIManager.ReqScreen(BIRTHDAY_SUGOROKU_TOP);
        });
        KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_COMMON__CONFIRM, KvLocalizeCode.c_BIRTHDAY__SUGOROKU_STAGE_CONFIRM_EXIT);
        KvUIManager.ReqDialog(MESSAGE_WINDOW_SS, closeCallback: () =>
        {
            // Staying at the first visit opens the idol choice again. That is skipped when the
            // player leaves, when the screen is destroyed or when the UI manager is not idle.
            if (!leaves && !IsDestroyed && KvUIManager.I?.InternalIsIdle() == true) onStay?.Invoke();
        });
    }
}
