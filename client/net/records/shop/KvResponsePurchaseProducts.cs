namespace Troupe.Client;

/// <summary>Request of PRODUCT_ANDROID, sent only to skip the store's maintenance.</summary>
public class KvRequestPurchaseProducts
{
    public bool skip_iap_maintenance = true;
}

public class KvResponsePurchaseProducts : KvResponseBase
{
    public List<KvResponsePurchaseProductsContainer> products = [];
}

/// <summary>One product of the store, with its picture.</summary>
public class KvResponsePurchaseProductsContainer
{
    public string productId = "";
    public int quantity; // sent back with the receipt
    public int price;
    public string imagePath = "";
    public int status; // 0 can be bought, 1 is no valid product
    public int remainPurchasingCount;
    public long endAt;
    public int priceBeforeDiscount; // 0 without a sale
    public int priority;

    private KvSpriteCache? itemSprite;

    public bool IsValidItem() => status != 1;

    public bool IsSaleItem() => priceBeforeDiscount != 0 && KvDef.GetCurrentClientTime() < endAt;

    public void GetSpriteItem(Action<Sprite?> pLoaded) => (itemSprite ??= new KvSpriteCache(imagePath, true)).GetAsync(pLoaded);

    public void UnloadSpriteCache() => itemSprite?.Unload();
}

/// <summary>Request of PRODUCT_VALIDATION_ANDROID: sent before a purchase, which a refusal stops.</summary>
public class KvRequestProductValidation
{
    public string productId = "";
}

/// <summary>Request of PAYMENT_ANDROID: the receipt, sent before the purchase is confirmed to the store.</summary>
public class KvRequestPaymentGooglePlay
{
    public string receipt = "";
    public string signature = "";
    public string currency = "";
    public int price;
    public int quantity;
}

/// <summary>Request of PAYMENT_IPHONE.</summary>
public class KvRequestPaymentItunes
{
    public string product_id = "";
    public string transaction_id = "";
    public string receipt = "";
    public string currency = "";
    public int price;
    public int quantity;
}
