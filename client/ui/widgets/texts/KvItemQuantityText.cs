namespace Troupe.Client;

/// <summary>How many there are of an item: "×12".</summary>
public class KvItemQuantityText : Component
{
    private const string c_pPrefixQuantity = "×";

    [Set] public Text? txtQuantity;

    public void SetQuantity(int sQuantity)
    {
        if (txtQuantity != null) txtQuantity.Content = c_pPrefixQuantity + sQuantity;
    }
}
