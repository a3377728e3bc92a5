using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Troupe.Engine;

/// <summary>Meshes that are drawn by one call, in world units, ready for the graphics.</summary>
internal sealed unsafe class Batch
{
    /// <summary>Place, colour and uv; boxes and glyphs add a second colour and their shape.</summary>
    public const int PlainSize = 24, ShapedSize = 44;

    /// <summary>More single places than this are not told apart.</summary>
    private const int MostPlaces = 256;

    private readonly Bounds[] places = new Bounds[MostPlaces];

    /// <summary>Pinned, since it is written by its address.</summary>
    private byte[] vertices = GC.AllocateUninitializedArray<byte>(4096, true);
    private int[] triangles = [];
    private int length, triangleLength, placeCount;
    private Bounds all;

    public BatchKey Key { get; private set; }

    /// <summary>All colours are white, so pictures show as they are.</summary>
    public bool IsWhite { get; private set; }

    public bool HasGradient { get; private set; }

    /// <summary>Some of its pictures are drawn much smaller than they are.</summary>
    public bool Shrinks { get; private set; }

    public int VertexSize => Key.Look == Look.Picture ? PlainSize : ShapedSize;
    public int VertexCount { get; private set; }

    /// <summary>Where its parts begin in the shared buffers.</summary>
    public int VertexStart, TriangleStart;

    /// <summary>Every four vertices are a quad; then there are no <see cref="Triangles"/>.</summary>
    public bool IsQuads { get; private set; }

    public ReadOnlySpan<byte> Vertices => vertices.AsSpan(0, length);
    public ReadOnlySpan<int> Triangles => triangles.AsSpan(0, triangleLength);

    public void Begin(in BatchKey key)
    {
        Key = key;
        IsWhite = true;
        HasGradient = false;
        length = 0;
        triangleLength = 0;
        placeCount = 0;
        VertexCount = 0;
        IsQuads = true;
        Shrinks = false;
    }

    /// <summary>Whether something of this batch lies in the given place.</summary>
    public bool Touches(Bounds place)
    {
        if (!all.Overlaps(place)) return false;
        if (placeCount == MostPlaces) return true;
        foreach (var own in places.AsSpan(0, placeCount))
            if (own.Overlaps(place)) return true;
        return false;
    }

    public void Add(MeshBuilder mesh, in Matrix4x4 world, float alpha, bool additive, Bounds place, bool shrinks)
    {
        all = VertexCount == 0 ? place : all.Join(place);
        if (placeCount < MostPlaces) places[placeCount++] = place;
        Shrinks |= shrinks;
        HasGradient |= mesh.HasGradient;
        IsWhite &= alpha >= 1 && !additive && mesh.SharedColor == uint.MaxValue;
        AddTriangles(mesh);
        int needed = length + mesh.VertexCount * VertexSize;
        if (needed > vertices.Length)
        {
            byte[] larger = GC.AllocateUninitializedArray<byte>(Math.Max(needed, vertices.Length * 2), true);
            vertices.AsSpan(0, length).CopyTo(larger);
            vertices = larger;
        }
        byte* to = (byte*)Marshal.UnsafeAddrOfPinnedArrayElement(vertices, length);
        AddVertices(mesh, world, alpha, additive ? 0x00FFFFFF : uint.MaxValue, to);
        length = needed;
        VertexCount += mesh.VertexCount;
    }

    /// <param name="kept">Without its alpha, a premultiplied colour only adds light.</param>
    private void AddVertices(MeshBuilder mesh, in Matrix4x4 world, float alpha, uint kept, byte* to)
    {
        var right = Vector128.Create(world.M11, world.M12, world.M13, 0);
        var up = Vector128.Create(world.M21, world.M22, world.M23, 0);
        var origin = Vector128.Create(world.M41, world.M42, world.M43, 0);
        uint fade = (uint)(Math.Clamp(alpha, 0, 1) * 256);
        bool shaped = Key.Look != Look.Picture;
        foreach (ref readonly var corner in mesh.Corners)
        {
            var at = origin + right * corner.At.X + up * corner.At.Y;
            uint color = (fade == 256 ? corner.Color : Faded(corner.Color, fade)) & kept;
            // The colour fills the place's fourth part.
            at.AsUInt32().WithElement(3, color).Store((uint*)to);
            *(Vector2*)(to + 16) = corner.Uv;
            if (shaped)
            {
                *(uint*)(to + 24) = (fade == 256 ? corner.Second : Faded(corner.Second, fade)) & kept;
                *(Vector4*)(to + 28) = corner.Shape;
                to += ShapedSize;
            }
            else to += PlainSize;
        }
    }

    /// <summary>All four parts of a premultiplied colour times a fade of 256 steps, two at once.</summary>
    private static uint Faded(uint color, uint fade) =>
        (color & 0x00FF00FF) * fade >> 8 & 0x00FF00FF | (color >> 8 & 0x00FF00FF) * fade & 0xFF00FF00;

    private void AddTriangles(MeshBuilder mesh)
    {
        if (IsQuads && mesh.IsQuads) return;
        if (IsQuads)
        {
            IsQuads = false;
            AddQuads(0, VertexCount);
        }
        if (mesh.IsQuads)
        {
            AddQuads(VertexCount, mesh.VertexCount);
            return;
        }
        var added = mesh.Triangles;
        Reserve(added.Length);
        for (int i = 0; i < added.Length; i++) triangles[triangleLength + i] = added[i] + VertexCount;
        triangleLength += added.Length;
    }

    private void AddQuads(int first, int count)
    {
        Reserve(count / 4 * 6);
        for (int end = first + count; first < end; first += 4)
        {
            triangles[triangleLength++] = first;
            triangles[triangleLength++] = first + 1;
            triangles[triangleLength++] = first + 2;
            triangles[triangleLength++] = first;
            triangles[triangleLength++] = first + 2;
            triangles[triangleLength++] = first + 3;
        }
    }

    private void Reserve(int more)
    {
        if (triangleLength + more > triangles.Length)
            Array.Resize(ref triangles, Math.Max(triangleLength + more, triangles.Length * 2));
    }
}
