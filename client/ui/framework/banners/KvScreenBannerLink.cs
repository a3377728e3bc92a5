/*
 * Runs the prepared callback before requesting the screen, so its input is already set.
 */
namespace Troupe.Client;

/// <summary>Leads to a screen.</summary>
public class KvScreenBannerLink : KvBannerLinkBase
{
    public override void MakeTransition()
    {
        transitionCallback?.Invoke();
        KvUIManager.ReqScreen(screenPath);
    }
}
