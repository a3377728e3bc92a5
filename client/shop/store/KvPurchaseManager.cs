/*
 * Runs a purchase from the product list to its confirmation. Init fetches the list, registers its
 * ids with KvPurchaser and starts the store. BuyProductID opens a sale, and what is paid for comes
 * back through cbProcessPurchased to SendReceipt, which posts it to the server. After the server's
 * answer CompletePurchaseProcess confirms it to the store and tells the shop. List and callbacks
 * hang on the instance I, which must exist before Init or a setter is called.
 */
using static Troupe.Client.KvAPIDef;
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>
/// Between the server, the store and the shop. Every receipt goes to the server, and only what that has accepted is confirmed to the
/// store; whatever breaks in between, the receipt comes again with the store's next start.
/// </summary>
public class KvPurchaseManager : Component
{
    public enum eINITIALIZATION_FAILURE { PURCHASING_UNAVAILABLE, NO_PRODUCTS_AVAILABLE, APP_NOT_KNOWN }

    private const eAPITYPE mbrApiType = eAPITYPE.PRODUCT_ANDROID;

    /// <summary>
    /// Transactions that the server has answered in this run of the game. Being static, the set
    /// outlives the component, so a receipt that is sent twice is completed once.
    /// </summary>
    private static readonly HashSet<string> completedTransactionIds = [];

    [Set] public KvPurchaser purchaser;

    private List<KvResponsePurchaseProductsContainer> mbrProducts = [];
    private Action<StoreProduct, KvResponsePurchaseProductsContainer>? mbrPurchaseCompleted;

    public static KvPurchaseManager? I { get; private set; }

    private static KvPurchaser Purchaser => I!.purchaser;

    /// <summary>
    /// Hands out the list itself, not a copy; without an instance it is a new empty one.
    /// </summary>
    public static List<KvResponsePurchaseProductsContainer> GetProducts() => I?.mbrProducts ?? [];

    public static bool HasSaleItem() => GetProducts().Exists(product => product.IsValidItem() && product.IsSaleItem());

    /// <summary>Fetches the products and starts the store with them.</summary>
    public static void Init(bool bSkipMaintenance) => FetchPurchaseProductData(bSkipMaintenance, InitializePurchaser);

    public static void FetchPurchaseProductData(bool bSkipMaintenance, Action? pOnFetched) =>
        KvAPIManager.ReqAPI<KvResponsePurchaseProducts>(mbrApiType, response =>
        {
            // The list is replaced before the callback runs, since InitializePurchaser reads it
            // from there.
            I!.mbrProducts = response.products;
            pOnFetched?.Invoke();
        }, bSkipMaintenance ? new KvRequestPurchaseProducts() : null);

    public static void SetOnInitialized(Action? callback) => Purchaser.cbOnInitialized = callback;

    public static void SetOnInitializeFailed(Action<eINITIALIZATION_FAILURE>? callback) => Purchaser.cbOnInitializeFailed = callback;

    public static void SetOnInitializeTimeOut(Action? callback) => Purchaser.SetOnInitializeTimeOut(callback);

    public static void SetOnPurchaseFailed(Action<StoreProduct?, ePURCHASE_FAILURE>? callback) => Purchaser.cbPurchaseFailed = callback;

    public static void SetOnGetInvalidProduct(Action? callback) => Purchaser.cbOnGetInvalidProduct = callback;

    public static void SetOnPurchaseCompleted(Action<StoreProduct, KvResponsePurchaseProductsContainer>? callback) =>
        I!.mbrPurchaseCompleted = callback;

    /// <summary>All but that of the time-out.</summary>
    public static void ClaerCallbacks()
    {
        if (I is null) return;
        SetOnInitialized(null);
        SetOnInitializeFailed(null);
        SetOnPurchaseCompleted(null);
        SetOnPurchaseFailed(null);
        SetOnGetInvalidProduct(null);
    }

    /// <summary>The list is asked for once more, so that a maintenance that has just begun stops the purchase.</summary>
    public static void BuyProductID(string productId)
    {
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        // The content of the answer is ignored and the stored list stays as it was; only a
        // successful answer lets the purchase go on.
        KvAPIManager.ReqAPI<KvResponsePurchaseProducts>(mbrApiType, _ =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            // When KvPurchaser returns false it has called nobody, so the failure is reported
            // here, with no product, along the same way as one from the store.
            if (!Purchaser.BuyProductID(productId)) Purchaser.OnPurchaseFailed(null, ePURCHASE_FAILURE.PRODUCT_UNAVAILABLE);
        });
    }

    public static void ShowInitializationFailureDialog(eINITIALIZATION_FAILURE reason) => KvShopWindows.Tell(c_SHOP__TITLE, reason switch
    {
        eINITIALIZATION_FAILURE.APP_NOT_KNOWN => c_SHOP__INIT_UNKNOWN_APP_ERROR,
        eINITIALIZATION_FAILURE.NO_PRODUCTS_AVAILABLE => c_SHOP__INIT_NO_PRODUCT_ERROR,
        _ => c_SHOP__INIT_DISABLE_IAP_ERROR,
    });

    protected override void OnCreated() => I = this;

    private static void InitializePurchaser()
    {
        // The store is built from these ids, so they have to be registered before Init. AddProduct
        // ignores an id it already has, which makes a repeated fetch harmless to the list.
        foreach (var product in GetProducts()) Purchaser.AddProduct(product.productId);
        // Set before the start, because receipts still pending from earlier are handed over as
        // soon as the store is up.
        Purchaser.cbProcessPurchased = SendReceipt;
        Purchaser.Init();
    }

    /// <summary>The receipt of a product that the server no longer lists stays pending.</summary>
    private static void SendReceipt(StoreProduct bought)
    {
        if (GetProducts().Find(product => product.productId == bought.Id) is not { } listed) return;
        var receipt = new StoreReceiptJson();
        var payload = new GooglePlayPayloadJson();
        // The receipt is JSON within JSON: its Payload is a text that holds the purchase text and
        // the signature. The purchase text is passed on undecoded, because the signature covers
        // exactly those characters.
        KvJson.Decode(bought.Receipt, receipt);
        KvJson.Decode(receipt.Payload, payload);
        // The cast of the price loses nothing, as LocalStore sells in whole yen.
        var request = new KvRequestPaymentGooglePlay
        {
            receipt = payload.json,
            signature = payload.signature,
            currency = bought.IsoCurrencyCode,
            price = (int)bought.LocalizedPrice,
            quantity = listed.quantity,
        };
        KvLoadingManager.ShowLoading(KvLoadingManager.eLOADTYPE.DIALOG);
        KvAPIManager.ReqAPI<KvResponseBase>(eAPITYPE.PAYMENT_ANDROID, _ =>
        {
            KvLoadingManager.HideLoading(KvLoadingManager.eLOADTYPE.DIALOG);
            // Add returns false for an id already in the set, so a second answer for the same
            // transaction ends here.
            if (completedTransactionIds.Add(receipt.TransactionID)) CompletePurchaseProcess(bought, listed);
        }, request);
    }

    private static void CompletePurchaseProcess(StoreProduct bought, KvResponsePurchaseProductsContainer listed)
    {
        // Without a store or a network nothing is confirmed, and then neither the shop nor the
        // attribution hears of the purchase.
        if (!Purchaser.ConfirmPendingPurchase(bought)) return;
        I!.mbrPurchaseCompleted?.Invoke(bought, listed);
        KvAttributionManager.SendPurchaseEvent(listed.price);
    }
}
