/*
 * Sells the products of a fixed price table and keeps each order in local data until it is
 * confirmed. Initialize builds a store and reports it to the listener. InitiatePurchase opens the
 * window, whose buy button leads to Sell; this saves the order, attaches a signed receipt to the
 * product and hands it to the listener. ConfirmPendingPurchase ends the cycle by deleting the
 * order and emptying the receipt.
 */
using System.Security.Cryptography;
using System.Text;

namespace Troupe.Client;

/// <summary>
/// Stands in for a phone's store; no money is involved. A purchase is on the disk before the game hears of it, and comes again with
/// every start of the store until it is confirmed.
/// </summary>
public sealed class LocalStore
{
    public class Unconfirmed
    {
        public List<GooglePayloadJson> orders = [];
    }

    private const string c_ORDERS_KEY = "LOCAL_STORE_ORDERS", c_CURRENCY = "JPY";

    /// <summary>All that it sells, in yen.</summary>
    public static readonly IReadOnlyDictionary<string, int> Prices = new Dictionary<string, int>
    {
        ["stones.100"] = 160, ["stones.520"] = 800, ["stones.1100"] = 1600, ["stones.2300"] = 3200, ["stones.3700"] = 4900,
        ["stones.8000"] = 9800, ["stones.sale"] = 2400,
    };

    private readonly IStoreListener listener;
    private readonly Unconfirmed unconfirmed = KvLocalDataManager.LoadUserClassOrNew<Unconfirmed>(c_ORDERS_KEY);

    private LocalStore(IStoreListener listener, IEnumerable<string> ids)
    {
        this.listener = listener;
        // Repeated ids and ids without a price drop out: "stones.100" twice and an unknown one
        // give a single product at 160.
        Products = [.. ids.Distinct().Where(Prices.ContainsKey).Select(id => new StoreProduct(id, Prices[id], c_CURRENCY))];
        // Needs Products to be filled, as Attach searches there.
        foreach (var order in unconfirmed.orders) Attach(order);
    }

    public List<StoreProduct> Products { get; }

    /// <summary>The listener hears in a later frame.</summary>
    public static void Initialize(IStoreListener listener, List<string> productIds) => Background.Post(() =>
    {
        var store = new LocalStore(listener, productIds);
        if (store.Products.Count > 0) listener.OnInitialized(store);
        else listener.OnInitializeFailed(KvPurchaseManager.eINITIALIZATION_FAILURE.NO_PRODUCTS_AVAILABLE);
    });

    /// <summary>
    /// The HMAC-SHA256 of the text's UTF-8 bytes under StoreKey; its 32 bytes make 44 characters of
    /// Base64.
    /// </summary>
    public static string Sign(string purchase) =>
        Convert.ToBase64String(HMACSHA256.HashData(Encoding.UTF8.GetBytes(KvBuildSettings.I.StoreKey), Encoding.UTF8.GetBytes(purchase)));

    /// <summary>Opens the store's window; the listener hears what came of it.</summary>
    public void InitiatePurchase(StoreProduct product)
    {
        // A product has room for one receipt, so it cannot be sold again before the last sale is
        // confirmed.
        if (product.Receipt.Length > 0) listener.OnPurchaseFailed(product, ePURCHASE_FAILURE.EXISTING_PURCHASE_PENDING);
        else KvDialogLocalStore.Open(product, () => Sell(product), reason => listener.OnPurchaseFailed(product, reason));
    }

    public void ConfirmPendingPurchase(StoreProduct product)
    {
        unconfirmed.orders.RemoveAll(order => order.orderId == product.TransactionId);
        KvLocalDataManager.SaveUserClass(unconfirmed, c_ORDERS_KEY);
        // Searched by id, because the product passed in may be an object of an earlier store.
        Products.Find(own => own.Id == product.Id)?.Receipt = "";
    }

    private void Sell(StoreProduct product)
    {
        // purchaseState is not set and so keeps its 0, which means paid.
        var order = new GooglePayloadJson
        {
            orderId = Guid.NewGuid().ToString("N"),
            packageName = "troupe",
            productId = product.Id,
            purchaseTime = KvDef.GetCurrentClientTime(),
            purchaseToken = $"{KvUserData.GetUserId()}",
        };
        unconfirmed.orders.Add(order);
        // Saved before the listener hears, so that a game that stops in between finds the order at
        // the next start.
        KvLocalDataManager.SaveUserClass(unconfirmed, c_ORDERS_KEY);
        Attach(order);
        listener.ProcessPurchase(product);
    }

    private void Attach(GooglePayloadJson order)
    {
        // An order for a product not offered this time gets no receipt but stays saved for a later
        // start.
        if (Products.Find(product => product.Id == order.productId) is not { } product) return;
        // The same string is signed and stored, since encoding the order anew might not give
        // identical text.
        string purchase = KvJson.Encode(order), payload =
            KvJson.Encode(new GooglePlayPayloadJson { json = purchase, signature = Sign(purchase) });
        product.TransactionId = order.orderId;
        product.Receipt = KvJson.Encode(new StoreReceiptJson { Store = "Local", TransactionID = order.orderId, Payload = payload });
    }
}
