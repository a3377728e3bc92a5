/*
 * Counts audience, event level and voltage in turn for a cleared stage. Init shows the starting
 * values and CountAll runs to those of the result. The level's progress is kept in the data set,
 * which this panel starts, steps and skips, reading it back through ShowLevel.
 */
namespace Troupe.Client;

/// <summary>After a cleared stage: the audience that was won, the event's level, the voltage.</summary>
public class EventStageCompletionScore : KvStagePanel
{
    private const float SpectatorsGaugeUpPlaySeTime = 0.03f, VoltageGaugeUpPlaySeTime = 0.01f;

    [Set] public Text spectatorsNumText, liveLevelTitle, liveLevelText;
    [Set] public ClipPlayer levelUpAnim;
    [Set] public KvUIGauge liveLevelExpGauge;
    [Set] public KvStageVoltage voltage;

    /// <param name="levelName">What this kind of event calls its level.</param>
    public void Init(KvChallengeStageDataSet dataSet, Sprite? focusIdol, string levelName, Observable<Unit>? clickSource)
    {
        Fill(dataSet, focusIdol, dataSet.FindFocusCardWord(true), clickSource);
        liveLevelTitle.Content = levelName;
        // Must precede ShowLevel, which reads the progress prepared here.
        dataSet.InitLevelAndExp(animTime);
        ShowAudience(0);
        ShowLevel(false);
        ShowVoltage(PercentOf(dataSet.stageData));
    }

    protected override async Task CountAll(CancellationToken ct)
    {
        var after = stageDataSet.Result.stageData;
        await Count(0, after.stage.acquireCompetitionExp, ShowAudience, new(SeCueType.UI_RESULT_002, SpectatorsGaugeUpPlaySeTime), ct);
        // Each call steps the level once and returns whether its end is reached.
        await Count(() =>
        {
            bool hasRisen = stageDataSet.LevelAndExpProgress();
            if (hasRisen) KvUIAudioPlayer.PlaySe(SeCueType.UI_LVUP_001);
            ShowLevel(hasRisen);
            return stageDataSet.IsEndLevelAndExpAnim();
        }, ct);
        // The end state is set after the count, and a rise reported by the skip still plays the
        // animation.
        ShowLevel(stageDataSet.SkipLevelAndExpAnim());
        await Count(PercentOf(stageDataSet.stageData), PercentOf(after), ShowVoltage,
            new(SeCueType.UI_RESULT_003, VoltageGaugeUpPlaySeTime), ct);
    }

    /// <summary>
    /// Scores before and after are measured against the result's required score, so the gauge keeps
    /// one scale: 500 of 2000 is 25.
    /// </summary>
    private int PercentOf(KvResponseEventStageInfo stage) => KvStageVoltage.PercentOf(stage.totalScore, stageDataSet.Result.stageData);

    private void ShowAudience(int count) => spectatorsNumText.Content = KvStage.Audience(count);

    private void ShowVoltage(int percent) => voltage.Show(percent, null);

    private void ShowLevel(bool hasRisen)
    {
        liveLevelText.ShowPlain(stageDataSet.GetLevelAndExpCurrentLevel());
        liveLevelExpGauge.UpdateGauge(stageDataSet.GetLevelAndExpCurrentExpRate());
        if (!hasRisen) return;
        levelUpAnim.Object.Active = true;
        // Rewinds so that a second rise in one count plays from the start.
        levelUpAnim.Rewind();
        levelUpAnim.Play();
    }
}
