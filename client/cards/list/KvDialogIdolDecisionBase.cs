namespace Troupe.Client;

/// <summary>Asks whether a card is to take a slot. Whoever opened it reads <see cref="bIsDecide"/> once it has popped down.</summary>
public abstract class KvDialogIdolDecisionBase : Component
{
    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast buttonCancel, buttonDecide;

    public bool bIsDecide { get; private set; }

    public void SetOnPopDownEnd(Action? cbAction) => thisDialog.SetOnPopDownEnd(cbAction);

    protected override void OnStarted()
    {
        buttonCancel.OnClickUp(thisDialog.CloseDialog);
        buttonDecide.OnClickUp(() =>
        {
            bIsDecide = true;
            thisDialog.CloseDialog();
        });
    }
}
