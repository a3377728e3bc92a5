/*
 * Fills one reward row from a master record: the thumbnail, the name with its quantity and, for
 * items, the description.
 */
using static Troupe.Client.KvDef;

namespace Troupe.Client;

/// <summary>One reward of a cell.</summary>
public class KvDialogSpecialLessonPresentItem : Component
{
    [Set] public SceneObject iconParent;
    [Set] public Text nameText, descriptionText;
    public string itemTextFormat = "{0} ×{1}";

    public void Show(KvMasterSpLessonCellRewards pReward)
    {
        KvItemThumbnail.Load(iconParent, pReward.itemId, pReward.itemType);
        nameText.Content = string.Format(itemTextFormat, GetItemName(pReward.itemId, pReward.itemType, false, true), pReward.quantity);
        // For other major types the description keeps whatever text it had. An id missing from the
        // item master gives an empty text.
        if (SearchItemMajorTypeEnum(pReward.itemType) == eMAJOR_ITEM.ITEM)
            descriptionText.Content = KvMasterManager.GetMasterData<KvMasterItems>().GetValueOrDefault(pReward.itemId)?.description ?? "";
    }
}
