/*
 * Fills one reward place from a card's master data: picture, rarity, label and names. It needs a
 * living KvScreenEventStartEffect, whose label sprites it borrows.
 */
namespace Troupe.Client;

/// <summary>One card in its changed form, with its names in the colour of its element.</summary>
public class KvScreenEventStartEffectRewardCardData : Component, INameScope
{
    [Set] public SceneObject bgImageParent, rarityIconParent;
    [Set] public Image characterImage, labelImage, rewardTypeImage;
    [Set] public Text V_CHARACTER_NAME, V_CHARACTER_KANA, V_ANOTHER_NAME;

    public void SetData(KvResponseEventPromotionCard pCard)
    {
        // Without master data the place stays just as the template has it.
        if (pCard.GetMasterCard() is not { } card) return;
        pCard.GetAfterCardCotume()?.GetSpriteFullScreen(characterImage.Expect(true));
        pCard.GetRewardLabelImage(rewardTypeImage.Expect(true));
        var rarity = KvRarityIcon.Load(rarityIconParent);
        rarity.SetCardData(pCard.id, 1, true);
        rarity.SetNativeSize();
        // The common background is loaded only for a card that has no full sprite of its own.
        bgImageParent.Active = !card.HasFullSprite();
        if (bgImageParent.Active) KvCommonCardBg.Load(bgImageParent).SetBg(card, false);

        // The element is the index, so the screen's array needs a sprite at each element's number.
        labelImage.Sprite = KvScreenEventStartEffect.I!.characterLabelSprites[card.FindElement()];
        V_CHARACTER_NAME.Content = card.GetCharacterName(true);
        V_ANOTHER_NAME.Content = card.nickname;
        V_CHARACTER_KANA.Content = card.GetMasterCharacter().nameRoman;
        V_CHARACTER_NAME.OutlineColor = V_CHARACTER_KANA.OutlineColor = V_ANOTHER_NAME.Color =
            KvDef.GetElementTypeTextColor((KvDef.eCHARATYPE)card.FindElement());
    }
}
