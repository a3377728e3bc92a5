/*
 * Shows the issued code with its password and copies both to the clipboard at the press of a
 * button. SetInputParam has to be called before the dialog is requested, since the pair is taken
 * when the dialog is created.
 */
namespace Troupe.Client;

/// <summary>Shows the issued code with its password, to be written down or copied.</summary>
public class KvDialogTransferSettingSuccess : Component
{
    private static readonly KvHandover<(string Code, string Password)> s_input = new(("", ""));

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast btnCopy, btnClose;
    [Set] public Text textCode, textPassword;

    private string code, password;

    public static void SetInputParam(string code, string password) => s_input.Leave((code, password));

    protected override void OnCreated() => (code, password) = s_input.Take();

    protected override void OnStarted()
    {
        textCode.Content = Text.Plain(code);
        textPassword.Content = password;
        btnClose.OnClickUp(thisDialog.CloseDialog);
        btnCopy.OnClickUp(() =>
        {
            // The format takes the code as {0} and the password as {1}. Without a localized
            // message, code AB12 and password pw34 are copied as "AB12 pw34".
            string format = KvLocalizeManager.GetMessage(KvLocalizeCode.c_TRANSFER__COPY_FORMAT)?.message ?? "{0} {1}";
            KvClipboard.SetClipboard(string.Format(format, code, password));
            KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_TRANSFER__COPY_TITLE, KvLocalizeCode.c_TRANSFER__COPY_DESCRIPTION);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SS);
        });
    }
}
