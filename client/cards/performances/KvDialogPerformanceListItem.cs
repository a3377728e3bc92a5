namespace Troupe.Client;

/// <summary>A card's performance and what it does.</summary>
public class KvDialogPerformanceListItem : Component
{
    [Set] public Text idolNameText, performanceNameText, performanceDescriptionText;
    [Set] public SceneObject faceIconParent;

    /// <summary>Shows the rarity in the colour of the card's type.</summary>
    [Set] public SceneObject rarityIconParent;

    /// <summary>Has places for the descriptions of two effects.</summary>
    public string performanceDescriptionFormat = "";

    public void Show(KvPerformanceSet pSet)
    {
        var master = pSet.userCard.GetMasterCard();
        var effects = pSet.performance.FindPerformanceEffects();
        (idolNameText.Content, performanceNameText.Content) = (master.GetFormattedOneLinedName(false), pSet.performance.name);
        performanceDescriptionText.Content = string.Format(KvDef.Culture, performanceDescriptionFormat,
            effects.ElementAtOrDefault(0)?.description, effects.ElementAtOrDefault(1)?.description).TrimEnd();
        var icon = KvFaceIcon.LoadFaceIconThumbXS(faceIconParent);
        icon.SetCardData(pSet.userCard);
        icon.SetLimitBreakIconActive(false);
        icon.SetRarityIconActive(false);
        icon.SetButtonEnabled(false);
        KvRarityIcon.Load(rarityIconParent).SetCardData((int)master.keyId, 1, false);
    }
}
