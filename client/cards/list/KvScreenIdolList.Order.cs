/*
 * Passes and Sort work on the entries and choices they are given. The private methods apply them
 * with the choices in KvParamCache, which are plain ints cast to the enums here: ClearFiltering
 * cleans the stored filter, FilteringScrollList rebuilds the shown entries from the full list, and
 * SortingScrollList then replaces them with a sorted copy. Filtering therefore has to come before
 * sorting.
 */
namespace Troupe.Client;

// Which entries are shown, and in what order. The choice lies in KvParamCache and holds for every idol list.
public partial class KvScreenIdolList
{
    [Flags]
    public enum eFILTER
    {
        ALL = 1, PHYSICAL = 2, INTELLIGENCE = 4, MENTAL = 8, RARITY_SSR = 16, RARITY_SR = 32, RARITY_R = 64, RARITY_N = 128,
        GREATCONDITION = 256, SPECIALEFFECT = 512, WAY = 1024,
    }

    /// <summary>Every higher bit stands for the unit that has its number.</summary>
    public enum eUNIT_FILTER { UNIT_ALL = 1 }

    public enum eSORT { ALL, VOCAL, DANCE, VISUAL, RARITY, LEVEL, TRUST, DATE, IDOL_ID, LIMIT_BREAK, TUTORIAL = 99 }

    /// <summary>
    /// Indexed by the element number, whose order differs from that of the bits: element 1 is
    /// MENTAL with 8, element 2 is INTELLIGENCE with 4.
    /// </summary>
    private static readonly eFILTER[] c_BY_ELEMENT = [eFILTER.PHYSICAL, eFILTER.MENTAL, eFILTER.INTELLIGENCE];
    private static readonly eFILTER[] c_BY_RARITY = [eFILTER.RARITY_N, eFILTER.RARITY_R, eFILTER.RARITY_SR, eFILTER.RARITY_SSR];

    /// <summary>
    /// TUTORIAL has no key here; Sort handles it by itself and GetSortLabel falls back to the label
    /// for rarity.
    /// </summary>
    private static readonly Dictionary<eSORT, (string Code, Func<KvIdolDataSet, long> Key)> c_pSortCodeDic = new()
    {
        [eSORT.ALL] = (KvLocalizeCode.c_DECKEDIT__SORT_ALL_STATUS, entry => entry.GetCacheTotal()),
        [eSORT.VOCAL] = (KvLocalizeCode.c_DECKEDIT__SORT_VOCAL, entry => entry.GetCacheVocal()),
        [eSORT.DANCE] = (KvLocalizeCode.c_DECKEDIT__SORT_DANCE, entry => entry.GetCacheDance()),
        [eSORT.VISUAL] = (KvLocalizeCode.c_DECKEDIT__SORT_VISUAL, entry => entry.GetCacheVisual()),
        [eSORT.RARITY] = (KvLocalizeCode.c_DECKEDIT__SORT_RARITY, entry => entry.GetRarity()),
        [eSORT.LEVEL] = (KvLocalizeCode.c_DECKEDIT__SORT_LEVEL, entry => entry.GetCardLevel()),
        [eSORT.TRUST] = (KvLocalizeCode.c_DECKEDIT__SORT_TRUST, entry => entry.pUserCharacter?.GetTrustExp() ?? 0),
        [eSORT.DATE] = (KvLocalizeCode.c_DECKEDIT__SORT_OBTAIN, entry => entry.GetCreatedAt()),
        [eSORT.IDOL_ID] = (KvLocalizeCode.c_DECKEDIT__SORT_IDOL, entry => entry.GetCharacterID()),
        [eSORT.LIMIT_BREAK] = (KvLocalizeCode.c_COMMON__LIMITBREAK_NUM, entry => entry.GetLimitBreakCount()),
    };

