namespace Troupe.Client;

/// <summary>Something that the store sells. It carries a receipt from its purchase until that is confirmed.</summary>
public sealed class StoreProduct(string id, decimal localizedPrice, string isoCurrencyCode)
{
    public string Id => id;

    public decimal LocalizedPrice => localizedPrice;

    public string IsoCurrencyCode => isoCurrencyCode;

    /// <summary>A <see cref="StoreReceiptJson"/> as text; empty for none.</summary>
    public string Receipt { get; set; } = "";

    public string TransactionId { get; set; } = "";
}
