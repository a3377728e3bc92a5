/*
 * Registers the click once at the start; each click then requests the dialog anew.
 */
namespace Troupe.Client;

/// <summary>Opens the live's debug menu.</summary>
public class KvButtonShowDebugMenu : Component
{
    [Set] public KvButtonFast thisButton;

    protected override void OnStarted() =>
        thisButton.OnClickUp(() => KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.LIVE_DEBUG_OPTION));
}
