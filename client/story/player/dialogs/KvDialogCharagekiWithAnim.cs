/*
 * Takes a dialog from pop-up to removal. OnStarted wires the buttons and plays the pop-up;
 * CloseDialog plays the pop-down, whose end calls the subclass's hook and destroys the object.
 */
namespace Troupe.Client;

/// <summary>A story dialog that pops up and down, with two buttons that sleep meanwhile.</summary>
public abstract class KvDialogCharagekiWithAnim : KvScreenCharagekiDialogBase
{
    [Set] public KvAnimPlayer animPopUp, animPopDown;
    [Set] public KvButtonFast btnOK, btnClose;

    public override void CloseDialog()
    {
        // A second call must not start the closing again.
        if (animPopDown.isPlaying) return;
        EnableButtons(false);
        // A pop-up left running would switch the buttons back on at its end.
        if (animPopUp.isPlaying) animPopUp.ResetAll();
        animPopDown.PlayAll();
    }

    protected abstract void cbOK();

    protected virtual void InternalStart() { }

    protected virtual void InternalCbOnPopDownEnd() { }

    protected override void OnStarted()
    {
        btnOK.OnClickUp(cbOK);
        btnClose.OnClickUp(CloseDialog);
        EnableButtons(false);
        animPopUp.SetOnEndAll(() => EnableButtons(true));
        animPopDown.SetOnEndAll(() =>
        {
            InternalCbOnPopDownEnd();
            Destroy(Object);
        });
        InternalStart();
        animPopUp.PlayAll();
    }

    private void EnableButtons(bool isOn) => btnOK.Enabled = btnClose.Enabled = isOn;
}
