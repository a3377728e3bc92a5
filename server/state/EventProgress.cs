using Troupe.Client;

namespace Troupe.Server;

/// <summary>How far a player has come in one holding of an event. Whatever is kept here starts afresh when the event comes round.</summary>
public sealed partial class EventProgress
{
    public const int NoLive = -1;

    /// <summary>Of the calendar's events.</summary>
    public int Round { get; init; }

    /// <summary>They grow by <see cref="Marathons.AddPoints"/> alone, which pays what they earn.</summary>
    public int Points { get; set; }

    public int Exp { get; set; }

    public List<int> ClearedQuests { get; init; } = [];

    /// <summary>The repeating rewards that she has drawn, in order.</summary>
    public List<KvResponseEventIteratingPointReward> Repeats { get; init; } = [];

    /// <summary>The row of the level at which an event live waits for her; playing it uses it up.</summary>
    public int LiveLevelId { get; set; } = NoLive;

    public bool HasReadRules { get; set; }

    public bool HasRankingReward { get; set; }

    /// <summary>The awards have been asked for. Only who saw them to their end comes back to the event's top from there.</summary>
    public bool HasBegunAwards { get; set; }

    public bool HasAttendedAwards { get; set; }
}
