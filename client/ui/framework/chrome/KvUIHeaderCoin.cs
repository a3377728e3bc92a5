/*
 * Shows an item's icon and the number owned. SetUI looks up the item and requests its icon;
 * UpdateUI may then run every frame, as it writes the text only when the number has changed.
 */
namespace Troupe.Client;

/// <summary>One kind of coin and how many the player has.</summary>
public class KvUIHeaderCoin : Component
{
    [Set] public Image coinImage;
    [Set] public Text coinText;

    private KvMasterItems? mbrMasterItemCoin;
    /// <summary>
    /// Starts at -1 so that a first count of 0 still differs and is written.
    /// </summary>
    private int mbrShownNum = -1;

    public void SetUI(int itemId)
    {
        mbrMasterItemCoin = KvMasterManager.GetMasterData<KvMasterItems>().GetValueOrDefault(itemId);
        coinImage.Color = default;
        mbrMasterItemCoin?.GetSpriteIconMinimum(sprite =>
        {
            // Without a sprite the image keeps the default colour set before the request.
            if (coinImage == null || sprite == null) return;
            coinImage.Sprite = sprite;
            coinImage.Color = Color.White;
            coinImage.UseNativeSize();
        });
        UpdateUI();
    }

    public void UpdateUI()
    {
        int num = mbrMasterItemCoin is { } coin ? KvDef.GetPossessionItemNum((int)coin.keyId, KvDef.eMAJOR_ITEM.ITEM) : 0;
        if (num != mbrShownNum) coinText.ShowNumber(mbrShownNum = num);
    }

    protected override void OnDestroyed() => mbrMasterItemCoin?.UnloadSprite();
}
