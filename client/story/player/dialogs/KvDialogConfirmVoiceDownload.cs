namespace Troupe.Client;

/// <summary>Asks before the voices of a story are downloaded. A yes is remembered until the title.</summary>
public class KvDialogConfirmVoiceDownload : Component
{
    private const int c_NEED_STORAGE_MB = 5;

    private static readonly KvHandover<(Action<bool>? OnChoice, Action? OnGivenUp)> s_input = new();
    [OfPlayer] private static readonly List<int> s_DRAMA_ID_CACHED = [];

    [Set] public KvDialog thisDialog;
    [Set] public Text noteText;
    [Set] public KvButtonFast withVoiceButton, noVoiceButton, closeButton;

    private Action<bool>? cbReqScreen;
    private Action? cbGivenUp;

    /// <returns>False when there is nothing to ask. Otherwise the callback comes after the choice, with the record changed.</returns>
    /// <param name="cbGiveUp">Runs when the dialog has gone without leading on.</param>
    public static bool TryOpenDialog(KvCharagekiInputParam? pInputParam, Action? pCloseDialog, Action? cbGiveUp = null)
    {
        if (pInputParam is null || IsVoiceDownloaded(pInputParam.dramaId)) return false;
        s_input.Leave((bIsDownload =>
        {
            pInputParam.hasVoice = bIsDownload;
            pInputParam.showProgress |= bIsDownload;
            if (bIsDownload) CacheDramaID(pInputParam.dramaId);
            pCloseDialog?.Invoke();
        }, cbGiveUp));
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.CONFIRM_VOICE_DOWNLOAD);
        return true;
    }

    public static void SetInputParam(Action<bool> cbCloseDialog) => s_input.Leave((cbCloseDialog, null));

    public static bool IsVoiceDownloaded(int sDramaId) => s_DRAMA_ID_CACHED.Contains(sDramaId);

    public static void CacheDramaID(int sDramaId)
    {
        if (!IsVoiceDownloaded(sDramaId)) s_DRAMA_ID_CACHED.Add(sDramaId);
    }

    public static void ClearCache() => s_DRAMA_ID_CACHED.Clear();

    protected override void OnCreated()
    {
        (cbReqScreen, cbGivenUp) = s_input.Take();
        thisDialog.SetOnPopDownEnd(cbGivenUp);
    }

    protected override void OnStarted()
    {
        noteText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_CONFIRMVOICEDOWNLOAD__NOTE, c_NEED_STORAGE_MB);
        closeButton.OnClickUp(thisDialog.CloseDialog);
        withVoiceButton.OnClickUp(() => OnClick(true));
        noVoiceButton.OnClickUp(() => OnClick(false));
    }

    private void OnClick(bool bIsVoice)
    {
        if (cbReqScreen is not { } goOn) return;
        cbReqScreen = null;
        thisDialog.SetOnPopDownEnd(null);
        thisDialog.CloseDialog();
        if (!bIsVoice || DeviceStorage.StorageAvailableMb() >= c_NEED_STORAGE_MB) goOn(bIsVoice);
        else
        {
            KvDialogMessageWindow.SetTexts("", KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__ASSET_DOWNLOAD_FAILURE));
            KvDialogCommonWindowBase.SetOnPopDownEnd(cbGivenUp);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
        }
    }
}
