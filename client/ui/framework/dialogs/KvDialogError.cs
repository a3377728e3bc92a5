/*
 * Shows a staged title and message; confirming closes the dialog and requests the screen staged
 * with them. SetInputParameter has to run before the dialog is created, since creation takes the
 * parameter and the start fills the texts from it.
 */
namespace Troupe.Client;

/// <summary>A notice whose button leads to another screen.</summary>
public class KvDialogError : Component
{
    private static readonly KvHandover<KvDialogErrorParameter> s_param = new(new());

    [Set] public KvDialog selfDialog;
    [Set] public KvButtonFast btnCONFIRM;
    [Set] public Text V_TITLE, V_MESSAGE;

    private KvDialogErrorParameter mbrParam;

    public static void SetInputParameter(KvScreenDef.eSCREENPATHTYPE eNextScreen, string pTitle, string pMessage) =>
        s_param.Leave(new() { nextScreen = eNextScreen, title = pTitle, message = pMessage });

    /// <summary>
    /// Staging again after this does not alter this dialog.
    /// </summary>
    protected override void OnCreated() => mbrParam = s_param.Take();

    protected override void OnStarted()
    {
        V_TITLE.Content = mbrParam.title;
        V_MESSAGE.Content = mbrParam.message;
        btnCONFIRM.OnClickUp(() =>
        {
            selfDialog.CloseDialog();
            KvUIManager.ReqScreen(mbrParam.nextScreen);
        });
    }
}
