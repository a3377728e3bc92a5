namespace Troupe.World.Figures;

/// <summary>How a chain moves, at 60 steps a second.</summary>
/// <param name="Stiffness">The pull towards its rest, as a share of a bone's length.</param>
/// <param name="Weight">The pull downwards, likewise.</param>
/// <param name="Drag">The share of its movement that a step takes away.</param>
/// <param name="Radius">How far it stays from the body, in metres.</param>
internal sealed record Swing(float Stiffness, float Weight, float Drag, float Radius)
{
    public static readonly Swing Skirt = new(0.075f, 0.002f, 0.11f, 0.03f);
    public static readonly Swing LooseHair = new(0.036f, 0.012f, 0.14f, 0.02f);
    public static readonly Swing Tail = new(0.06f, 0.012f, 0.11f, 0.025f);

    /// <summary>Ears and stray hairs stand up and only quiver.</summary>
    public static readonly Swing Spring = new(0.2f, 0, 0.2f, 0.005f);
}
