/*
 * Stands between KvPurchaseManager and LocalStore, handing purchases and confirmations down and
 * turning the store's answers into callbacks. AddProduct gathers ids, Init starts a store with
 * them, and OnInitialized keeps that store; until then buying and confirming return false. While a
 * start is pending, OnFrame counts down to the time-out.
 */
namespace Troupe.Client;

/// <summary>Starts the store and listens to it. Nothing that is bought is confirmed before <see cref="ConfirmPendingPurchase"/>.</summary>
public class KvPurchaser : Component, IStoreListener
{
    public enum InitializeState { Uninitialized, Pending, Failed, Success }

    private const float Timeout = 60;

    internal Action? cbOnInitialized, cbOnGetInvalidProduct;
    internal Action<KvPurchaseManager.eINITIALIZATION_FAILURE>? cbOnInitializeFailed;
    internal Action<StoreProduct>? cbProcessPurchased;
    internal Action<StoreProduct?, ePURCHASE_FAILURE>? cbPurchaseFailed;

    private readonly List<string> mbrItems = [];
    private readonly Dictionary<string, KvPurchasePrice> purchasePriceDict = [];
    private LocalStore? mbrStoreController;
    private Action? cbInitializeTimeout;
    /// <summary>
    /// Seconds left for the start. SetOnInitializeTimeOut resets it to 60, and it runs down only
    /// while a callback is set and the state is Pending.
    /// </summary>
    private float untilinitializeTime;
    private InitializeState initializeState;

    public static KvPurchaser? I { get; private set; }

    /// <summary>
    /// Stays true if a later start fails, because the earlier store is kept.
    /// </summary>
    public bool IsInitialized() => mbrStoreController is not null;

    public KvPurchasePrice? GetPrice(string productId) => purchasePriceDict.GetValueOrDefault(productId);

    /// <summary>For the next start of the store.</summary>
    public void AddProduct(string productId)
    {
        if (!mbrItems.Contains(productId)) mbrItems.Add(productId);
    }

    public void SetOnInitializeTimeOut(Action? callback)
    {
        cbInitializeTimeout = callback;
        untilinitializeTime = Timeout;
    }

    /// <summary>A start that is under way answers the callbacks that are set when it ends.</summary>
    public void Init()
    {
        // Keeps a second store from being started, and answering, beside the first.
        if (initializeState == InitializeState.Pending) return;
        initializeState = InitializeState.Pending;
        LocalStore.Initialize(this, mbrItems);
    }

    /// <summary>False when the store cannot sell it now; then no callback comes.</summary>
    public bool BuyProductID(string productId)
    {
        if (!KvDef.HasNetworkConnection() || mbrStoreController?.Products.Find(x => x.Id == productId) is not { } product) return false;
        mbrStoreController.InitiatePurchase(product);
        return true;
    }

    public bool ConfirmPendingPurchase(StoreProduct product)
    {
        if (mbrStoreController is null || !KvDef.HasNetworkConnection()) return false;
        mbrStoreController.ConfirmPendingPurchase(product);
        return true;
    }

    public void OnInitialized(LocalStore store)
    {
        mbrStoreController = store;
        initializeState = InitializeState.Success;
        // Prices come before the callbacks, so that GetPrice already answers when cbOnInitialized
        // runs.
        foreach (var product in store.Products) purchasePriceDict[product.Id] = new(product.LocalizedPrice, product.IsoCurrencyCode);
        // A receipt found at the start belongs to an earlier purchase that was never confirmed. It
        // goes the same way as a new one.
        foreach (var product in store.Products.Where(product => product.Receipt.Length > 0)) cbProcessPurchased?.Invoke(product);
        cbOnInitialized?.Invoke();
    }

    public void OnInitializeFailed(KvPurchaseManager.eINITIALIZATION_FAILURE reason)
    {
        initializeState = InitializeState.Failed;
        cbOnInitializeFailed?.Invoke(reason);
    }

    public void ProcessPurchase(StoreProduct product)
    {
        // The server needs the receipt, and the store finds the order to confirm by its
        // transaction id, so both must be present.
        if (product.Receipt.Length > 0 && product.TransactionId.Length > 0) cbProcessPurchased?.Invoke(product);
        else cbOnGetInvalidProduct?.Invoke();
    }

    public void OnPurchaseFailed(StoreProduct? product, ePURCHASE_FAILURE reason) => cbPurchaseFailed?.Invoke(product, reason);

    protected override void OnCreated() => I = this;

    protected override void OnFrame()
    {
        // The conditions are tested from left to right, so time is subtracted only when a callback
        // waits on a pending start. With frames of 0.5 seconds the 60 are used up in the 120th.
        if (cbInitializeTimeout is null || initializeState != InitializeState.Pending || (untilinitializeTime -= Time.Delta) > 0) return;
        // The field is emptied before the call, so the callback runs once and may itself set a new
        // one. The state stays Pending, and a late answer of the store is still taken.
        Interlocked.Exchange(ref cbInitializeTimeout, null).Invoke();
    }
}
