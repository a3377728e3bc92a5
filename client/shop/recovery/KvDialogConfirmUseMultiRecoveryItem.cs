/*
 * Lets the player choose a quantity of one item and reports it to the caller without using
 * anything. The base class loads and shows the item; this class works out the largest useful
 * quantity and previews the gauge at each change. The result goes out through onCompleted when the
 * dialog starts to close.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Asks how many of an item are to fill some gauge of the caller's. It sends nothing itself.</summary>
public class KvDialogConfirmUseMultiRecoveryItem : KvDialogRecoveryItemBase
{
    public class Parameter
    {
        public required KvUserItem item;
        public string parameterName = "";
        public int parameterInitialValue, parameterMaxValue, initialQuantity = 1;

        /// <summary>Runs when the dialog begins to close.</summary>
        public Action<Result>? onCompleted;
    }

    public record Result(bool HasCanceled, int Quantity);

    private static readonly KvHandover<Parameter> s_input = new();

    [Set] public KvQuantityView quantity;
    [Set] public Text warningText;

    private Parameter inputParameter;
    /// <summary>
    /// Only the use button clears this, so closing in any other way is reported as cancelled.
    /// </summary>
    private bool hasCanceled = true;

    public static void SetInputParameter(Parameter parameter) => s_input.Leave(parameter);

    protected override void OnCreated()
    {
        inputParameter = s_input.Take();
        Load(inputParameter.item);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        string name = inputParameter.parameterName;
        int from = inputParameter.parameterInitialValue;
        int max = inputParameter.parameterMaxValue;
        // Rounds down so that no item is partly wasted: from 40 to 100 with an effect of 25 and 5
        // items held gives 60 / 25 = 2. An effect of 0 gives 0 and avoids the division.
        int effect = masterItem.GetEffectValue(), largest = effect == 0 ? 0 : Math.Min((max - from) / effect, userItem.GetQuantity());
        warningText.Content = KvLocalizeManager.Format(c_COMMON__WARNING_MESSAGE_MAX_RECOVERY_VALUE, max, name);
        quantity.Initialize(inputParameter.initialQuantity, largest, () =>
            points.Show(name, from, Math.Min(from + effect * quantity.Quantity, max)));
        thisDialog.SetOnPopDownEnter(() => inputParameter.onCompleted?.Invoke(new(hasCanceled, quantity.Quantity)));
        useButton.OnClickUp(() =>
        {
            // Must be set before PopDown, because the closing callback reads it.
            hasCanceled = false;
            thisDialog.PopDown(KvShopViews.c_EASE);
        });
    }
}
