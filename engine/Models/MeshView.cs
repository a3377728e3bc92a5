namespace Troupe.Engine;

/// <summary>
/// Shows a mesh with volume, where its object stands or, with bones, as they pull it. Cameras draw it below everything
/// flat, if they have <see cref="Camera.SeesVolume"/> or a <see cref="RenderTexture"/> with depth.
/// </summary>
public sealed class MeshView : Component
{
    internal static readonly List<MeshView> Shown = [];
    private Mesh? mesh;
    private Material? material, own;
    private Vector2 cell;
    private Extent? bounds;
    private bool usesCoarse;

    /// <summary>In templates "quad" is <see cref="Mesh.Quad"/>.</summary>
    [Set] public Mesh? Mesh { get => mesh; set { mesh = value; Renderer.Touch(); } }

    /// <summary>The same with fewer triangles, on the same bones: for mirrors and slow machines.</summary>
    [Set] public Mesh? CoarseMesh { get; set; }

    [Set] public bool UsesCoarse { get => usesCoarse; set { usesCoarse = value; Renderer.Touch(); } }

    /// <summary>Of a <see cref="ShaderFile"/>, and shared with whoever has the same one. Without one nothing is drawn.</summary>
    [Set] public Material? Material { get => material; set { material = value; Renderer.Touch(); } }

    /// <summary>Its material, replaced at the first call by a copy that nobody else shows and that ends with this component.</summary>
    public Material? OwnMaterial => material is null || ReferenceEquals(material, own) ? material : material = own = material.Copy();

    /// <summary>By the numbers in the vertices; empty for a mesh that moves as one.</summary>
    [Set] public List<SceneObject> Bones { get; set; } = [];

    /// <summary>Is added to every uv, so that it shows another cell of its picture.</summary>
    [Set] public Vector2 Cell { get => cell; set { if (cell != value) { cell = value; Renderer.Touch(); } } }

    /// <summary>Among blended ones of one queue a higher one is drawn later, however far away it is.</summary>
    [Set] public int SortingOrder { get; set; }

    /// <summary>
    /// In its object's space: cameras that see none of this box leave it out. Null follows the mesh and its bones, which is right
    /// unless the shader moves the vertices.
    /// </summary>
    [Set] public Extent? Bounds { get => bounds; set { bounds = value; Renderer.Touch(); } }

    /// <summary>Whether some camera saw its bounds in the last picture; without a window, whether it is on.</summary>
    public bool IsVisible => IsOn && (!Window.IsOpen || SeenIn == Renderer.Pictures);

    /// <summary>A camera is about to draw it. A listener may draw another camera meanwhile.</summary>
    public event Action<Camera>? WillRender;

    internal int SeenIn = -1;

    /// <summary>Where it is now, in the world.</summary>
    public Extent WorldBounds
    {
        get
        {
            if (bounds is { } given) return given.Moved(Object.SettledWorld);
            if (mesh == null) return Extent.Nothing;
            var parts = mesh.Extents;
            if (!IsSkinned) return parts[0].Moved(Object.SettledWorld);
            var all = Extent.Nothing;
            for (int i = 0; i < parts.Length && i < Bones.Count; i++)
                if (!parts[i].IsNothing) all = all.Join(parts[i].Moved(mesh.ToBones[i] * Bones[i].SettledWorld));
            return all;
        }
    }

    internal bool IsSkinned => Bones.Count > 0 && mesh!.ToBones.Length > 0;

    protected override void OnEnabled() => Shown.Add(this);

    protected override void OnDisabled() => Shown.Remove(this);

    protected override void OnDestroyed() => DestroyNow(own);

    internal Mesh MeshFor(Camera camera) => (usesCoarse || camera.IsMirrored) && CoarseMesh != null ? CoarseMesh! : mesh!;

    internal void TellWillRender(Camera camera)
    {
        try { WillRender?.Invoke(camera); }
        catch (Exception e) { Log.Exception(e, this); }
    }

    /// <summary>Where the bones take the mesh: for each the three columns of its matrix that say something.</summary>
    internal ReadOnlySpan<Vector4> Pose(Span<Vector4> room)
    {
        var toBones = mesh!.ToBones;
        int count = Math.Min(toBones.Length, Math.Min(Bones.Count, room.Length / 3));
        for (int i = 0; i < count; i++)
        {
            var columns = Matrix4x4.Transpose(toBones[i] * Bones[i].SettledWorld);
            room[i * 3] = columns.X;
            room[i * 3 + 1] = columns.Y;
            room[i * 3 + 2] = columns.Z;
        }
        return room[..(count * 3)];
    }
}
