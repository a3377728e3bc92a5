namespace Troupe.Client;

/// <summary>
/// Runs the loading process of a new screen or dialog, which stays hidden behind a loading display until its owner
/// calls <see cref="EndLoading"/>. The displays also serve anybody as a busy sign. One process runs at a time.
/// </summary>
public partial class KvLoadingManager : Component
{
    /// <summary>Every kind but DIALOG is a screen's. The numbers are those of the displays.</summary>
    public enum eLOADTYPE
    {
        SCREEN, DIALOG, SCREEN_PRODUCE, SCREEN_LIVE_PREPARATION, SCREEN_SHORT, NONE, ASSET_DOWNLOAD, MAX
    }

    /// <summary>What becomes of the hidden object.</summary>
    public enum LoadingEndMode { ActivateNextObject, DestroyNextObject, DoNothing }

    private SceneObject? nextScreen, nextDialog;
    private eLOADTYPE currentLoadType;
    private Action? callbackLoading, cachedCallbackLoading;
    private bool processUpdate, callbackOnce, callbackLoadingInvoked, hasEndedInPause;

    public static KvLoadingManager? I { get; private set; }

    protected override void OnCreated() => I = this;

    protected override void OnStarted()
    {
        CreateLoadingScreen();
        HideAllLoadingObjects();
    }

    protected override void OnDestroyed()
    {
        DestroyLoadingScreen();
        I = null;
    }

    protected override void OnFrame()
    {
        if (!processUpdate || callbackLoading is null || callbackOnce && callbackLoadingInvoked) return;
        callbackLoadingInvoked = true;
        callbackLoading();
    }

    /// <summary>
    /// Called by a screen or dialog when it is created: it stays hidden while the process is called, once or in every
    /// frame, until it calls <see cref="EndLoading"/>.
    /// </summary>
    public static void SetLoadingProcessOnAwake(Action processFunction, bool callOnlyOnce = true)
    {
        I!.callbackOnce = callOnlyOnce;
        I.callbackLoading = processFunction;
        I.callbackLoadingInvoked = false;
        SetProgress(0, 1);
        ShowProgress(false);
        Time.TargetRate = KvDef.LoadingFrameRate;
    }

    /// <summary>Whether a process is set.</summary>
    public static bool IsLoadingProcessOnAwake() => I!.callbackLoading is not null;

    /// <summary>Whether a loading of the kind runs; SCREEN stands for every screen's.</summary>
    public static bool IsProcessingLoading(eLOADTYPE eLoadType) => I is { processUpdate: true }
        && (eLoadType == I.currentLoadType || eLoadType == eLOADTYPE.SCREEN && IsScreenLoadType(I.currentLoadType));

    public static bool IsScreenLoadType(eLOADTYPE eLoadType) => eLoadType != eLOADTYPE.DIALOG;

    /// <summary>The owner of the process has all it needs. Call it once, and only while you still exist.</summary>
    public static void EndLoading() => I?.End();

    private void End()
    {
        // A process may end while an error window has it parked. The retry must not bring it back then.
        hasEndedInPause = cachedCallbackLoading is not null;
        cachedCallbackLoading = null;
        if (processUpdate || hasEndedInPause)
        {
            // The bar stays full until the fade has covered it.
            SetProgress(1, 1);
            if (IsScreenLoadType(currentLoadType)) KvUIManager.I!.InternalReqScreenEmpty();
            else InternalEndLoading(eLOADTYPE.DIALOG, LoadingEndMode.ActivateNextObject, true);
        }
        Time.TargetRate = KvDef.OutgameFrameRate;
        processUpdate = false;
        callbackLoading = null;
    }

    /// <summary>Takes a new screen or dialog; true when it stays hidden because it has a process.</summary>
    public bool InternalBeginLoading(eLOADTYPE eType, SceneObject objectForNextScreenOrDialog, bool bUpdateLoadingScreen)
    {
        if (bUpdateLoadingScreen) HideAllLoadingObjects();
        objectForNextScreenOrDialog.Active = true;
        if (eType == eLOADTYPE.DIALOG) KvCrashReport.SetLastDialogData(objectForNextScreenOrDialog.Name);
        else KvCrashReport.SetLastScreenData(objectForNextScreenOrDialog.Name);
        if (callbackLoading is null || callbackLoadingInvoked)
        {
            // An error window leaves the display of the parked process as it is.
            if (!bUpdateLoadingScreen && cachedCallbackLoading is not null) return IsAnyLoadingObjectActive();
            HideAllLoadingObjects();
            return false;
        }
        currentLoadType = eType;
        if (bUpdateLoadingScreen) ShowLoading(eType);
        loadingObjects[(int)eType].ShowProgress(progressShow);
        processUpdate = true;
        objectForNextScreenOrDialog.Active = false;
        if (eType == eLOADTYPE.DIALOG) nextDialog = objectForNextScreenOrDialog;
        else nextScreen = objectForNextScreenOrDialog;
        KvDef.DisableAutoSleep();
        return true;
    }

    public void InternalEndLoading(eLOADTYPE eLoadType, LoadingEndMode mode, bool bHideLoading)
    {
        if (bHideLoading)
        {
            HideAllLoadingObjects();
            SetProgress(0, 1);
        }
        var pending = eLoadType == eLOADTYPE.DIALOG ? nextDialog : nextScreen;
        if (mode == LoadingEndMode.DestroyNextObject)
        {
            if (pending != null && pending.Get<KvDialog>() is { } dialog) dialog.InternalDestroy();
            else DestroyNow(pending);
        }
        else if (mode == LoadingEndMode.ActivateNextObject)
        {
            if (pending == null) return;
            pending.Active = true;
        }
        processUpdate = false;
        callbackLoading = null;
        KvDef.RestoreAutoSleepSetting();
    }

    // ---- while an error dialog is up

    /// <summary>Parks the process, unless one is parked already.</summary>
    public static void InternalPause()
    {
        I!.cachedCallbackLoading ??= I.callbackLoading;
        I.callbackLoading = null;
        I.hasEndedInPause = false;
    }

    /// <summary>False when the parked process has ended meanwhile: then nothing loads any more.</summary>
    public static bool InternalResume()
    {
        I!.callbackLoading = I.cachedCallbackLoading;
        I.cachedCallbackLoading = null;
        // The window has stopped the loading of a dialog; a screen's has only waited.
        I.processUpdate |= I.callbackLoading is not null;
        return !I.hasEndedInPause;
    }

    public static void InternalDiscardPause() => I!.cachedCallbackLoading = null;

    /// <summary>What was loading will never be ready: a hidden dialog goes, and in a hidden screen's place comes another.</summary>
    public static void InternalGiveUp()
    {
        if (I!.nextDialog != null && !I.nextDialog!.Active) I.InternalEndLoading(eLOADTYPE.DIALOG, LoadingEndMode.DestroyNextObject, true);
        if (IsProcessingLoading(eLOADTYPE.SCREEN)) KvUIManager.I!.InternalRetreat();
    }

    public static void InternalForceStopLoading() => I!.callbackLoading = null;
}
