namespace Troupe.Engine;

/// <summary>A state of a <see cref="StatePlayer"/>: its clip, and what follows; without a follower it stays at its end.</summary>
public sealed class PlayerState
{
    public string Name = "";
    public Clip? Clip;
    public string? Next;
}
