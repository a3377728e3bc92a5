namespace Troupe.Engine;

/// <summary>
/// Triangles with volume, shared by all that show them. Seen from outside their corners go round against the clock, so
/// the normal of a, b, c is Cross(c - a, b - a). It can be made without graphics; the first drawing uploads it.
/// </summary>
public sealed class Mesh(MeshVertex[] vertices, int[] triangles) : EngineObject
{
    private static Mesh? quad;
    private MeshHandle? handle;
    private Extent[]? extents;
    private bool hasChanged;
    private int vertexCount = vertices.Length, cornerCount = triangles.Length;

    /// <summary>One unit wide and high around the origin, facing -z, with the whole picture on it.</summary>
    public static Mesh Quad => quad != null ? quad : quad = new Mesh(
    [
        new(new(-0.5f, -0.5f, 0), -Vector3.UnitZ, new(0, 0)), new(new(0.5f, -0.5f, 0), -Vector3.UnitZ, new(1, 0)),
        new(new(0.5f, 0.5f, 0), -Vector3.UnitZ, new(1, 1)), new(new(-0.5f, 0.5f, 0), -Vector3.UnitZ, new(0, 1)),
    ], [0, 1, 2, 0, 2, 3])
    { Name = "Quad" };

    public int VertexCount => vertexCount;
    public ReadOnlySpan<MeshVertex> Vertices => vertices.AsSpan(0, vertexCount);
    public ReadOnlySpan<int> Triangles => triangles.AsSpan(0, cornerCount);

    /// <summary>For each bone the way from the mesh to the bone's own space, as they were put together.</summary>
    public Matrix4x4[] ToBones { get; init; } = [];

    /// <summary>For each bone the box, in the mesh's space, around the vertices that it moves; one box for a mesh without bones.</summary>
    internal Extent[] Extents => extents ??= Measure(new Extent[Math.Max(1, ToBones.Length)]);

    /// <summary>
    /// Makes it so many quads and returns their vertices to be filled, four each against the clock; call <see cref="Changed"/> then.
    /// When it has to grow, it makes <paramref name="room"/> for at least as many, and keeps that.
    /// </summary>
    internal Span<MeshVertex> BeginQuads(int count, int room)
    {
        if (count * 4 > vertices.Length)
        {
            vertices = new MeshVertex[room * 4];
            triangles = new int[room * 6];
            ReadOnlySpan<int> one = [0, 1, 2, 0, 2, 3];
            for (int i = 0; i < triangles.Length; i++) triangles[i] = i / 6 * 4 + one[i % 6];
        }
        vertexCount = count * 4;
        cornerCount = count * 6;
        return vertices.AsSpan(0, vertexCount);
    }

    internal void Changed()
    {
        hasChanged = true;
        Measure(Extents);
        Renderer.Touch();
    }

    private Extent[] Measure(Extent[] boxes)
    {
        boxes.AsSpan().Fill(Extent.Nothing);
        foreach (ref readonly var vertex in Vertices)
        {
            if (ToBones.Length == 0)
            {
                // It may be the corner of a quad that faces the camera.
                boxes[0] = boxes[0].Join(Extent.Around(vertex.At, new Vector3(2 * vertex.Outline.Length())));
                continue;
            }
            for (int i = 0; i < 4; i++)
            {
                int bone = (int)(vertex.Bones >> 8 * i & 255);
                if (vertex.Shares[i] > 0 && bone < boxes.Length) boxes[bone] = boxes[bone].Join(new Extent(vertex.At, vertex.At));
            }
        }
        return boxes;
    }

    internal void Draw()
    {
        if (handle is null || hasChanged) (handle ??= new MeshHandle()).Fill(Vertices, Triangles, hasChanged);
        hasChanged = false;
        handle.Draw();
    }

    protected override void Release()
    {
        handle?.Dispose();
        handle = null;
    }
}