    /// <summary>Within a group of choices one has to fit, and every group has to be satisfied. The remove entry always passes.</summary>
    public static bool Passes(KvIdolDataSet pEntry, eFILTER eFilter, int sUnitFilter)
    {
        if (pEntry.IsRemoveButton()) return true;
        // Bit 0 lets every unit through. Otherwise the unit's own bit decides: a mask of 10 has
        // bits 1 and 3, so 10 >> 3 & 1 is 1 and unit 3 passes, while 10 >> 2 & 1 is 0 and unit 2
        // fails. This holds even when the other filter is ALL.
        if ((sUnitFilter & (int)eUNIT_FILTER.UNIT_ALL) == 0 && (sUnitFilter >> pEntry.GetUnitId() & 1) == 0) return false;
        return eFilter.HasFlag(eFILTER.ALL)
            || (Fits(c_BY_ELEMENT, pEntry.GetElement()) && Fits(c_BY_RARITY, pEntry.GetRarity())
                && (!eFilter.HasFlag(eFILTER.GREATCONDITION) || pEntry.GetCondition() == KvDef.eZORVI_LIVE_CONDITION.GOOD)
                && (!eFilter.HasFlag(eFILTER.SPECIALEFFECT) || pEntry.IsSpecialEffectTarget())
                && (!eFilter.HasFlag(eFILTER.WAY) || IsOfTheWay(pEntry.GetMasterCard())));

        // A group with nothing chosen does not restrict. Once something is chosen, an entry
        // without a value, given as -1, fails.
        bool Fits(eFILTER[] group, int value) => !group.Any(bit => eFilter.HasFlag(bit)) || (value >= 0 && eFilter.HasFlag(group[value]));
    }

    /// <summary>The remove entry first, then by the key, then by the total in the same direction. Equals keep their order.</summary>
    public static List<KvIdolDataSet> Sort(IEnumerable<KvIdolDataSet> pEntries, eSORT eSort, bool bIsAscending)
    {
        // Multiplying the keys by -1 turns an ascending sort into a descending one and keeps it
        // stable for equals.
        int sOrder = bIsAscending ? 1 : -1;
        var sorted = pEntries.OrderByDescending(entry => entry.IsRemoveButton());
        // The first scouted card leads whatever the direction. A sort that is neither TUTORIAL nor
        // in the dictionary gives the entries back in the order they came.
        if (eSort == eSORT.TUTORIAL)
        {
            int firstScout = KvTutorialManager.GetFirstScoutIdolCardId();
            sorted = sorted.ThenByDescending(entry => entry.pUserCard?.cardId == firstScout);
        }
        else if (c_pSortCodeDic.TryGetValue(eSort, out var by)) sorted = sorted.ThenBy(entry => sOrder * by.Key(entry));
        else return [.. pEntries];
        return [.. sorted.ThenBy(entry => sOrder * entry.GetCacheTotal())];
    }

    public static string GetSortLabel(eSORT eSort) =>
        KvLocalizeManager.Format(c_pSortCodeDic.GetValueOrDefault(eSort, c_pSortCodeDic[eSORT.RARITY]).Code);

    private static bool IsOfTheWay(KvMasterCard? card) =>
        card is not null
            && KvMasterManager.GetMasterData<KvMasterCardCategories>().GetValueOrDefault(card.categoryId)?.IsZorviWay() == true;

    /// <summary>Drops the choices that mean nothing to this kind of deck.</summary>
    private void ClearFiltering()
    {
        var filter = (eFILTER)KvParamCache.s_IDOL_LIST_FILTER;
        if (GetDeckCategory() != KvUserDecks.Category.ZorviLive) filter &= ~eFILTER.GREATCONDITION;
        if (GetDeckCategory() != KvUserDecks.Category.Marathon) filter &= ~eFILTER.SPECIALEFFECT;
        // In a marathon deck a stored 258 becomes 2, while a stored 256 becomes 0 and is written
        // back as ALL.
        KvParamCache.s_IDOL_LIST_FILTER = (int)(filter == 0 ? eFILTER.ALL : filter);
    }

    private void FilteringScrollList() => mbrIdolDataSetsDisp =
        mbrIdolDataSetsAll.FindAll(entry => Passes(entry, (eFILTER)KvParamCache.s_IDOL_LIST_FILTER, KvParamCache.s_IDOL_LIST_UNIT_FILTER));

    /// <summary>
    /// Direction 0 is ascending; the sheets' default of 1 is descending.
    /// </summary>
    private void SortingScrollList() =>
        mbrIdolDataSetsDisp = Sort(mbrIdolDataSetsDisp, (eSORT)KvParamCache.s_IDOL_LIST_SORT, KvParamCache.s_IDOL_LIST_ORDER == 0);

    private void SetSortCondition() => textSort.Content = GetSortLabel((eSORT)KvParamCache.s_IDOL_LIST_SORT);
}
