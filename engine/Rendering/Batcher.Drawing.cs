/*
 * Sends the gathered batches to the graphics in two calls, which must come in this order:
 * DrawSheets uploads the vertices and triangles of all sheets, the target's too, and draws those
 * deeper than 0 into their pictures; DrawTarget draws the last sheet and then clears them all.
 * Upload notes in the batches where their parts of the shared buffers begin, and Draw reads that
 * back. Batches of quads upload no triangles but share one fixed buffer.
 */
using Silk.NET.OpenGL;

namespace Troupe.Engine;

/// <summary>How the gathered meshes reach the graphics.</summary>
internal sealed unsafe partial class Batcher
{
    /// <summary>
    /// The software renderer draws upright rectangles about five times as fast as triangles, but only where a call has an
    /// even number of triangles and short indices in a known range, no more than 4096 and not up to the end of their buffer.
    /// </summary>
    private const int QuadsAtOnce = 682;

    private readonly VertexStore plain = new(Batch.PlainSize), shaped = new(Batch.ShapedSize);
    private readonly uint triangleBuffer = Gpu.Gl.GenBuffer(), quadBuffer = MakeQuads();

    /// <summary>How many calls the last drawing took.</summary>
    public int Calls { get; private set; }

    /// <summary>Draws the sheets that the others need, after which the target can be bound.</summary>
    public void DrawSheets(View view)
    {
        Calls = 0;
        Upload();
        // Deeper sheets stand first in the list, so a picture is finished before the sheet that
        // shows it is drawn.
        foreach (var one in sheets)
        {
            if (one.Depth == 0 || one.Batches.Count == 0) continue;
            one.Picture!.BindAsTarget();
            Gpu.Clear(one.Used, Color.Clear);
            Draw(one, view);
        }
    }

    /// <summary>Draws the rest.</summary>
    public void DrawTarget(View view)
    {
        Draw(sheets[^1], view);
        foreach (var one in sheets) one.Clear(spare);
    }

    private void Draw(Sheet from, View view)
    {
        view.Apply();
        foreach (var batch in from.Batches) Draw(batch, view);
        Calls += from.Batches.Count;
        // The scissor also cuts a clear, so a clip left on would spoil that of the next sheet.
        Gpu.Gl.Disable(EnableCap.ScissorTest);
    }

