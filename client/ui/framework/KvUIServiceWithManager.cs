/*
 * Forwards calls to the static methods of KvUIManager and KvLoadingManager, or to the manager
 * instance, and keeps no state of its own. The instance is looked up anew at each call, as it is
 * null before the manager's creation and after its destruction. Without it, the getters here that
 * read it give zero, an empty string or a default rectangle, and the fade settings are dropped.
 */
namespace Troupe.Client;

/// <summary>The screen and dialog manager and the loading manager as one service.</summary>
public class KvUIServiceWithManager : KvUIService
{
    private static KvUIManager? Manager => KvUIManager.I;

    public int GetDialogCount() => Manager?.DialogCount ?? 0;

    public void ReqScreen(KvScreenDef.eSCREENPATHTYPE eScreenPathType, KvLoadingManager.eLOADTYPE eLoadType) =>
        KvUIManager.ReqScreen(eScreenPathType, eLoadType);

    /// <summary>
    /// Passes no end mode, so a dialog still loading is ended with DestroyNextObject.
    /// </summary>
    public void ReqDialog(KvDialogDef.eDIALOGPATHTYPE eDialogPathType, Color? pBarrierColor = null,
        bool bUpdateLoadingScreen = true, Action? closeCallback = null) =>
        KvUIManager.ReqDialog(eDialogPathType, pBarrierColor, bUpdateLoadingScreen, closeCallback);

    public void SetLoadingProcessOnAwake(Action pProcess, bool bCallOnlyOnce = true) =>
        KvLoadingManager.SetLoadingProcessOnAwake(pProcess, bCallOnlyOnce);

    public void ShowProgress(bool bDoShow) => KvLoadingManager.ShowProgress(bDoShow);

    public void SetProgress(float fProgressNow, float fProgressMax) => KvLoadingManager.SetProgress(fProgressNow, fProgressMax);

    public void GetProgress(out float fProgressNow, out float fProgressMax) =>
        KvLoadingManager.GetProgress(out fProgressNow, out fProgressMax);

    public void EndLoading() => KvLoadingManager.EndLoading();

    public bool IsProcessingLoading(KvLoadingManager.eLOADTYPE eLoadType) => KvLoadingManager.IsProcessingLoading(eLoadType);

    public void ShowLoading(KvLoadingManager.eLOADTYPE eLoadType) => KvLoadingManager.ShowLoading(eLoadType);

    public void HideLoading(KvLoadingManager.eLOADTYPE eLoadType) => KvLoadingManager.HideLoading(eLoadType);

    public void HideAllLoading() => KvLoadingManager.HideAllLoading();

    public bool IsAnyLoadingObject() => KvLoadingManager.IsAnyLoadingObject();

    /// <summary>
    /// Changes only when the fade has covered the old screen and the new template is found, not at
    /// the request.
    /// </summary>
    public string GetNextScreenName() => Manager?.nextScreenName ?? "";

    public string GetCurrentScreenName() => Manager?.currentScreenName ?? "";

    public string GetPrevScreenName() => Manager?.prevScreenName ?? "";

    public Rect GetMainCanvasRect() => Manager?.GetMainCanvasRect() ?? default;

    /// <summary>
    /// Only stores the value; the animations take it at the next UpdateFadeAnimSetting, which also
    /// runs when a change ends. Each fade gets half: 0.5 becomes 0.25 seconds in and 0.25 out.
    /// </summary>
    public void SetFadeTime(float fTime)
    {
        if (Manager is { } manager) manager.fadeDuration = fTime;
    }

    public void UpdateFadeAnimSetting() => Manager?.UpdateFadeAnimSetting();
}
