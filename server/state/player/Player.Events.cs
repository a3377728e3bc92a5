using Troupe.World;

namespace Troupe.Server;

/// <content>Marathons and dramas on stage.</content>
public sealed partial class Player
{
    /// <summary>Her progress by event, maybe in an earlier round: <see cref="Marathons.ProgressOf"/> gives the present one.</summary>
    public Dictionary<int, EventProgress> Events { get; init; } = [];

    /// <summary>The number of the day on which she last followed each banner of an attraction, by its link.</summary>
    public Dictionary<string, int> Outings { get; init; } = [];

    internal void GoTo(string link, long now) => Outings[link] = Calendar.Days.At(now).Number;

    internal bool HasGoneTo(string link, long now) => Outings.GetValueOrDefault(link) == Calendar.Days.At(now).Number;

    /// <summary>The number of the last day whose gratuities she has fetched.</summary>
    public int GratuitiesReceivedOn { get; set; }
}
