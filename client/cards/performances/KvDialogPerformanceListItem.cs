/*
 * Fills one row of the performance dialog: Show reads the names from the master card and the
 * effects from the performance, each on its own line, then loads a face icon and a rarity icon
 * beneath their parents.
 */
namespace Troupe.Client;

/// <summary>A card's performance and what it does.</summary>
public class KvDialogPerformanceListItem : Component
{
    [Set] public Text idolNameText, performanceNameText, performanceDescriptionText;
    [Set] public SceneObject faceIconParent;

    /// <summary>Shows the rarity in the colour of the card's type.</summary>
    [Set] public SceneObject rarityIconParent;

    public void Show(KvPerformanceSet pSet)
    {
        var master = pSet.userCard.GetMasterCard();
        idolNameText.Content = master.GetFormattedOneLinedName(false);
        performanceNameText.Content = pSet.performance.name;
        performanceDescriptionText.Content = pSet.performance.DescribeEffects("\n");
        var icon = KvFaceIcon.LoadFaceIconThumbXS(faceIconParent);
        icon.SetCardData(pSet.userCard);
        icon.SetLimitBreakIconActive(false);
        // The row shows the rarity by the separate icon loaded below, so the face goes without it.
        icon.SetRarityIconActive(false);
        icon.SetButtonEnabled(false);
        KvRarityIcon.Load(rarityIconParent).SetCardData((int)master.keyId, 1, false);
    }
}
