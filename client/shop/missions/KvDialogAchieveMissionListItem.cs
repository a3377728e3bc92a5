/*
 * Fills one row with an achieved mission's title and rewards. UpdateItemUi is virtual, so a
 * derived row can add to it.
 */
namespace Troupe.Client;

/// <summary>One achieved mission with its rewards.</summary>
public class KvDialogAchieveMissionListItem : Component
{
    private const int c_MAX_REASON_TEXT_LENGTH = 30;

    [Set] public Text missionTitleText;
    [Set] public KvTicker missionTitleTextTicker;
    [Set] public KvDialogAchieveMissionRewardSetItem rewardSetItem;

    public virtual void UpdateItemUi(KvAchieveMissionDetailData detail)
    {
        // Line breaks are removed without a space in their place, so "A\nB" becomes "AB" before it
        // is shown as one line.
        missionTitleTextTicker.ShowLine(missionTitleText, detail.masterMission.title.ReplaceLineEndings(""), c_MAX_REASON_TEXT_LENGTH);
        rewardSetItem.Show(detail.rewardItems);
    }
}
