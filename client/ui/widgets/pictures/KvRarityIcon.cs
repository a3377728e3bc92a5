/*
 * Shows one sprite out of a flat array, whose index is worked out from the card's rarity, changed
 * state and element. Load creates the icon, the SetCardData overloads end in one assignment, and
 * the CalcRarityIndex overloads only differ in how they reach the master card.
 */
namespace Troupe.Client;

/// <summary>A card's rarity, in the colour of its idol's element.</summary>
public class KvRarityIcon : Component
{
    private const string s_TEMPLATE_PATH = "Template/RarityIcon";
    private const int c_sELEMENT_COUNT = 3, c_sRARITY_ICON_COUNT = 6;

    /// <summary>Six for each rarity: the three elements, then the same for changed cards.</summary>
    [Set] public Sprite[] raritySprites = [];
    [Set] public Image imageRarity;

    public static KvRarityIcon Load(SceneObject pParent)
    {
        var icon = KvDef.LoadObjectTemplate<KvRarityIcon>(s_TEMPLATE_PATH, pParent)!;
        // Equal anchors at one half pin the icon to the middle of its parent.
        icon.Object.AnchorMin = icon.Object.AnchorMax = new Vector2(0.5f);
        return icon;
    }

    /// <summary>
    /// Wraps the values in a temporary user card; only its master card and changed state affect the
    /// sprite.
    /// </summary>
    public void SetCardData(int sMasterCardId, int sLevel, bool bIsChanged) =>
        SetCardData(new KvUserCard(sMasterCardId) { level = sLevel, isChanged = bIsChanged }, false, false);

    /// <param name="bIsCenter">Changes nothing, as does the lock.</param>
    public void SetCardData(KvUserCard pUserCard, bool bIsCenter, bool bIsLock) =>
        imageRarity.Sprite = raritySprites[CalcRarityIndex(pUserCard)];

    public static int CalcRarityIndex(KvUserCard pUserCard) => CalcRarityIndex(pUserCard.GetMasterCard(), pUserCard.isChanged);

    public static int CalcRarityIndex(int sCardId, bool bIsChanged) => CalcRarityIndex(KvDef.GetMasterCardByCardID(sCardId), bIsChanged);

    /// <summary>
    /// Rarity 2, changed, element 1 gives 2 * 6 + 3 + 1 = 16. Elements must lie in 0 to 2, or the
    /// index slips into a neighbouring group.
    /// </summary>
    public static int CalcRarityIndex(KvMasterCard pMasterCard, bool bIsChanged) =>
        pMasterCard.rarity * c_sRARITY_ICON_COUNT + (bIsChanged ? c_sELEMENT_COUNT : 0) + pMasterCard.FindElement();

    public void SetNativeSize() => imageRarity.UseNativeSize();
}
