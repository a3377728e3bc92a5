namespace Troupe.Server;

/// <content>The stories that the player has, by their dramas' ids.</content>
public sealed partial class Player
{
    /// <summary>Seen to their end, or skipped.</summary>
    public List<int> ReadDramas { get; init; } = [];

    /// <summary>Opened with items, or by what she has reached.</summary>
    public List<int> BoughtDramas { get; init; } = [];

    public List<int> HeardVoiceDramas { get; init; } = [];

    /// <summary>When the last story played on the way home; before the first one, when the player first came there.</summary>
    public long LoginDramaAt { get; set; }
}
