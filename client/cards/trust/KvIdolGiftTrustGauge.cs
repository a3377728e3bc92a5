namespace Troupe.Client;

/// <summary>An idol's trust, and beside it what a gift would make of it. The idol herself is left as she is.</summary>
public class KvIdolGiftTrustGauge : Component
{
    [Set] public KvUIGauge currentExpGauge, upperExpGauge;
    [Set] public Text expText, currentTrustLevel, nextTrustLevel;

    private KvUserCharacter baseUserCharacter;
    private int currentLv, nextLevelExp, remainderExp;

    /// <summary>What the last preview would waste beyond the highest level.</summary>
    public int RemainderExp => remainderExp;

    public bool IsTrustLevelMax() => nextLevelExp == 0;

    public void Initialize(KvUserCharacter pUserCharacter)
    {
        baseUserCharacter = pUserCharacter;
        currentLv = pUserCharacter.GetTrustLevel();
        nextLevelExp = pUserCharacter.CalculateNextTrustLevelExp();
        currentTrustLevel.Content = nextTrustLevel.Content = $"{currentLv}";
        currentExpGauge.ShowExp(expText, pUserCharacter.CalculateCurrentTrustExp(), nextLevelExp);
        upperExpGauge.UpdateGauge(0);
    }

    public void UpdateTrustExp(int exp)
    {
        var preview = baseUserCharacter.Clone();
        preview.AcquireTrustExp(exp, out remainderExp);
        int level = preview.GetTrustLevel();
        nextLevelExp = preview.CalculateNextTrustLevelExp();
        nextTrustLevel.Content = $"{level}";
        upperExpGauge.ShowExp(expText, preview.CalculateCurrentTrustExp(), nextLevelExp);
        // At the top the gauge is that of the level before, filled up.
        currentExpGauge.gaugeFill.Active = level == (IsTrustLevelMax() ? currentLv + 1 : currentLv);
    }
}
