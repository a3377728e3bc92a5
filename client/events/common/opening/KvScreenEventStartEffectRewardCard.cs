/*
 * Shows the appeal picture, hiding its parent when there is no sprite, and fills the places from
 * the pickup cards in their order.
 */
namespace Troupe.Client;

/// <summary>The cards that are most worth winning.</summary>
public class KvScreenEventStartEffectRewardCard : KvAnimSkipController
{
    [Set] public KvScreenEventStartEffectRewardCardData[] cardDatas = [];
    [Set] public Image appealImage;

    public void SetData(KvResponseEventPromotion pPromotion)
    {
        pPromotion.GetAppealImage(appealImage.Expect(true, () => appealImage.Object.Parent!.Active = appealImage.Sprite != null));
        // Zip stops at the shorter side, so pickup cards beyond the last place are left out.
        foreach (var (place, card) in cardDatas.Zip(pPromotion.cards.Where(card => card.isPickup))) place.SetData(card);
    }
}
