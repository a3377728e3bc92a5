/*
 * Shows the name left by SetParam, which must be called before the dialog is requested. The
 * buttons only close it; the move to the item list hangs on the end of the closing.
 */
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>Thanks the new supporter by name.</summary>
public class KvDialogSuccessSupportProducerName : Component
{
    private static readonly KvHandover<string> s_name = new("");

    [Set] public KvDialog dialogSelf;
    [Set] public Text producerNameText;
    [Set] public KvButtonFast confirmButton, closeButton;

    private string name;

    public static void SetParam(string pName) => s_name.Leave(pName);

    protected override void OnCreated() => name = s_name.Take();

    protected override void OnStarted()
    {
        producerNameText.Content = Text.Plain(name);
        confirmButton.OnClickUp(dialogSelf.CloseDialog);
        closeButton.OnClickUp(dialogSelf.CloseDialog);
        // Tied to the pop-down instead of the buttons, so either button leads on, and only once
        // the dialog has gone.
        dialogSelf.SetOnPopDownEnd(() => KvUIManager.ReqScreen(eSCREENPATHTYPE.ITEM_LIST));
    }
}
