namespace Troupe.Client;

/// <summary>Screens, dialogs and loading displays.</summary>
public interface KvUIService
{
    /// <summary>The number of open dialogs.</summary>
    int GetDialogCount();

    /// <summary>Asks for a screen change; dropped while one is under way.</summary>
    void ReqScreen(KvScreenDef.eSCREENPATHTYPE eScreenPathType, KvLoadingManager.eLOADTYPE eLoadType);

    /// <summary>Opens a dialog inside the call. Without a colour the barrier has its usual one.</summary>
    void ReqDialog(KvDialogDef.eDIALOGPATHTYPE eDialogPathType, Color? pBarrierColor = null, bool bUpdateLoadingScreen = true,
        Action? closeCallback = null);

    /// <summary>Sets the loading process of the screen or dialog that is being created.</summary>
    void SetLoadingProcessOnAwake(Action pProcess, bool bCallOnlyOnce = true);

    void ShowProgress(bool bDoShow);

    void SetProgress(float fProgressNow, float fProgressMax);

    void GetProgress(out float fProgressNow, out float fProgressMax);

    void EndLoading();

    bool IsProcessingLoading(KvLoadingManager.eLOADTYPE eLoadType);

    void ShowLoading(KvLoadingManager.eLOADTYPE eLoadType);

    void HideLoading(KvLoadingManager.eLOADTYPE eLoadType);

    void HideAllLoading();

    bool IsAnyLoadingObject();

    string GetNextScreenName();

    string GetCurrentScreenName();

    string GetPrevScreenName();

    /// <summary>The rectangle of the main UI root.</summary>
    Rect GetMainCanvasRect();

    void SetFadeTime(float fTime);

    void UpdateFadeAnimSetting();
}
