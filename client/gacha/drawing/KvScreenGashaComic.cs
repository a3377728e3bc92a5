namespace Troupe.Client;

/// <summary>One panel: an idol's shadow in the colour of the rarity that her card seems to have.</summary>
public class KvScreenGashaComic : Component, INameScope
{
    [Set] public Image backgroundComic, characterSilhouette, lightEffectImage;

    /// <summary>How the panel is picked; its object is hidden afterwards.</summary>
    [Set] public ClipPlayer cardAnimation;

    public void InitializeUI(KvResponseGashaDrawItem cardItem)
    {
        var card = KvDef.GetMasterCardByCardID(cardItem.cardId);
        var common = KvScreenGashaCommonUI.I!;
        card.GetMasterCharacter().GetSpriteStanding(characterSilhouette.Expect(bNativeSize: true), false);
        card.GetMasterCharacter().GetSpriteComic(backgroundComic.Expect(), false);
        lightEffectImage.Color = common.GetEffectLightColor((KvDef.eCHARATYPE)card.FindElement());
        characterSilhouette.Material = common.GetSilhouetteMaterial(cardItem);
    }
}
