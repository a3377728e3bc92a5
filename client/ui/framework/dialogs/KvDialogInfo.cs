namespace Troupe.Client;

/// <summary>A title, a message and an OK button.</summary>
public class KvDialogInfo : Component
{
    private static readonly KvHandover<(string Title, string Message, Action? OnClose)> s_input = new(("", "", null));

    [Set] public KvDialog thisDialog;
    [Set] public Text textTitle, textMessage;
    [Set] public KvButtonFast buttonOK;

    private string title, message;
    private Action? onClose;

    /// <summary>The callback runs with the press, not after the dialog has gone.</summary>
    public static void SetInputParam(string pTitle, string pMessage, Action? cbOnClose = null) =>
        s_input.Leave((pTitle, pMessage, cbOnClose));

    protected override void OnCreated() => (title, message, onClose) = s_input.Take();

    protected override void OnStarted()
    {
        textTitle.Content = title;
        textMessage.Content = message;
        buttonOK.OnClickUp(() =>
        {
            thisDialog.CloseDialog();
            onClose?.Invoke();
        });
    }
}
