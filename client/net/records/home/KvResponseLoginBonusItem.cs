/*
 * Holds one item and the sprite loaded for it; LoadItemSprite stores the sprite before calling
 * back, and UnloadItemSprite destroys and clears it.
 */
namespace Troupe.Client;

public class KvResponseLoginBonusItem
{
    public int itemId;
    public string itemType = "";
    public int quantity;
    public int level = 1;

    [NonSerialized] public Sprite? itemSprite;

    public void LoadItemSprite(Action cb) => KvItemThumbnail.LoadSprite(itemId, itemType, sprite =>
    {
        itemSprite = sprite;
        cb();
    });

    public void UnloadItemSprite()
    {
        KvTextureGC.Destroy(itemSprite);
        itemSprite = null;
    }
}
