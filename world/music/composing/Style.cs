namespace Troupe.World.Music;

/// <summary>How a kind of song is played: who is in the band, and what the drums do in quiet, middle and full passages.</summary>
internal sealed record Style
{
    public required DrumKit Kit { get; init; }

    /// <summary>For each level what each drum plays: x, X louder, o softer, "," hardly.</summary>
    public required (Drum Drum, string Pattern)[][] Drums { get; init; }
    public required Player[] Band { get; init; }
    public required IInstrument Lead { get; init; }

    /// <summary>What doubles the singers in choruses.</summary>
    public IInstrument Double { get; init; } = Instruments.Glockenspiel;
    public IEffect[] LeadEffects { get; init; } = [];
    public double Swing { get; init; }
    public double RoomSeconds { get; init; } = 1.5;

    /// <summary>Whether the drummer also claps what the song's charts lean on.</summary>
    public bool HasClaps { get; init; }

    /// <summary>Whether the hall shouts with the band.</summary>
    public bool HasCalls { get; init; }
}
