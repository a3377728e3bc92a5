namespace Troupe.Engine;

/// <summary>
/// Where a <see cref="Mask"/> and those above it let something through. A turned picture is one for itself, which makes
/// its edges smooth.
/// </summary>
internal sealed class MaskArea(SceneObject at, Graphic? shape, MaskArea? above, Graphic? smooth = null)
{
    private int stamp;
    private Bounds bounds;
    private Material? cutter;

    public MaskArea? Above => above;

    public Graphic? Shape => shape;

    /// <summary>Its edge is whatever its graphic covers, not a rectangle with or without round corners.</summary>
    public bool CutsByPicture => shape is not (null or Box);

    /// <summary>What is cut along the pixels of the screen, for the view that was prepared last.</summary>
    public Bounds Bounds => bounds;

    /// <summary>The rounded or turned rectangle that cuts besides; null where <see cref="Bounds"/> say all.</summary>
    public MaskArea? Rounded { get; private set; }

    /// <summary>From the world to the rectangle's own space, with its centre as origin.</summary>
    public Matrix4x4 Space { get; private set; }

    /// <summary>Half the size and the radius of the corners.</summary>
    public Vector3 Corners { get; private set; }

    /// <summary>Whether a point of the world can be seen, and so be touched.</summary>
    public bool Holds(Vector3 world)
    {
        if (above is not null && !above.Holds(world)) return false;
        var local = Vector3.Transform(world, Geometry.Invert(at.WorldMatrix));
        return at.Rect.Contains(local.XY());
    }

    public void Prepare(View view)
    {
        if (stamp == view.Stamp) return;
        stamp = view.Stamp;
        above?.Prepare(view);
        var rect = smooth is null ? at.Rect : new Rect(smooth.Mesh.Min, smooth.Mesh.Max - smooth.Mesh.Min);
        ref readonly var world = ref at.SettledWorld;
        bounds = view.Cover(rect.Min, rect.Max, world, out bool upright);
        if (above is not null) bounds = bounds.Intersect(above.bounds);
        Rounded = above?.Rounded;
        float radius = shape is Box box ? MathF.Min(box.Radius, MathF.Min(rect.Width, rect.Height) / 2) : 0;
        if (upright && radius <= 0) return;
        Rounded = this;
        Space = Geometry.Invert(world) * Matrix4x4.CreateTranslation(-rect.Center.X, -rect.Center.Y, 0);
        Corners = new Vector3(rect.Size / 2, radius);
        // Beyond its edge a picture has no pixels that could fade, so it fades within.
        if (smooth is not null) Corners -= new Vector3(new Vector2(0.5f) / view.PixelsOf(world), 0);
    }

    /// <summary>The shaders cut along one edge; a second one inside it needs a picture of its own.</summary>
    public bool NeedsPicture(View view)
    {
        if (CutsByPicture) return true;
        Prepare(view);
        return ReferenceEquals(Rounded, this) && above is { Rounded: not null };
    }

    /// <summary>Draws a picture only as far as its graphic, which stands in another one, covers it.</summary>
    public Material CutBy(Texture picture)
    {
        cutter ??= new Material("Cut");
        cutter.Set("shapes", picture);
        return cutter;
    }
}
