namespace Troupe.Engine;

/// <summary>Collects the triangles of a graphic, in the object's own space.</summary>
public sealed class MeshBuilder
{
    /// <summary>Such a shift of the edge fills the whole triangle.</summary>
    private const float Everything = 1e6f;

    private Corner[] corners = [];
    private int[] triangles = [];
    private int triangleLength;

    public int VertexCount { get; private set; }

    internal Look Look { get; private set; }

    /// <summary>Four corners after four make quads, and no list of triangles is kept.</summary>
    internal bool IsQuads { get; private set; } = true;

    internal ReadOnlySpan<Corner> Corners => corners.AsSpan(0, VertexCount);
    internal ReadOnlySpan<int> Triangles => triangles.AsSpan(0, triangleLength);

    /// <summary>The bits that all colours share: full alpha if all are solid, everything if all are white.</summary>
    internal uint SharedColor { get; private set; } = uint.MaxValue;

    /// <summary>A rectangle has different colours above and below.</summary>
    internal bool HasGradient { get; private set; }

    /// <summary>A plain part that is drawn after the rest, or null: the inside of a large box, which needs no edges.</summary>
    internal MeshBuilder? Inside { get; private set; }

    /// <summary>What the corners span.</summary>
    internal Vector2 Min { get; private set; }
    internal Vector2 Max { get; private set; }

    /// <returns>The vertex's number.</returns>
    public int Vertex(Vector2 position, Color color, Vector2 uv = default)
    {
        KeepQuads();
        return Add(position, uv, color.Packed, 0, new Vector4(Everything, 0, 0, 0));
    }

    /// <summary>
    /// A glyph's rectangle, leaning to the right by so much. Its texture holds distances instead of colours: 0.75 lies on the
    /// glyph's edge, more is inside, 1/16 is one texel. <paramref name="grow"/> moves the edge outwards and <paramref name="blur"/>
    /// is how far it fades, both in texels; the fade is never narrower than a pixel of the screen. A hollow one leaves out what the
    /// glyph itself will cover, so that an outline does not shine through while a text fades. Glyphs and plain triangles of one
    /// texture may share a mesh.
    /// </summary>
    internal void Glyph(Rect area, float lean, Rect uv, Color color, float grow, float blur, bool hollow)
    {
        Look = Look.Glyph;
        var shape = new Vector4(grow, blur, hollow ? 1 : 0, 0);
        uint packed = color.Packed;
        int first = Add(area.Min, uv.Min, packed, 0, shape);
        Add(new Vector2(area.X + lean, area.Top), new Vector2(uv.X, uv.Top), packed, 0, shape);
        Add(new Vector2(area.Right + lean, area.Top), uv.Max, packed, 0, shape);
        Add(new Vector2(area.Right, area.Y), new Vector2(uv.Right, uv.Y), packed, 0, shape);
        if (!IsQuads) QuadTriangles(first);
    }

    public void Triangle(int a, int b, int c)
    {
        if (triangleLength + 3 > triangles.Length) Array.Resize(ref triangles, Math.Max(6, triangles.Length * 2));
        triangles[triangleLength++] = a;
        triangles[triangleLength++] = b;
        triangles[triangleLength++] = c;
    }

    /// <summary>A rectangle with its picture's part, in uv from 0 to 1, lower left first.</summary>
    public void Quad(Rect area, Rect uv, Color color) => Quad(area, uv, color.Packed, color.Packed, 0, new Vector4(Everything, 0, 0, 0));

    /// <summary>A turned or leaning rectangle; right and up reach from its centre to its edges.</summary>
    public void Quad(Vector2 centre, Vector2 right, Vector2 up, Rect uv, Color color)
    {
        uint packed = color.Packed;
        var shape = new Vector4(Everything, 0, 0, 0);
        int first = Add(centre - right - up, uv.Min, packed, 0, shape);
        Add(centre - right + up, new Vector2(uv.X, uv.Top), packed, 0, shape);
        Add(centre + right + up, uv.Max, packed, 0, shape);
        Add(centre + right - up, new Vector2(uv.Right, uv.Y), packed, 0, shape);
        if (!IsQuads) QuadTriangles(first);
    }

