namespace Troupe.Client;

/// <summary>How near a stage is to being cleared: a gauge, the percent, and what is missing.</summary>
public class KvStageVoltage : Component
{
    [Set] public KvUIGauge voltageGauge;
    [Set] public Text voltageText, restVoltageText;

    /// <summary>Whole percent, at most 100.</summary>
    public static int PercentOf(int sScore, KvResponseEventStageInfo pStage) =>
        (int)Math.Min(100L * sScore / Math.Max(pStage.stage.requiringScore, 1), 100);

    public void Show(KvResponseEventStageInfo pStage) =>
        Show(PercentOf(pStage.totalScore, pStage), pStage.stage.requiringScore - pStage.totalScore);

    /// <param name="sRest">Null says nothing of it.</param>
    public void Show(float fPercent, int? sRest)
    {
        voltageGauge.UpdateGauge(fPercent / 100);
        voltageText.Content = KvLocalizeManager.Format(KvLocalizeCode.c_COMMON__PERCENTAGE, (int)fPercent);
        restVoltageText.Content = sRest is { } rest ? KvStage.RestVoltage(rest) : "";
    }
}
