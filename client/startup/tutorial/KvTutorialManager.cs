namespace Troupe.Client;

/// <summary>
/// How far a new player has come in the tutorial, which runs in the ordinary screens: each of them asks here what to hide
/// and whom to guide. The server keeps the step; the title fetches it, and every way back to the title forgets it.
/// </summary>
public partial class KvTutorialManager : Component
{
    /// <summary>The last step reached, as the server knows it; 0 before the first. They are played in the order given here.</summary>
    public enum eTUTORIAL
    {
        TOS = 1, OPENING, OPENING_STORY, IDOL_SELECT, OTHER_IDOL_SCOUT, UNIT_EDIT, MYPAGE, PRODUCE_TOP, IN_PRODUCE, LIVE_PRACTICE,
        LIVE_START = 16, LIVE_TEST = 11, IDOL_STORY, SP_LESSON, SP_LESSON_SECOND, MYPAGE_REGISTER_USER
    }

    public const string c_UI_TOP_LAYER_NAME = "UI_top";
    public const int c_UI_TOP_LAYER_SORT_ORDER = 100;

    /// <summary>Steps that are passed over on the way to the next one.</summary>
    private static readonly eTUTORIAL[] s_OBSOLETE_TUTORIAL_STATES = [eTUTORIAL.OPENING];

    /// <summary>Keeps flag and step as they are, whatever the server says.</summary>
    public bool ignoreUpdateTutorialState;

    private bool isInTutorial, mbrIsAllTutorialFinished;
    private eTUTORIAL tutorialState;

    public static KvTutorialManager? I { get; private set; }

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(I, this)) I = null;
    }

    public static bool IsInTutorial() => I != null && I.isInTutorial;

    public eTUTORIAL GetTutorialState() => tutorialState;

    public void SetTutorialState(eTUTORIAL state)
    {
        if (!ignoreUpdateTutorialState) tutorialState = state;
    }

    public void UpdateTutorialStatus(KvResponseTutorial state) => UpdateTutorialStatue(state.isTutee, state.status);

    public void UpdateTutorialStatue(bool isTutee, int status)
    {
        if (ignoreUpdateTutorialState) return;
        isInTutorial = isTutee;
        tutorialState = (eTUTORIAL)status;
        if (isInTutorial) CreateOverlays();
    }

    /// <summary>The server says that this player is past the tutorial.</summary>
    public void SetAllTutorialFinished() => mbrIsAllTutorialFinished = true;

    public bool IsAllTutorialFinished() => mbrIsAllTutorialFinished;

    /// <summary>Tells the server of a newly reached step and takes over what it answers; calls back only then.</summary>
    public static void PutTutorialState(eTUTORIAL tutorial, Action? onFinish)
    {
        // Beside a screen's own display the sign would lie over the window of a failed call.
        bool hasSign = !KvLoadingManager.IsAnyLoadingObject();
        if (hasSign) KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseTutorial>(KvAPIDef.eAPITYPE.TUTORIAL_PUT, response =>
        {
            if (hasSign) KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            I!.UpdateTutorialStatus(response);
            onFinish?.Invoke();
        }, new KvRequestTutorialUpdate { status = (int)tutorial });
    }

    // ---- buttons and dialogs -----------------------------------------------------------------------------

    /// <summary>
    /// How buttons are created: in the tutorial they answer nothing until a guide enables them, but for lives and their
    /// results, where nothing leads astray.
    /// </summary>
    public static bool GetButtonEnabled() => !IsInTutorial() || KvUIManager.GetCurrentScreen() != null
        && KvUIManager.GetCurrentScreenPathType()
            is KvScreenDef.eSCREENPATHTYPE.PRACTICE_LIVE or KvScreenDef.eSCREENPATHTYPE.TRIM_CHECK_LIVE
            or KvScreenDef.eSCREENPATHTYPE.ZETH_LIVE or KvScreenDef.eSCREENPATHTYPE.ZETH_LIVE2D
            or KvScreenDef.eSCREENPATHTYPE.RHYTHM_RESULT;

    /// <summary>Enables the buttons of the topmost dialog in the next frame, when they are there.</summary>
    public static void ActivateTopDialogButtons()
    {
        if (TopDialog is not { } dialog) return;
        KvWait.WaitFrame(1, () =>
        {
            if (dialog != null) KvDef.SetButtonEnabled(dialog.parentObj!, true, false);
        });
    }

    /// <summary>Lifts the topmost dialog above the tutorial's own pictures, for the eye and for the finger.</summary>
    public static void ShowTopDiaplogToTopLayer()
    {
        if (TopDialog?.parentObj is not { } dialog) return;
        var canvas = dialog.GetOrAdd<Canvas>();
        canvas.SortingLayer = c_UI_TOP_LAYER_NAME;
        canvas.Order = c_UI_TOP_LAYER_SORT_ORDER;
    }

    private static KvDialog? TopDialog => KvUIManager.GetCurrentDialogs()?.LastOrDefault(dialog => dialog != null);
}
