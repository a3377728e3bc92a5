namespace Troupe.Client;

/// <summary>What the screen of an appeal time that lasts for a number of lives is given.</summary>
public abstract class KvEventLimitedAppealTimeData(KvResponseEventLimitedAppealTime pBeforeAppealTime,
    KvResponseEventLimitedAppealTime pAfterAppealTime, KvScreenDef.eSCREENPATHTYPE eNextScreen, KvDef.eEVENT_STAGE_TYPE eStageType)
{
    public readonly KvResponseEventLimitedAppealTime beforeAppealTime = pBeforeAppealTime, afterAppealTime = pAfterAppealTime;
    public readonly KvScreenDef.eSCREENPATHTYPE nextScreen = eNextScreen;
    public readonly KvDef.eEVENT_STAGE_TYPE stageType = eStageType;

    public abstract string GetBgImagePath();

    public abstract KvMasterEventFocusCard GetRandomFocusCard();

    public abstract void RequestResetAppealTime();

    /// <summary>Says for how many lives and whole minutes it holds.</summary>
    public string GetAddAppealTime() => KvLocalizeManager.Format(
        KvLocalizeCode.c_EVENT__ADDITIONAL_LIMITED_COUNT_APPEAL_TIME, afterAppealTime.liveCount, afterAppealTime.durationSeconds / 60);
}
