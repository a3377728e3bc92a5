/*
 * Adds the promotion's logo to the skippable animation; the screen plays it beside the costume
 * change.
 */
namespace Troupe.Client;

/// <summary>The event's logo comes on.</summary>
public class KvScreenEventStartEffectTitle : KvAnimSkipController
{
    [Set] public Image logoImage;

    public void SetData(KvResponseEventPromotion pPromotion) => pPromotion.GetLogoImage(logoImage.Expect(true));
}
