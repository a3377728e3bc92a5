/*
 * Works out a card's vocal, dance and visual values, its experience within a level and its
 * progress through the special lessons. The getters that take a status go through GetParam, which
 * hands the card's own level to CalculateParam and applies the event bonus last. Lesson gains and
 * progress both compare the counts in spLesson with the master card's menu list, which is kept
 * after loading until ReplaceCard empties it. The results themselves are not stored, so they
 * follow level, exp and spLesson at the time of the call.
 */
namespace Troupe.Client;

/// <content>Parameters, levels and lessons.</content>
public partial class KvUserCard
{
    /// <summary>A straight line from the first level to the master card's last, which goes on beyond it.</summary>
    public int CalcCurrentLevelParam(int sLevel, int sMaxParam, int sMinParam)
    {
        int steps = GetMasterCard().levelMax - KvDef.CardMinLevel;
        // A master card with no level above the first would otherwise give a divisor of zero or
        // less.
        if (steps < 1) steps = KvDef.CardMinLevel;
        // Multiplying before the integer division keeps precision: from 100 to 205 in 10 steps,
        // three levels up give 100 + 315 / 10 = 131, where dividing first would give 130.
        return sMinParam + (sLevel - KvDef.CardMinLevel) * (sMaxParam - sMinParam) / steps;
    }

    /// <summary>What the lessons done so far add to each parameter.</summary>
    public Dictionary<KvDef.eSP_LESSON_TYPE, int> CalcSpLessonIncreasedParam()
    {
        // All three keys must exist from the start, since CalculateParam indexes them unchecked
        // and the loop skips menus of a type that has no key.
        var increased = new Dictionary<KvDef.eSP_LESSON_TYPE, int>
        {
            [KvDef.eSP_LESSON_TYPE.VOCAL] = 0, [KvDef.eSP_LESSON_TYPE.DANCE] = 0, [KvDef.eSP_LESSON_TYPE.VISUAL] = 0,
        };
        foreach (var menu in GetSpLessonMenuList())
        {
            var type = (KvDef.eSP_LESSON_TYPE)menu.GetLessonType();
            // Gains add up over the menus reached: two vocal lessons, with menus at num 1, 2 and 3
            // worth 10, 20 and 30, give 30.
            if (increased.ContainsKey(type) && GetLessonedCount(type) >= menu.num) increased[type] += menu.additionalValue;
        }
        return increased;
    }

    public int CalculateVocal(int sLevel)
    {
        CalculateParam(sLevel, out int vocal, out _, out _);
        return vocal;
    }

    public int CalculateDance(int sLevel)
    {
        CalculateParam(sLevel, out _, out int dance, out _);
        return dance;
    }

    public int CalculateVisual(int sLevel)
    {
        CalculateParam(sLevel, out _, out _, out int visual);
        return visual;
    }

    public void CalculateParam(int sLevel, out int sVocal, out int sDance, out int sVisual)
    {
        var card = GetMasterCard();
        var increased = CalcSpLessonIncreasedParam();
        // The lesson gain does not depend on sLevel, so a preview of another level includes it in
        // full.
        sVocal = CalcCurrentLevelParam(sLevel, card.vocalMax, card.vocalMin) + increased[KvDef.eSP_LESSON_TYPE.VOCAL];
        sDance = CalcCurrentLevelParam(sLevel, card.danceMax, card.danceMin) + increased[KvDef.eSP_LESSON_TYPE.DANCE];
        sVisual = CalcCurrentLevelParam(sLevel, card.visualMax, card.visualMin) + increased[KvDef.eSP_LESSON_TYPE.VISUAL];
    }

    public int GetVocal(KvDef.eCARD_STATUS eType)
    {
        GetParam(out int vocal, out _, out _, eType);
        return vocal;
    }

    public int GetDance(KvDef.eCARD_STATUS eType)
    {
        GetParam(out _, out int dance, out _, eType);
        return dance;
    }

