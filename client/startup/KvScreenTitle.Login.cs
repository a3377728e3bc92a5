namespace Troupe.Client;

/// <content>
/// From the tap to the initial loading: the service is open, the server is there, the player is known or agrees to the terms, and
/// logs in. Whatever fails on the way has a window of its own, whose way out leads to a new title screen.
/// </content>
public partial class KvScreenTitle
{
    /// <summary>The server has answered once on this screen.</summary>
    private bool isPingRequested;

    private void CbOnClickTitleButton()
    {
        ClearFile();
        KvServiceCloseCheck.Run(this, UpdateConnectionServer);
    }

    /// <summary>Movies and the common voices of stories are fetched anew with each login.</summary>
    private static void ClearFile()
    {
        foreach (string folder in new[] { "Audio/Charageki/common1/voice", "Movie" })
            if (Directory.Exists(KvDef.AssetsCstFilePath + folder)) Directory.Delete(KvDef.AssetsCstFilePath + folder, true);
    }

    private void UpdateConnectionServer()
    {
        if (isPingRequested)
        {
            CheckFirstUser();
            return;
        }
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseChangeServer>(KvAPIDef.eAPITYPE.CHECK_CHANGE_SERVER, response =>
        {
            isPingRequested = true;
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            KvAPIManager.OverrideServer(response.GetServer());
            CheckFirstUser();
        });
    }

    // A second tap may come while the first is under way.
    private void CheckFirstUser()
    {
        if (process != eProcess.IDLE) return;
        if (KvDef.IsRegistered())
        {
            if (!KvAssetDownloadManager.CorrectAssetMetaData()) process = eProcess.LOGIN;
            else Tell(KvLocalizeCode.c_COMMON__ASSET_VALIDATION_ERROR_ON_LOGIN, () => process = eProcess.LOGIN);
        }
        else if (!KvLocalDataManager.TakeNewsOfLostAccount()) AskFirstUser();
        else
            Tell(KvLocalizeCode.c_TITLE__ACCOUNT_LOST, () =>
            {
                process = eProcess.IDLE;
                AskFirstUser();
            });
    }

    private void Tell(string pCode, Action cbThen)
    {
        process = eProcess.WAIT;
        KvDialogErrorMessageWindow.SetCodes(pCode);
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__OK_BUTTON, KvDialogCommonWindowBase.Close);
        KvDialogCommonWindowBase.SetOnPopDownEnd(cbThen);
        KvServiceLocator.GetOrCreateInstance().pUIService.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW);
    }

    /// <summary>Takes an account over, or begins a new one with the consent to the terms.</summary>
    private void AskFirstUser()
    {
        KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_TITLE__TALING_OVER_PLAY_DATA, KvLocalizeCode.c_TITLE__TALING_OVER_PLAY_DATA_DETAIL);
        KvDialogCommonWindowBase.AddButton(false, KvLocalizeCode.c_COMMON__TAKE_OVER, () =>
        {
            KvDialogCommonWindowBase.Close();
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.TRANSFER);
        });
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__NEW_DATA, () =>
        {
            KvDialogCommonWindowBase.Close();
            KvDialogTermsOfServiceConsent.SetInputParam(() => process = eProcess.LOGIN);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.TERMS_OF_SERVICE_CONSENT);
        });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SM);
    }

    // ---- one step a frame; callbacks lead to the next ----------------------------------------------------

    private void ProcessLogin()
    {
        var step = process;
        process = eProcess.WAIT;
        switch (step)
        {
            case eProcess.LOGIN:
                Get<KvScreen>()!.NeedsEveryCall = true;
                KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
                KvAPIEncryptor.ReqSecretAPI(() => KvAPIManager.ReqLogin(() =>
                {
                    KeptForPlayerAttribute.Welcome(KvDef.GetUserIDFromPersistent());
                    process = eProcess.RESOURCEP;
                }));
                break;
            case eProcess.RESOURCEP:
                KvAPIManager.ReqAPI<KvResponseResourcep>(KvAPIDef.eAPITYPE.RESOURCEP, response =>
                {
                    KvAPICacheData.GetPCache().p = response.masters.password;
                    process = eProcess.PURCHASE_MANAGER_INIT;
                });
                break;
            case eProcess.PURCHASE_MANAGER_INIT:
                InitPurchaseManager();
                break;
            case eProcess.GET_TUTORIAL:
                KvAPIManager.ReqAPI<KvResponseTutorial>(KvAPIDef.eAPITYPE.TUTORIAL_GET, response =>
                {
                    KvTutorialManager.I!.UpdateTutorialStatus(response);
                    if (!response.isTutee) KvTutorialManager.I.SetAllTutorialFinished();
                    process = KvTutorialManager.IsInTutorial() ? eProcess.STEP_TUTORIAL : eProcess.REQ_SCREEN;
                }, new KvRequestGeneric { user_id = KvDef.GetUserIDFromPersistent() });
                break;
            case eProcess.STEP_TUTORIAL:
                if (KvTutorialManager.I!.GetTutorialState() > 0) process = eProcess.REQ_SCREEN;
                else KvTutorialManager.PutTutorialState(KvTutorialManager.eTUTORIAL.TOS, () => process = eProcess.REQ_SCREEN);
                break;
            case eProcess.REQ_SCREEN:
                if (KvUserData.I is not null) KvCrashReport.SetUserId($"{KvDef.GetUserID()}");
                KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.INITIAL_LOADING);
                break;
        }
    }

    /// <summary>The game goes on with the store or without it.</summary>
    private void InitPurchaseManager()
    {
        KvPurchaseManager.SetOnInitialized(GoOn);
        KvPurchaseManager.SetOnInitializeFailed(_ => GoOn());
        KvPurchaseManager.SetOnInitializeTimeOut(() =>
        {
            KvPurchaseManager.SetOnInitialized(null);
            KvPurchaseManager.SetOnInitializeFailed(null);
            GoOn();
        });
        KvPurchaseManager.Init(bSkipMaintenance: true);

        void GoOn() => process = eProcess.GET_TUTORIAL;
    }
}
