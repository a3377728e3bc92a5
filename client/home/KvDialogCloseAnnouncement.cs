/*
 * OnStarted wires the close button to pop the dialog down, passing c_EASE to the animation.
 */
namespace Troupe.Client;

/// <summary>Says that the service has ended.</summary>
public class KvDialogCloseAnnouncement : Component
{
    private const float c_EASE = 5;

    [Set] public KvDialog dialog;
    [Set] public KvButtonFast closeButton;

    protected override void OnStarted() => closeButton.OnClickUp(() => dialog.PopDown(c_EASE));
}