    private void Upload()
    {
        // Sizes are summed first, because each buffer is given its whole room once and then filled
        // piece by piece.
        int plainSize = 0, shapedSize = 0, triangleCount = 0;
        foreach (var one in sheets)
        {
            foreach (var batch in one.Batches)
            {
                if (batch.Key.Look == Look.Picture) plainSize += batch.Vertices.Length;
                else shapedSize += batch.Vertices.Length;
                triangleCount += batch.Triangles.Length;
            }
        }
        plain.Begin(plainSize);
        shaped.Begin(shapedSize);
        var gl = Gpu.Gl;
        // The binding of an element buffer belongs to the bound vertex array, so none is bound
        // while this one is filled.
        gl.BindVertexArray(0);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, triangleBuffer);
        if (triangleCount > 0) gl.BufferData(BufferTargetARB.ElementArrayBuffer, (nuint)triangleCount * 4, null, BufferUsageARB.StreamDraw);
        int start = 0;
        foreach (var one in sheets)
        {
            foreach (var batch in one.Batches)
            {
                (batch.Key.Look == Look.Picture ? plain : shaped).Add(batch);
                if (batch.IsQuads) continue;
                gl.BufferSubData(BufferTargetARB.ElementArrayBuffer, start * 4, batch.Triangles);
                // Counted in indices, not bytes; the indices themselves count from the batch's
                // first vertex, which the draw call adds.
                batch.TriangleStart = start;
                start += batch.Triangles.Length;
            }
        }
    }

    /// <summary>The triangles of quads are always the same.</summary>
    private static uint MakeQuads()
    {
        uint buffer = Gpu.Gl.GenBuffer();
        // One quad more than a call draws, so that a full call ends before the buffer does. 683
        // quads need vertices up to 2731, which fit short indices.
        Span<ushort> all = stackalloc ushort[(QuadsAtOnce + 1) * 6];
        ReadOnlySpan<int> one = [0, 1, 2, 0, 2, 3];
        for (int i = 0; i < all.Length; i++) all[i] = (ushort)(i / 6 * 4 + one[i % 6]);
        Gpu.Gl.BindVertexArray(0);
        Gpu.Gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, buffer);
        Gpu.Gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, all, BufferUsageARB.StaticDraw);
        return buffer;
    }

    private void Draw(Batch batch, View view)
    {
        var gl = Gpu.Gl;
        var key = batch.Key;
        View.Clip(key.Mask is null ? view.Area : key.Mask.Bounds.Intersect(view.Area));
        UseShader(batch, view);
        Gpu.Blend(!key.IsSolid);
        key.Texture?.Bind(batch.Shrinks);
        gl.BindVertexArray((key.Look == Look.Picture ? plain : shaped).Array);
        // Bound anew for each batch, since one vertex array serves both quads and free triangles
        // and remembers its last element buffer.
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, batch.IsQuads ? quadBuffer : triangleBuffer);
        if (!batch.IsQuads)
        {
            gl.DrawElementsBaseVertex(PrimitiveType.Triangles, (uint)batch.Triangles.Length, DrawElementsType.UnsignedInt,
                (void*)(batch.TriangleStart * 4), batch.VertexStart);
            return;
        }
        // The indices start from 0 for each part and only the base vertex moves on: 3000 vertices
        // take one call of 2728 and one of 272, with 408 indices.
        for (int first = 0; first < batch.VertexCount; first += QuadsAtOnce * 4)
        {
            uint vertices = (uint)Math.Min(QuadsAtOnce * 4, batch.VertexCount - first);
            gl.DrawRangeElementsBaseVertex(PrimitiveType.Triangles, 0, vertices - 1, vertices / 4 * 6, DrawElementsType.UnsignedShort,
                null, batch.VertexStart + first);
        }
    }

    private static void UseShader(Batch batch, View view)
    {
        var key = batch.Key;
        // A destroyed material counts as none, so the look, texture and colours choose the shader.
        string name = key.Material is { IsDestroyed: false } own ? own.Shader : key.Look switch
        {
            Look.Box => "Box",
            Look.Glyph => "Glyph",
            _ when key.Texture is null => batch.HasGradient ? "Gradient" : "Plain",
            _ => batch.IsWhite ? "Picture" : "Tinted",
        };
        var variant = key.Look == Look.Picture ? Shader.Variant.None : Shader.Variant.Shaped;
        var rounded = key.Mask?.Rounded;
        if (rounded is not null) variant |= Shader.Variant.Masked;
        var shader = Shader.Get(name, variant);
        Gpu.Use(shader.Program);
        // The sign tells the pixel matrix from the world's under one stamp, so a shader used for
        // both gets its matrix again at each change and otherwise keeps it.
        int stamp = key.InPixels ? -view.Stamp : view.Stamp;
        if (shader.ViewStamp != stamp)
        {
            shader.ViewStamp = stamp;
            shader.Set("view", key.InPixels ? view.PixelMatrix : view.WideMatrix);
        }
        if (rounded is not null)
        {
            // In pixel batches the places are pixels and must be taken to the world first, where
            // the mask's space begins.
            shader.Set("maskSpace", key.InPixels ? view.PixelsToWorld * rounded.Space : rounded.Space);
            shader.Set("maskShape", new Vector4(rounded.Corners, 0));
        }
        if (key.Material is { IsDestroyed: false } material) shader.Take(material);
    }

    /// <summary>The buffer of one kind of vertex, filled anew for each drawing.</summary>
    private sealed class VertexStore
    {
        private readonly uint buffer = Gpu.Gl.GenBuffer();
        private readonly int size;
        private int filled;

        public uint Array { get; } = Gpu.Gl.GenVertexArray();

        /// <summary>
        /// The vertex array remembers this buffer with its attributes; Begin gives the buffer new
        /// storage but keeps its name, so they are set just once.
        /// </summary>
        public VertexStore(int size)
        {
            this.size = size;
            var gl = Gpu.Gl;
            gl.BindVertexArray(Array);
            gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
            Attribute(0, 3, VertexAttribPointerType.Float, 0);
            Attribute(1, 2, VertexAttribPointerType.Float, 16);
            // The colour lies in the four bytes after the place's three floats, where
            // Batch.AddVertices puts it, and reaches the shader as 0 to 1.
            Attribute(2, 4, VertexAttribPointerType.UnsignedByte, 12);
            if (size == Batch.PlainSize) return;
            Attribute(3, 4, VertexAttribPointerType.UnsignedByte, 24);
            Attribute(4, 4, VertexAttribPointerType.Float, 28);
        }

        private void Attribute(uint place, int parts, VertexAttribPointerType type, nint offset)
        {
            Gpu.Gl.EnableVertexAttribArray(place);
            Gpu.Gl.VertexAttribPointer(place, parts, type, type == VertexAttribPointerType.UnsignedByte, (uint)size, (void*)offset);
        }

        public void Begin(int bytes)
        {
            filled = 0;
            if (bytes == 0) return;
            Gpu.Gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
            Gpu.Gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)bytes, null, BufferUsageARB.StreamDraw);
        }

        public void Add(Batch batch)
        {
            Gpu.Gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
            Gpu.Gl.BufferSubData(BufferTargetARB.ArrayBuffer, filled, batch.Vertices);
            // Exact, since a store takes batches of one vertex size: after 384 bytes of plain
            // vertices the next begins at 16.
            batch.VertexStart = filled / size;
            filled += batch.Vertices.Length;
        }
    }
}
