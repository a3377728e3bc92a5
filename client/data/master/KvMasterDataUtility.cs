/*
 * Joins rows of the marathon tables with the player's points and cards to answer three questions:
 * which reward comes next, how much a card counts on a stage, and what bonus a special card gets.
 * The table scans go through Rows and mostly take the first match, so file order decides between
 * several matches. The next fixed reward therefore depends on a marathon's thresholds standing in
 * ascending order. A missing row does not throw but turns into a neutral value, such as item -1, 0
 * percent or a factor of 1.
 */
namespace Troupe.Client;

/// <summary>Look-ups over several tables of the marathon event. Each call scans the tables anew.</summary>
public static class KvMasterDataUtility
{
    // ---- rewards -----------------------------------------------------------------------------------------

    /// <summary>The next reward for event points: a fixed one, or after the last of them the repeating one.</summary>
    public static KvEventNextRewardSet FindNextReward(int sMarathonId, int sUserEventPoint) =>
        Rows<KvMasterMarathonPoints>().FirstOrDefault(x => x.marathonId == sMarathonId && x.requiringPoint > sUserEventPoint) is { } next
            ? FindNextPointRewardSet(sUserEventPoint, next)
            : FindNextIteratingRewardSet(sUserEventPoint, sMarathonId);

    /// <summary>
    /// The threshold row must lie above the player's points, as FindNextReward ensures, or the
    /// points left would not be positive. With 1200 points and a threshold of 1500, 300 are left.
    /// </summary>
    public static KvEventNextRewardSet FindNextPointRewardSet(int sUserEventPoint, KvMasterMarathonPoints pRequiringPoint)
    {
        var reward = Rows<KvMasterMarathonPointRewards>().FirstOrDefault(x => x.pointId == pRequiringPoint.keyId);
        return new KvEventNextRewardSet(KvDef.eREWARD_TYPE.POINT_REWARD, pRequiringPoint.requiringPoint - sUserEventPoint,
            reward?.itemId ?? -1, reward?.itemType ?? "", reward?.quantity ?? 0);
    }

    /// <summary>Which item a repeating reward gives is not known before it is won.</summary>
    public static KvEventNextRewardSet FindNextIteratingRewardSet(int sUserEventPoint, int sMarathonId)
    {
        int step = Rows<KvMasterMarathonIteratingPoints>().FirstOrDefault(x => x.marathonId == sMarathonId)?.iteratingPoint ?? 0;
        // DefaultIfEmpty makes this 0 for a marathon without fixed rewards, where Max alone would
        // throw; the repeating steps then count from zero points.
        int last = Rows<KvMasterMarathonPoints>().Where(x => x.marathonId == sMarathonId)
            .Select(x => x.requiringPoint).DefaultIfEmpty().Max();
        // Expects points at or beyond the last fixed threshold. With step 500, last 10000 and
        // 10700 points, 700 % 500 is 200, so 300 are left. Exactly on a step, as at 10500, the
        // whole 500 are left. The check for a step of 0 also avoids a division by zero.
        int left = step <= 0 ? 0 : step - (sUserEventPoint - last) % step;
        return new KvEventNextRewardSet(KvDef.eREWARD_TYPE.ITERATING_REWARD, left, -1, "", 0);
    }

    /// <summary>A repeating reward that was won.</summary>
    public static KvEventNextRewardSet FindIteratingPointReward(int sPointId, int sRewardId)
    {
        // Both ids must fit: a reward row that belongs to another point row is not found and gives
        // item -1 with quantity 0.
        var reward = Rows<KvMasterMarathonIteratingPointsRewards>().FirstOrDefault(x => x.pointId == sPointId && x.keyId == sRewardId);
        return new KvEventNextRewardSet(KvDef.eREWARD_TYPE.ITERATING_REWARD, 0,
            reward?.itemId ?? -1, reward?.itemType ?? "", reward?.quantity ?? 0);
    }

    // ---- stages ------------------------------------------------------------------------------------------

