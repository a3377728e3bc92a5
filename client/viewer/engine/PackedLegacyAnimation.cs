namespace ModelViewEngine.Controller;

/// <summary>Clips that play together, each on a layer of its own: body and face, say.</summary>
public readonly struct PackedLegacyAnimation(IEnumerable<Clip> animClips)
{
    public Clip[] AnimClips { get; } = [.. animClips];
}
