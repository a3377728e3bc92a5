/*
 * Keeps one vertex array and two buffers in OpenGL, one for vertices and one for triangle corners.
 * The constructor fixes the vertex layout once, Fill uploads the data and Draw uses what the last
 * Fill left. Dispose and the finalizer only queue the three names; FreeDead deletes them, so it
 * has to run on the thread that holds the OpenGL context, as do the constructor, Fill and Draw.
 */
using System.Collections.Concurrent;
using Silk.NET.OpenGL;

namespace Troupe.Engine;

/// <summary>A mesh as the graphics hold it; see <see cref="TextureHandle"/> for how it is freed.</summary>
internal sealed unsafe class MeshHandle : IDisposable
{
    /// <summary>
    /// Finalizers add to it from their own thread, so the queue must bear several threads at once.
    /// </summary>
    private static readonly ConcurrentQueue<(uint Array, uint Vertices, uint Triangles)> Dead = new();
    private readonly uint array = Gpu.Gl.GenVertexArray(), vertexBuffer = Gpu.Gl.GenBuffer(), triangleBuffer = Gpu.Gl.GenBuffer();
    /// <summary>
    /// Counts corners, not triangles: two triangles make it 6. It is 0 until the first Fill.
    /// </summary>
    private uint length;

    public MeshHandle()
    {
        var gl = Gpu.Gl;
        // The array must be bound first, because it remembers the triangle buffer and the
        // attributes set after it.
        gl.BindVertexArray(array);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, triangleBuffer);
        Attribute(0, 3, VertexAttribPointerType.Float, nameof(MeshVertex.At));
        Attribute(1, 3, VertexAttribPointerType.Float, nameof(MeshVertex.Normal));
        Attribute(2, 2, VertexAttribPointerType.Float, nameof(MeshVertex.Uv));
        Attribute(3, 4, VertexAttribPointerType.UnsignedByte, nameof(MeshVertex.Color));
        Attribute(4, 4, VertexAttribPointerType.UnsignedByte, nameof(MeshVertex.Bones));
        Attribute(5, 4, VertexAttribPointerType.Float, nameof(MeshVertex.Shares));
        Attribute(6, 3, VertexAttribPointerType.Float, nameof(MeshVertex.Outline));
        Attribute(7, 4, VertexAttribPointerType.UnsignedByte, nameof(MeshVertex.Ink));
        Attribute(8, 1, VertexAttribPointerType.Float, nameof(MeshVertex.Shade));
    }

    public void Fill(ReadOnlySpan<MeshVertex> vertices, ReadOnlySpan<int> triangles, bool changesOften)
    {
        length = (uint)triangles.Length;
        var usage = changesOften ? BufferUsageARB.StreamDraw : BufferUsageARB.StaticDraw;
        var gl = Gpu.Gl;
        gl.BindVertexArray(array);
        // Binding the array brings back the triangle buffer but not this one, so it is bound again
        // before the upload.
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertexBuffer);
        gl.BufferData(BufferTargetARB.ArrayBuffer, vertices, usage);
        gl.BufferData(BufferTargetARB.ElementArrayBuffer, triangles, usage);
    }

    private static void Attribute(uint place, int parts, VertexAttribPointerType type, string field)
    {
        void* offset = (void*)System.Runtime.InteropServices.Marshal.OffsetOf<MeshVertex>(field);
        uint size = (uint)sizeof(MeshVertex);
        Gpu.Gl.EnableVertexAttribArray(place);
        // Bone numbers must reach the shader as whole numbers, so 7 stays 7. The other byte fields
        // are scaled, so 255 becomes 1.
        if (field == nameof(MeshVertex.Bones)) Gpu.Gl.VertexAttribIPointer(place, parts, VertexAttribIType.UnsignedByte, size, offset);
        else Gpu.Gl.VertexAttribPointer(place, parts, type, type == VertexAttribPointerType.UnsignedByte, size, offset);
    }

    ~MeshHandle() => Dead.Enqueue((array, vertexBuffer, triangleBuffer));

    public void Dispose()
    {
        Dead.Enqueue((array, vertexBuffer, triangleBuffer));
        // Otherwise the finalizer would queue the same names again, when OpenGL may already have
        // given them to a newer mesh.
        GC.SuppressFinalize(this);
    }

    public static void FreeDead()
    {
        while (Dead.TryDequeue(out var one))
        {
            Gpu.Gl.DeleteVertexArray(one.Array);
            Gpu.Gl.DeleteBuffer(one.Vertices);
            Gpu.Gl.DeleteBuffer(one.Triangles);
        }
    }

    public void Draw()
    {
        Gpu.Gl.BindVertexArray(array);
        Gpu.Gl.DrawElements(PrimitiveType.Triangles, length, DrawElementsType.UnsignedInt, null);
    }
}
