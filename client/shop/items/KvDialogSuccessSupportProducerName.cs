using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>Thanks the new supporter by name.</summary>
public class KvDialogSuccessSupportProducerName : Component
{
    [OfPlayer] private static string producerName = "";

    [Set] public KvDialog dialogSelf;
    [Set] public Text producerNameText;
    [Set] public KvButtonFast confirmButton, closeButton;

    public static void SetParam(string pName) => producerName = pName;

    protected override void OnStarted()
    {
        producerNameText.Content = Text.Plain(producerName);
        confirmButton.OnClickUp(CbCloseDialog);
        closeButton.OnClickUp(CbCloseDialog);
        dialogSelf.OnBackKeyPressed(CbCloseDialog);
    }

    private void CbCloseDialog()
    {
        dialogSelf.CloseDialog();
        KvUIManager.ReqScreen(eSCREENPATHTYPE.ITEM_LIST);
    }
}
