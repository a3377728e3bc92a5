namespace Troupe.Client;

/// <summary>Names an item that was received.</summary>
public class KvDialogReceivePresent : Component
{
    private static string s_ItemName = "";

    [Set] public KvDialog thisDialog;
    [Set] public Text textItemName;
    [Set] public Image imageItem;
    [Set] public KvButtonFast buttonClose;

    public static void SetInputParam(string pItemName) => s_ItemName = pItemName;

    protected override void OnStarted()
    {
        textItemName.Content = s_ItemName;
        buttonClose.OnClickUp(thisDialog.CloseDialog);
    }
}
