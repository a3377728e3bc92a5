using static Troupe.Client.KvDef;

namespace Troupe.Server;

public sealed partial class EventProgress
{
    /// <summary>How many stages of a kind she has cleared. A kind is missing until she has met one, and its rules.</summary>
    public Dictionary<eEVENT_STAGE_TYPE, int> ClearedStages { get; init; } = [];
}
