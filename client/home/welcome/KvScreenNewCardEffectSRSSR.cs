namespace Troupe.Client;

/// <summary>A card with a scene of its own is signed by its idol.</summary>
public class KvScreenNewCardEffectSRSSR : KvScreenNewCardEffectBase
{
    [Set] public Image[] characterSignImage = [];

    public override void InitializeUI(KvMasterCard pCard)
    {
        base.InitializeUI(pCard);
        foreach (var image in characterSignImage) pCard.GetMasterCharacter().GetSpriteSign(image.Expect(bNativeSize: true), false);
    }
}
