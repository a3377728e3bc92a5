using Troupe.Client;

namespace Troupe.Server;

public sealed partial class EventRun
{
    /// <summary>The stage of the week <see cref="StageWeek"/>; its status is -1 if there is none.</summary>
    public KvResponseEventStageInfo Challenge { get; set; } = new();

    /// <inheritdoc cref="Challenge"/>
    public KvResponseEventStageInfo Encore { get; set; } = new();
}
