namespace Troupe.Engine;

/// <summary>Shines along its z axis on everything with volume, from as far as the sun. The first one that is on counts.</summary>
public sealed class Light : Component
{
    private static readonly List<Light> Shining = [];
    private static readonly Color Lilac = Color.Parse("#a99be6");
    private Color color = Color.White, shade = Lilac;

    [Set] public Color Color { get => color; set { color = value; Renderer.Touch(); } }

    /// <summary>What is left of white where the light does not reach.</summary>
    [Set] public Color Shade { get => shade; set { shade = value; Renderer.Touch(); } }

    /// <summary>Tells a shader of the light; without one it is white and comes from above and ahead.</summary>
    internal static void Give(Shader shader)
    {
        var light = Shining.Count > 0 ? Shining[0] : null;
        var way = light is null ? new Vector3(0.3f, -0.6f, 0.7f) : Vector3.TransformNormal(Vector3.UnitZ, light.Object.SettledWorld);
        shader.Set("lightWay", new Vector4(Vector3.Normalize(way), 0));
        shader.Set("lightColor", light?.color ?? Color.White);
        shader.Set("shadeColor", light?.shade ?? Lilac);
    }

    protected override void OnEnabled() => Shining.Add(this);

    protected override void OnDisabled() => Shining.Remove(this);
}
