using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <content>
/// What the player sees of an error: a window with the ways on that the server allows, or the maintenance screens.
/// While a window is open the queue stands still.
/// </content>
public sealed partial class KvAPIManager
{
    public enum eERROR_CODE
    {
        HIDE_ERROR_CODE = 0,
        SUPPORT_EVENT_EXPIRED = 210507,
        NG_WORD = 211201,
        NG_CHARACTER = 211202,
        PACK_ITEM_EXPIRED = 212202,
        DEFAULT = 999999,
    }

    public const string c_ERROR_ACTION_RETRY = "RETRY";
    public const string c_ERROR_ACTION_FORCE_RETRY = "FORCE_RETRY";
    public const string c_ERROR_ACTION_TITLE = "TITLE";
    public const string c_ERROR_ACTION_SECRET = "SECRET";
    public const string c_ERROR_ACTION_CANCEL = "CANCEL";
    public const string c_ERROR_ACTION_FORCE_UPDATE = "FORCE_UPDATE";
    public const string c_ERROR_ACTION_SCHEDULED_MAINTENANCE = "SCHEDULED_MAINTENANCE";
    public const string c_ERROR_ACTION_IAP_MAINTENANCE = "IAP_MAINTENANCE";
    public const string c_ERROR_ACTION_SERVICE_HAS_ENDED = "CLOSED_MAINTENANCE";
    public const string c_ERROR_ACTION_MARATHON_TOP = "MARATHON_TOP";
    public const string c_ERROR_ACTION_MYDESK = "MY_DESK";

    /// <summary>Only features that can reload their screen handle this one.</summary>
    public const string c_ERROR_ACTION_FORCE_RELOAD_SCREEN = "FORCE_RELOAD_SCREEN";

    private const int ServiceUnavailable = 503;

    /// <summary>What stands before the message when the error has a code; {0} is the code.</summary>
    [Set] private string errorCodeTemplateText = "[{0}]";

    private readonly Subject<Unit> mbrAbandoned = new();
    private bool mbrHasError;

    /// <summary>Opens the window again that was closed before one of its buttons was pressed; null while there is none such.</summary>
    private Action? mbrReopenWindow;

    /// <summary>What the player reads when the server said nothing.</summary>
    internal static string DefaultMessage => KvLocalizeManager.GetMessage(c_COMMON__ERROR_DIALOG)?.message ?? "";

    /// <summary>No screen change runs or is about to. One would close a window, and drop the wish for another screen.</summary>
    private static bool IsUIIdle => KvUIManager.I == null || KvUIManager.I.InternalIsIdle() && !KvUIManager.I.IsWaiting();

    /// <summary>
    /// For the callbacks of calls without which nothing goes on: the answer could be read but is of no use. The player can
    /// have the call made again.
    /// </summary>
    internal static void RejectAnswer(string? problem = null) => Instance.ShowErrorDialog(
        Instance.mbrCaches[0], new KvAPIError { action = c_ERROR_ACTION_FORCE_RETRY, message = problem ?? "" }, BusySign);

    /// <summary>The player has cancelled a call that failed and stays on the screen: its answer will never come.</summary>
    public static Observable<Unit> OnAbandonedAsObservable() => Instance.mbrAbandoned;

    /// <summary>Waits, frame by frame, until no screen change runs.</summary>
    private void HandleError(KvAPICache cache)
    {
        if (!IsUIIdle) return;
        var error = cache.GetError();
        // The caller's handler may take it away.
        var busySign = BusySign;
        if (error.statusCode == ServiceUnavailable || error.action is c_ERROR_ACTION_SCHEDULED_MAINTENANCE
            or c_ERROR_ACTION_IAP_MAINTENANCE or c_ERROR_ACTION_SERVICE_HAS_ENDED) ShowMaintenance(cache, error);
        else if (!cache.FireFailureCallback()) ShowErrorDialog(cache, error, busySign);
    }

    /// <summary>Where that screen itself is refused what it asks for, the message stands in the window that leads to the title.</summary>
    private void ShowMaintenance(KvAPICache cache, KvAPIError error)
    {
        var maintenance = new KvMaintenanceErrorAction(error);
        if (KvUIManager.GetCurrentScreenPathType() == maintenance.Screen)
        {
            ShowErrorDialog(cache, error, null);
            return;
        }
        maintenance.Do();
        mbrCaches.Clear();
    }

