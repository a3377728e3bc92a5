using Troupe.Client;

namespace Troupe.Server;

public sealed partial class EventRun
{
    /// <summary>Those of the week <see cref="StageWeek"/>; without one their status is -1.</summary>
    public KvResponseEventStageInfo Challenge { get; set; } = new();

    /// <inheritdoc cref="Challenge"/>
    public KvResponseEventStageInfo Encore { get; set; } = new();
}
