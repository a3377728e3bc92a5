namespace Troupe.Client;

/// <summary>How far a run has come, and what the server has planned for its weeks.</summary>
public class KvWorkPartQuestModel
{
    [Set] private KvResponseWorkStart mbrResponseWorkStart;
    [Set] private KvResponseMarathonChallengeStage? mbrResponseChallengeStage;
    [Set] private KvResponseCycleChallengeStagePost? mbrResponseChallengeStageCycle;
    [Set] private bool mbrIsChallenging, mbrIsCompleted;
    [Set] private int mbrRemainigWeeks;
    [Set] private KvDef.eEVENT_STAGE_TYPE mbrRecentStageType;

    private KvMasterQuest mbrMstQuest;

    public void Initialize(KvResponseWorkStart pResponseWorkStart, KvWorkPartInputParam pWorkParam)
    {
        Reload(pWorkParam);
        mbrResponseWorkStart = pResponseWorkStart;
        mbrRemainigWeeks = mbrMstQuest.weeksCount;
    }

    public void Reload(KvWorkPartInputParam pWorkParam) => mbrMstQuest = pWorkParam.FindMastereQuest()!;

    /// <summary>From 1; one more than the quest has once it is finished.</summary>
    public int CalcWeekNumber() => mbrMstQuest.weeksCount - mbrRemainigWeeks + 1;

    public void ToNextWeek() => mbrRemainigWeeks--;

    public bool IsFinished() => mbrRemainigWeeks < 1;

    /// <summary>Something can be won this week, so the server must hear of it.</summary>
    public bool IsReservedWeek() => GetCurrentReservedWeekParam() is { hasRewards: true } week && IsWhole(week);

    public bool IsChallengeWeek() => GetCurrentReservedWeekParam() is { hasChallenge: true } week && IsWhole(week);

    /// <summary>The present week has a plan.</summary>
    public bool Validate() => mbrResponseWorkStart is not null && GetCurrentReservedWeekParam() is not null;

    /// <summary>There is a plan that can be played for each of so many weeks, and the run stands within them.</summary>
    public bool Covers(int sWeeks) => mbrRemainigWeeks >= 0 && mbrRemainigWeeks <= sWeeks && Enumerable.Range(1, sWeeks)
        .All(number => mbrResponseWorkStart.reservedWeeks.Find(week => week.weekNum == number) is { } week && IsWhole(week));

    private static bool IsWhole(KvResponseWorkStartReservedWeek week) =>
        week.feelings.Count == KvScreenWorkGroup.c_IDOL_NUM && week.assignments.Count == KvScreenWorkGroup.c_WORK_NUM;

    public KvResponseWorkStartReservedWeek? GetCurrentReservedWeekParam() =>
        mbrResponseWorkStart.reservedWeeks.Find(week => week.weekNum == CalcWeekNumber());

    public KvResponseWorkStart GetResponseWorkStart() => mbrResponseWorkStart;

    public KvResponseMarathonChallengeStage? GetResponseChallengeStageMarathon() => mbrResponseChallengeStage;

    public KvResponseCycleChallengeStagePost? GetResponseChallengeStageCycle() => mbrResponseChallengeStageCycle;

    public bool GetIsChallenging() => mbrIsChallenging;

    /// <summary>The server has heard of the run's end.</summary>
    public bool GetIsCompleted() => mbrIsCompleted;

    /// <summary>The present week included.</summary>
    public int GetRemainigWeeks() => mbrRemainigWeeks;

    public KvDef.eEVENT_STAGE_TYPE GetRecentStageType() => mbrRecentStageType;

    public KvMasterQuest GetMstQuest() => mbrMstQuest;

    public void SetRemainigWeeks(int sWeeks) => mbrRemainigWeeks = sWeeks;

    public void SetIsChallenging(bool bIsChallenging) => mbrIsChallenging = bIsChallenging;

    public void SetIsCompleted(bool bIsCompleted) => mbrIsCompleted = bIsCompleted;

    public void SetRecentStageType(KvDef.eEVENT_STAGE_TYPE eType) => mbrRecentStageType = eType;

    public void SetResponseChallengeStageMarathon(KvResponseMarathonChallengeStage pResponse) => mbrResponseChallengeStage = pResponse;

    public void SetResponseChallengeStageCycle(KvResponseCycleChallengeStagePost pResponse) => mbrResponseChallengeStageCycle = pResponse;
}
