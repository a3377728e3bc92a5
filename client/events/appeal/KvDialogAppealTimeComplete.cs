/*
 * Shows the bonus and the minutes that were left for it, then reports back when it goes. SetParams
 * has to be called before the dialog is requested, because OnCreated takes the parameters out of
 * the shared handover. The buttons and closeSource only ask the dialog to close; the callbacks run
 * from OnDestroyed, so every way out passes through the same place.
 */
namespace Troupe.Client;

/// <summary>Tells what a ticket brings. All dialogs below it close with it.</summary>
public class KvDialogAppealTimeComplete : Component
{
    public class Parameter
    {
        /// <summary>Carried, not shown.</summary>
        public int valueBefore, valueAfter;

        public int appealAdditionalPercent, appealTimeMinute;

        /// <summary>Its first value closes the dialog.</summary>
        public Observable<Unit>? closeSource;

        /// <summary>Runs when the dialog is gone, whatever closed it.</summary>
        public Action? OnPressOk, onClosed;
    }

    private static readonly KvHandover<Parameter?> s_input = new();

    [Set] private KvDialog thisDialog;
    [Set] private KvButtonFast okButton, closeButton;
    [Set] private Text descriptionText, beforeValueText, afterValueText;

    private Parameter inputParameter;

    public static void SetParams(Parameter parameter) => s_input.Leave(parameter);

    public static void SetParams(int valueBefore, int valueAfter) =>
        SetParams(new() { valueBefore = valueBefore, valueAfter = valueAfter });

    /// <summary>
    /// Opened without parameters, it shows zeros and calls nobody back.
    /// </summary>
    protected override void OnCreated() => inputParameter = s_input.Take() ?? new();

    protected override void OnStarted()
    {
        int percent = inputParameter.appealAdditionalPercent;
        okButton.OnClickUp(thisDialog.CloseDialog);
        closeButton.OnClickUp(thisDialog.CloseDialog);
        // Tied to the dialog's lifetime, so a source that outlives it no longer reaches it.
        inputParameter.closeSource?.Take(1).Subscribe(_ => thisDialog.CloseDialog()).RegisterTo(Lifetime);
        descriptionText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_APPEAL__ITEM_USE_COMPLATE, percent);
        beforeValueText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_APPEAL__APPEAL_MAGNIFICATION, percent);
        afterValueText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_APPEAL__REMIND_TIME, inputParameter.appealTimeMinute);
    }

    protected override void OnDestroyed()
    {
        // The other dialogs are closed before the callbacks run, so a dialog that a callback
        // requests comes after that sweep.
        KvUIManager.I?.CloseAllDialogs(true);
        // Runs for the close button and for closeSource too, not only for the OK button.
        inputParameter.OnPressOk?.Invoke();
        inputParameter.onClosed?.Invoke();
    }
}
