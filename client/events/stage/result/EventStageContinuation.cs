/*
 * Counts the total score from its value before the attempt to the one after it, beside a clock
 * that runs to the result's end time.
 */
namespace Troupe.Client;

/// <summary>After an attempt that fell short: how far the voltage has come, and how much time is left.</summary>
public class EventStageContinuation : KvStagePanel
{
    private const float GaugeUpPlaySeTime = 0.04f;

    [Set] public KvStageVoltage voltage;
    [Set] public KvStageClock limitTimeText;

    public void Init(KvChallengeStageDataSet dataSet, Sprite? focusIdol, Observable<Unit>? clickSource)
    {
        Fill(dataSet, focusIdol, dataSet.FindFocusCardWord(false), clickSource);
        limitTimeText.Show(dataSet.Result.stageData);
        ShowVoltage(dataSet.stageData.totalScore);
    }

    protected override Task CountAll(CancellationToken ct) => Count(stageDataSet.stageData.totalScore,
        stageDataSet.Result.stageData.totalScore, ShowVoltage, new KvCountSound(SeCueType.UI_RESULT_003, GaugeUpPlaySeTime), ct);

    private void ShowVoltage(int score)
    {
        // Counting scores rather than percents lets the missing part change too: 250 of 1000 shows
        // 25 percent and 750 missing.
        var stage = stageDataSet.Result.stageData;
        voltage.Show(KvStageVoltage.PercentOf(score, stage), stage.stage.requiringScore - score);
    }

    protected override void OnPaused(bool paused)
    {
        // Acts only on the return from a pause, while this panel is enabled.
        if (!paused && IsActiveAndEnabled) KvStage.CheckServer();
    }
}
