/*
 * Fills one row of a card's limit break history from the card's logs and master data. The count
 * passed to SetData runs from 1 to the maximum plus one, and the value above the maximum switches
 * the texts, the log search and the rewards to the breaks beyond it.
 */
using System.Globalization;

namespace Troupe.Client;

/// <summary>One limit break of a card's history; grey until it is reached.</summary>
public class KvDialogConfirmLimitBreakListItem : Component
{
    private const float c_LIMIT_BREAK_ICON_SCALE = 1.3f;

    [Set] public SceneObject grayOutImage, limitBreakIconparent, maxOverRewardUiParent;
    [Set] public Text completedTimeText, limitBreakTimes;
    [Set] public List<Text> rewardItemList;

    public void SetData(KvUserCard pCard, int sCount)
    {
        var master = pCard.GetMasterCard();
        int max = master.limitBreakingsMaxCount;
        // A log from 1 to 3 serves rows 2 and 3, but not row 1, since its start is excluded. The
        // row beyond takes the last log whose two counts both equal the maximum.
        bool isOver = maxOverRewardUiParent.Active = sCount > max;
        // Several breaks at one time leave one log.
        var log = isOver
            ? pCard.limitBreakingLogs.FindLast(x => x.afterCount == max && x.beforeCount == max)
            : pCard.limitBreakingLogs.Find(x => x.beforeCount < sCount && sCount <= x.afterCount);
        grayOutImage.Active = log is null;
        completedTimeText.Content = log is null ? "" :
            KvLocalizeManager.Format(isOver
                ? KvLocalizeCode.c_CONFIRMLIMITBREAK__LEATEST_UPDATE_TIME : KvLocalizeCode.c_CONFIRMLIMITBREAK__COMPLETED_TIME)
            + " : " + KvDef.ConvertUnixTimeToLocalTime(log.updatedAt).ToString("yyyy/M/d HH:mm", CultureInfo.InvariantCulture);

        var icon = KvLimitBreakIcon.Load(limitBreakIconparent);
        // The icon has no number beyond the maximum, so with a maximum of 4 row 5 shows 4.
        icon.SetNumber(Math.Min(sCount, max), max);
        icon.DisableAnimation();
        icon.SetScale(c_LIMIT_BREAK_ICON_SCALE);
        limitBreakTimes.Content = KvLocalizeManager.Format(isOver
            ? KvLocalizeCode.c_CONFIRMLIMITBREAK__MAX_OVER_LIMITBREAK_COUNT
            : KvLocalizeCode.c_CONFIRMLIMITBREAK__LIMITBREAK_COUNT, sCount);
        // Row 3 describes only the step from 2 to 3.
        rewardItemList.ShowLines(isOver
            ? KvLimitBreakRewards.DescribeOverMax(master, 1) : KvLimitBreakRewards.Describe(master, sCount - 1, sCount));
    }
}
