/*
 * Runs the score panel as a state machine that OnFrame moves on: audience, voltage, rank, end.
 * PlayScoreCountProcess stores the inputs, shows zeros and enters the first counting state, and
 * Begin restarts the one valueCounter for each count. SkipScoreCount leaves this path, draws the
 * final values itself and completes after a short wait. Both ways end in Complete, which calls the
 * stored callback.
 */
namespace Troupe.Client;

/// <summary>Counts an event stage's audience with the event's level, then its voltage, and stamps the rank.</summary>
public class KvMarathonEventStageResultScoreUI : Component
{
    /// <summary>
    /// WAIT is the default value, so OnFrame does nothing until a count begins. A skip returns to
    /// it for the time until Complete runs.
    /// </summary>
    public enum ePROCESS_STATE { WAIT, COUNT_AUDIENCE, INIT_VOLTAGE, COUNT_VOLTAGE, INIT_SCORE_RANK, UPDATE_SCORE_RANK, ALL_END }

    /// <summary>How far beyond the highest rank the gauge reaches.</summary>
    public const string c_OVERKILL_CONST = "marathon_overkill_point_upper_limmit";

    private const float c_COUNTER_DURATION = 2, c_EFFECT_SKIP_WAIT_TIME = 0.4f;
    private const float c_GAUGE_UP_PLAY_SE_TIME = 0.03f, c_GAUGE_UP_PLAY_SE_TIME2 = 0.01f;
    private const string c_LEVELUP_ANIM_NAME = "bounce", c_BONUS_ANIM_NAME = "event_result_bonus_get";

    [Set] public Text textAudienceNum, textLiveLevelTitle, textLiveLevel, textVoltageScore;
    [Set] public KvUIGauge gaugeLiveLevel, gaugeVoltage;
    [Set] public ClipPlayer bonusGetIcon, levelUpIcon;
    [Set] public SceneObject levelUpGauge, scoreRankParent;
    [Set] public KvMarathonEventStageResultVoltage voltageRankScale;

    /// <summary>By rank.</summary>
    [Set] public SceneObject[] scoreRankAnimList = [];

    private readonly KvCountSound audienceSound = new(SeCueType.UI_RESULT_002, c_GAUGE_UP_PLAY_SE_TIME),
        voltageSound = new(SeCueType.UI_RESULT_003, c_GAUGE_UP_PLAY_SE_TIME2);

    private KvResponseMarathonEventStageResult stageResult;
    private KvMasterMarathonQuest marathonQuest;
    private KvResponseMarathonUserDataDetail stageBeforeData;
    private KvCountUpLvAndExp<KvMasterMarathonLevel> marathonLevelAndExp;
    private KvFromToValue valueCounter = new();
    private ClipPlayer? rankAnim;
    private ePROCESS_STATE currentState;
    private int maxVoltageScore;
    private Action? onCompleteCount;

    private int TotalScore => stageResult.result.totalScore;

    /// <summary>
    /// The audience is the event experience gained: 1200 before and 1500 after the stage make 300.
    /// </summary>
    private int Audience => stageResult.user.marathon.exp - stageBeforeData.exp;

    public KvDef.eVOLTAGE_RANK GetScoreRank(int sScore) => KvStageAppeal.RankOf(sScore, marathonQuest);

    /// <summary>
    /// The score at which the voltage gauge is full. With an SS minimum of 10000 and a constant of
    /// 2000 it is 12000; a missing or negative constant adds nothing.
    /// </summary>
    public int CalcMaxVoltageScore() => marathonQuest.rankSsMinScore + Math.Max(KvAPIManager.FindConst(c_OVERKILL_CONST) ?? 0, 0);

    /// <param name="onComplete">Runs once, when the rank stands.</param>
    public void PlayScoreCountProcess(string liveLevelTitle, KvResponseMarathonEventStageResult stageResult,
        KvMasterMarathonQuest marathonQuest, KvResponseMarathonUserDataDetail stageBeforeData, Action onComplete)
    {
        this.stageResult = stageResult;
        this.marathonQuest = marathonQuest;
        this.stageBeforeData = stageBeforeData;
        onCompleteCount = onComplete;
        textLiveLevelTitle.Content = liveLevelTitle;
        // Reads the marathonQuest field, so that is set first. The rank marks and the gauge both
        // use this maximum, which keeps them on one scale.
        maxVoltageScore = CalcMaxVoltageScore();
        voltageRankScale.UpdateRankScalePosition(marathonQuest, maxVoltageScore);
        // Must stand before ShowAudience is called, which takes the level and its gauge from here.
        marathonLevelAndExp = new(new KvLvAndExp<KvMasterMarathonLevel>(stageBeforeData.exp, KvStage.Detail.marathon.levelSetId, 0, 0),
            stageResult.user.marathon.exp, c_COUNTER_DURATION);
        ShowAudience(0);
        ShowVoltage(0);
        Begin(ePROCESS_STATE.COUNT_AUDIENCE, Audience);
    }

