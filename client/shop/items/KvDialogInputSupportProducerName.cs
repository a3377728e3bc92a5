using static Troupe.Client.KvDialogDef;

namespace Troupe.Client;

/// <summary>Asks under which name the player wants to be known as a supporter.</summary>
public class KvDialogInputSupportProducerName : Component
{
    private const int c_MAX_NAME_LENGTH = 10;

    [OfPlayer] private static KvUserItem? s_UserItem;
    [OfPlayer] private static string s_InputName = "";

    [Set] public KvDialog dialogSelf;
    [Set] public KvInputText inputProducerNameField;
    [Set] public KvButtonFast confirmButton, cancelButton, closeButton;

    public static void SetParameter(KvUserItem usedUserItem) => s_UserItem = usedUserItem;

    /// <summary>What the field begins with; empty for the player's name.</summary>
    public static void SetDefaultSupportProducerName(string name) => s_InputName = name;

    protected override void OnStarted()
    {
        inputProducerNameField.textMaxLength = c_MAX_NAME_LENGTH;
        inputProducerNameField.SetText(s_InputName.Length > 0 ? s_InputName : KvUserData.GetUserDataCommon().Name.Value);
        confirmButton.OnClickUp(CbOnClickConfirmButton);
        cancelButton.OnClickUp(CbCloseDialog);
        closeButton.OnClickUp(CbCloseDialog);
        dialogSelf.OnBackKeyPressed(CbCloseDialog);
    }

    protected override void OnFrame() => confirmButton.SetUsable(inputProducerNameField.GetText().Length > 0);

    private void CbCloseDialog()
    {
        s_InputName = "";
        dialogSelf.CloseDialog();
    }

    private void CbOnClickConfirmButton()
    {
        KvDialogConfirmSupportProducerName.SetParamter(s_UserItem, inputProducerNameField.GetText());
        KvUIManager.ReqDialog(eDIALOGPATHTYPE.SUPPORT_PRODUCER_CUNFIRM_PRODUCER_NAME);
        dialogSelf.CloseDialog();
    }
}
