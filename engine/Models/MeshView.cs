namespace Troupe.Engine;

/// <summary>
/// Shows a mesh with volume, where its object stands or, with bones, as they pull it. Cameras draw it below everything
/// flat, into a <see cref="RenderTexture"/> with depth.
/// </summary>
public sealed class MeshView : Component
{
    internal static readonly List<MeshView> Shown = [];
    private Mesh? mesh;
    private Material? material;

    [Set] public Mesh? Mesh { get => mesh; set { mesh = value; Renderer.Touch(); } }

    /// <summary>Its texture "picture" and its colour "tint" are what the built-in shader Solid asks for.</summary>
    [Set] public Material? Material { get => material; set { material = value; Renderer.Touch(); } }

    /// <summary>By the numbers in the vertices; empty for a mesh that moves as one.</summary>
    [Set] public List<SceneObject> Bones { get; set; } = [];

    protected override void OnEnabled() => Shown.Add(this);

    protected override void OnDisabled() => Shown.Remove(this);

    /// <summary>Where the bones take the mesh.</summary>
    internal ReadOnlySpan<Matrix4x4> Pose(Span<Matrix4x4> room)
    {
        if (Bones.Count == 0)
        {
            room[0] = Object.SettledWorld;
            return room[..1];
        }
        var toBones = mesh!.ToBones;
        int count = Math.Min(toBones.Length, Math.Min(Bones.Count, room.Length));
        for (int i = 0; i < count; i++) room[i] = toBones[i] * Bones[i].SettledWorld;
        return room[..count];
    }
}
