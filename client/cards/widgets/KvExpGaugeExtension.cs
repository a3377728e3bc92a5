namespace Troupe.Client;

/// <summary>How experience reads wherever it is shown.</summary>
public static class KvExpGaugeExtension
{
    /// <param name="sSpan">What the level takes; 0 at the highest, where the gauge is full and says so.</param>
    public static void ShowExp(this KvUIGauge pGauge, Text pText, int sWithinLevel, int sSpan)
    {
        pGauge.UpdateGauge(sSpan < 1 ? 1 : (float)sWithinLevel / sSpan);
        pText.Content = sSpan < 1 ? KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__MAX) : $"{sWithinLevel}/{sSpan}";
    }
}