    public int GetVisual(KvDef.eCARD_STATUS eType)
    {
        GetParam(out _, out _, out int visual, eType);
        return visual;
    }

    /// <summary>
    /// Sums values already rounded up one by one: in an event, three times 101 at a coefficient of
    /// 1.5 gives 3 * 152 = 456, not 455.
    /// </summary>
    public int GetTotal(KvDef.eCARD_STATUS eType)
    {
        GetParam(out int vocal, out int dance, out int visual, eType);
        return vocal + dance + visual;
    }

    /// <summary>The parameters at the card's level; in an event each is raised by the event's bonus and rounded up.</summary>
    public void GetParam(out int sVocal, out int sDance, out int sVisual, KvDef.eCARD_STATUS eType)
    {
        CalculateParam(level, out sVocal, out sDance, out sVisual);
        if (eType != KvDef.eCARD_STATUS.EVENT) return;
        float coefficient = KvDef.CalcEventSpecialEffectCoefficient(KvEventContainer.I.GetInSessionEventSpecial(this));
        sVocal = (int)MathF.Ceiling(coefficient * sVocal);
        sDance = (int)MathF.Ceiling(coefficient * sDance);
        sVisual = (int)MathF.Ceiling(coefficient * sVisual);
    }

    // ---- levels ------------------------------------------------------------------------------------------

    public int CalculateMaxLevel() => GetMasterCard().CalcMaxLevel(limitBreakingsCount);

    /// <summary>How much experience the current level takes; 0 at the highest.</summary>
    public int CalculateNextLevelExp() => ExpOf(Math.Min(level + 1, CalculateMaxLevel())) - ExpOf(level);

    /// <summary>The experience gained within the current level.</summary>
    public int CalculateCurrentExp() => exp - ExpOf(level);

    /// <summary>
    /// The callers subtract these figures from each other and from exp, so they are totals and not
    /// the cost of a single level.
    /// </summary>
    private int ExpOf(int level) => KvDef.GetCardLevelExp(level, GetMasterCard().rarity, GetMasterCard().categoryId);

    // ---- special lessons ---------------------------------------------------------------------------------

    public List<KvMasterSpLessonMenus> GetSpLessonMenuList() => mbrCacheSpLessonMenuList.Count > 0
        ? mbrCacheSpLessonMenuList : mbrCacheSpLessonMenuList = GetMasterCard().GetSpLessonMenuList();

    public int GetLessonedCount(KvDef.eSP_LESSON_TYPE eLessonMenu) => eLessonMenu switch
    {
        KvDef.eSP_LESSON_TYPE.VOCAL => spLesson.vocalLessonsCount,
        KvDef.eSP_LESSON_TYPE.DANCE => spLesson.danceLessonsCount,
        KvDef.eSP_LESSON_TYPE.VISUAL => spLesson.visualLessonsCount,
        _ => 0,
    };

    public int SearchLimitBreakLessonNum() => GetSpLessonMenuList().Count(x => x.CheckLimitBreakingMenu());

    /// <summary>How much of the schedule book is done: 100 for its first part, 200 with the limit-break part.</summary>
    public float CalculateLessonProgress()
    {
        int beyond = SearchLimitBreakLessonNum(), first = GetSpLessonMenuList().Count - beyond;
        int done = spLesson.vocalLessonsCount + spLesson.danceLessonsCount + spLesson.visualLessonsCount;
        float progress = Percent(done, first);
        // Below first the second term would be negative, so it is left out. With 12 menus, 4 of
        // them for limit breaks, 8 lessons give 100 + 0 and 12 give 100 + 100.
        return done >= first ? progress + Percent(done - first, beyond) : progress;
    }

    /// <summary>
    /// An empty part yields 0 instead of a division by zero; the cap is needed because done also
    /// includes lessons beyond the first part.
    /// </summary>
    private static float Percent(int done, int all) =>
        all == 0 ? 0 : Math.Min(MathF.Floor(KvDef.ToFloor((float)done / all, 2) * 100), 100);
}
