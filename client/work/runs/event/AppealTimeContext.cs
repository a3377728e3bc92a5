namespace Kv.Work;

/// <summary>The appeal time as a run knows it.</summary>
public sealed class AppealTimeContext(KvResponseEventAppealTime? appealTime) : ISubContext
{
    public KvResponseEventAppealTime? AppealTime { get; set; } = appealTime;

    /// <summary>Null unless it gives a bonus now.</summary>
    public KvResponseEventAppealTime? ValidAppealTime =>
        AppealTime is { totalAdditionalPercent: not 0, endAt: > 0 } held && KvDef.GetCurrentClientTime() < held.endAt ? held : null;
}
