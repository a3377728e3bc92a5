/*
 * Sets up the page's title, header and menu and wires two buttons. Help opens a web view dialog at
 * once. The settings button first reads a flag in local data: unset, it goes straight to the
 * transfer dialog; set, a message window comes first, and its OK button leads to the same dialog.
 */
namespace Troupe.Client;

/// <summary>Where a player gets the code that gives the account back, as long as the same server is played on.</summary>
public class KvScreenTransfer : Component
{
    internal const string c_HELP_PAGE_ID = "data_transfer_help_id";
    internal const string c_KEY_SETTING_EXIST_FLAG = "isSettingAlreadyExists", c_NAMESPACE_IN_LOCAL_DATA = "Transfer";

    [Set] public KvButtonFast btnShowSettings, btnShowHelp;

    protected override void OnStarted()
    {
        KvUIScreenTitle.Load(Object, KvLocalizeCode.c_TRANSFER__SCREEN_TITLE, KvUIManager.ReqScreenPrev, KvDef.eSCREEN_TITLE_TYPE.STANDARD);
        KvUIScreenHeader.Load(Object, KvDef.eHEADER_TYPE.SHOP, null);
        KvGlobalMenu.Load(Object, null, null);
        btnShowHelp.OnClickUp(ShowHelp);
        btnShowSettings.OnClickUp(ShowSettings);
    }

    internal static void ShowHelp()
    {
        KvDialogWebViewInformation.SetParameter(KvDef.GetHelpUrlFromConsts(c_HELP_PAGE_ID), KvLocalizeCode.c_MENU__HELP, false);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.WEB_VIEW_INFORMATION);
    }

    // A new code takes the place of the one before.
    private static void ShowSettings()
    {
        // An entry that was never stored reads as false, so a player without settings is not asked
        // to confirm.
        if (!KvLocalDataManager.Get(c_KEY_SETTING_EXIST_FLAG, false, c_NAMESPACE_IN_LOCAL_DATA))
        {
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.TRANSFER_SETTING);
            return;
        }
        KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_TRANSFER__CONFIRM_TITLE, KvLocalizeCode.c_TRANSFER__CONFIRM_DESCRIPTION);
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__OK_BUTTON, () =>
        {
            // The confirmation closes before the next dialog is requested, so the two do not
            // overlap.
            KvDialogCommonWindowBase.Close();
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.TRANSFER_SETTING);
        });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SM);
    }
}
