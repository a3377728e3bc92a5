/*
 * Holds two answers, left through SetCallbackActions before the dialog is requested, because
 * OnCreated takes them. The back key counts as cancel.
 */
namespace Troupe.Client;

/// <summary>Asks whether to look at the live settings first. The answer's callback runs when the dialog has gone.</summary>
public class KvDialogConfirmToLiveSetting : Component
{
    private static readonly KvHandover<(Action? OnOk, Action? OnCancel)> s_answers = new();

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast btnOK, btnCancel;

    private Action? onOk, onCancel;

    public static void SetCallbackActions(Action? pOnOK, Action? pOnCancel) => s_answers.Leave((pOnOK, pOnCancel));

    protected override void OnCreated() => (onOk, onCancel) = s_answers.Take();

    protected override void OnStarted()
    {
        btnOK.Enabled = btnCancel.Enabled = true;
        btnOK.OnClickUp(() => Answer(onOk));
        btnCancel.OnClickUp(() => Answer(onCancel));
        thisDialog.OnBackKeyPressed(() => Answer(onCancel));
    }

    /// <summary>
    /// The callback is set before the close is started, so that it is in place when the pop-down
    /// ends; a null one just closes the dialog.
    /// </summary>
    private void Answer(Action? callback)
    {
        thisDialog.SetOnPopDownEnd(callback);
        thisDialog.CloseDialog();
    }
}
