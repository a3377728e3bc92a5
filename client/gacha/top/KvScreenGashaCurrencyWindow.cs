/*
 * Shows an amount and an icon for the currency of a gacha. SetCurrencyAsGem reads the stones from
 * the player's data itself, while SetCurrency shows the quantity it is given; each switches the
 * gem part on or off, so either can follow the other.
 */
namespace Troupe.Client;

/// <summary>What the player holds of a gacha's currency.</summary>
public class KvScreenGashaCurrencyWindow : Component
{
    public enum DisplayType { PaidAndFree, PaidOnly }

    [Set] public Text amountText, gemPaidText, gemFreeText;
    [Set] public Image iconImage;
    [Set] public SceneObject gemRootObj;

    public void SetCurrencyAsGem(DisplayType displayType)
    {
        var held = KvUserData.GetUserDataCommon();
        // This text serves both kinds. With 1200 paid and 300 free stones, PaidAndFree puts 300
        // here and 1200 in the paid text; PaidOnly puts 1200 here.
        gemFreeText.Content = displayType switch
        {
            DisplayType.PaidAndFree => $"{held.FreeStone.Value:N0}",
            DisplayType.PaidOnly => $"{held.PaidStone.Value:N0}",
            _ => throw new NotSupportedException($"not supported type : {displayType}"),
        };
        gemPaidText.Content = $"{held.PaidStone.Value:N0}";
        gemRootObj.Active = true;
        // Hidden for PaidOnly, where the paid amount already stands in the other text.
        gemPaidText.Object.Active = displayType == DisplayType.PaidAndFree;
        ShowIcon(KvScreenGashaCurrencyData.c_GemCurrencyType, (int)KvDef.ePOINT_TYPE.STONE_PAID);
    }

    public void SetCurrency(KvScreenGashaCurrencyData currency)
    {
        gemRootObj.Active = false;
        amountText.Content = $"{currency.quantity:N0}";
        ShowIcon(currency.type, currency.masterID);
    }

    private void ShowIcon(KvScreenGashaCurrencyData.eCURRENCY_TYPE eType, int sId) =>
        iconImage.Expect()(KvScreenGasha.GetItemSprite(eType, sId));
}
