/*
 * Holds the id, type and number of one item row and builds its display name from the master data
 * or the shared item naming.
 */
namespace Troupe.Client;

/// <summary>One row of a list of items.</summary>
public class KvDialogItemListWindowUnitData
{
    public int itemId, itemNum;
    public string itemType = "";

    /// <summary>The name, with the number for what comes in numbers.</summary>
    public virtual string GetItemName()
    {
        // Null marks what is shown without a number: other types, and cards whose id is unknown.
        // An unknown ITEM gives an empty name instead, and still goes through the format.
        string? name = KvDef.SearchItemMajorTypeEnum(itemType) switch
        {
            KvDef.eMAJOR_ITEM.ITEM => KvMasterManager.GetMasterData<KvMasterItems>().GetValueOrDefault(itemId)?.name ?? "",
            KvDef.eMAJOR_ITEM.CARD when KvMasterManager.GetMasterData<KvMasterCard>().GetValueOrDefault(itemId) is { } card =>
                card.GetFormattedOneLinedName(card.IsChangeOnly()),
            KvDef.eMAJOR_ITEM.POINT or KvDef.eMAJOR_ITEM.MEDAL => KvDef.GetItemName(itemId, itemType, false, true),
            _ => null,
        };
        if (name is null) return KvDef.GetItemName(itemId, itemType, false, true);
        // The fallback shows the name alone, since it has no place for the number.
        string format = KvLocalizeManager.GetMessage(KvLocalizeCode.c_MARATHON__REWARD_ITEM_FORMAT)?.message ?? "{0}";
        return string.Format(KvDef.Culture, format, name, itemNum);
    }
}
