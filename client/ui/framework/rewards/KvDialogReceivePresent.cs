/*
 * Shows the name that SetInputParam left before the dialog was created: OnCreated moves it from
 * the static handover into this instance, and OnStarted displays it and lets the button close the
 * dialog.
 */
namespace Troupe.Client;

/// <summary>Names an item that was received.</summary>
public class KvDialogReceivePresent : Component
{
    private static readonly KvHandover<string> s_itemName = new("");

    [Set] public KvDialog thisDialog;
    [Set] public Text textItemName;
    [Set] public Image imageItem;
    [Set] public KvButtonFast buttonClose;

    private string itemName;

    public static void SetInputParam(string pItemName) => s_itemName.Leave(pItemName);

    protected override void OnCreated() => itemName = s_itemName.Take();

    protected override void OnStarted()
    {
        textItemName.Content = itemName;
        buttonClose.OnClickUp(thisDialog.CloseDialog);
    }
}