    /// <summary>Shows everything at its end, and completes a moment later, lest a second tap leave the panel unread.</summary>
    public void SkipScoreCount()
    {
        // Also ignores a further tap during the wait after a skip, so that Complete is not
        // scheduled twice.
        if (currentState is ePROCESS_STATE.WAIT or ePROCESS_STATE.ALL_END) return;
        currentState = ePROCESS_STATE.WAIT;
        marathonLevelAndExp.Skip();
        ShowAudience(Audience);
        ShowVoltage(TotalScore);
        levelUpGauge.Active = false;
        if (stageResult.user.marathon.level > stageBeforeData.level) ShowAtEnd(levelUpIcon, c_LEVELUP_ANIM_NAME);
        CreateRank();
        if (GetScoreRank(TotalScore) == KvDef.eVOLTAGE_RANK.SS) ShowAtEnd(bonusGetIcon, c_BONUS_ANIM_NAME);
        // Bound to the component's lifetime, so the callback does not run once the panel is gone.
        Observable.Timer(TimeSpan.FromSeconds(c_EFFECT_SKIP_WAIT_TIME)).Subscribe(_ => Complete()).RegisterTo(Lifetime);
    }

    protected override void OnFrame()
    {
        switch (currentState)
        {
            case ePROCESS_STATE.COUNT_AUDIENCE:
                if (marathonLevelAndExp.Progress()) KvRhythmResultEffects.KickLevelUp(levelUpIcon.Object, levelUpGauge);
                valueCounter.Progress();
                audienceSound.Tick();
                ShowAudience(valueCounter.sNow);
                // The level counter decides when this state ends, not valueCounter, though both
                // get the same duration. The next state therefore writes the full audience once
                // more, in case the number was still short of it.
                if (marathonLevelAndExp.IsEnd()) currentState = ePROCESS_STATE.INIT_VOLTAGE;
                break;
            case ePROCESS_STATE.INIT_VOLTAGE:
                ShowAudience(Audience);
                Begin(ePROCESS_STATE.COUNT_VOLTAGE, TotalScore);
                break;
            case ePROCESS_STATE.COUNT_VOLTAGE:
                valueCounter.Progress();
                // The sound stops once the score reaches the end of the gauge, while the number
                // may go on rising.
                if (valueCounter.sNow < maxVoltageScore) voltageSound.Tick();
                ShowVoltage(valueCounter.sNow);
                if (valueCounter.IsEnd()) currentState = ePROCESS_STATE.INIT_SCORE_RANK;
                break;
            case ePROCESS_STATE.INIT_SCORE_RANK:
                CreateRank();
                currentState = ePROCESS_STATE.UPDATE_SCORE_RANK;
                break;
            // The rank was created in the state before, so rankAnim is set here. The bonus mark
            // waits until the rank's clip has ended.
            case ePROCESS_STATE.UPDATE_SCORE_RANK when !rankAnim!.IsPlaying:
                bonusGetIcon.Object.Active = GetScoreRank(TotalScore) == KvDef.eVOLTAGE_RANK.SS;
                Complete();
                break;
        }
    }

    /// <summary>
    /// A fresh counter for each count keeps the voltage from going on at the audience's last value.
    /// </summary>
    private void Begin(ePROCESS_STATE state, int target)
    {
        currentState = state;
        valueCounter = new() { sTo = target, fDuration = c_COUNTER_DURATION };
        valueCounter.Reset();
    }

    private void Complete()
    {
        // Set before the callback, so that OnFrame and a skip find the panel finished whatever the
        // callback does.
        currentState = ePROCESS_STATE.ALL_END;
        onCompleteCount?.Invoke();
    }

    private void CreateRank()
    {
        // A skip while the rank's clip is playing comes here a second time, and must not stamp
        // another rank over the first.
        if (rankAnim != null) return;
        // The rank's enum number is the index, so the list must follow the order of eVOLTAGE_RANK.
        rankAnim = KvDef.Create<ClipPlayer>(scoreRankAnimList[(int)GetScoreRank(TotalScore)], scoreRankParent)!;
        rankAnim.Play();
    }

    private static void ShowAtEnd(ClipPlayer mark, string clip)
    {
        // Turned off before the object is activated, lest activation start a clip by itself. The
        // normalized time of 1 then puts the chosen clip at its end instead of playing it through.
        mark.PlaysAutomatically = false;
        mark.Object.Active = true;
        mark.Play(clip);
        mark[clip]!.NormalizedTime = 1;
    }

    private void ShowAudience(int count)
    {
        // The count fills only the audience text. Level and gauge follow marathonLevelAndExp, so
        // callers move that on first.
        var level = marathonLevelAndExp.GetLvAndExp();
        textAudienceNum.Content = KvStage.Audience(count);
        textLiveLevel.ShowPlain(level.GetLevel());
        gaugeLiveLevel.UpdateGauge(level.CalcCurrentExpRate());
    }

    private void ShowVoltage(int score)
    {
        textVoltageScore.ShowPlain(score);
        // The cast keeps the fraction: 6000 of 12000 gives 0.5, where integer division would give
        // 0.
        gaugeVoltage.UpdateGauge((float)score / maxVoltageScore);
    }
}
