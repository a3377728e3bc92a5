using System.Text.RegularExpressions;

namespace Troupe.Client;

/// <content>Windows that anybody may open, wiping of local data, and the way back to the title.</content>
public static partial class KvDef
{
    /// <summary>Asks whether to quit the game.</summary>
    public static void ShowGameQuitDialog()
    {
        KvDialogMessageWindow.SetTexts(ExitDialogTitle, ExitDialogMessage);
        KvDialogCommonWindowBase.AddButton(false, CommonDialogCancel, KvDialogCommonWindowBase.Close);
        KvDialogCommonWindowBase.AddButton(true, CommonDialogOk, Loop.Quit);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }

    /// <summary>Sends the player to the store; frozen, there is no other way on.</summary>
    public static void ShowOpenAppStoreDialog(string pBody, bool bFreeze)
    {
        if (bFreeze) KvDialogCommonWindowBase.SetOnPressBackKey(() => { });
        KvDialogErrorMessageWindow.SetTexts(pBody);
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_SYSTEM__GO_TO_STORE, StoreOpener.Open);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW);
    }

    public static void ReqActOnSctDialog(Action? cbOnShown = null) =>
        ShowLegalPage(ActOnStcPath, KvLocalizeCode.c_SHOP__SPECIFIED_COMMERCIAL_TRANSACTION_ONE_LINE, cbOnShown);

    public static void ReqPaymentServicesAct(Action? cbOnShown = null) =>
        ShowLegalPage(PaymentServicesActPath, KvLocalizeCode.c_SHOP__FUND_SETTLEMENT_ONE_LINE, cbOnShown);

    public static void ReqCopyRight(Action? cbOnShown = null) =>
        ShowLegalPage(CopyrightPath, KvLocalizeCode.c_SUPPORT__COPYRIGHT, cbOnShown);

    private static void ShowLegalPage(string pAsset, string pTitleCode, Action? cbOnShown)
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvServiceLocator.GetOrCreateInstance().pAssetDownloadService.ReqAssets<KvAssetMetaData>([pAsset], paths =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            KvDialogWebViewInformation.SetParameter(paths[0], pTitleCode, true);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.WEB_VIEW_INFORMATION);
            cbOnShown?.Invoke();
        });
    }

    /// <summary>Removes everything downloaded; it comes back with the next start.</summary>
    public static void ClearLocalCache()
    {
        foreach (string version in new[] { "ClientAssetVersion", "ClientMasterVersion", "ClientAssetBundleVersion" })
            KvLocalDataManager.DeleteUserClass(version);
        KvCrypt.ClearPassword();
        foreach (string folder in new[] { "Assets", "AssetBundles", "Master", "Temp", "BundleCache" })
        {
            string path = GetDownloadCachePath() + folder;
            if (Directory.Exists(path)) Directory.Delete(path, true);
        }
        if (KvMasterManager.I is not null) KvMasterManager.Initialize();
        KvAssetDownloadManager.Initialize();
    }

    /// <summary>
    /// Removes the player's data and everything downloaded, but for files and folders directly in the data folder whose
    /// path one of the patterns finds.
    /// </summary>
    public static void ClearUserData(string[]? pKeepFiles, string[]? pKeepFolders)
    {
        // All patterns first: a wrong one must not leave half of it gone.
        var keepFiles = Compile(pKeepFiles);
        var keepFolders = Compile(pKeepFolders);
        string root = KvDefinedPathSetter.PersistentDataPath;
        if (!Directory.Exists(root)) return;
        foreach (string file in Directory.GetFiles(root).Where(f => !keepFiles.Exists(k => k.IsMatch(f)))) File.Delete(file);
        foreach (string folder in Directory.GetDirectories(root).Where(f => !keepFolders.Exists(k => k.IsMatch(f))))
            Directory.Delete(folder, true);

        static List<Regex> Compile(string[]? patterns) => [.. (patterns ?? []).Select(pattern => new Regex(pattern))];
    }

    /// <summary>Leaves everything as it is and begins again at the title.</summary>
    public static void ResetAndReqTitle()
    {
        if (KvTutorialManager.I is { } tutorial) tutorial.UpdateTutorialStatue(false, 0);
        KvAssetBundleSystemWrapper.Abandon();
        KvLoadingManager.InternalDiscardPause();
        KvLoadingManager.HideAllLoading();
        KvLoadingManager.InternalForceStopLoading();
        KvUIManager.ReqTitle();
    }
}
