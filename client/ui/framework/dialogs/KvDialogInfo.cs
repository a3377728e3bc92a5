namespace Troupe.Client;

/// <summary>A title, a message and an OK button.</summary>
public class KvDialogInfo : Component
{
    private static string s_pTitle = "", s_pMessage = "";
    private static Action? s_cbOnClose;

    [Set] public KvDialog thisDialog;
    [Set] public Text textTitle, textMessage;
    [Set] public KvButtonFast buttonOK;

    /// <summary>Stays until it is set again; the callback runs with the press, not after the dialog has gone.</summary>
    public static void SetInputParam(string pTitle, string pMessage, Action? cbOnClose = null) =>
        (s_pTitle, s_pMessage, s_cbOnClose) = (pTitle, pMessage, cbOnClose);

    protected override void OnStarted()
    {
        textTitle.Content = s_pTitle;
        textMessage.Content = s_pMessage;
        buttonOK.OnClickUp(() =>
        {
            thisDialog.CloseDialog();
            s_cbOnClose?.Invoke();
        });
    }
}
