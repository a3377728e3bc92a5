namespace Troupe.Client;

/// <summary>A price as the store names it.</summary>
public class KvPurchasePrice(decimal price, string isoCurrencyCode)
{
    public readonly decimal price = price;

    /// <summary>Empty for a currency that is not known here.</summary>
    public readonly string isoCurrencySymbol = isoCurrencyCode switch
    {
        "JPY" or "CNY" => "¥",
        "USD" => "$",
        "EUR" => "€",
        "GBP" => "£",
        _ => "",
    };

    public string GetLocalizedPriceString() => isoCurrencySymbol + price.ToString(KvDef.Culture);
}
