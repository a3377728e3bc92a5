/*
 * Shows what an action costs in stamina and waits for the player's answer. The caller leaves the
 * parameters through SetInputParameter before it requests the dialog, OnCreated takes them, and
 * OnStarted fills the texts and the preview from them.
 */
namespace Troupe.Client;

/// <summary>Asks before stamina is spent. OK does not close it: the caller's action decides.</summary>
public class KvDialogStaminaConsumption : Component
{
    private static readonly KvHandover<KvDialogStaminaConsumptionParams> s_input = new(new());

    [Set] public KvDialog thisDialog;
    [Set] public Text titleText, descriptionText;
    [Set] public KvChangeView points;
    [Set] public KvButtonFast okButton, closeButton;

    private KvDialogStaminaConsumptionParams inputParams;

    public static void SetInputParameter(KvDialogStaminaConsumptionParams parameters) => s_input.Leave(parameters);

    protected override void OnCreated() => inputParams = s_input.Take();

    protected override void OnStarted()
    {
        var stamina = new KvRecovery(KvDef.eRECOVERY_TYPE.STAMINA);
        titleText.Content = inputParams.title + "確認";
        // The description becomes part of the format string before the amount is put in, so a
        // literal brace in it has to be doubled.
        descriptionText.Content =
            string.Format("スタミナを<color=#eb3d58ff>{0}</color>消費して" + inputParams.description, inputParams.consumptionStamina);
        points.ShowRecovery(stamina, stamina.Current, stamina.Current - inputParams.consumptionStamina);
        if (inputParams.onClickUpOkBtn is { } onOk) okButton.OnClickUp(onOk);
        closeButton.OnClickUp(thisDialog.CloseDialog);
    }
}
