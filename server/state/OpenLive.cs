using Troupe.Client;

namespace Troupe.Server;

/// <summary>A live that was started and has no result yet. A player has at most one of each kind.</summary>
/// <param name="TargetId">The main quest, the agency live or the marathon; 0 for a live that cannot be resumed.</param>
public sealed record OpenLive(KvDef.eLIVE_TYPE Kind, int TargetId, int SongDifficultyId, ulong DeckId)
{
    /// <summary>One of the <see cref="Producers"/>; 0 for nobody.</summary>
    public uint GuestId { get; init; }
}
