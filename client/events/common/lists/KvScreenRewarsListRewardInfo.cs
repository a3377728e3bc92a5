/*
 * Writes a row's condition into a main text, whose size depends on the kind of row, and a second
 * text that only rows with a step of points show.
 */
using static Troupe.Client.KvEventRewardDataManager;
using static Troupe.Client.KvLocalizeCode;
using static Troupe.Client.KvLocalizeManager;

namespace Troupe.Client;

/// <summary>What a row's rewards take: points, a step of points, a rank or a range of ranks.</summary>
public class KvScreenRewarsListRewardInfo : Component
{
    private const int c_CHANGE_FONT_BORDER_RANK = 10, c_FONT_SIZE_FOR_SINGLE_RANK = 50, c_FONT_SIZE_FOR_RANGED_RANK = 40;

    [Set] public Text rewardConditionText, rewardConditionTextSub;

    /// <summary>
    /// The main text's own size, read before the first change. Rows are refilled, so reading it
    /// later could pick up a size set for ranks.
    /// </summary>
    private int? usualSize;

    public void SetRewardInfo(KvScreenEventRewardListScrollData pRow)
    {
        int usual = usualSize ??= (int)rewardConditionText.FontSize, first = pRow.rankingStartValue, last = pRow.rankingEndValue;
        // The end of the range decides: rank 1 alone gets size 50, ranks 4 to 10 get 40, and ranks
        // 8 to 20 the usual size.
        bool isHigh = last <= c_CHANGE_FONT_BORDER_RANK;
        (rewardConditionText.Content, rewardConditionText.FontSize) = pRow.itemType switch
        {
            eREWARDTYPE.ITERATINGPOINT => (Format(c_MARATHON__POINT_TEXT, pRow.requiringPointMax) + Format(c_COMMON__MORE_THAN), usual),
            not eREWARDTYPE.RANKING => (Format(c_MARATHON__POINT_TEXT, pRow.requiringPoint), usual),
            _ when first == last => (Format(c_MARATHON__RANK_TEXT, first), isHigh ? c_FONT_SIZE_FOR_SINGLE_RANK : usual),
            _ when isHigh => (Format(c_MARATHON__RANKING_RANGE_CONDITION_SINGLE, first, last), c_FONT_SIZE_FOR_RANGED_RANK),
            _ => (Format(c_MARATHON__RANKING_RANGE_CONDITION, first, last), usual),
        };
        rewardConditionTextSub.Enabled = pRow.itemType == eREWARDTYPE.ITERATINGPOINT;
        // Filled for other kinds of row too, but hidden there by the line above.
        rewardConditionTextSub.Content =
            Format(pRow.rewards.Count == 1 ? c_MARATHON__EACH_POINT : c_MARATHON__ITERATING_POINT_REWARD_CONDITION, pRow.iteratingPoint);
    }
}
