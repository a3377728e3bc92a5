/*
 * Turns a dialog link into a KvDialogBannerLink that holds the dialog to open and a callback that
 * hands over its input. Path and callback are both worked out from the same link text when the
 * link is made, and the callback runs later, just before the dialog is requested. The two must
 * agree: where the path is swapped for a message window, the callback has to fill that window.
 */
using static Troupe.Client.KvDialogDef;

namespace Troupe.Client;

/// <summary>Links to dialogs, with what each one has to know first.</summary>
public class KvDialogBannerLinkCreater : KvBannerLinkCreaterBase
{
    private const string c_TRANSFER = "Transfer", c_IS_SETTING_ALREADY_EXISTS = "isSettingAlreadyExists";

    private static bool HasTransferSetting => KvLocalDataManager.Get(c_IS_SETTING_ALREADY_EXISTS, false, c_TRANSFER);

    public override KvBannerLinkBase Create(string pLinkTo)
    {
        var link = new KvDialogBannerLink { callbackType = KvBannerLinkBase.eCALLBACK_TYPE.REQ_DIALOG };
        // A malformed text leaves isValid false and dialogPath at ERROR.
        if (!TryCut(pLinkTo, out string path, out string? idString)) return link;
        link.dialogPath = GetBannerLinkOpenDialogPath(path);
        // A memorial comment needs a card that exists: its value must parse as a number and be a
        // key of the master data. Without an id the value is empty, parsing fails and the link is
        // not valid. Other dialogs skip this test.
        link.isValid = link.dialogPath != eDIALOGPATHTYPE.COMMENT_MEMORIAL
            || int.TryParse(ExtractionStringByIdString(idString ?? ""), out int card)
            && KvMasterManager.GetMasterData<KvMasterMemorialCard>().ContainsKey(card);
        link.transitionCallback = CreateBannerLinkOpenDialogCallback(path, idString ?? "");
        return link;
    }

    /// <summary>Who has transfer settings is asked first whether to replace them.</summary>
    public eDIALOGPATHTYPE GetBannerLinkOpenDialogPath(string pDialogPath)
    {
        var dialog = GetDialogPassType(pDialogPath);
        // The callback below tests HasTransferSetting too; changing one test alone would open a
        // message window without its texts.
        return dialog == eDIALOGPATHTYPE.TRANSFER_SETTING && HasTransferSetting ? eDIALOGPATHTYPE.MESSAGE_WINDOW_SM : dialog;
    }

    public Action? CreateBannerLinkOpenDialogCallback(string pDialogPath, string pIdString)
    {
        string value = ExtractionStringByIdString(pIdString);
        return GetDialogPassType(pDialogPath) switch
        {
            eDIALOGPATHTYPE.COMMENT_MEMORIAL when pIdString.Length > 0 => () => KvDialogCommentMemorial.SetInputParameter(value),
            eDIALOGPATHTYPE.ANNOUNCEMENTS when pIdString.Length > 0 => () => KvDialogAnnouncements.SetInputParameter(value),
            eDIALOGPATHTYPE.PRESENT_BOX => () => KvDialogPresentBox.SetInputParameter(new()
            {
                requestPresentListApi = true, effectParent = KvUIManager.GetCurrentScreen()?.Object,
            }),
            eDIALOGPATHTYPE.TRANSFER_SETTING when HasTransferSetting => AskBeforeTransferSetting,
            _ => null,
        };
    }

    private static void AskBeforeTransferSetting()
    {
        // The message window itself is requested by MakeTransition after this returns. OK closes
        // it first and then asks for the transfer dialog.
        KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_TRANSFER__CONFIRM_TITLE, KvLocalizeCode.c_TRANSFER__CONFIRM_DESCRIPTION);
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__OK_BUTTON, () =>
        {
            KvDialogCommonWindowBase.Close();
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.TRANSFER_SETTING);
        });
    }
}
