/*
 * First step in naming a supporter: it lets the player edit a name and passes it to the confirm
 * dialog. The item is not used here, only carried along. Item and starting name are left through
 * the static setters before the dialog is requested, and OnCreated takes them.
 */
using static Troupe.Client.KvDialogDef;

namespace Troupe.Client;

/// <summary>Asks under which name the player wants to be known as a supporter.</summary>
public class KvDialogInputSupportProducerName : Component
{
    private const int c_MAX_NAME_LENGTH = 10;

    private static readonly KvHandover<KvUserItem?> s_item = new();
    private static readonly KvHandover<string> s_name = new("");

    [Set] public KvDialog dialogSelf;
    [Set] public KvInputText inputProducerNameField;
    [Set] public KvButtonFast confirmButton, cancelButton, closeButton;

    private KvUserItem? item;
    private string name;

    public static void SetParameter(KvUserItem? usedUserItem) => s_item.Leave(usedUserItem);

    /// <summary>What the field begins with; empty for the player's name.</summary>
    public static void SetDefaultSupportProducerName(string name) => s_name.Leave(name);

    protected override void OnCreated()
    {
        item = s_item.Take();
        name = s_name.Take();
    }

    protected override void OnStarted()
    {
        inputProducerNameField.textMaxLength = c_MAX_NAME_LENGTH;
        // A name is handed over when the confirm dialog sends the player back, and the field then
        // begins with it; with length 0 it begins with the player's own name.
        inputProducerNameField.SetText(name.Length > 0 ? name : KvUserData.GetUserDataCommon().Name.Value);
        confirmButton.OnClickUp(CbOnClickConfirmButton);
        cancelButton.OnClickUp(dialogSelf.CloseDialog);
        closeButton.OnClickUp(dialogSelf.CloseDialog);
    }

    /// <summary>
    /// Checked on each frame, so the button follows the typing and can't be used while the field
    /// has no text.
    /// </summary>
    protected override void OnFrame() => confirmButton.SetUsable(inputProducerNameField.GetText().Length > 0);

    private void CbOnClickConfirmButton()
    {
        // The confirm dialog takes its input on creation, so this must come before the request.
        KvDialogConfirmSupportProducerName.SetParamter(item, inputProducerNameField.GetText());
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.SUPPORT_PRODUCER_CUNFIRM_PRODUCER_NAME);
        dialogSelf.CloseDialog();
    }
}
