using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Tells of premium coins that have become ordinary ones: one dialog for each kind, one after the other.</summary>
public class KvDialogExchangePremiumCoin : Component
{
    /// <summary>What has not been told yet, each with how many the player had before.</summary>
    private static readonly KvHandover<(KvResponseExchangePremiumCoin Coin, int Held)[]> s_converted = new([]);

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton;
    [Set] public Image beforeItemImage, afterItemImage;
    [Set] public Text disctiptionText, beforeItemName, beforeItemCount, afterItemName, afterItemCount;

    private (KvResponseExchangePremiumCoin Coin, int Held)[] converted = [];

    /// <summary>Has the server convert what is due. Afterwards open the dialog if <see cref="HasExchange"/>.</summary>
    public static void RequestReceiveTradeCoin(Action? onFinished) =>
        KvAPIManager.ReqAPI<KvResponseExchangePremiumCoins>(eAPITYPE.EXCHANGE_PREMIUM_COIN, response =>
        {
            var items = KvUserData.GetUserItems();
            s_converted.Leave(Array.ConvertAll(response.convertedCoins, coin => (coin, items.GetItemQuantity(coin.itemId))));
            foreach (var coin in response.convertedCoins) items.NullableFind(coin.itemId)?.Reduce(coin.quantity);
            onFinished?.Invoke();
        });

    public static bool HasExchange() => CountExchanges() > 0;

    /// <summary>A present has come for each.</summary>
    public static int CountExchanges() => s_converted.Peek().Length;

    protected override void OnCreated() => converted = s_converted.Take();

    protected override void OnStarted()
    {
        closeButton.OnClickUp(thisDialog.CloseDialog);
        if (converted is not [var (first, held), .. var others]) return;
        if (others.Length > 0) thisDialog.SetOnPopDownEnd(() =>
        {
            s_converted.Leave(others);
            KvUIManager.ReqDialog(eDIALOGPATHTYPE.EXCHANGE_PREMIUM_COIN);
        });
        var coin = KvMasterItems.FindMasterItem(first.itemId)!;
        var reward = KvMasterItems.FindMasterItem((int)KvDef.eITEM_TYPE.TRADE_COIN)!;
        coin.GetSpriteIcon(beforeItemImage.Expect());
        reward.GetSpriteIcon(afterItemImage.Expect());
        disctiptionText.Content = KvLocalizeManager.Format(c_PREMIUMCOIN__EXCHANGE_LOG, coin.name, reward.name);
        beforeItemName.Content = KvLocalizeManager.Format(c_PREMIUMCOIN__USER_POSSESION, coin.name);
        afterItemName.Content = KvLocalizeManager.Format(c_PREMIUMCOIN__REWARDED, reward.name);
        beforeItemCount.ShowPlain(held);
        afterItemCount.ShowPlain(first.quantity);
    }
}