    /// <summary>The buttons act on the entry that failed: a key exchange may get before it while the window is open.</summary>
    private void ShowErrorDialog(KvAPICache failed, KvAPIError error, KvLoadingManager.eLOADTYPE? busySign)
    {
        string text = error.message.Length > 0 ? error.message : DefaultMessage;
        if (error.errorCode != 0) text = $"{string.Format(errorCodeTemplateText, error.errorCode)}\n{text}";
        var retry = (true, c_COMMON__RETRY, (Action)(() => OnRetryButtonClicked(failed, busySign)));
        var cancel = (false, c_COMMON__CANCEL_BUTTON, (Action)(() => OnCancelButtonClicked(failed)));
        mbrHasError = true;
        KvLoadingManager.InternalPause();
        switch (error.action)
        {
            case c_ERROR_ACTION_RETRY:
                Show(text, KvLoadingManager.LoadingEndMode.DoNothing, cancel, retry);
                break;
            case c_ERROR_ACTION_FORCE_RETRY:
                Show(text, KvLoadingManager.LoadingEndMode.DoNothing, ToTitle, retry);
                break;
            case c_ERROR_ACTION_CANCEL:
                Show(text, KvLoadingManager.LoadingEndMode.DestroyNextObject, cancel);
                break;
            case c_ERROR_ACTION_FORCE_UPDATE:
                KvDef.ShowOpenAppStoreDialog(text, true);
                break;
            case c_ERROR_ACTION_MARATHON_TOP:
                Show(text, KvLoadingManager.LoadingEndMode.DestroyNextObject, (false, c_COMMON__GO_TO_MARATHON_TOP,
                    () => OnGotoOtherScreenButtonClicked(failed, KvEventContainer.I.GetEventTop())));
                break;
            case c_ERROR_ACTION_MYDESK:
                Show(text, KvLoadingManager.LoadingEndMode.DestroyNextObject, (false, c_COMMON__TO_MYDESK,
                    () => OnGotoOtherScreenButtonClicked(failed, KvScreenDef.eSCREENPATHTYPE.MY_PAGE)));
                break;
            default:
                Show(text, KvLoadingManager.LoadingEndMode.DestroyNextObject, ToTitle);
                break;
        }
    }

    /// <summary>The day has turned: all that was loaded may be out of date, and the way on is through the title.</summary>
    private void ShowDayChange()
    {
        KvLoadingManager.InternalPause();
        CleanUpAllAPI();
        string text = KvLocalizeManager.GetMessage(c_COMMON__STRADDLE_THE_DATE)?.message ?? "";
        Show(text, KvLoadingManager.LoadingEndMode.DestroyNextObject, ToTitle);
    }

    /// <summary>What keeps the player waiting now; null when he can go on meanwhile.</summary>
    private static KvLoadingManager.eLOADTYPE? BusySign =>
        KvLoadingManager.IsAnyLoadingObject() ? KvLoadingManager.GetRetryLoadType() : null;

    // ---- the window and its buttons ----------------------------------------------------------------------

    private (bool, string, Action) ToTitle => (false, c_COMMON__GO_TO_TITLE, OnTitleButtonClicked);

    /// <summary>Only its buttons set the queue going again, so the window comes back when a screen change closes it.</summary>
    private void Show(string text, KvLoadingManager.LoadingEndMode mode, params (bool IsBlue, string Code, Action OnClick)[] buttons)
    {
        bool isAnswered = false;
        KvDialogErrorMessageWindow.SetTexts(text);
        foreach (var (isBlue, code, onClick) in buttons)
        {
            KvDialogCommonWindowBase.AddButton(isBlue, code, () =>
            {
                isAnswered = true;
                onClick();
            });
        }
        KvDialogCommonWindowBase.SetOnPressBackKey(() => { });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW, null, false, () =>
        {
            if (!isAnswered) mbrReopenWindow = () => Show(text, mode, buttons);
        }, mode);
    }

    private void ReopenWindow()
    {
        if (mbrReopenWindow is not { } reopen || !IsUIIdle) return;
        mbrReopenWindow = null;
        // What is parked belongs to the screen that is gone.
        KvLoadingManager.InternalDiscardPause();
        if (KvUIManager.GetCurrentScreenPathType() == KvScreenDef.eSCREENPATHTYPE.TITLE)
        {
            // The player has left by another window: nobody waits for the call.
            AbandonAll();
            return;
        }
        KvLoadingManager.InternalPause();
        reopen();
    }

    private void GiveUp(KvAPICache failed)
    {
        mbrHasError = false;
        failed.Cancel();
        // Left parked, the loading process would come back with the retry of some later error.
        KvLoadingManager.InternalDiscardPause();
        KvLoadingManager.HideAllLoading();
    }

    private void OnCancelButtonClicked(KvAPICache failed)
    {
        GiveUp(failed);
        KvDialogCommonWindowBase.Close();
        if (KvUIManager.GetCurrentScreen() is { NeedsEveryCall: true }) OnTitleButtonClicked();
        else KvLoadingManager.InternalGiveUp();
        mbrAbandoned.OnNext(Unit.Default);
    }

    private void OnRetryButtonClicked(KvAPICache failed, KvLoadingManager.eLOADTYPE? busySign)
    {
        RetryReqAPI(failed);
        GoOnLoading(busySign);
    }

    /// <summary>Closes the window and puts all back as it was before the error.</summary>
    private void GoOnLoading(KvLoadingManager.eLOADTYPE? busySign)
    {
        mbrHasError = false;
        KvDialogCommonWindowBase.Close();
        bool isStillBusy = KvLoadingManager.InternalResume();
        // Only a sign that was there before the error: nobody would take a new one away.
        if (isStillBusy && busySign is { } type) KvLoadingManager.ShowLoading(type);
    }

    private void OnTitleButtonClicked()
    {
        AbandonAll();
        KvDef.ResetAndReqTitle();
    }

    private void AbandonAll()
    {
        mbrHasError = false;
        CleanUpAllAPI();
        CleanUpAllDownloads();
    }

    private void OnGotoOtherScreenButtonClicked(KvAPICache failed, KvScreenDef.eSCREENPATHTYPE eScreen)
    {
        GiveUp(failed);
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.SCREEN_SHORT);
        KvUIManager.ReqScreen(eScreen);
    }
}
