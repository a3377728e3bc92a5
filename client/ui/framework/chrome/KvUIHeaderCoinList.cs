/*
 * Builds one KvUIHeaderCoin for each item id below headerCoinParent and passes refreshes of the
 * counts on to them. The two templates are hidden at the start and serve only to be copied.
 */
namespace Troupe.Client;

/// <summary>The header's row of coins.</summary>
public class KvUIHeaderCoinList : Component
{
    private const int c_MAX_DISPLAY_COINS = 4;

    [Set] public SceneObject headerCoin, headerCoinLarge, headerCoinParent;

    private readonly List<KvUIHeaderCoin> mbrCoinList = [];

    protected override void OnStarted() => headerCoin.Active = headerCoinLarge.Active = false;

    /// <summary>Shows the first four.</summary>
    public void CreateCoinList(int[] itemIds)
    {
        // The array keeps the loop independent of the child list while children are destroyed.
        foreach (var old in headerCoinParent.Children.ToArray()) Destroy(old);
        // Cleared along with the objects, or UpdateCoinList would still reach destroyed coins.
        mbrCoinList.Clear();
        foreach (int id in itemIds.Take(c_MAX_DISPLAY_COINS))
        {
            bool isLarge = id == (int)KvDef.eITEM_TYPE.TRADE_COIN;
            var coin = KvDef.Create<KvUIHeaderCoin>(isLarge ? headerCoinLarge : headerCoin, headerCoinParent)!;
            coin.SetUI(id);
            mbrCoinList.Add(coin);
        }
    }

    public void UpdateCoinList()
    {
        foreach (var coin in mbrCoinList) coin.UpdateUI();
    }
}
