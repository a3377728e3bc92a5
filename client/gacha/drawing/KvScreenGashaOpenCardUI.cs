/*
 * Fills the views that the reveal clips show with the data of one card.
 * KvScreenGashaOpenCardEffect calls InitializeUI for each card before its first clip starts. It
 * prepares the images through Expect and requests their sprites, which may arrive later, then sets
 * materials, comic lines, texts and colours at once. The same views serve card after card, so
 * whatever one card changes has to be set or cleared again for the next.
 */
namespace Troupe.Client;

/// <summary>Puts one card into all animations that may reveal it; so each of its pictures and texts has a list of places.</summary>
public class KvScreenGashaOpenCardUI : Component
{
    private const string c_NEW_SCOUT_SERIF_KEY = "NewScout";

    [Set] public List<Image> shilhoutteImages = [], reversalShilhoutteImages = [], gachaComicImages = [], cutInImages = [];
    [Set] public List<Image> characterStandingImages = [], characterSignImages = [], characterReversalSerifImages = [];
    [Set] public List<SceneObject> comicLinesPhysical = [], comicLinesIntelli = [], comicLinesMental = [], characterVoiceIcon = [];
    [Set] public List<KvCommonCardBg> cardBackgrounds = [];
    [Set] public List<KvRarityIcon> rarityIcons = [];
    [Set] public List<Image> characterNameBackground = [], reversalEffectSerifDecoLine = [];
    [Set] public List<Text> anotherNameText = [], characterNameText = [], characterFuriganaText = [];
    [Set] public List<KvJpnPhenationText> characterFlavorText = [];
    [Set] public List<Particles> reversalEffectKiraParticle = [], reversalEffectNameFadeParticle = [], reversalCutinParticlePar = [];
    [Set] public Sprite physicalNameBackground, intelliNameBackground, mentalNameBackground;
    [Set] public Sprite reversalEffectSerifDecoLineSR, reversalEffectSerifDecoLineSSR;
    [Set] public Material physicalParticleParMaterial, mentalParticleParMaterial, intelliParticleParMaterial;

    public Color physicalNameColor = Color.White, mentalNameColor = Color.White, intelliNameColor = Color.White;
    public Color physicalParticleEffectColor = Color.White, mentalParticleEffectColor = Color.White,
        intelliParticleEffectColor = Color.White;

    /// <summary>Each picture is hidden until this card's has come.</summary>
    public void InitializeUI(KvResponseGashaDrawItem cardItem)
    {
        var card = KvDef.GetMasterCardByCardID(cardItem.cardId);
        var character = card.GetMasterCharacter();
        var costume = card.GetDefaultCostume()!;
        character.GetSpriteStanding(Expect([.. shilhoutteImages, .. reversalShilhoutteImages]), false);
        character.GetSpriteComic(Expect(gachaComicImages, bNativeSize: false), false);
        costume.GetSpriteFullScreen(Expect([.. characterStandingImages, .. cutInImages]));
        // Prepared even if the card has neither picture: when an N card without a full sprite
        // follows an SR, no request would replace the old sign, so it has to be hidden here.
        var showSign = Expect(characterSignImages);
        var showSerif = Expect(characterReversalSerifImages);
        if (card.HasFullSprite()) character.GetSpriteSign(showSign, false);
        if (cardItem.effectType > 0) character.GetSpriteReversalSerif(showSerif, false);

        // Only the plain silhouettes take this material; the reversal ones get the same sprite but
        // keep their own.
        foreach (var image in shilhoutteImages) image.Material = KvScreenGashaCommonUI.I!.GetSilhouetteMaterial(cardItem);
        // Set with or without a reversal; a rarity other than SSR gets the SR line.
        foreach (var line in reversalEffectSerifDecoLine)
            line.Sprite = card.rarity == (int)KvDef.eRARITY.SSR ? reversalEffectSerifDecoLineSSR : reversalEffectSerifDecoLineSR;
        foreach (var background in cardBackgrounds) background.SetBg(card, isChanged: false);
        SetLineObjectActive((KvDef.eCHARATYPE)card.FindElement());
        SetCardInfo(card, character, cardItem.isNewCharacter, cardItem.IsChangeOnly());
    }

