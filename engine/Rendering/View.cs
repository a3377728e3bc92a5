using Silk.NET.OpenGL;

namespace Troupe.Engine;

/// <summary>How one camera shows the world on its target, for the time of one drawing.</summary>
internal sealed class View
{
    /// <summary>How many times as large as the drawn part the graphics' viewport is; odd, so that both have one centre.</summary>
    private const int Wide = 3;

    private static int stamps;
    private Vector2 scale, offset;
    private int layerMask;

    /// <summary>Tells this drawing from all others.</summary>
    public int Stamp { get; private set; }

    /// <summary>From the world to the target, where -1 and 1 are its edges.</summary>
    public Matrix4x4 Matrix { get; private set; }

    /// <summary>
    /// The same for the graphics, whose viewport is larger than the drawn part. What looks over the edge is then cut by
    /// pixels instead of by making new triangles, which the software renderer does for a whole batch at once.
    /// </summary>
    public Matrix4x4 WideMatrix { get; private set; }

    /// <summary>The same, from the target's pixels.</summary>
    public Matrix4x4 PixelMatrix { get; private set; }

    /// <summary>Back from the target's pixels, for an upright camera.</summary>
    public Matrix4x4 PixelsToWorld => PixelMatrix * Matrix4x4.CreateScale(Wide, Wide, 1) * Geometry.Invert(Matrix);

    /// <summary>The drawn part of the target.</summary>
    public Bounds Area { get; private set; }

    /// <summary>An upright camera without perspective, for which everything is simpler.</summary>
    public bool IsFlat { get; private set; }

    public void Begin(in Matrix4x4 matrix, Rect area, int layerMask)
    {
        Stamp = ++stamps;
        Matrix = matrix;
        WideMatrix = matrix * Matrix4x4.CreateScale(1f / Wide, 1f / Wide, 1);
        PixelMatrix = Matrix4x4.CreateTranslation(-area.Center.X, -area.Center.Y, 0)
            * Matrix4x4.CreateScale(2 / area.Width / Wide, 2 / area.Height / Wide, 1);
        this.layerMask = layerMask;
        Area = new Bounds(area.X, area.Y, area.Right, area.Top);
        IsFlat = matrix is { M12: 0, M21: 0, M31: 0, M32: 0, M14: 0, M24: 0, M34: 0 };
        scale = area.Size / 2;
        offset = area.Center;
    }

    public bool Shows(SceneObject at) => (layerMask & 1 << at.Layer) != 0;

    /// <summary>Tells the graphics where to draw.</summary>
    public void Apply()
    {
        int x = (int)Area.Left, y = (int)Area.Bottom, width = (int)(Area.Right - Area.Left), height = (int)(Area.Top - Area.Bottom);
        Gpu.Gl.Viewport(x - width * (Wide / 2), y - height * (Wide / 2), (uint)(width * Wide), (uint)(height * Wide));
    }

    /// <summary>Nothing is drawn outside of these pixels.</summary>
    public static void Clip(Bounds area)
    {
        int left = (int)MathF.Round(area.Left), bottom = (int)MathF.Round(area.Bottom);
        int width = (int)MathF.Round(area.Right) - left, height = (int)MathF.Round(area.Top) - bottom;
        Gpu.Gl.Enable(EnableCap.ScissorTest);
        Gpu.Gl.Scissor(left, bottom, (uint)Math.Max(0, width), (uint)Math.Max(0, height));
    }

    /// <summary>Pixels for each unit of an object, across and up, for an upright camera.</summary>
    public Vector2 PixelsOf(in Matrix4x4 world) =>
        new Vector2(new Vector2(world.M11, world.M12).Length(), new Vector2(world.M21, world.M22).Length()) * Matrix.M22 * scale.Y;

    /// <summary>The pixels that a rectangle of an object covers, and whether it fills them exactly.</summary>
    public Bounds Cover(Vector2 min, Vector2 max, in Matrix4x4 world, out bool upright)
    {
        upright = IsFlat && world is { M12: 0, M21: 0 } or { M11: 0, M22: 0 };
        if (!IsFlat) return CoverDeep(min, max, world);
        var centre = (min + max) / 2;
        var half = (max - min) / 2;
        var middle = Vector2.Transform(centre, world);
        var reach = Vector2.Abs(new Vector2(world.M11, world.M12)) * half.X + Vector2.Abs(new Vector2(world.M21, world.M22)) * half.Y;
        var zoom = new Vector2(Matrix.M11, Matrix.M22) * scale;
        middle = middle * zoom + new Vector2(Matrix.M41, Matrix.M42) * scale + offset;
        reach *= Vector2.Abs(zoom);
        return new Bounds(middle.X - reach.X, middle.Y - reach.Y, middle.X + reach.X, middle.Y + reach.Y);
    }

    private Bounds CoverDeep(Vector2 min, Vector2 max, in Matrix4x4 world)
    {
        var all = world * Matrix;
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        Span<Vector2> corners = [min, new Vector2(min.X, max.Y), max, new Vector2(max.X, min.Y)];
        foreach (var corner in corners)
        {
            var at = Vector4.Transform(corner, all);
            // What reaches behind the camera may cover anything.
            if (at.W <= 0.001f) return Bounds.Everything;
            var pixel = new Vector2(at.X, at.Y) / at.W * scale + offset;
            low = Vector2.Min(low, pixel);
            high = Vector2.Max(high, pixel);
        }
        return new Bounds(low.X, low.Y, high.X, high.Y);
    }
}
