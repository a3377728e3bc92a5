namespace Troupe.Client;

/// <content>Dialogs.</content>
public partial class KvUIManager
{
    /// <summary>
    /// Opens a dialog above all others. The callback runs when the dialog's object is destroyed, whatever closed it.
    /// A dialog that is still loading is ended first, in the given way.
    /// </summary>
    public static void ReqDialog(KvDialogDef.eDIALOGPATHTYPE eDialogPathType, Color? pBarrierColor = null,
        bool bUpdateLoadingScreen = true, Action? closeCallback = null,
        KvLoadingManager.LoadingEndMode loadingEndMode = KvLoadingManager.LoadingEndMode.DestroyNextObject) =>
        ReqDialog(KvDialogDef.GetDialogPath(eDialogPathType), pBarrierColor, bUpdateLoadingScreen, closeCallback, loadingEndMode);

    /// <summary>Opens a dialog by its template.</summary>
    public static void ReqDialog(string pDialogPath, Color? pBarrierColor = null, bool bUpdateLoadingScreen = true,
        Action? closeCallback = null,
        KvLoadingManager.LoadingEndMode loadingEndMode = KvLoadingManager.LoadingEndMode.DestroyNextObject) =>
        I?.OpenDialog(pDialogPath, pBarrierColor ?? cDEFAULTBARRIERCOLOR, bUpdateLoadingScreen, closeCallback, loadingEndMode);

    private void OpenDialog(string pDialogPath, Color pBarrierColor, bool bUpdateLoadingScreen, Action? closeCallback,
        KvLoadingManager.LoadingEndMode loadingEndMode)
    {
        if (KvLoadingManager.IsProcessingLoading(KvLoadingManager.eLOADTYPE.DIALOG))
        {
            KvLoadingManager.I!.InternalEndLoading(KvLoadingManager.eLOADTYPE.DIALOG, loadingEndMode, true);
            isNowLoading = false;
        }
        var copy = Resources.Load<SceneObject>(pDialogPath)?.Copy(objBarrierRoot);
        if (copy?.Get<KvDialog>() is not { } dialog)
        {
            // No template, or no dialog in it. A caller who waits for the dialog to close goes on; if there is none, the player is told.
            DestroyNow(copy);
            if (closeCallback is not null) KvWait.Release(0, closeCallback);
            else if (pDialogPath != KvDialogDef.GetDialogPath(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS)) TellNotOpenYet();
            return;
        }
        copy.Name = KvDef.FixCloneName(copy.Name);
        dialog.SetOnCloseDialog(closeCallback);
        var barrier = Copy(objDialogBarrier, objBarrierRoot);
        barrier.Object.Name = "Barrier-" + copy.Name;
        barrier.Color = pBarrierColor;
        dialog.InternalSetBarrier(barrier);
        listDialog.Add(dialog);
        KvLoadingManager.I!.InternalBeginLoading(KvLoadingManager.eLOADTYPE.DIALOG, copy, bUpdateLoadingScreen);
    }

    /// <summary>Lets all dialogs pop down, the newest first or the oldest.</summary>
    public void CloseAllDialogs(bool fromTail)
    {
        var dialogs = listDialog.ToArray();
        if (fromTail) Array.Reverse(dialogs);
        foreach (var dialog in dialogs)
            if (dialog != null) dialog.CloseDialog();
    }

    private void RemoveDestroyedDialogs()
    {
        foreach (var dialog in listDialog)
            if (dialog == null) cache_DelList.Add(dialog!);
        foreach (var dialog in cache_DelList) listDialog.Remove(dialog);
        cache_DelList.Clear();
    }
}
