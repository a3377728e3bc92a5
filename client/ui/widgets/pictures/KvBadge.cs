/*
 * Creates a badge from one of two templates below a given parent and sets its text; the two public
 * loaders differ only in the template, and the caller keeps the returned badge to change its text
 * or hide it later.
 */
namespace Troupe.Client;

/// <summary>The bubble at a button's corner that says there is something new.</summary>
public class KvBadge : Component
{
    private const string s_TEMPLATE_PATH = "Effects/Badge", s_SMALL_TEMPLATE_PATH = "Effects/BadgeSmall";

    [Set] public Text V_BADGE_TEXT;

    public static KvBadge Load(SceneObject pParent, string pStr) => Load(s_TEMPLATE_PATH, pParent, pStr);

    public static KvBadge LoadSmall(SceneObject pParent, string pStr) => Load(s_SMALL_TEMPLATE_PATH, pParent, pStr);

    private static KvBadge Load(string pPath, SceneObject pParent, string pStr)
    {
        var badge = KvDef.Create<KvBadge>(Resources.Load<SceneObject>(pPath)!, pParent)!;
        badge.SetText(pStr);
        return badge;
    }

    public void SetText(string pStr) => V_BADGE_TEXT.Content = pStr;

    public void SetActive(bool bIsActive) => Object.Active = bIsActive;
}
