namespace Troupe.Client;

/// <summary>
/// The screen on which a run of the main quest is played. It shows one of five sub-screens and changes between them behind a white
/// fade; the run is saved at each change, and a resumed one opens where it was saved.
/// </summary>
public partial class KvScreenWorkGroup : Component
{
    public enum eSCREEN { REMAINING_WEEKS, SELECT_IDOL, SELECT_WORK, WORKING, RESULT, END }

    public enum eSTATE { WAIT, SCREEN }

    public const int c_IDOL_NUM = 5, c_WORK_NUM = 4;
    public const string c_SCREEN_NAME = "ScreenWorkGroup";

    [Set] public KvScreen screenThis;
    [Set] public Image imageBgOffice, imageWhiteout, imageBarrier;
    [Set] public KvAnimPlayer animWhiteoutFadeIn, animWhiteoutFadeOut;
    /// <summary>In the order of <see cref="eSCREEN"/>.</summary>
    [Set] public List<KvScreenWorkGroupBase> workScreens = [];
    public List<Color> colorsWorkMain = [], colorsWorkOutline = [];

    private readonly KvWorkPartAsyncLoadHelper mbrAsyncLoadHelper = new();
    private KvWorkPartInputParam? workParam;
    private KvWorkPartChallengeStageResult? challengeResult;
    private KvMotivationGauge[] mbrMotivationGauges = [];
    private eSTATE mbrState = eSTATE.SCREEN;
    private KvScreenWorkGroupBase mbrPreviousScreen, mbrCurrentScreen;

    public static KvScreenWorkGroup? I { get; private set; }

    private static KvWorkPartDataStore Store => s_DATA_STORE!;

    public KvWorkPartInputParam GetWorkParam() => Store.GetWorkParam();

    public KvWorkPartLog GetLog() => Store.GetLog();

    public KvWorkPartLogic GetLogic() => Store.GetLogic();

    public KvWorkPartQuestModel GetQuestModel() => Store.GetQuestModel();

    public KvWorkPartIdolModel[] GetIdolModels() => Store.GetIdolModels();

    public KvWorkPartWorkModel[] GetWorkModels() => Store.GetWorkModels();

    public KvWorkPartKizunaModels GetKizunaModels() => Store.GetKizunaModels();

    public KvWorkPartIdolModel GetIdolModel(int sIndex) => GetIdolModels()[sIndex];

    public KvWorkPartWorkModel GetWorkModel(int sIndex) => GetWorkModels()[sIndex];

    public KvUserDeck GetUserDeck() => GetWorkParam().FindUserDeck()!;

    /// <summary>The screen shows only when all that was registered here has come.</summary>
    public KvWorkPartAsyncLoadHelper GetAsyncLoadHelper() => mbrAsyncLoadHelper;

    public bool IsScreenLoading() => mbrState == eSTATE.WAIT;

    /// <summary>Each idol has one gauge, which follows her from one sub-screen to the next.</summary>
    public KvMotivationGauge GetMotivationGauge(int sIndex) => mbrMotivationGauges[sIndex];

    /// <summary>Moves an idol's gauge to a place, and has it show her motivation and what this week will make of it.</summary>
    public KvMotivationGauge PlaceMotivationGauge(KvWorkPartIdolModel pIdol, SceneObject pParent, KvMotivationGauge.eMODE eMode,
                                                  float fCountUpDuration)
    {
        var gauge = GetMotivationGauge(pIdol.GetIndex());
        gauge.Object.SetParent(pParent);
        gauge.Object.Active = true;
        gauge.Show(false);
        gauge.SetCurrentMotivation(pIdol.GetMotivation());
        gauge.SetFeatureMotivation(pIdol.GetMotivationNext());
        gauge.SetUp(eMode, fCountUpDuration);
        return gauge;
    }

    protected override void OnCreated()
    {
        I = this;
        workParam = s_workParam.Peek();
        challengeResult = s_challengeResult.Take();
        KvLoadingManager.SetLoadingProcessOnAwake(OnLoading, callOnlyOnce: false);
    }

    protected override void OnStarted()
    {
        mbrPreviousScreen = mbrCurrentScreen = workScreens[(int)Store.GetScreen()];
        ShowCurrentScreen();
        animWhiteoutFadeIn.SetOnEndAll(CbOnWhiteout);
        animWhiteoutFadeOut.SetOnEndAll(CbOnWhiteoutGone);
        screenThis.NeedsEveryCall = true;
        screenThis.OnBackKeyPressed(() =>
        {
            if (IsPlaying && mbrCurrentScreen.OnBackKeyPressed()) KvWorkAutoMode.DisableAuto();
        });
        mbrCurrentScreen.TutorialCheck();
    }

    /// <summary>The menu can throw the run away while the screen is still there.</summary>
    private bool IsPlaying => mbrState == eSTATE.SCREEN && s_DATA_STORE is not null && KvUIManager.I!.InternalIsIdle();

    protected override void OnFrame()
    {
        if (IsPlaying && mbrCurrentScreen.doUpdate) mbrCurrentScreen.MainUpdate();
    }

    protected override void OnDestroyed()
    {
        KvCommonBgManager.I?.SetCommonBgActive(false);
        workParam?.charagekiParam = null;
        KvDef.UnloadMypageSprite();
        if (KvUIAudioPlayer.I != null) KvUIAudioPlayer.UnloadAllVoice();
        if (ReferenceEquals(I, this)) I = null;
    }

    // ---- from one sub-screen to the next -----------------------------------------------------------------

