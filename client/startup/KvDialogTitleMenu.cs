/*
 * Connects the buttons of the title menu with their dialogs and actions. The FAQ and the clearing
 * of the cache ask first in a message window and act only on its OK button, while a takeover has
 * to pass the service check. The texts and buttons of a window are set through static calls, which
 * have to come before the window is requested.
 */
namespace Troupe.Client;

/// <summary>The menu of the title screen: help, and what concerns the data on this machine.</summary>
public class KvDialogTitleMenu : Component
{
    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton, faqButton, contactButton, clearCacheButton, tosButton, takeoverDataButton;

    protected override void OnStarted()
    {
        closeButton.OnClickUp(thisDialog.CloseDialog);
        faqButton.OnClickUp(() => ShowMessage(KvLocalizeCode.c_TITLE__FAQ, KvLocalizeCode.c_SUPPORT__FREQUENTLY_QUESTION_DETAIL, () =>
        {
            KvDef.OpenServerPage(KvLocalizeManager.Format(KvLocalizeCode.c_SUPPORT__FREQUENTLY_QUESTION_LINK_GOOGLE_PLAY));
            KvDialogCommonWindowBase.Close();
        }));
        contactButton.OnClickUp(() => KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.QUESTION));
        clearCacheButton.OnClickUp(() =>
        {
            // ClearCache is static and needs nothing of this menu, so the menu can close while the
            // question is still open.
            ShowMessage(KvLocalizeCode.c_COMMON__CACHE_CLEAR, KvLocalizeCode.c_COMMON__CACHE_CLEAR_DETAIL, ClearCache);
            thisDialog.CloseDialog();
        });
        tosButton.OnClickUp(() => KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.TERMS_OF_SERVICE));
        // The menu stays open until the check calls back; only then does the transfer dialog take
        // its place.
        takeoverDataButton.OnClickUp(() => KvServiceCloseCheck.Run(this, () =>
        {
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.TRANSFER);
            thisDialog.CloseDialog();
        }));
    }

    private static void ClearCache()
    {
        KvDef.ClearLocalCache();
        // The question goes first, because the news of the success uses the same kind of window.
        KvDialogCommonWindowBase.Close();
        KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_COMMON__CACHE_CLEAR, KvLocalizeCode.c_COMMON__CACHE_CLEAR_SUCCESS);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }

    private static void ShowMessage(string title, string body, Action onOk)
    {
        KvDialogMessageWindow.SetCodes(title, body);
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__OK_BUTTON, onOk);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
    }
}
