/*
 * Shows a value before and after its recovery. A caller leaves a Parameter through one of the
 * SetParams methods before it requests the dialog; KvRecovery.Complete does so before it stores
 * the new points, while the old value can still be read. Either button or the first signal of
 * closeSource closes the dialog, and onClosed runs when the component is destroyed.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Tells what has been refilled.</summary>
public class KvDialogStaminaLpRecoveryComplete : Component
{
    public class Parameter
    {
        public string parameterName = "";

        /// <summary>With the name as {0}; none for the usual words.</summary>
        public string? descriptionFormat;

        public int valueBefore, valueAfter;

        /// <summary>Its first signal closes the dialog.</summary>
        public Observable<Unit>? closeSource;

        public Action? onClosed;
    }

    private static readonly KvHandover<Parameter> s_input = new(new());

    [Set] public KvDialog thisDialog;
    [Set] public Text titleText, descriptionText;
    [Set] public KvChangeView points;
    [Set] public KvButtonFast closeButton, okButton;

    private Parameter inputParameter;
    private IDisposable? closing;

    public static void SetParams(KvDef.eRECOVERY_TYPE eRecoveryType, int valueBefore, int valueAfter) =>
        SetParams(new() { parameterName = new KvRecovery(eRecoveryType).Name, valueBefore = valueBefore, valueAfter = valueAfter });

    public static void SetParams(Parameter parameter) => s_input.Leave(parameter);

    protected override void OnCreated() => inputParameter = s_input.Take();

    protected override void OnStarted()
    {
        string name = inputParameter.parameterName;
        closeButton.OnClickUp(thisDialog.CloseDialog);
        okButton.OnClickUp(thisDialog.CloseDialog);
        // Kept so that OnDestroyed can end the subscription when the player closes first; without
        // a closeSource it stays null.
        closing = inputParameter.closeSource?.Take(1).Subscribe(_ => thisDialog.CloseDialog());
        titleText.Content = KvLocalizeManager.Format(c_COMMON__CONFIRM_RECOVERY, name);
        // A format of "{0} is full" with the name LP gives "LP is full".
        descriptionText.Content = inputParameter.descriptionFormat is { } format
            ? string.Format(format, name) : KvLocalizeManager.Format(c_COMMON__RECOVERY_COMPLETE, name);
        points.Show(name, inputParameter.valueBefore, inputParameter.valueAfter);
    }

    protected override void OnDestroyed()
    {
        // Ended before onClosed runs, so that a later signal does not ask a destroyed dialog to
        // close.
        closing?.Dispose();
        inputParameter.onClosed?.Invoke();
    }
}