    /// <summary>
    /// Prepares the images at once, since ConvertAll runs before the return, and gives back one
    /// callback that hands the sprite, or null, to each of them. One request can so serve several
    /// lists.
    /// </summary>
    private static Action<Sprite?> Expect(List<Image> pImages, bool bNativeSize = true)
    {
        var places = pImages.ConvertAll(image => image.Expect(bNativeSize));
        return sprite => places.ForEach(show => show(sprite));
    }

    /// <summary>
    /// At most one group is lit. An element outside the three leaves them all dark, whereas
    /// SetCardInfo treats it like INTELLI.
    /// </summary>
    private void SetLineObjectActive(KvDef.eCHARATYPE element)
    {
        foreach (var lines in comicLinesPhysical) lines.Active = element == KvDef.eCHARATYPE.PHYSICAL;
        foreach (var lines in comicLinesIntelli) lines.Active = element == KvDef.eCHARATYPE.INTELLI;
        foreach (var lines in comicLinesMental) lines.Active = element == KvDef.eCHARATYPE.MENTAL;
    }

    private void SetCardInfo(KvMasterCard card, KvMasterCharacter character, bool isNewCaracter, bool isChanged)
    {
        var (plate, nameColor, material, sparkColor) = (KvDef.eCHARATYPE)card.FindElement() switch
        {
            KvDef.eCHARATYPE.PHYSICAL =>
                (physicalNameBackground, physicalNameColor, physicalParticleParMaterial, physicalParticleEffectColor),
            KvDef.eCHARATYPE.MENTAL => (mentalNameBackground, mentalNameColor, mentalParticleParMaterial, mentalParticleEffectColor),
            _ => (intelliNameBackground, intelliNameColor, intelliParticleParMaterial, intelliParticleEffectColor),
        };
        // A new idol shows the first KvMasterWords row that has the NewScout scene and her
        // characterId; if id 12 has no such row, the text is empty. Otherwise the flavour text of
        // the card's default costume is used.
        string flavor = !isNewCaracter ? card.GetDefaultCostume()!.flavorText
            : KvMasterManager.GetMasterData<KvMasterWords>().Values
                .FirstOrDefault(row => row.scene == c_NEW_SCOUT_SERIF_KEY && row.targetId == card.characterId)?.GetText(0, false) ?? "";

        // isChanged comes from IsChangeOnly of the drawn item, while the backgrounds in
        // InitializeUI get a fixed false.
        foreach (var icon in rarityIcons) icon.SetCardData((int)card.keyId, KvDef.CardMinLevel, isChanged);
        foreach (var image in characterNameBackground) image.Sprite = plate;
        foreach (var text in anotherNameText)
        {
            text.Content = card.nickname;
            text.Color = nameColor;
        }
        foreach (var text in characterNameText) text.Content = character.name;
        foreach (var text in characterFuriganaText) text.Content = character.nameRoman;
        // nameColor fills the nickname above but only outlines these two texts.
        foreach (var text in characterNameText.Concat(characterFuriganaText)) text.OutlineColor = nameColor;
        foreach (var text in characterFlavorText) text.text = flavor;
        // The same condition as in PlayFirstScoutVoice of KvScreenGashaOpenCardEffect, so the icon
        // marks the cards that speak.
        foreach (var icon in characterVoiceIcon) icon.Active = isNewCaracter;
        foreach (var sparks in reversalCutinParticlePar) sparks.Material = material;
        foreach (var sparks in reversalEffectKiraParticle.Concat(reversalEffectNameFadeParticle)) sparks.Color = sparkColor;
    }
}
