namespace Troupe.Client;

public enum ePURCHASE_FAILURE
{
    PURCHASING_UNAVAILABLE, EXISTING_PURCHASE_PENDING, PRODUCT_UNAVAILABLE, SIGNATURE_INVALID, USER_CANCELLED, PAYMENT_DECLINED,
    DUPLICATE_TRANSACTION, UNKNOWN,
}

/// <summary>What a store tells the game, always on the loop's thread.</summary>
public interface IStoreListener
{
    void OnInitializeFailed(KvPurchaseManager.eINITIALIZATION_FAILURE reason);

    /// <summary>It is paid for, and stays pending until it is confirmed.</summary>
    void ProcessPurchase(StoreProduct product);

    void OnPurchaseFailed(StoreProduct? product, ePURCHASE_FAILURE reason);

    void OnInitialized(LocalStore store);
}
