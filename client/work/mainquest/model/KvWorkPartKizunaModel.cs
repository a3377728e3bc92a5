namespace Troupe.Client;

/// <summary>The bond of two idols in a run, on a copy of the player's.</summary>
public class KvWorkPartKizunaModel
{
    public const int c_MIN_KIZUNA_PERFORMANCE_LEVEL = 2;

    [Set] private int mbrInitialKizunaExp, mbrAcquireKizunaExpTotal, mbrAcquireKizunaExpNext;
    [Set] private bool mbrIsPerformance, mbrIsLevelUpped;

    private KvWorkPartIdolModel mbrIdolModel1, mbrIdolModel2;
    private KvKizunaSet mbrKizunaSet;

    public void Initialize(KvKizunaSet pKizunaSet, KvWorkPartIdolModel pIdolModel1, KvWorkPartIdolModel pIdolModel2)
    {
        mbrInitialKizunaExp = pKizunaSet.GetUserData().GetExp();
        Reload(pKizunaSet, pIdolModel1, pIdolModel2);
    }

    public void Reload(KvKizunaSet pKizunaSet, KvWorkPartIdolModel pIdolModel1, KvWorkPartIdolModel pIdolModel2)
    {
        mbrKizunaSet = pKizunaSet;
        mbrIdolModel1 = pIdolModel1;
        mbrIdolModel2 = pIdolModel2;
        pKizunaSet.UseCloneData();
        // Only what the copy lacks: after the run's end the player's tables hold its gains already.
        GetUserKizuna().AcquireExp(Math.Max(0, mbrInitialKizunaExp + mbrAcquireKizunaExpTotal - GetUserKizuna().GetExp()));
        pKizunaSet.SetIsPerformance(mbrIsPerformance);
        ShowGainInSet();
    }

    /// <returns>The level rose.</returns>
    public bool AcquireKizunaExp()
    {
        bool rose = GetUserKizuna().AcquireExp(mbrAcquireKizunaExpNext);
        mbrIsLevelUpped |= rose;
        (mbrAcquireKizunaExpTotal, mbrAcquireKizunaExpNext) = (mbrAcquireKizunaExpTotal + mbrAcquireKizunaExpNext, 0);
        ShowGainInSet();
        return rose;
    }

    private void ShowGainInSet() =>
        mbrKizunaSet.SetUppedExp(Math.Min(mbrAcquireKizunaExpTotal, GetUserKizuna().CalcMaxLevelExp() - mbrInitialKizunaExp));

    /// <summary>They are close enough, and have worked as a pair in this run.</summary>
    public bool IsPerformancePossible() => GetUserKizuna().GetLevel() >= c_MIN_KIZUNA_PERFORMANCE_LEVEL && mbrAcquireKizunaExpTotal > 0;

    public void SetIsPerformance(bool bIsPerformance) => mbrKizunaSet.SetIsPerformance(mbrIsPerformance = bIsPerformance);

    public void SetAcquireKizunaExpNext(int sExp) => mbrAcquireKizunaExpNext = sExp;

    public void Reset() => mbrAcquireKizunaExpNext = 0;

    public bool Contains(KvWorkPartIdolModel pIdolModel) => pIdolModel == mbrIdolModel1 || pIdolModel == mbrIdolModel2;

    public bool Validate() => mbrAcquireKizunaExpTotal >= 0 && mbrAcquireKizunaExpNext >= 0;

    /// <summary>The one who stands later in the deck.</summary>
    public KvWorkPartIdolModel GetIdolModel1() => mbrIdolModel1;

    public KvWorkPartIdolModel GetIdolModel2() => mbrIdolModel2;

    public KvUserKizuna GetUserKizuna() => mbrKizunaSet.GetUserData();

    public KvKizunaSet GetKizunaSet() => mbrKizunaSet;

    public int GetAcquireKizunaExpTotal() => mbrAcquireKizunaExpTotal;

    public int GetAcquireKizunaExpNext() => mbrAcquireKizunaExpNext;

    /// <summary>This pair will perform its bond in the live.</summary>
    public bool GetIsPerformance() => mbrIsPerformance;

    /// <summary>In any week of the run.</summary>
    public bool GetIsLevelUpped() => mbrIsLevelUpped;
}