    /// <summary>A rounded rectangle of the box shader; see Box.frag for what its shape holds.</summary>
    internal void Shape(Rect area, Vector2 centre, uint upper, uint lower, uint border, Vector4 shape)
    {
        Look = Look.Box;
        Quad(area, new Rect(area.Min - centre, area.Size), upper, lower, border, shape);
    }

    /// <summary>A part with a colour of its own above and below, without smooth edges; see <see cref="Inside"/>.</summary>
    internal void Fill(Rect area, uint upper, uint lower) =>
        (Inside ??= new MeshBuilder()).Quad(area, default, upper, lower, 0, default);

    private void Quad(Rect area, Rect uv, uint upper, uint lower, uint second, Vector4 shape)
    {
        HasGradient |= upper != lower;
        int first = Add(area.Min, uv.Min, lower, second, shape);
        Add(new Vector2(area.X, area.Top), new Vector2(uv.X, uv.Top), upper, second, shape);
        Add(area.Max, uv.Max, upper, second, shape);
        Add(new Vector2(area.Right, area.Y), new Vector2(uv.Right, uv.Y), lower, second, shape);
        if (!IsQuads) QuadTriangles(first);
    }

    private int Add(Vector2 at, Vector2 uv, uint color, uint second, Vector4 shape)
    {
        if (VertexCount == corners.Length) Array.Resize(ref corners, Math.Max(4, corners.Length * 2));
        (Min, Max) = VertexCount == 0 ? (at, at) : (Vector2.Min(Min, at), Vector2.Max(Max, at));
        SharedColor &= color;
        corners[VertexCount] = new Corner { At = at, Uv = uv, Color = color, Second = second, Shape = shape };
        return VertexCount++;
    }

    /// <summary>Before the first single vertex, the quads so far get their triangles.</summary>
    private void KeepQuads()
    {
        if (!IsQuads) return;
        IsQuads = false;
        for (int first = 0; first < VertexCount; first += 4) QuadTriangles(first);
    }

    private void QuadTriangles(int first)
    {
        Triangle(first, first + 1, first + 2);
        Triangle(first, first + 2, first + 3);
    }

    public Vector2 PositionOf(int vertex) => corners[vertex].At;

    public void Move(int vertex, Vector2 position)
    {
        corners[vertex].At = position;
        Min = Vector2.Min(Min, position);
        Max = Vector2.Max(Max, position);
    }

    /// <summary>Gives a vertex another colour.</summary>
    public void Paint(int vertex, Color color)
    {
        uint packed = color.Packed;
        corners[vertex].Color = packed;
        SharedColor &= packed;
    }

    /// <summary>Puts a copy of everything so far below it: moved, and in one colour as far as that shows.</summary>
    public void Underlay(Vector2 offset, Color color)
    {
        int count = VertexCount, length = triangleLength;
        if (corners.Length < count * 2) Array.Resize(ref corners, count * 2);
        corners.AsSpan(0, count).CopyTo(corners.AsSpan(count));
        for (int i = 0; i < count; i++)
        {
            ref var corner = ref corners[i];
            corner.At += offset;
            corner.Color = Under(corner.Color);
            corner.Second = Under(corner.Second);
            SharedColor &= corner.Color;
        }
        VertexCount = count * 2;
        for (int i = 0; i < length; i += 3) Triangle(triangles[i] + count, triangles[i + 1] + count, triangles[i + 2] + count);
        Min = Vector2.Min(Min, Min + offset);
        Max = Vector2.Max(Max, Max + offset);

        uint Under(uint packed) => color.WithAlpha(color.A * (packed >> 24) / 255).Packed;
    }

    public void Clear()
    {
        VertexCount = triangleLength = 0;
        IsQuads = true;
        HasGradient = false;
        SharedColor = uint.MaxValue;
        Inside?.Clear();
        Look = Look.Picture;
    }
}
