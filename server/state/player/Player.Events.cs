namespace Troupe.Server;

/// <content>Marathons and dramas on stage.</content>
public sealed partial class Player
{
    /// <summary>By event: the last time that she entered it. Ask <see cref="Marathons.ProgressOf"/> for the one that counts.</summary>
    public Dictionary<int, EventProgress> Events { get; init; } = [];

    /// <summary>The number of the last day whose gratuities she has fetched.</summary>
    public int GratuitiesReceivedOn { get; set; }
}
