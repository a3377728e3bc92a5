/*
 * Fills one cell of a lap reward list with the reward's icon, its name with the quantity, and a
 * mask.
 */
using Kv.Sugoroku.Birthday;

namespace Troupe.Client;

/// <summary>What one lap gives; veiled once it has been received.</summary>
public class KvBirthdaySugorokuAttendantRewardItem : Component
{
    [Set] private SceneObject itemIconParent, inactiveMask;
    [Set] private Text itemNameText;

    public void SetData(AttendantCharacter attendantCharacter, KvMasterBirthdaySugorokuCharacterReward reward)
    {
        KvItemThumbnail.Load(itemIconParent, reward.itemId, reward.itemType);
        itemNameText.Content =
            KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__ITEM_COUNT, KvDef.GetItemName(reward.itemId, reward.itemType, true),
                reward.quantity);
        // Set on each call, in both directions, so a cell filled again with an unreceived reward
        // loses its mask.
        inactiveMask.Active = attendantCharacter.IsReceived(reward);
    }
}
