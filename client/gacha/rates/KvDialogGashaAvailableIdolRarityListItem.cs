namespace Troupe.Client;

/// <summary>The rate of one rarity.</summary>
public class KvDialogGashaAvailableIdolRarityListItem : Component
{
    [Set] public KvScrollItem thisItem;
    [Set] public Text textRarity;

    /// <summary>What the template writes into it is the format of the rate.</summary>
    [Set] public Text textProb;

    protected override void OnStarted()
    {
        var rate = KvDialogGashaAvailableIdolFast.GetRarity(thisItem.itemIndex);
        textRarity.Content = KvDialogGashaAvailableIdolFast.GetRarityName(rate.rarity, rate.isChanged);
        textProb.Content = string.Format(textProb.Content, rate.probPercent);
    }
}
