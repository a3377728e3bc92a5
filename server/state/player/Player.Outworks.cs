using Troupe.Client;

namespace Troupe.Server;

/// <content>The cards that are away on jobs.</content>
public sealed partial class Player
{
    public List<KvResponseOutworkStart> Outworks { get; init; } = [];

    /// <summary>How often each job was begun, by day.</summary>
    public Dictionary<int, Tally> OutworkRuns { get; init; } = [];
}
