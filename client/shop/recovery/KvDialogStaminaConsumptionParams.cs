namespace Troupe.Client;

/// <summary>What the stamina is spent on.</summary>
public class KvDialogStaminaConsumptionParams
{
    public string title = "";

    /// <summary>Continues the sentence that names the amount.</summary>
    public string description = "";

    public int consumptionStamina;
    public Action? onClickUpOkBtn;
}
