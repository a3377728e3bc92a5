namespace Troupe.Client;

/// <summary>What is lacking, and for what price.</summary>
public class KvDialogNotEnoughData
{
    public string headerTitle = "", currencyType = "";
    public int price, possessionCurrency, currencyId;
    public Sprite? currencySprite;
}
