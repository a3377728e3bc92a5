namespace Troupe.Client;

/// <summary>Asks before a change of the deck takes the idols' motivation away.</summary>
public class KvDialogMotivationResetConfirm : Component
{
    private static readonly KvHandover<Action?> s_deckEdit = new();

    [Set] public KvDialog selfDialog;
    [Set] public KvButtonFast okBtn, cancelBtn;

    private Action? deckEdit;

    /// <param name="pDeckEdit">Runs on OK.</param>
    public static void SetInputParameter(Action? pDeckEdit) => s_deckEdit.Leave(pDeckEdit);

    protected override void OnCreated() => deckEdit = s_deckEdit.Take();

    protected override void OnStarted()
    {
        if (deckEdit is not null) okBtn.OnClickUp(deckEdit);
        okBtn.OnClickUp(selfDialog.CloseDialog);
        cancelBtn.OnClickUp(selfDialog.CloseDialog);
    }
}
