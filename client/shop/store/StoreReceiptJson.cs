namespace Troupe.Client;

/// <summary>The store's receipt of one purchase.</summary>
public class StoreReceiptJson
{
    public string Store = "", TransactionID = "";

    /// <summary>A <see cref="GooglePlayPayloadJson"/> as text.</summary>
    public string Payload = "";
}

/// <summary>The purchase, a <see cref="GooglePayloadJson"/> as text, and the store's signature of that text.</summary>
public class GooglePlayPayloadJson
{
    public string json = "", signature = "";
}

/// <summary>A purchase. Only the server reads it.</summary>
public class GooglePayloadJson
{
    public string orderId = "", packageName = "", productId = "";
    public long purchaseTime;

    /// <summary>0 for paid.</summary>
    public int purchaseState;

    /// <summary>The player who bought.</summary>
    public string purchaseToken = "";
}
