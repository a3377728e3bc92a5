/*
 * Shows one mission in a row that the scroll list can give another index. Init hooks the row to
 * the list and the buttons to their handlers. On each change of index the screen's
 * OnItemIndexChanged fills the row again through the setters. The buttons read the index on the
 * click, so they act on the mission the row shows at that time.
 */
namespace Troupe.Client;

/// <summary>A mission's row. Each of its buttons works once.</summary>
public sealed class KvScreenZorviWayMissionListItemView : Component
{
    [Set] public KvScrollItemFast thisItem;
    [Set] public KvButtonFast reciveButton, linkToButton;
    [Set] public SceneObject buttonBarrier, lockIcon, grayBarrier, frameObject;
    [Set] public KvUIGauge gauge;
    [Set] public Text missionTitle, songTitle, gaugeText;
    [Set] public KvTicker songTitleTicker;
    [Set] public KvMissionGridItem[] rewardItems = [];
    [Set] public KvClipAnimation popUpFrameAnim;

    public bool bIsActiveLockIcon => lockIcon.Active;

    public void Init(Action<int, KvScreenZorviWayMissionListItemView> onItemIndexChanged, Action<int> onClickUpRecive,
        Action<int> cbTransition)
    {
        thisItem.cb_OnItemIndexChanged += index => onItemIndexChanged(index, this);
        // The event only tells of later changes, so the first filling is called by hand.
        onItemIndexChanged(thisItem.itemIndex, this);
        Once(reciveButton, onClickUpRecive);
        Once(linkToButton, cbTransition);
    }

    public int GetItemIndex() => thisItem.itemIndex;

    public void SetMissionTitle(string pTitle) => missionTitle.Content = pTitle;

    public void SetActiveReciveButton(bool bIsActive) => reciveButton.Object.Active = bIsActive;

    public void SetActiveTransitionButton(bool bIsActive) => linkToButton.Object.Active = bIsActive;

    public void SetActiveGrayBarrier(bool bIsActive) => grayBarrier.Active = bIsActive;

    public void SetActiveButtonBarrier(bool bIsActive) => buttonBarrier.Active = bIsActive;

    public void SetActiveLockIcon(bool bIsActive) => lockIcon.Active = bIsActive;

    public void SetActiveFrame(bool bIsActive) => frameObject.Active = bIsActive;

    public void SetActiveSongTitle(bool bIsActive) => songTitleTicker.Object.Parent!.Active = bIsActive;

    public void SetSongTitle(string pTitle)
    {
        // An empty title leaves the ticker's last line standing; SetActiveSongTitle decides
        // whether it is seen.
        if (pTitle != "") songTitleTicker.ShowLine(songTitle, pTitle, 14);
    }

    public void SetRewardItems(KvMasterMissionRewardItem[] pMasterRewards)
    {
        // With 4 cells and 2 rewards, cells 0 and 1 are filled and 2 and 3 hidden. Rewards beyond
        // the number of cells are not shown.
        foreach (var (i, cell) in rewardItems.Index())
        {
            cell.Object.Active = i < pMasterRewards.Length;
            if (cell.Object.Active) cell.SetData(pMasterRewards[i].itemId, pMasterRewards[i].itemType, pMasterRewards[i].quantity);
        }
    }

    public void SetArchiveProgress(long sCurrent, long sMax)
    {
        // The cast keeps the fraction, so 3 of 10 gives 0.3, and Math.Max keeps a maximum of 0
        // from dividing by zero: 0 of 0 gives an empty gauge.
        gauge.UpdateGauge((float)sCurrent / Math.Max(1, sMax));
        gaugeText.Content = FormattableString.Invariant($"{sCurrent}/{sMax}");
    }

    /// <summary>Nothing is known of a mission that is still to come: what she has done may fulfil it at once.</summary>
    public void SetActiveProgress(bool bIsActive) => gauge.Object.Active = gaugeText.Object.Active = bIsActive;

    public void PlayPopUpFrameAnim()
    {
        SetActiveFrame(true);
        popUpFrameAnim.Play();
    }

    private void Once(KvButtonFast button, Action<int> act) => button.OnClickUp(() =>
    {
        // A press that dragged the list is no tap. It returns before the button is disabled, so
        // the button can still be used.
        if (thisItem.IsMoved()) return;
        act(GetItemIndex());
        button.Enabled = false;
    });
}
