namespace Troupe.Engine;

/// <summary>What a sheet is written from: samples from -1 to 1 at 48 kHz, one or two interleaved channels.</summary>
public sealed record CueSource(string Name, int Id, float[] Samples, int Channels = 1)
{
    /// <summary>The sample at which a loop begins again; the whole cue unless set.</summary>
    public int LoopStart { get; init; }

    /// <summary>Bits a second; speech and effects sound well at 48,000, music at 128,000.</summary>
    public int BitRate { get; init; } = 64_000;
}
