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

    private bool mbrHasError;

    /// <summary>What the player reads when the server said nothing.</summary>
    internal static string DefaultMessage => KvLocalizeManager.GetMessage("common/error_dialog")?.message ?? "";

    /// <summary>No screen change runs.</summary>
    private static bool IsUIIdle => KvUIManager.I == null || KvUIManager.I!.InternalIsIdle();

    /// <summary>
    /// For the callbacks of calls without which nothing goes on: the answer could be read but is of no use. The player can
    /// have the call made again.
    /// </summary>
    internal static void RejectAnswer(string? problem = null) => Instance.ShowErrorDialog(
        new KvAPIError { action = c_ERROR_ACTION_FORCE_RETRY, message = problem ?? DefaultMessage }, BusySign);

    private void HandleError(KvAPICache cache)
    {
        var error = cache.GetError();
        // The caller's handler may take it away.
        var busySign = BusySign;
        if (error.statusCode == ServiceUnavailable || error.action is c_ERROR_ACTION_SCHEDULED_MAINTENANCE
            or c_ERROR_ACTION_IAP_MAINTENANCE or c_ERROR_ACTION_SERVICE_HAS_ENDED) ShowMaintenance(error);
        else if (!cache.FireFailureCallback()) ShowErrorDialog(error, busySign);
    }

    /// <summary>Waits, frame by frame, until no screen change runs.</summary>
    private void ShowMaintenance(KvAPIError error)
    {
        if (!IsUIIdle) return;
        new KvMaintenanceErrorAction(error).Do();
        mbrCaches.Clear();
    }

    private void ShowErrorDialog(KvAPIError error, KvLoadingManager.eLOADTYPE? busySign)
    {
        string text = error.errorCode == 0 ? error.message
            : $"{string.Format(errorCodeTemplateText, error.errorCode)}\n{error.message}";
        var retry = (true, "common/retry", (Action)(() => OnRetryButtonClicked(busySign)));
        mbrHasError = true;
        KvLoadingManager.InternalPause();
        switch (error.action)
        {
            case c_ERROR_ACTION_RETRY:
                Show(text, KvLoadingManager.LoadingEndMode.DoNothing, Cancel, retry);
                break;
            case c_ERROR_ACTION_FORCE_RETRY:
                Show(text, KvLoadingManager.LoadingEndMode.DoNothing, ToTitle, retry);
                break;
            case c_ERROR_ACTION_CANCEL:
                Show(text, KvLoadingManager.LoadingEndMode.DestroyNextObject, Cancel);
                break;
            case c_ERROR_ACTION_FORCE_UPDATE:
                KvDef.ShowOpenAppStoreDialog(text, true);
                break;
            case c_ERROR_ACTION_MARATHON_TOP:
                Show(text, KvLoadingManager.LoadingEndMode.DestroyNextObject, (false, "common/go_to_marathon_top",
                    () => OnGotoOtherScreenButtonClicked(KvScreenDef.eSCREENPATHTYPE.MARATHON_TOP)));
                break;
            case c_ERROR_ACTION_MYDESK:
                Show(text, KvLoadingManager.LoadingEndMode.DestroyNextObject, (false, "common/to_mydesk",
                    () => OnGotoOtherScreenButtonClicked(KvScreenDef.eSCREENPATHTYPE.MY_PAGE)));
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
        string text = KvLocalizeManager.GetMessage("common/straddle_the_date")?.message ?? "";
        Show(text, KvLoadingManager.LoadingEndMode.DestroyNextObject, ToTitle);
    }

    /// <summary>What keeps the player waiting now; null when he can go on meanwhile.</summary>
    private static KvLoadingManager.eLOADTYPE? BusySign =>
        KvLoadingManager.IsAnyLoadingObject() ? KvLoadingManager.GetRetryLoadType() : null;

    // ---- the window and its buttons ----------------------------------------------------------------------

    private (bool, string, Action) Cancel => (false, "common/cancel_button", OnCancelButtonClicked);

    private (bool, string, Action) ToTitle => (false, "common/go_to_title", OnTitleButtonClicked);

    private static void Show(string text, KvLoadingManager.LoadingEndMode mode,
        params ReadOnlySpan<(bool IsBlue, string Code, Action OnClick)> buttons)
    {
        KvDialogErrorMessageWindow.SetTexts(text);
        foreach (var (isBlue, code, onClick) in buttons) KvDialogCommonWindowBase.AddButton(isBlue, code, onClick);
        KvDialogCommonWindowBase.SetOnPressBackKey(() => { });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW, null, false, null, mode);
    }

    private void CancelHead()
    {
        mbrHasError = false;
        if (mbrCaches.Count > 0) mbrCaches[0].Cancel();
        // Left parked, the loading process would come back with the retry of some later error.
        KvLoadingManager.InternalDiscardPause();
        KvLoadingManager.HideAllLoading();
    }

    private void OnCancelButtonClicked()
    {
        CancelHead();
        KvDialogCommonWindowBase.Close();
    }

    private void OnRetryButtonClicked(KvLoadingManager.eLOADTYPE? busySign)
    {
        RetryReqAPI();
        GoOnLoading(busySign);
    }

    /// <summary>Closes the window and puts all back as it was before the error.</summary>
    private void GoOnLoading(KvLoadingManager.eLOADTYPE? busySign)
    {
        mbrHasError = false;
        KvDialogCommonWindowBase.Close();
        KvLoadingManager.InternalResume();
        // For a call without one nobody would take it away again.
        if (busySign is { } type) KvLoadingManager.ShowLoading(type);
    }

    private void OnTitleButtonClicked()
    {
        mbrHasError = false;
        CleanUpAllAPI();
        ReqTitleScreen();
    }

    private void OnGotoOtherScreenButtonClicked(KvScreenDef.eSCREENPATHTYPE eScreen)
    {
        CancelHead();
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.SCREEN_SHORT);
        KvUIManager.ReqScreen(eScreen, KvLoadingManager.eLOADTYPE.SCREEN_SHORT);
    }

    private static void ReqTitleScreen()
    {
        if (KvTutorialManager.I is { } tutorial) tutorial.UpdateTutorialStatue(false, 0);
        KvLoadingManager.HideAllLoading();
        KvLoadingManager.InternalDiscardPause();
        KvLoadingManager.InternalForceStopLoading();
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.TITLE, KvLoadingManager.eLOADTYPE.SCREEN_SHORT);
    }
}
