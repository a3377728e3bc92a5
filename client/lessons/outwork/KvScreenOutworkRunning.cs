namespace Troupe.Client;

/// <summary>A job that cards are away on.</summary>
public record KvScreenOutworkRunning(KvMasterOutwork data, KvResponseOutworkStart response)
{
    /// <summary>By the server's clock; 0 or less when the time is up.</summary>
    public long RemainingSeconds => response.startedAt + data.DurationSeconds - KvDef.GetCurrentClientTime();
}
