namespace Troupe.Client;

/// <summary>The presents around a chibi on her birthday: from the agency, her attribute, her unit, and one of her own.</summary>
public class KvChibiCharaProp : Component
{
    public const string c_PRESENT_BOX_TEMPLATE_PATH = "Prefab/BirthdayChibicharaProps";

    /// <summary>The first and the last box are the agency's, and keep their pictures.</summary>
    private const int c_attributePresentBox1Index = 1, c_unitPresentBox1Index = 2, c_unitPresentBox2Index = 3,
        c_attributePresentBox2Index = 4;

    [Set] public List<Image> presentBoxes;

    /// <summary>By the unit's id from 1, and by element.</summary>
    public List<Sprite> unitBox = [], attributeBox = [];
    [Set] public Image uniqueItem;
    [Set] public Particles confettiParticle;

    public void SetUp(int masterCharacterId, string uniqueItemPath)
    {
        var idol = KvDef.GetMasterCharacterByMasterCharacterId(masterCharacterId);
        Wrap(unitBox.ElementAtOrDefault(idol.unitId - 1), c_unitPresentBox1Index, c_unitPresentBox2Index);
        Wrap(attributeBox.ElementAtOrDefault(idol.element), c_attributePresentBox1Index, c_attributePresentBox2Index);
        if (uniqueItemPath.Length == 0) return;
        uniqueItem.Color = Color.Clear;
        KvSpriteManager.RequestSprite(uniqueItemPath, sprite =>
        {
            if (uniqueItem == null || sprite == null) return;
            uniqueItem.Sprite = sprite;
            uniqueItem.Color = Color.White;
            uniqueItem.UseNativeSize();
        });
    }

    public void ShowConfettiParticle()
    {
        confettiParticle.Object.Active = true;
        if (!confettiParticle.IsPlaying) confettiParticle.Play();
    }

    public void HideConfettiParticle() => confettiParticle.Object.Active = false;

    private void Wrap(Sprite? pPaper, params ReadOnlySpan<int> pBoxes)
    {
        if (pPaper == null) return;
        foreach (int box in pBoxes) presentBoxes[box].Sprite = pPaper;
    }
}
