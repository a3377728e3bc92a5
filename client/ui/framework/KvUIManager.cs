namespace Troupe.Client;

/// <summary>
/// Owns what the player sees: one screen at a time, changed behind a fade, and a stack of dialogs above it. A request
/// for a screen returns at once and is dropped while a change runs; every change closes all dialogs. A request for a
/// dialog builds it inside the call, as the last entry of <see cref="GetCurrentDialogs"/>. Give both their input by
/// static setters of their classes before.
/// </summary>
public partial class KvUIManager : Component
{
    public const int c_BACK_KEY_CODE = 27;
    public const string c_BASE_SCREEN_PATH = "Screen/";

    /// <summary>The colour of a barrier for which none is given.</summary>
    public static readonly Color cDEFAULTBARRIERCOLOR = new(0, 0, 0, 0.8f);

    [Set] public Canvas mainCanvas;

    /// <summary>Holds the screen.</summary>
    [Set] public SceneObject objUIRoot;

    /// <summary>Copied once for each dialog.</summary>
    [Set] public Image objDialogBarrier;

    /// <summary>Takes every touch while it is shown.</summary>
    [Set] public Image objTopBarrier;

    /// <summary>Holds the dialogs.</summary>
    [Set] public SceneObject objBarrierRoot;

    /// <summary>The screen that follows the initial loading.</summary>
    public KvScreenDef.eSCREENPATHTYPE initialScreenPath = KvScreenDef.eSCREENPATHTYPE.INITIAL_LOADING;

    /// <summary>Shown during changes only; the two players each have one colour motion on the picture in it.</summary>
    [Set] public SceneObject fadeRoot;
    [Set] public KvAnimPlayer animFadeIn, animFadeOut;

    /// <summary>Of both fades together, in seconds.</summary>
    public float fadeDuration = 0.5f;
    public Color fadeColor = Color.Black;

    /// <summary>Waits before a screen slides in.</summary>
    public float startAnimDelay = 0.2f;

    /// <summary>From the beginning of a screen's slide-out to the change.</summary>
    public float endAnimDelay = 0.075f;

    private readonly List<KvDialog> listDialog = [], cache_DelList = [];
    private float mbrRemainingTime;
    private Action? mbrActionForWait;
    private bool mbrIsEnableBackKey = true;

    public static KvUIManager? I { get; private set; }

    /// <summary>The template's name of the screen asked for last.</summary>
    public string nextScreenName { get; private set; } = "";
    public string currentScreenName { get; private set; } = "";

    /// <summary>The name of the screen that was destroyed last.</summary>
    public string prevScreenName { get; private set; } = "";

    public int DialogCount => listDialog.Count;

    // ---- by class

    public static KvScreen? GetCurrentScreen() => I?.currentScreen;

    /// <summary>The list itself, the oldest first; null without a manager.</summary>
    public static List<KvDialog>? GetCurrentDialogs() => I?.listDialog;

    public static bool IsDialogExistOnScreen() => I is { listDialog.Count: > 0 };

    public static Canvas? GetMainCanvas() => I?.mainCanvas;

    public static SceneObject? GetUIRoot() => I?.objUIRoot;

    /// <summary>The kind of the current screen; during a change that of the one asked for before.</summary>
    public static KvScreenDef.eSCREENPATHTYPE GetCurrentScreenPathType()
    {
        if (I is null) return KvScreenDef.eSCREENPATHTYPE.TITLE;
        bool isBetween = I.currentScreen == null;
        return KvScreenDef.GetScreenPassType(isBetween ? I.screenPathNow : c_BASE_SCREEN_PATH + I.currentScreen!.Object.Name);
    }

    /// <summary>Shows or hides the barrier that takes every touch.</summary>
    public static void EnableTopBarrier(bool bON)
    {
        if (I is not null && I.objTopBarrier != null) I.objTopBarrier.Object.Active = bON;
    }

    /// <summary>Whether the current screen slides in or out.</summary>
    public static bool CheckIsScreenAnimPlaying() =>
        IsPlaying(I?.GetCurrentScreenStartAnim()) || IsPlaying(I?.GetCurrentScreenEndAnim());

    private static bool IsPlaying(KvAnimPlayer? player) => player != null && player.isPlaying;

    // ---- of the instance

    public KvAnimPlayer? GetCurrentScreenStartAnim() => currentScreen == null ? null : currentScreen.animSlideIn;

    public KvAnimPlayer? GetCurrentScreenEndAnim() => currentScreen == null ? null : currentScreen.animSlideOut;

    public Rect GetMainCanvasRect() => mainCanvas.Object.Rect;

    public void InternalSetEnableBackkey(bool bEnable) => mbrIsEnableBackKey = bEnable;

    /// <summary>No change runs, and none is about to show a screen that has just become ready.</summary>
    public bool InternalIsIdle() => thisState == eSTATE.IDLE && !mbrIsLoadingEndFlag;

    /// <summary>A screen slides out, and the change has not begun yet.</summary>
    public bool IsWaiting() => mbrRemainingTime > 0;

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;

    protected override void OnStarted()
    {
        objDialogBarrier.Object.Active = false;
        EnableTopBarrier(false);
        // The window is black before the first screen, so the first fade is black, too, and covers at once.
        var laterColor = fadeColor;
        fadeColor = Color.Black;
        UpdateFadeAnimSetting();
        fadeColor = laterColor;
        var firstFade = animFadeIn.animKeys[0];
        firstFade.tweenFrom = firstFade.tweenTo;
        firstFade.animDuration = 0;
        animFadeIn.SetOnEndAll(() => isFadeEnd = true);
        animFadeOut.SetOnEndAll(() => isFadeEnd = true);
        animFadeIn.InitFirstFrameForAllObject();
        fadeRoot.Active = false;
        KvScreenInitialLoading.s_NextScreen =
            KvScreenDebugger.I == null ? initialScreenPath : KvScreenDef.eSCREENPATHTYPE.DEBUG_USER_DATA;
        ReqScreen(KvScreenDef.eSCREENPATHTYPE.TITLE);
    }

    protected override void OnFrame()
    {
        RemoveDestroyedDialogs();
        UpdateState();
        UpdatePendingAction();
        UpdateSwipe();
        UpdateBackKey();
    }

    // Framework time runs on while the game's stands still: a live can be left from its pause.
    private void UpdatePendingAction()
    {
        if (mbrRemainingTime <= 0) return;
        mbrRemainingTime -= Time.RealDelta;
        if (mbrRemainingTime > 0) return;
        var action = mbrActionForWait;
        mbrActionForWait = null;
        action?.Invoke();
    }
}
