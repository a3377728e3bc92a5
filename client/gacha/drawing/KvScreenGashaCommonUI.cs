namespace Troupe.Client;

/// <summary>What all effects of a draw share: the colours of rarities and elements, and the two backgrounds.</summary>
public class KvScreenGashaCommonUI : Component
{
    [Set] public Material nCardMaterial, rCardMaterial, srCardMaterial, ssrCardMaterial;

    public Color physicalLightColor = Color.White, intelliLightColor = Color.White, mentalLightColor = Color.White;

    private Sprite? effectBackground, effectZoomInBackground;

    public static KvScreenGashaCommonUI? I { get; private set; }

    public Material? GetSilhouetteMaterial(KvDef.eRARITY rarity) => rarity switch
    {
        KvDef.eRARITY.N => nCardMaterial,
        KvDef.eRARITY.R => rCardMaterial,
        KvDef.eRARITY.SR => srCardMaterial,
        KvDef.eRARITY.SSR => ssrCardMaterial,
        _ => null,
    };

    /// <summary>That of the rarity which a card seems to have: before a reversal the tens of its effect, never more than its own.</summary>
    public Material? GetSilhouetteMaterial(KvResponseGashaDrawItem pItem)
    {
        int rarity = KvDef.GetMasterCardByCardID(pItem.cardId).rarity;
        return GetSilhouetteMaterial((KvDef.eRARITY)(pItem.effectType > 0 ? Math.Min(pItem.effectType / 10, rarity) : rarity));
    }

    public Color GetEffectLightColor(KvDef.eCHARATYPE element) => element switch
    {
        KvDef.eCHARATYPE.PHYSICAL => physicalLightColor,
        KvDef.eCHARATYPE.MENTAL => mentalLightColor,
        KvDef.eCHARATYPE.INTELLI => intelliLightColor,
        _ => Color.White,
    };

    public void SetEffectBackground(Sprite? pSprite) => effectBackground = pSprite;

    public Sprite? GetEffectBackground() => effectBackground;

    public void SetEffectZoomInBackgroud(Sprite? pSprite) => effectZoomInBackground = pSprite;

    public Sprite? GetEffectZoomInBackground() => effectZoomInBackground;

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed() => I = null;
}
