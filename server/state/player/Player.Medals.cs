namespace Troupe.Server;

/// <content>Medals, and the counts that earn them.</content>
public sealed partial class Player
{
    /// <summary>Those that she holds, each with the rank that it came with.</summary>
    public Dictionary<int, int> Medals { get; init; } = [];

    /// <summary>Those whose goal she has reached, whether she has taken them out of the present box or not.</summary>
    public List<int> EarnedMedals { get; init; } = [];

    /// <summary>The two on her profile; 0 is none.</summary>
    public int[] WornMedals { get; set; } = [0, 0];

    /// <summary>How often she has done each deed in all.</summary>
    public Dictionary<string, int> Deeds { get; init; } = [];
}
