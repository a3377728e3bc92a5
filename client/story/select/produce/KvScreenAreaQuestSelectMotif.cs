namespace Troupe.Client;

/// <summary>The star of one mission: gold, or in all colours for a special one.</summary>
public class KvScreenAreaQuestSelectMotif : Component
{
    [Set] public Image motif;
    [Set] public Sprite imageGoldOn, imageGoldOff, imageRainbowOn, imageRainbowOff;

    public void SetSprite(bool bIsClear, bool bIsSpecial) =>
        motif.Sprite = bIsSpecial ? bIsClear ? imageRainbowOn : imageRainbowOff : bIsClear ? imageGoldOn : imageGoldOff;
}