    /// <summary>END leaves the run for what follows it.</summary>
    public void ChangeScreen(eSCREEN eNextScreen)
    {
        if (s_DATA_STORE is null) return;
        KvUIManager.I!.CloseAllDialogs(fromTail: true);
        if (eNextScreen == eSCREEN.END)
        {
            mbrCurrentScreen.ProcessBeforeChangeScreen(InternalQuitWork);
            return;
        }
        mbrState = eSTATE.WAIT;
        mbrPreviousScreen = mbrCurrentScreen;
        mbrCurrentScreen = workScreens[(int)eNextScreen];
        Store.SetScreen(eNextScreen);
        mbrPreviousScreen.ProcessBeforeChangeScreen(() =>
        {
            imageWhiteout.Object.Active = imageBarrier.Object.Active = true;
            animWhiteoutFadeIn.PlayAll();
        });
    }

    /// <summary>Goes on to the next week, or to the result after the last.</summary>
    public void FinishWeek() => ChangeScreen(AdvanceWeek());

    private eSCREEN AdvanceWeek()
    {
        GetQuestModel().ToNextWeek();
        if (GetQuestModel().IsFinished()) return eSCREEN.RESULT;
        GetLogic().Reset();
        GetLogic().DecideIdolsFeeling();
        return eSCREEN.SELECT_IDOL;
    }

    private void CbOnWhiteout()
    {
        if (s_DATA_STORE is null) return;
        mbrPreviousScreen.Object.Active = false;
        ShowCurrentScreen();
        animWhiteoutFadeOut.PlayAll();
    }

    private void CbOnWhiteoutGone()
    {
        if (s_DATA_STORE is null) return;
        mbrState = eSTATE.SCREEN;
        imageWhiteout.Object.Active = imageBarrier.Object.Active = false;
        mbrCurrentScreen.TutorialCheck();
    }

    private void ShowCurrentScreen()
    {
        var screen = Store.GetScreen();
        imageBgOffice.Object.Active = screen < eSCREEN.WORKING;
        KvCommonBgManager.I!.SetCommonBgActive(screen >= eSCREEN.WORKING);
        KvUIAudioPlayer.PlayBgmAfterLoading(KvUIAudioPlayer.eBGM_TYPE.PRODUCE, Object.Name,
            screen == eSCREEN.RESULT ? KvAcbManager.eBGM_CUE_ID.BGM0024_JOBEND : KvAcbManager.eBGM_CUE_ID.BGM0017_JOBSELECTION,
            true, 0, 0.3f);
        Store.Save();
        mbrCurrentScreen.Object.Active = true;
        mbrCurrentScreen.SetUp();
    }

    // ---- leaving -----------------------------------------------------------------------------------------

    private void InternalQuitWork()
    {
        var param = GetWorkParam();
        if (param.IsMarathon()) RequestEventTop(param);
        else if (!KvTutorialManager.IsInTutorial()) KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.LIVE_TOP);
        else
        {
            KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            KvAPIManager.ReqAPI<KvResponseWorkEnd>(param.questType.GetEndAPI(), CbOnTutorialWorkEnded, CreateRequestEnd());
        }
    }

    private static void CbOnTutorialWorkEnded(KvResponseWorkEnd pResponse)
    {
        Completion();
        KvTutorialManager.I!.SetTutorialState((KvTutorialManager.eTUTORIAL)pResponse.status);
        KvScreenLoadingProduce.SetInstanceTipsType(KvDef.eLOADING_TIPS_TYPE.TUTORIAL_WORK_AFTER);
        KvTutorialManager.SetPracticeLiveParams();
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.TUTORIAL_EXPLANATION, KvLoadingManager.eLOADTYPE.SCREEN_PRODUCE);
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
    }

    /// <summary>To the top of the run's marathon; home for any other run, and for none.</summary>
    internal static void RequestEventTop(KvWorkPartInputParam? pParam)
    {
        bool isMarathon = pParam?.IsMarathon() == true;
        if (isMarathon) KvEventContainer.I.CurrentEventId = pParam!.eventId;
        KvUIManager.ReqScreen(isMarathon ? KvScreenDef.eSCREENPATHTYPE.MARATHON_TOP : KvScreenDef.eSCREENPATHTYPE.MY_PAGE);
    }

    /// <summary>Leaves a marathon's run for its stage. The run goes on when this screen is opened again.</summary>
    /// <param name="bIsNew">The stage has its opening first.</param>
    public void StartChallengeStage(KvResponseMarathonUserData pUserData, bool bIsNew)
    {
        var stage = pUserData.marathon.IsChallengingEncoreStage()
            ? KvDef.eEVENT_STAGE_TYPE.ENCORE_STAGE : KvDef.eEVENT_STAGE_TYPE.CHALLENGE_STAGE;
        GetQuestModel().SetIsChallenging(true);
        GetQuestModel().SetRecentStageType(stage);
        Store.Save();
        int deckIndex = GetWorkParam().FindUserDeckIndex();
        List<KvMotivation> motivations = [.. GetIdolModels().Select(idol => idol.GetMotivation())];
        if (bIsNew) KvScreenMarathonStageOpening.SetInputParameter(pUserData, stage, deckIndex, motivations);
        else KvScreenChallengeStagePreparation.SetInputParam(pUserData, deckIndex, motivations, stage);
        KvUIManager.ReqScreen(bIsNew ? KvScreenDef.eSCREENPATHTYPE.MARATHON_STAGE_OPENING
            : KvScreenDef.eSCREENPATHTYPE.EVENT_CHALLENGE_STAGE_PREPARATION);
    }
}
