/*
 * Carries the parent, text and click callback for one tab from KvCommonSwitchingTabs to its
 * button.
 */
namespace Troupe.Client;

public class KvCommonSwitchingTabButtonParam(SceneObject pParent, string pButtonText, Action pOnClicked)
{
    public SceneObject pParent = pParent;
    public string pButtonText = pButtonText;
    public Action pOnClicked = pOnClicked;
}
