namespace Troupe.Engine;

/// <summary>
/// Something flat that a canvas draws, in tree order. Its mesh is rebuilt only after <see cref="Rebuild"/> or when the
/// object's rectangle has changed.
/// <para>Plain vertices show <see cref="MainTexture"/> times their colour. Texts use <see cref="MeshBuilder.Glyph"/>
/// over a texture of distances; an outline is the same glyph drawn before in its own colour with a grown edge, a
/// shadow one that is moved and blurred.</para>
/// </summary>
public abstract class Graphic : Component
{
    private static readonly Vector2 NoPivot = new(float.NaN);
    private Color color = Color.White;
    private Material? material;
    private bool additive;
    private Vector2 builtSize, builtPivot = NoPivot;

    [Set] public Color Color { get => color; set { if (color != value) { color = value; Rebuild(); } } }

    public float Alpha { get => color.A; set => Color = color.WithAlpha(value); }

    [Set] public Material? Material { get => material; set { material = value; Renderer.Touch(); } }

    /// <summary>Adds its light to what lies below instead of covering it.</summary>
    [Set] public bool Additive { get => additive; set { if (additive != value) { additive = value; Renderer.Touch(); } } }

    /// <summary>Whether the pointer can hit it. The topmost hit graphic swallows a touch.</summary>
    [Set] public bool TakesPointer { get; set; }

    /// <summary>Whether the pointer hits it at a point of its rectangle.</summary>
    internal virtual bool IsSolidAt(Vector2 own) => true;

    /// <summary>The picture over which <see cref="Build"/> gives uv; null for plain colour.</summary>
    protected virtual Texture? MainTexture => null;

    /// <summary>Asks for a new mesh before the next drawing.</summary>
    public void Rebuild()
    {
        builtPivot = NoPivot;
        Renderer.Touch();
    }

    /// <summary>Sets a value that the mesh depends on.</summary>
    private protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Rebuild();
    }

    /// <summary>Fills an empty mesh in the object's own space, see <see cref="SceneObject.Rect"/>.</summary>
    protected virtual void Build(MeshBuilder mesh) { }

    internal Texture? Picture => MainTexture;

    private MaskArea? edge;

    /// <summary>Its own edges as a mask, within the mask that it has.</summary>
    internal MaskArea EdgeWithin(MaskArea? mask) =>
        edge is not null && ReferenceEquals(edge.Above, mask) ? edge : edge = new MaskArea(Object, null, mask, this);

    internal readonly MeshBuilder Mesh = new();

    /// <summary>Brings <see cref="Mesh"/> up to date.</summary>
    internal void Prepare()
    {
        var size = Object.CurrentSize;
        var pivot = Object.CurrentPivot;
        if (builtPivot == pivot && builtSize == size) return;
        builtSize = size;
        builtPivot = pivot;
        Mesh.Clear();
        try
        {
            Build(Mesh);
            foreach (var component in Object.ComponentList)
                if (component is MeshEffect { Enabled: true } effect && Mesh.VertexCount > 0) effect.Apply(Mesh);
        }
        catch (Exception e)
        {
            Mesh.Clear();
            Log.Exception(e, this);
        }
    }
}
