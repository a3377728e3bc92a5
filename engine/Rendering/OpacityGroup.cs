namespace Troupe.Engine;

/// <summary>
/// Fades everything on and below its object as if it were one picture, can draw it through a shader, and can close it to
/// the pointer.
/// </summary>
public sealed class OpacityGroup : Component
{
    private float alpha = 1;
    private Material? material;
    private DrawOrder.Fade? fade;

    [Set] public float Alpha { get => alpha; set { if (alpha != value) { alpha = value; Renderer.Touch(); } } }

    /// <summary>Draws the group's picture, for example without colours.</summary>
    [Set] public Material? Material { get => material; set { material = value; Renderer.Touch(); } }

    [Set] public bool TakesPointer { get; set; } = true;

    /// <summary>This group within the one above it, the same as long as that one is.</summary>
    internal DrawOrder.Fade Below(DrawOrder.Fade? above) => fade is not null && ReferenceEquals(fade.Above, above) ? fade : fade = new(this, above);
}
