using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvDialogDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Tells of premium coins that have become ordinary ones: one dialog for each kind, one after the other.</summary>
public class KvDialogExchangePremiumCoin : Component
{
    [OfPlayer] private static KvResponseExchangePremiumCoins? s_Response;
    private static int[] s_PossessionCoinQuantities = [];
    private static int s_ConvertedCoinIndex;

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast closeButton;
    [Set] public Image beforeItemImage, afterItemImage;
    [Set] public Text disctiptionText, beforeItemName, beforeItemCount, afterItemName, afterItemCount;

    /// <summary>Has the server convert what is due. Afterwards open the dialog if <see cref="HasExchange"/>.</summary>
    public static void RequestReceiveTradeCoin(Action? onFinished) =>
        KvAPIManager.ReqAPI<KvResponseExchangePremiumCoins>(eAPITYPE.EXCHANGE_PREMIUM_COIN, response =>
        {
            var items = KvUserData.GetUserItems();
            s_Response = response;
            s_ConvertedCoinIndex = 0;
            s_PossessionCoinQuantities = [.. response.convertedCoins.Select(coin => items.GetItemQuantity(coin.itemId))];
            foreach (var coin in response.convertedCoins) items.NullableFind(coin.itemId)?.Reduce(coin.quantity);
            onFinished?.Invoke();
        });

    public static bool HasExchange() => CountExchanges() > 0;

    /// <summary>A present has come for each.</summary>
    public static int CountExchanges() => s_Response?.convertedCoins.Length ?? 0;

    protected override void OnStarted()
    {
        closeButton.OnClickUp(thisDialog.CloseDialog);
        if (s_Response?.convertedCoins.ElementAtOrDefault(s_ConvertedCoinIndex) is not { } converted) return;
        thisDialog.SetOnPopDownEnd(TryOpenNextCoinDialog);
        var coin = KvMasterItems.FindMasterItem(converted.itemId)!;
        var reward = KvMasterItems.FindMasterItem((int)KvDef.eITEM_TYPE.TRADE_COIN)!;
        coin.GetSpriteIcon(beforeItemImage.Expect());
        reward.GetSpriteIcon(afterItemImage.Expect());
        disctiptionText.Content = KvLocalizeManager.Format(c_PREMIUMCOIN__EXCHANGE_LOG, coin.name, reward.name);
        beforeItemName.Content = KvLocalizeManager.Format(c_PREMIUMCOIN__USER_POSSESION, coin.name);
        afterItemName.Content = KvLocalizeManager.Format(c_PREMIUMCOIN__REWARDED, reward.name);
        beforeItemCount.ShowPlain(s_PossessionCoinQuantities[s_ConvertedCoinIndex]);
        afterItemCount.ShowPlain(converted.quantity);
    }

    private static void TryOpenNextCoinDialog()
    {
        if (++s_ConvertedCoinIndex < s_Response?.convertedCoins.Length) KvUIManager.ReqDialog(eDIALOGPATHTYPE.EXCHANGE_PREMIUM_COIN);
    }
}
