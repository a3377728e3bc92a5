using Troupe.Client;

namespace Troupe.Server;

/// <summary>How far a player has come in one week's board game, kept as the client is told it.</summary>
public sealed class SugorokuProgress
{
    /// <summary>Of <see cref="World.Calendar.Boards"/>.</summary>
    public int Round { get; init; }

    public List<KvResponseBirthdaySugorokuMap> Maps { get; init; } = [];

    /// <summary>Those who have walked or were given a ticket.</summary>
    public List<KvResponseBirthdaySugorokuAttendantCharacter> Attendants { get; init; } = [];
}
