namespace Troupe.Engine;

/// <summary>Shines along its z axis on everything with volume, from as far as the sun. The first one that is on counts.</summary>
public sealed class Light : Component
{
    private static readonly List<Light> Shining = [];
    private Color color = Color.White, shade = Color.Parse("#a99be6");

    [Set] public Color Color { get => color; set { color = value; Renderer.Touch(); } }

    /// <summary>What is left of white where the light does not reach.</summary>
    [Set] public Color Shade { get => shade; set { shade = value; Renderer.Touch(); } }

    internal static Light? First => Shining.Count > 0 ? Shining[0] : null;

    /// <summary>Its way through the world.</summary>
    internal Vector3 Way => Vector3.Normalize(Vector3.TransformNormal(Vector3.UnitZ, Object.SettledWorld));

    protected override void OnEnabled() => Shining.Add(this);

    protected override void OnDisabled() => Shining.Remove(this);
}
