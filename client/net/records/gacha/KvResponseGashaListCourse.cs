using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>One way to draw from a gacha, with its price.</summary>
public class KvResponseGashaListCourse
{
    public int id = -1;
    public int currencyId; // the point or item paid; 0 when the player chooses the item
    public string currencyType = ""; // begins with "Point" or "Item"; without a fixed item the type of item that pays
    public int remainDrawableCount = -1; // below 0 without a limit
    public bool drawable;
    public bool isInDialogBox; // offered inside the confirmation
    public KvResponseGashaCourseStep step = new();
    public KvResponseGashaCourseStep prevStep = new();

    private int mbrConsumptionCurrencyid;

    /// <summary>The current step, or the one before when the server sent none.</summary>
    public KvResponseGashaCourseStep Step => step.drawingCount >= 0 ? step : prevStep;

    public bool IsLimit() => remainDrawableCount >= 0;

    public KvScreenGashaCurrencyData.eCURRENCY_TYPE GetCurrencyType() =>
        KvScreenGashaCurrencyData.ConvertStringToCurrencyType(currencyType);

    public KvDef.eMAJOR_ITEM GetItemType() => IsItem() ? KvDef.eMAJOR_ITEM.ITEM : KvDef.eMAJOR_ITEM.POINT;

    /// <summary>Paid with stones; see <see cref="KvScreenGashaCurrencyData.IsGem"/>.</summary>
    public bool IsGem(bool paidOnly) => KvScreenGashaCurrencyData.IsGem(GetCurrencyType(), GetConsumptionCurrencyId(), paidOnly);

    public bool IsProducerPoint() => KvScreenGashaCurrencyData.IsProducerPoint(GetCurrencyType(), GetConsumptionCurrencyId());

    public bool IsItem() => GetCurrencyType() == KvScreenGashaCurrencyData.eCURRENCY_TYPE.TYPE_ITEM;

    public bool IsTicket() => IsItem()
        && KvMasterItems.FindMasterItem(GetConsumptionCurrencyId()) is { } item
        && item.type.StartsWith(KvMasterItems.c_TypeGashaTicket, StringComparison.Ordinal);

    /// <summary>The point or item paid: the fixed one, else the one that the player chose.</summary>
    public int GetConsumptionCurrencyId() => currencyId != 0 ? currencyId : mbrConsumptionCurrencyid;

    /// <summary>The player pays with this item where the course leaves the choice.</summary>
    public void RegisterConsumptionCurrencyId(KvUserItem pItem) => mbrConsumptionCurrencyid = pItem.itemId;

    /// <summary>How much the player holds of the fixed currency.</summary>
    public int GetOwnedQuantity() => KvUserData.GetItemOrPointQuantity((int)GetItemType(), currencyId);

    /// <summary>The item can pay for this course.</summary>
    public bool HasUserItem(KvUserItem pUserItem) =>
        IsItem() && (currencyId != 0 ? pUserItem.itemId == currencyId : pUserItem.GetMasterItems()?.type == currencyType);

    public string GetItemName() =>
        IsGem(false) ? GetText(c_COMMON__ORBEL)
        : IsItem() ? KvMasterItems.FindMasterItem(currencyId)?.name ?? ""
        : IsProducerPoint() ? GetText(c_COMMON__PP)
        : "";

    /// <summary>The kind of what is paid, null for an item that is no ticket.</summary>
    public string? GetItemTypeName() =>
        IsGem(false) ? GetText(c_COMMON__ORBEL)
        : IsTicket() ? GetText(c_COMMON__TICKET)
        : IsProducerPoint() ? GetText(c_COMMON__PP)
        : null;

    private static string GetText(string code) =>
        KvServiceLocator.GetOrCreateInstance().pLocalizeService.GetMessage(code)?.message ?? "";
}
