/*
 * Shows an idol's name over her figure. KvChibiChara creates it once without the fade, then
 * switches it on and off and calls PlayFadeAnimation at each showing.
 */
namespace Troupe.Client;

/// <summary>The label above a chibi.</summary>
public class KvChibiCharaName : Component
{
    private const string c_TEMPLATE_PATH = "Prefab/ChibiCharaName";

    [Set] public Text nameText;
    [Set] public ClipPlayer fadeAnim;

    public static KvChibiCharaName Create(SceneObject pParent, string pName, bool bPlayAnimation)
    {
        var label = KvDef.LoadObjectTemplate<KvChibiCharaName>(c_TEMPLATE_PATH, pParent)!;
        label.SetName(pName);
        if (bPlayAnimation) label.PlayFadeAnimation();
        return label;
    }

    public void SetName(string pName) => nameText.Content = pName;

    public void PlayFadeAnimation()
    {
        // Rewinding first lets a repeated call fade in from the beginning.
        fadeAnim.Rewind();
        fadeAnim.Play();
    }
}
