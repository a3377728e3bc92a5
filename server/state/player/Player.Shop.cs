namespace Troupe.Server;

/// <content>Missions, and what the player has bought and traded.</content>
public sealed partial class Player
{
    /// <summary>By the mission's row.</summary>
    public Dictionary<int, MissionProgress> Missions { get; init; } = [];

    /// <summary>Missions that are cleared, of which the client has not been told.</summary>
    public List<int> UnannouncedMissions { get; init; } = [];

    /// <summary>The number of the last day that counted as a login.</summary>
    public int? AttendedDay { get; set; }

    /// <summary>When the player last came back after a long time; 0 for never.</summary>
    public long CameBackAt { get; set; }

    /// <summary>By offer and by pack.</summary>
    public Dictionary<int, Tally> Trades { get; init; } = [];

    public Dictionary<int, Tally> Packs { get; init; } = [];

    /// <summary>The round of gachas in which the premium coins were earned.</summary>
    public int? PremiumCoinRound { get; set; }

    /// <summary>All that were ever credited: the store may send a receipt again at any time.</summary>
    public List<Order> Orders { get; init; } = [];

    /// <summary>Unix seconds of the date's midnight in UTC.</summary>
    public long? Birthday { get; set; }

    public List<string> SupporterNames { get; init; } = [];
}
