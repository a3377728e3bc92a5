/*
 * Loads and shows one banner picture with its logo, and destroys both sprites when it goes. The
 * index of the page above chooses the gacha, and the item's own index chooses the file among that
 * gacha's banners.
 */
namespace Troupe.Client;

/// <summary>One banner of a gacha, with the seal of its course on it.</summary>
public class KvScreenGashaBackgroundImage : Component
{
    [Set] public KvScrollItem thisItem;
    [Set] public Image thisImage, thisLogoImage;

    private Sprite? bgSprite, logoSprite;

    protected override void OnStarted()
    {
        // A negative index points at no banner, so nothing is loaded and both sprites stay null.
        if (thisItem.itemIndex < 0) return;
        var parent = GetAbove<KvScreenGashaGashaListItem>()!;
        bgSprite = KvSpriteManager.LoadSprite(KvScreenGasha.I!.GetBackgroundSpritePaths(parent.thisItem.itemIndex)![thisItem.itemIndex]);
        logoSprite = parent.Gasha.GetDescriptionSprite();
        thisImage.Expect(bNativeSize: true)(bgSprite);
        thisLogoImage.Expect(bNativeSize: true)(logoSprite);
    }

    protected override void OnDestroyed()
    {
        KvTextureGC.Destroy(bgSprite);
        KvTextureGC.Destroy(logoSprite);
    }
}
