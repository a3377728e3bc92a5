namespace Troupe.Client;

/// <summary>
/// The framework's side of a dialog: it pops up and down, has its own barrier behind it, and answers the back key. It
/// is the first component of every dialog template; the dialog's own component stands beside it and talks to it.
/// </summary>
public class KvDialog : Component
{
    public enum eANIMTYPE { NONE, POPUP }

    private const float c_EASE = 5, c_BARRIER_FADE = 0.15f;

    /// <summary>How many seconds a dialog that closes by itself stays open.</summary>
    private const float c_GLANCE = 1.8f;

    private static readonly KvHandover<bool> s_closesByItself = new();

    public eANIMTYPE animType = eANIMTYPE.POPUP;
    public float animDuration = 0.3f;

    /// <summary>A tap on the barrier closes the dialog.</summary>
    public bool canTapOutsideToClose;

    private readonly KvAnimKey animKey = new() { animType = KvAnimPlayer.eANIMTYPE.SCALE };
    private Image? objDialogBarrier;
    private OpacityGroup? barrierFade;
    private KvAnimPlayer? animPlayer;
    private KvButtonFast? barrierButton;
    private Action? cbOnPopUpEnter, cbOnPopUpEnd, cbOnPopDownEnter, cbOnPopDownEnd, cbOnBackKeyPressed, cbOnCloseDialog;
    private bool isClosing, closesByItself;

    /// <summary>Lets the next dialog close by itself after a moment, for one that only repeats what the screen behind it shows.</summary>
    public static void LetNextClose() => s_closesByItself.Leave(true);

    /// <summary>Holds the barrier and the dialog.</summary>
    public SceneObject? parentObj { get; private set; }

    public void SetOnPopUpEnter(Action? callback) => cbOnPopUpEnter = callback;

    public void SetOnPopUpEnd(Action? callback) => cbOnPopUpEnd = callback;

    public void SetOnPopDownEnter(Action? callback) => cbOnPopDownEnter = callback;

    public void SetOnPopDownEnd(Action? callback) => cbOnPopDownEnd = callback;

    /// <summary>Replaces the back action, which otherwise closes the dialog.</summary>
    public void OnBackKeyPressed(Action? callback) => cbOnBackKeyPressed = callback;

    /// <summary>Runs once, when the dialog's object is destroyed.</summary>
    public void SetOnCloseDialog(Action? callback) => cbOnCloseDialog = callback;

    public Image? GetDialogBarrier() => objDialogBarrier;

    protected override void OnCreated() => closesByItself = s_closesByItself.Take();

    protected override void OnStarted()
    {
        animPlayer = Object.GetOrAdd<KvAnimPlayer>();
        animPlayer.isUnscaled = true;
        PopUp(c_EASE);
    }

    protected override void OnDestroyed() => cbOnCloseDialog?.Invoke();

    public void CloseDialog() => PopDown(c_EASE);

    /// <summary>Grows to the dialog's own size; the callbacks run at the beginning and at the end.</summary>
    public void PopUp(float fEaseVal)
    {
        KvUIManager.EnableTopBarrier(true);
        Prepare(KvAnimPlayer.eEASETYPE.EASE_OUT, fEaseVal, new Vector4(0, 0, 1, 1), new Vector4(Object.Scale, 0));
        animKey.OnEnterTween(() => Run(cbOnPopUpEnter));
        animKey.OnEndTween(() =>
        {
            Run(cbOnPopUpEnd);
            KvUIManager.EnableTopBarrier(false);
            if (closesByItself) StartRoutine(CloseAfterGlance());
        });
        animPlayer!.PlayAll();
    }

    /// <summary>Shrinks and goes, with its barrier. A dialog that was never shown goes at once.</summary>
    public void PopDown(float fEaseVal)
    {
        if (isClosing) return;
        isClosing = true;
        if (animPlayer == null)
        {
            Run(cbOnPopDownEnter);
            FinishPopDown();
            return;
        }
        KvUIManager.EnableTopBarrier(true);
        Prepare(KvAnimPlayer.eEASETYPE.EASE_IN, fEaseVal, new Vector4(Object.Scale, 0), new Vector4(0, 0, 1, 1));
        animKey.OnEnterTween(() => Run(cbOnPopDownEnter));
        animKey.OnEndTween(FinishPopDown);
        animPlayer.PlayAll();
        FadeBarrier(0, animKey.animDuration);
    }

    private System.Collections.IEnumerator CloseAfterGlance()
    {
        yield return Wait.Seconds(c_GLANCE);
        CloseDialog();
    }

    private void FinishPopDown()
    {
        Run(cbOnPopDownEnd);
        KvUIManager.EnableTopBarrier(false);
        Destroy(parentObj ?? Object);
    }

    /// <summary>Whoever fails leaves neither dialog nor barrier over what comes next.</summary>
    private void Run(Action? callback)
    {
        try { callback?.Invoke(); }
        catch (Exception e) { Log.Exception(e, this); }
    }

    private void Prepare(KvAnimPlayer.eEASETYPE eEaseType, float fEaseVal, Vector4 vFrom, Vector4 vTo)
    {
        bool pops = animType == eANIMTYPE.POPUP;
        animPlayer!.ResetAll();
        animKey.theObject = Object;
        animKey.easeType = eEaseType;
        animKey.animDuration = pops ? animDuration : 0;
        animKey.animEase = pops ? fEaseVal : 0;
        animKey.tweenFrom = vFrom;
        animKey.tweenTo = vTo;
        animPlayer.animKeys = [animKey];
    }

    public void InternalCbOnBackKeyPressed()
    {
        if (animPlayer == null || animPlayer.isPlaying) return;
        (cbOnBackKeyPressed ?? CloseDialog)();
    }

    /// <summary>Puts the dialog and its barrier below one object, the barrier behind.</summary>
    public void InternalSetBarrier(Image barrier)
    {
        parentObj = new SceneObject("ParentObject", Object.Parent);
        parentObj.Fill();
        Object.SetParent(parentObj);
        barrier.Object.Active = true;
        barrier.Object.SetParent(parentObj);
        barrier.Object.PlaceFirst();
        objDialogBarrier = barrier;
        barrierFade = barrier.Object.Add<OpacityGroup>();
        barrierFade.Alpha = 0;
        FadeBarrier(1, c_BARRIER_FADE);
        if (!canTapOutsideToClose) return;
        barrierButton = barrier.Object.Add<KvButtonFast>();
        barrierButton.Enabled = true;
        barrierButton.OnClickUp(CloseDialog);
    }

    /// <summary>For a dialog that moves by itself; one that pops up and down takes its barrier along.</summary>
    public void FadeBarrier(float fTo, float fSeconds)
    {
        if (barrierFade == null) return;
        Tween.Kill(barrierFade);
        Tween.FadeTo(barrierFade, fTo, fSeconds).Unscaled();
    }

    /// <summary>Takes the dialog and its barrier away at once.</summary>
    public void InternalDestroy() => DestroyNow(parentObj ?? Object);

    /// <summary>Taps on the barrier no longer close the dialog.</summary>
    public void DisableDialogBarrierButton()
    {
        if (barrierButton != null) Destroy(barrierButton);
    }
}
