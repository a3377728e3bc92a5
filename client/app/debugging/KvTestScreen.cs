/*
 * Gives three buttons their targets at the start. The paths are written out here, so renaming one
 * of those resources means changing it here too.
 */
namespace Troupe.Client;

/// <summary>A screen for trying dialogs and screen changes out.</summary>
public class KvTestScreen : Component
{
    [Set] public KvButtonFast buttonDialog, buttonDialog2, buttonGoto;

    protected override void OnStarted()
    {
        buttonDialog.OnClickUp(() => KvUIManager.ReqDialog("Dialog/DialogTest001"));
        buttonDialog2.OnClickUp(() => KvUIManager.ReqDialog("Dialog/DialogTest002"));
        buttonGoto.OnClickUp(() => KvUIManager.ReqScreen("Screen/ScreenTest002"));
    }
}
