/*
 * Shows the first two rewards of a row and, from three on, a button that opens a dialog with the
 * whole list. SetRewardData keeps the row, and the click handler registered in OnStarted reads it
 * at the moment of the tap. The row must hold at least two rewards, as both are read by index.
 */
using static Troupe.Client.KvEventRewardDataManager;
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvLocalizeManager;

namespace Troupe.Client;

/// <summary>The first two of a row's rewards; where there are more, a button lists them all.</summary>
public class KvScreenRewardListMultiRewardItem : KvScreenRewardListRewardItemBase
{
    private const int c_DETAIL_BUTTON_DISPLAY_COUNT = 3;

    [Set] public Text firstRewardDescription, secondRewardDescription, rewardKindNum;
    [Set] public SceneObject firstRewardImageParent, secondRewardImageParent;
    [Set] public KvButtonFast detailButton;

    private KvScreenEventRewardListScrollData rewardData = new();
    /// <summary>
    /// Set from the tap until the dialog runs its callback, so that a second tap can't add the
    /// rewards to the dialog twice.
    /// </summary>
    private bool hasOnClicked;

    public void SetRewardData(KvScreenEventRewardListScrollData pRow)
    {
        rewardData = pRow;
        Show(pRow.rewards[0], firstRewardDescription, firstRewardImageParent);
        Show(pRow.rewards[1], secondRewardDescription, secondRewardImageParent);
        rewardKindNum.Content = Format(c_MARATHON__ALL_KIND_NUM, pRow.rewards.Count);
        // With two rewards both are already in view, so the button and the count's parent object
        // are hidden together.
        detailButton.Object.Active = rewardKindNum.Object.Parent!.Active = pRow.rewards.Count >= c_DETAIL_BUTTON_DISPLAY_COUNT;
    }

    protected override void OnStarted() => detailButton.OnClickUp(CbOnClickUpItemDetailButton);

    private void CbOnClickUpItemDetailButton()
    {
        if (hasOnClicked) return;
        hasOnClicked = true;
        var row = rewardData;
        foreach (var reward in row.rewards)
            KvDialogRewardItemListWindow.AddItem(reward.itemId, reward.itemType, reward.quantity,
                KvDialogRewardItemListWindow.eITEM_TYPE.EVENT_REWARD);
        string title = row.itemType == eREWARDTYPE.RANKING ? c_MARATHON__RANKING_REWARD : c_MARATHON__POINT_REWARD;
        // Ranks 11 to 20 give the "from" text with 11 followed by the rank text with 20; a row for
        // rank 7 alone gives just the rank text.
        KvDialogRewardItemListWindow.SetParam(Format(title) + Format(c_COMMON__DETAILS), row.itemType switch
        {
            eREWARDTYPE.ITERATINGPOINT => Format(c_MARATHON__ITERATING_POINT_REWARD_DETAIL, row.requiringPointMax, row.iteratingPoint),
            eREWARDTYPE.RANKING =>
                (row.rankingStartValue == row.rankingEndValue ? "" : Format(c_MARATHON__RANK_FROM, row.rankingStartValue))
                + Format(c_MARATHON__RANK_TEXT, row.rankingEndValue),
            _ => Format(c_MARATHON__POINT_TEXT, row.requiringPoint),
        }, () => hasOnClicked = false);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.REWARD_ITEM_LIST_WINDOW);
    }
}
