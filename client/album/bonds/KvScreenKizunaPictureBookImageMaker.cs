/*
 * Draws the page of one pair, once, when the page starts. It takes the pair by its index from
 * KvScreenKizunaPictureBook.I, so that screen must be alive and have its background loaded. The
 * level from BondOf then decides on silhouettes, lock and message.
 */
namespace Troupe.Client;

/// <summary>The page of one pair: silhouettes at first, then the two in colour, and at the highest level their words.</summary>
public class KvScreenKizunaPictureBookImageMaker : Component
{
    [Set] public KvScrollItem thisScrollItem;
    [Set] public Image leftCharacterImage, rightCharacterImage, kizunaMessageImage, kziunaLockImage, kizunaBackgroundImage;
    [Set] public Text leftNameText, rightNameText;

    /// <summary>
    /// Made only for a bond at its highest level, so it is null on other pages and OnDestroyed has
    /// nothing to unload there.
    /// </summary>
    private KvSpriteCache? kizunaMessageSpriteCache;

    protected override void OnStarted() =>
        UpdatePictureBookImage(KvScreenKizunaPictureBook.I!.GetMasterCharacterFriendships(thisScrollItem.itemIndex));

    protected override void OnDestroyed() => kizunaMessageSpriteCache?.Unload();

    private void UpdatePictureBookImage(KvMasterCharacterFriendships pPair)
    {
        int level = KvScreenKizunaPictureBook.BondOf(pPair).GetLevel();
        bool isLocked = level == KvDef.MinKizunaLevel;
        // The order of these ids decides the sides: the first is the left idol and the second the
        // right, for names and pictures alike.
        var idols = Array.ConvertAll(pPair.GetKizunaCharacterIdsInLive(), KvDef.GetMasterCharacterByMasterCharacterId);
        leftNameText.Content = idols[0].name;
        rightNameText.Content = idols[1].name;
        idols[0].GetSpriteStandingKizunaLeft(leftCharacterImage.Expect(true), false);
        idols[1].GetSpriteStandingKizunaRight(rightCharacterImage.Expect(true), false);
        leftCharacterImage.ShowSilhouette(isLocked);
        rightCharacterImage.ShowSilhouette(isLocked);

        var showMessage = kizunaMessageImage.Expect(true);
        if (level >= pPair.maxLevel) (kizunaMessageSpriteCache = new(pPair.GetKizunaMessageSpritePath(), true)).GetAsync(showMessage);
        kziunaLockImage.Enabled = isLocked;
        kizunaBackgroundImage.Sprite = KvScreenKizunaPictureBook.I!.GetKizunaBackgroundSprite();
        // The native size comes from the sprite, so the sprite must be assigned first.
        kizunaBackgroundImage.UseNativeSize();
    }
}
