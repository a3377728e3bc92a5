namespace Troupe.Client;

/// <summary>Asks before stamina is spent. OK does not close it: the caller's action decides.</summary>
public class KvDialogStaminaConsumption : Component
{
    private static KvDialogStaminaConsumptionParams? s_INPUT_PARAMS;

    [Set] public KvDialog thisDialog;
    [Set] public Text titleText, descriptionText;
    [Set] public KvChangeView points;
    [Set] public KvButtonFast okButton, closeButton;

    private KvDialogStaminaConsumptionParams inputParams = new();

    public static void SetInputParameter(KvDialogStaminaConsumptionParams parameters) => s_INPUT_PARAMS = parameters;

    protected override void OnCreated() => (inputParams, s_INPUT_PARAMS) = (s_INPUT_PARAMS ?? inputParams, null);

    protected override void OnStarted()
    {
        var stamina = new KvRecovery(KvDef.eRECOVERY_TYPE.STAMINA);
        titleText.Content = inputParams.title + "確認";
        descriptionText.Content =
            string.Format("スタミナを<color=#eb3d58ff>{0}</color>消費して" + inputParams.description, inputParams.consumptionStamina);
        points.ShowRecovery(stamina, stamina.Current, stamina.Current - inputParams.consumptionStamina);
        if (inputParams.onClickUpOkBtn is { } onOk) okButton.OnClickUp(onOk);
        closeButton.OnClickUp(thisDialog.CloseDialog);
    }
}
