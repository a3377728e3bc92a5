/*
 * Closes the KvDialog beside it from the button or from any pointer release that OnFrame sees. One
 * tap may trigger both, which does no harm because KvDialog.PopDown returns when it is already
 * closing.
 */
namespace Troupe.Client;

/// <summary>A dialog that any tap closes.</summary>
public class KvDialogCloseOnly : Component
{
    [Set] public KvButtonFast closeButton;
    [Set] public Text mainText;

    private KvDialog? thisDialogComponent;

    /// <summary>
    /// Null until a dialog is created and again after it is destroyed.
    /// </summary>
    public static KvDialogCloseOnly? I { get; private set; }

    public void SetText(string pText) => mainText.Content = pText;

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;

    protected override void OnStarted()
    {
        thisDialogComponent = Get<KvDialog>()!;
        closeButton.OnClickUp(thisDialogComponent.CloseDialog);
    }

    protected override void OnFrame()
    {
        if (Input.PointerReleased()) thisDialogComponent!.CloseDialog();
    }
}
