namespace Troupe.Client;

/// <summary>The event's cards change their costumes, over a few words of its story.</summary>
public class KvScreenEventStartEffectChangeCard : KvAnimSkipController
{
    [Set] public KvScreenEventStartEffectChangeCardData[] cardDatas = [];
    [Set] public Image synopsisImage;

    public void SetData(KvResponseEventPromotion pPromotion)
    {
        pPromotion.GetSummaryImage(synopsisImage.Expect(true, () => synopsisImage.Object.Parent!.Active = synopsisImage.Sprite != null));
        foreach (var (place, card) in cardDatas.Zip(pPromotion.cards)) place.SetData(card);
    }

    /// <summary>The clip calls it before its end.</summary>
    public void StartFadeAnim() => KvScreenEventStartEffect.I?.StartFadeAnimation();
}
