/*
 * Fills one place of the reward row, or hides it when there is no reward for it, so a row may have
 * more places than rewards.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>One reward of a job, with its number when there are several.</summary>
public class KvScreenOutworkCompletionItemListItem : Component
{
    [Set] public SceneObject thumbnailParent;
    [Set] public Text quantityText;

    public void Show(KvResponseOutworkReceiveReward? pReward)
    {
        Object.Active = pReward is not null;
        if (pReward is null) return;
        KvItemThumbnail.Load(thumbnailParent, pReward.itemId, pReward.itemType);
        quantityText.Content = KvLocalizeManager.Format(c_COMMON__MULTIPLE) + pReward.quantity;
        // The parent is switched, so what surrounds the number goes with it. A quantity of 1 shows
        // no number, 2 does.
        quantityText.Object.Parent!.Active = pReward.quantity > 1;
    }
}
