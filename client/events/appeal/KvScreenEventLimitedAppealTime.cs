namespace Troupe.Client;

/// <summary>Announces an appeal time that lasts for a number of lives. No event of today has one.</summary>
public class KvScreenEventLimitedAppealTime : KvScreenAppealTimeBase
{
    [OfPlayer] private static KvEventLimitedAppealTimeData? s_APPEAL_TIME_DATA;

    private static KvEventLimitedAppealTimeData Data => s_APPEAL_TIME_DATA!;

    public static void SetInputParam(KvEventLimitedAppealTimeData data) => s_APPEAL_TIME_DATA = data;

    /// <summary>One is waiting to be announced, or is being announced.</summary>
    public static bool IsElectedAppealTime() => s_APPEAL_TIME_DATA is not null;

    protected override string GetBgImagePath() => Data.GetBgImagePath();

    protected override KvMasterCardCostume? DrawFocusCostume() => KvAppealTimeShow.CostumeOf(Data.GetRandomFocusCard());

    protected override void PlayFinish(KvAppealTimeShow pShow) =>
        pShow.PlayFinish(Data.beforeAppealTime, Data.afterAppealTime, Data.GetAddAppealTime());

    protected override void RequestResetAppealTime() => Data.RequestResetAppealTime();

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        s_APPEAL_TIME_DATA = null;
    }
}
