/*
 * Fills one row from an item's id, type and quantity; the id and type together select both name
 * and picture.
 */
namespace Troupe.Client;

/// <summary>One reward with its picture, name and number.</summary>
public class KvScreenEventEncounterLiveRewardListItem : Component
{
    [Set] public Text V_ITEM_NAME, V_ITEM_NUM;
    [Set] public SceneObject itemImage;

    public void SetInputParam(int sItemId, string pItemType, int sQuantity)
    {
        V_ITEM_NAME.Content = KvDef.GetItemName(sItemId, pItemType, isOneLine: true, isMedalDisplayTitle: true);
        V_ITEM_NUM.Content = $"×{sQuantity}";
        KvItemThumbnail.Load(itemImage, sItemId, pItemType);
    }
}
