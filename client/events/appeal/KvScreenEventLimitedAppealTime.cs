namespace Troupe.Client;

/// <summary>Announces an appeal time that lasts for a number of lives. No event of today has one.</summary>
public class KvScreenEventLimitedAppealTime : KvScreenAppealTimeBase
{
    private static readonly KvHandover<KvEventLimitedAppealTimeData?> s_input = new();

    private KvEventLimitedAppealTimeData data;

    public static void SetInputParam(KvEventLimitedAppealTimeData data) => s_input.Leave(data);

    /// <summary>One is waiting to be announced.</summary>
    public static bool IsElectedAppealTime() => s_input.Peek() is not null;

    protected override string GetBgImagePath() => data.GetBgImagePath();

    protected override KvMasterCardCostume? DrawFocusCostume() => KvAppealTimeShow.CostumeOf(data.GetRandomFocusCard());

    protected override void PlayFinish(KvAppealTimeShow pShow) =>
        pShow.PlayFinish(data.beforeAppealTime, data.afterAppealTime, data.GetAddAppealTime());

    protected override void RequestResetAppealTime() => data.RequestResetAppealTime();

    protected override void OnCreated()
    {
        data = s_input.Take()!;
        base.OnCreated();
    }
}
