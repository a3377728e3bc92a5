namespace Troupe.Engine;

/// <summary>
/// Triangles with volume, shared by all that show them. Seen from outside their corners go round against the clock. It
/// can be made without graphics; the first drawing uploads it.
/// </summary>
public sealed class Mesh(MeshVertex[] vertices, int[] triangles) : EngineObject
{
    private MeshHandle? handle;

    public int VertexCount => vertices.Length;
    public int TriangleCount => triangles.Length / 3;

    /// <summary>For each bone the way from the mesh to the bone's own space, as they were put together.</summary>
    public Matrix4x4[] ToBones { get; init; } = [];

    internal void Draw() => (handle ??= new MeshHandle(vertices, triangles)).Draw();

    protected override void Release()
    {
        handle?.Dispose();
        handle = null;
    }
}
