/*
 * Shows one of two objects, or neither, by comparing a card's limit breaks with the maximum from
 * its master row.
 */
namespace Troupe.Client;

/// <summary>How often a card's limit has been broken: nothing, a number, or "MAX".</summary>
public class KvLimitBreakIcon : Component
{
    [Set] public SceneObject limitBreakNormal, limitBreakMax;
    [Set] public Text limitBreakCountText;
    [Set] public ClipPlayer maxAnimation;

    public static KvLimitBreakIcon Load(SceneObject pParent) =>
        KvDef.LoadObjectTemplate<KvLimitBreakIcon>("Prefab/LimitBreakIcon", pParent)!;

    public void SetCardData(KvUserCard pUserCard) =>
        SetNumber(pUserCard.limitBreakingsCount, pUserCard.GetMasterCard().limitBreakingsMaxCount);

    /// <summary>
    /// With a maximum of 4, a count of 0 shows neither object, 2 shows the number and 4 shows the
    /// other object. The text is written only while its own object is on.
    /// </summary>
    public void SetNumber(int sCount, int sMaxCount)
    {
        limitBreakNormal.Active = sCount > 0 && sCount < sMaxCount;
        limitBreakMax.Active = sCount >= sMaxCount;
        if (limitBreakNormal.Active) limitBreakCountText.Content = $"{sCount}";
    }

    public void DisableAnimation() => maxAnimation.Enabled = false;

    public void SetScale(float fScale) => Object.Scale = new Vector3(fScale, fScale, 1);
}
