using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The common windows, as the shop's screens use them.</summary>
internal static class KvShopWindows
{
    /// <summary>A message whose OK closes it, unless it is given something else to do.</summary>
    public static void Tell(string titleCode, string bodyCode, Action? onOk = null,
        eDIALOGPATHTYPE kind = eDIALOGPATHTYPE.MESSAGE_WINDOW_SS)
    {
        KvDialogMessageWindow.SetCodes(titleCode, bodyCode);
        KvDialogCommonWindowBase.AddButton(true, c_COMMON__OK_BUTTON, onOk ?? KvDialogCommonWindowBase.Close);
        KvUIManager.ReqDialog(kind);
    }

    /// <summary>An error whose one button closes it; <paramref name="then"/> follows however it was closed.</summary>
    public static void Fail(string message, string buttonCode, Action? then)
    {
        KvDialogErrorMessageWindow.SetTexts(message);
        KvDialogCommonWindowBase.SetOnPopDownEnd(then);
        KvDialogCommonWindowBase.AddButton(false, buttonCode, KvDialogCommonWindowBase.Close);
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW);
    }

    /// <summary>An error after which the only way on is to load the screen anew. It may come while that screen loads.</summary>
    public static void FailAndReload(string message, string buttonCode, eSCREENPATHTYPE screen)
    {
        KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvLoadingManager.InternalPause();
        KvDialogErrorMessageWindow.SetTexts(message);
        KvDialogCommonWindowBase.SetOnPressBackKey(() => { });
        KvDialogCommonWindowBase.DiableBarrierButton();
        KvDialogCommonWindowBase.AddButton(false, buttonCode, () => KvUIManager.ReqScreen(screen));
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW, bUpdateLoadingScreen: false);
    }

    /// <summary>The error callback of a call whose screen can be loaded anew; true when the server asks for that.</summary>
    public static bool ReloadIfAsked(KvAPIError error, eSCREENPATHTYPE screen)
    {
        if (error.action != KvAPIManager.c_ERROR_ACTION_FORCE_RELOAD_SCREEN) return false;
        FailAndReload(error.message, c_COMMON__OK_BUTTON, screen);
        return true;
    }
}
