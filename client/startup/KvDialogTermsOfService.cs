/*
 * Shows the terms in an embedded web view, which is set up at the start, opens its page when the
 * dialog's pop-up has ended, and is closed before the dialog.
 */
namespace Troupe.Client;

/// <summary>The terms, as a page of the game server.</summary>
public class KvDialogTermsOfService : Component
{
    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton;
    [Set] public KvWebViewObject webViewObject;

    protected override void OnStarted()
    {
        webViewObject.Init();
        closeButton.OnClickUp(() =>
        {
            webViewObject.Close();
            thisDialog.CloseDialog();
        });
        thisDialog.SetOnPopUpEnd(() =>
        {
            string address = KvLocalizeManager.GetMessage(KvLocalizeCode.c_SUPPORT__TERMS_OF_SERVICE_BODY_ANDROID)?.message ?? "";
            // The localized text is a format whose {0} takes the server entry of the current
            // server type.
            webViewObject.Open(string.Format(address, KvAPIDef.s_SERVER[(int)KvAPIManager.GetServerType()]), null);
        });
    }
}
