/*
 * Runs the prepared callback before requesting the dialog, so its parameters are already set.
 */
namespace Troupe.Client;

/// <summary>Opens a dialog.</summary>
public class KvDialogBannerLink : KvBannerLinkBase
{
    public override void MakeTransition()
    {
        transitionCallback?.Invoke();
        KvUIManager.ReqDialog(dialogPath);
    }
}
