/*
 * Takes a new name for a deck and has KvScreenDeckEdit send it, so that screen must exist while
 * the dialog is in use. The opener hands over the present name with SetUnitName once the dialog is
 * created. OK closes the dialog after the server's answer; on an error it stays open for another
 * try.
 */
namespace Troupe.Client;

/// <summary>Renames the deck that the editor shows.</summary>
public class KvDialogUnitNameEdit : Component
{
    /// <summary>The server does not take this name.</summary>
    private static readonly int[] c_REFUSED_NAME = [211201, 211202];

    [Set] public KvDialog thisDialogComponent;
    [Set] public KvButtonFast okButton, closeButton, editButton;
    [Set] public KvInputText inputText;
    [Set] public Text subText;

    private string initialValue = "";

    public static KvDialogUnitNameEdit? I { get; private set; }

    public void SetUnitName(string name) => inputText.SetText(initialValue = name);

    protected override void OnCreated()
    {
        I = this;
        inputText.textMaxLength = KvUserDeck.MaxUnitNameLength;
    }

    protected override void OnDestroyed() => I = null;

    protected override void OnStarted()
    {
        subText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_DECKEDIT__EDIT_UNIT_NAME_MAX_TEXT, KvUserDeck.MaxUnitNameLength);
        closeButton.OnClickUp(thisDialogComponent.CloseDialog);
        editButton.OnClickUp(inputText.OpenInputKeyboard);
        okButton.OnClickUp(Send);
    }

    /// <summary>
    /// Checked in each frame, so OK can be used only while the text is neither empty nor the name
    /// that the deck already has.
    /// </summary>
    protected override void OnFrame() => okButton.SetUsable(inputText.GetText() is { Length: > 0 } name && name != initialValue);

    private void Send()
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvScreenDeckEdit.I!.RequestDeckNameEdit(inputText.GetText(), response =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            // The screen has already renamed its own copy; this brings the stored deck into line,
            // with the name as the server returned it.
            KvUserData.FindUserDeckByID(response.decks[0].id)?.name = response.decks[0].name;
            thisDialogComponent.CloseDialog();
        }, error =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            // Emptying the field also disables OK until something else is typed.
            if (c_REFUSED_NAME.Contains(error.errorCode)) inputText.SetText("");
            return false;
        });
    }
}
