namespace Troupe.Client;

/// <summary>
/// A total of experience and the level that it reaches on a scale of the database. Experience beyond the scale's end is
/// not kept.
/// </summary>
public class KvLvAndExp<T> where T : KvMasterLevelBase, new()
{
    private readonly List<T> mbrLvAndExpList;
    private readonly int mbrMaxLevel;
    private int mbrLevel, mbrExp;

    public KvLvAndExp(int sExp) : this(sExp, 0, 0, 0) { }

    /// <param name="sMaxLv">The highest level, when it lies below the scale's; 0 for the scale's.</param>
    public KvLvAndExp(int sExp, int sType, int sMaxLv, int sCategoryId)
    {
        mbrLvAndExpList = GetMasterLevelList(sType, sCategoryId);
        int last = mbrLvAndExpList.Count == 0 ? 0 : mbrLvAndExpList[^1].level;
        mbrMaxLevel = sMaxLv != 0 && last >= sMaxLv ? sMaxLv : last;
        Initialize(sExp);
    }

    public void Initialize(int sExp)
    {
        mbrExp = Math.Min(sExp, CalcMaxExp());
        mbrLevel = CalcLevelByExp(mbrExp);
    }

    public int GetLevel() => mbrLevel;

    public int GetExp() => mbrExp;

    public int CalcMaxLevel() => mbrMaxLevel;

    /// <summary>Where the scale's last level begins.</summary>
    public int CalcMaxExp() => mbrLvAndExpList.Count == 0 ? 0 : mbrLvAndExpList[^1].exp;

    public int CalcLevelByExp(int sExp) => mbrLvAndExpList.FindLast(x => x.exp <= sExp)?.level ?? 0;

    /// <param name="remainderExp">What lies beyond the highest level's beginning.</param>
    public int CalcLevelByExp(int exp, out int remainderExp)
    {
        int level = CalcLevelByExp(exp);
        remainderExp = IsMaxLevel(level) ? exp - CalcExpByLevel(level) : 0;
        return level;
    }

    /// <inheritdoc cref="AcquireExp(int, out int)"/>
    public bool AcquireExp(int sExp) => AcquireExp(sExp, out _);

    /// <param name="remainderExp">What was gained beyond the highest level.</param>
    /// <returns>The level rose.</returns>
    public bool AcquireExp(int exp, out int remainderExp)
    {
        remainderExp = 0;
        if (IsMaxLevel()) return false;
        mbrExp += exp;
        int level = CalcLevelByExp(mbrExp, out remainderExp);
        if (level <= mbrLevel) return false;
        mbrLevel = level;
        if (IsMaxLevel()) mbrExp = CalcMaxExp();
        return true;
    }

    /// <summary>Where a level begins; 0 for one that the scale lacks.</summary>
    public int CalcExpByLevel(int sLevel) => mbrLvAndExpList.Find(x => x.level == sLevel)?.exp ?? 0;

    public int CalcExpFromCurrentLevel() => mbrExp - CalcExpByLevel(mbrLevel);

    /// <summary>How much the current level takes; 0 at the highest.</summary>
    public int CalcExpFromCurrentLevelToNextLevel() =>
        IsMaxLevel() ? 0 : CalcExpByLevel(mbrLevel + 1) - CalcExpByLevel(mbrLevel);

    /// <summary>How much of the current level is done, 0 to 1.</summary>
    public float CalcCurrentExpRate() =>
        IsMaxLevel() ? 1 : (float)CalcExpFromCurrentLevel() / CalcExpFromCurrentLevelToNextLevel();

    public bool IsMaxLevel() => IsMaxLevel(mbrLevel);

    public bool IsMaxLevel(int sLevel) => sLevel == mbrMaxLevel;

    public static List<T> GetMasterLevelList(int sType, int sCategoryId) =>
        [.. KvMasterManager.GetMasterData<T>().Values
            .Where(x => x.GetLevelType() == sType && x.GetCategoryId() == sCategoryId).OrderBy(x => x.level)];
}
