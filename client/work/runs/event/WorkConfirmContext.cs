namespace Kv.Work;

/// <summary>What the server last said of an event's run, and how to ask again.</summary>
public sealed class WorkConfirmContext(KvRequestWorkConfirm request, KvResponseWorkConfirm? workConfirm) : ISubContext
{
    /// <summary>The kind of stage that the run is at.</summary>
    public KvDef.eEVENT_STAGE_TYPE EventStageType { get; set; }

    public KvRequestWorkConfirm RequestWorkConfirm { get; } = request;

    /// <summary>Null in a run that was read back: the server may know more than the save.</summary>
    [field: NonSerialized]
    public KvResponseWorkConfirm? WorkConfirm { get; set; } = workConfirm;
}
