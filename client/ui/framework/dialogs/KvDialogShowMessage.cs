/*
 * Copies the static texts, which must be set before the dialog starts, into its labels once, then
 * closes the dialog on its button or on a pointer release anywhere.
 */
namespace Troupe.Client;

/// <summary>A message that any tap closes.</summary>
public class KvDialogShowMessage : Component
{
    public static string message = "", closeMessage = "";

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton;
    [Set] public Text closeButtonText, messageText;

    protected override void OnStarted()
    {
        messageText.Content = message;
        closeButtonText.Content = closeMessage;
        closeButton.OnClickUp(thisDialog.CloseDialog);
    }

    protected override void OnFrame()
    {
        if (Input.PointerReleased()) thisDialog.CloseDialog();
    }
}
