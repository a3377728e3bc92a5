/*
 * Builds the lines that tell a player what raising a card's limit break count gives: an opened
 * lesson cell if there is one, the maximum levels before and after, then the items. Both
 * describing methods choose the card's count rows with CountsOf and pass them to Items, which
 * joins them to the reward table and adds up. Describe is an iterator, so its work is done while
 * ShowLines or another reader enumerates it.
 */
namespace Troupe.Client;

/// <summary>What breaking a card's limit brings, in lines for the player.</summary>
public static class KvLimitBreakRewards
{
    /// <summary>For all counts above one up to another. Equal items are added up.</summary>
    public static IEnumerable<string> Describe(KvMasterCard pCard, int sBefore, int sAfter)
    {
        if (OpensLessonCell(pCard, sBefore, sAfter))
            yield return KvLocalizeManager.Format(KvLocalizeCode.c_CONFIRMLIMITBREAK__RELEASE_SPLESSON_CELL);
        yield return KvLocalizeManager.Format(KvLocalizeCode.c_CONFIRMLIMITBREAK__PLUS_LIMIT_LEVEL, pCard.CalcMaxLevel(sBefore),
            pCard.CalcMaxLevel(sAfter));
        var counts = CountsOf(pCard).Where(row => !row.CheckIsOverMaxLimitBreakCount()
            && row.limitBreakingsCount > sBefore && row.limitBreakingsCount <= sAfter);
        // Grouping keeps the order in which keys first turn up, so sorting by count here puts the
        // items of the lowest break first.
        foreach (string line in Items(counts.OrderBy(row => row.limitBreakingsCount), 1)) yield return line;
    }

    /// <summary>For so many breaks of a card that has none left.</summary>
    public static IEnumerable<string> DescribeOverMax(KvMasterCard pCard, int sTimes) =>
        Items(CountsOf(pCard).Where(row => row.CheckIsOverMaxLimitBreakCount()).Take(1), sTimes);

    /// <summary>Shows as many lines as there are texts.</summary>
    public static void ShowLines(this List<Text> pTexts, IEnumerable<string> pLines)
    {
        string[] lines = [.. pLines];
        // Texts beyond the last line are blanked, and lines beyond the last text are dropped.
        foreach (var (i, text) in pTexts.Index()) text.Content = lines.ElementAtOrDefault(i) ?? "";
    }

    private static IEnumerable<KvMasterCardLimitBreakingCounts> CountsOf(KvMasterCard card) =>
        KvMasterManager.GetMasterData<KvMasterCardLimitBreakingCounts>().Values.Where(row => row.cardId == card.keyId);

    /// <summary>
    /// Rows with quantities 5 and 10 of one item and times 2 give a single line with 30.
    /// </summary>
    private static IEnumerable<string> Items(IEnumerable<KvMasterCardLimitBreakingCounts> counts, int times) =>
        from count in counts
        join reward in KvMasterManager.GetMasterData<KvMasterCardLimitBreakingCountRewards>().Values
            on count.rewardSetId equals reward.rewardSetId
        group reward.quantity by (reward.itemId, reward.itemType) into item
        select KvLocalizeManager.Format(KvLocalizeCode.c_CONFIRMLIMITBREAK__REWARD_ITEM,
            KvDef.GetItemName(item.Key.itemId, item.Key.itemType, false, true), item.Sum() * times);

    /// <summary>
    /// The range excludes before and includes after: going from 1 to 3, a cell that needs 2 or 3
    /// opens, one that needs 1 does not. A cell without a limit break condition yields null, which
    /// fails both comparisons.
    /// </summary>
    private static bool OpensLessonCell(KvMasterCard card, int before, int after) =>
        KvMasterManager.GetMasterData<KvMasterSpLessonCells>().Values
            .Where(cell => cell.spLessonId == card.spLessonId && cell.spLessonMenuId != 0)
            .Select(cell => KvDef.FindCellConditionsList(cell.conditionSetId).FirstOrDefault(IsLimitBreaking)?.requiringValue)
            .Any(needed => needed > before && needed <= after);

    private static bool IsLimitBreaking(KvMasterSpLessonCellCond condition) =>
        condition.GetCellConditionsType() == (int)KvDef.eCELL_COND_TYPE.LIMITBREAKING;
}