    public static string FindFocusCardWord(int focusCardId, bool isClear) =>
        Rows<KvMasterMarathonFocusCardWords>()
            .FirstOrDefault(x => x.focusCardId == focusCardId && x.wordType == (isClear ? 1 : 0))?.words ?? "";

    public static List<KvMasterMarathonPerformanceCoefficients> GetPerformanceCoeffientList(
        int sCoeffientSetId, KvDef.eEVENT_STAGE_TYPE type) =>
        [.. Rows<KvMasterMarathonPerformanceCoefficients>().Where(x => x.setId == sCoeffientSetId && x.targetType == (int)type)];

    /// <summary>How much a card counts on a stage of the latest marathon.</summary>
    public static float GetPerformanceCoeffient(KvUserCard pUserCard, KvDef.eEVENT_STAGE_TYPE eStageType)
    {
        // Without a latest marathon the set is -1; if no row has that set, the factor falls back
        // to 1.
        int set = KvEventContainer.I.LatestMarathonDetail?.marathon.performanceCoefficientSetId ?? -1;
        return GetPerformanceCoeffientList(set, eStageType)
            .Find(x => x.rarity == pUserCard.GetMasterCard().rarity && x.IsChenged() == pUserCard.isChanged)?.coefficient ?? 1;
    }

    // ---- special cards -----------------------------------------------------------------------------------

    /// <summary>The appeal that a card gives more in the marathons being held; of several the last one counts.</summary>
    public static int GetAllMarathonSpecial(KvUserCard userCard)
    {
        // Overwritten, not summed: bonuses of 20 and then 30 give 30. A marathon without a row for
        // the card leaves the earlier value.
        int percent = 0;
        foreach (var marathon in KvAPICacheData.GetMarathonCache().FindHoldingMarathonData())
            if (FindMasterMarathonSpecial(userCard, marathon.id, MarathonSpecialType.Appeal) is { } special)
                percent = PercentOf(special, userCard);
        return percent;
    }

    /// <summary>
    /// Takes the marathon as given and does not check that it is being held, unlike
    /// GetAllMarathonSpecial.
    /// </summary>
    public static int GetMarathonSpecialEffectPercent(KvUserCard userCard, int marathonId) =>
        FindMasterMarathonSpecial(userCard, marathonId, MarathonSpecialType.Appeal) is { } special ? PercentOf(special, userCard) : 0;

    public static int GetMarathonSpecialPointEffectPercent(KvUserCard userCard, int marathonId) =>
        FindMasterMarathonSpecial(userCard, marathonId, MarathonSpecialType.Point) is { } special ? PercentOf(special, userCard) : 0;

    /// <summary>
    /// The row for the exact number of limit breaks is added once, not summed over the lower ones:
    /// 20 percent plus 10 for two breaks gives 30. An unbroken card skips the look-up.
    /// </summary>
    private static int PercentOf(KvMasterMarathonSpecialCards special, KvUserCard card) => special.additionalPercent +
        (card.limitBreakingsCount >= 1 ? FindMarathonSpecialCardLimitBreaking(special.setId, card.limitBreakingsCount) : 0);

    public static KvMasterMarathonSpecialCards? FindMasterMarathonSpecial(
        KvUserCard userCard, int marathonId, MarathonSpecialType specialType) =>
        Rows<KvMasterMarathonSpecialCards>().FirstOrDefault(x =>
            x.marathonId == marathonId && x.cardId == userCard.cardId && x.GetSpecialType() == specialType);

    /// <summary>
    /// A count without its own row gives 0; the next lower count is not used instead.
    /// </summary>
    public static int FindMarathonSpecialCardLimitBreaking(int sSetId, int sLimitBreakCount) =>
        Rows<KvMasterMarathonSpecialCardLimitBreaking>()
            .FirstOrDefault(x => x.setId == sSetId && x.limitBreakingsCount == sLimitBreakCount)?.additionalPercent ?? 0;

    /// <summary>
    /// May read the file within the call, and throws if it is missing or damaged. T must belong to
    /// a table, since GetMasterData returns null otherwise.
    /// </summary>
    private static IEnumerable<T> Rows<T>() where T : KvMasterData, new() => KvMasterManager.GetMasterData<T>().Values;
}
