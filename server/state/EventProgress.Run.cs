using Troupe.Client;

namespace Troupe.Server;

/// <content>The run in progress, and the appeal time.</content>
public sealed partial class EventProgress
{
    public EventRun? Run { get; set; }

    /// <summary>The latest one; it may be over.</summary>
    public KvResponseEventAppealTime AppealTime { get; set; } = new();

    /// <summary>When it was granted, until the player has seen its announcement; else 0.</summary>
    public long AppealTimeGrantedAt { get; set; }
}
