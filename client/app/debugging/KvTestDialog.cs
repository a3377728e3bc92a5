/*
 * Ties the close button to its dialog; when Get finds no KvDialog, no click action is registered.
 */
namespace Troupe.Client;

/// <summary>A dialog for trying dialogs out.</summary>
public class KvTestDialog : Component
{
    [Set] public KvButtonFast buttonClose;

    private KvDialog? thisDialog;

    protected override void OnStarted()
    {
        thisDialog = Get<KvDialog>();
        if (thisDialog is not null) buttonClose.OnClickUp(thisDialog.CloseDialog);
    }
}
