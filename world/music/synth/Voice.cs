namespace Troupe.World.Music;

/// <summary>A sound that is being made, a few samples at a time.</summary>
internal abstract class Voice
{
    /// <summary>Adds the next samples to both sides; false once it has ended. At most <see cref="Mixer.Block"/> at a time.</summary>
    public abstract bool Add(Span<float> left, Span<float> right);
}
