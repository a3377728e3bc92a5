namespace Troupe.Engine;

/// <summary>What a camera needs for a scene with volume, and for its mirrors.</summary>
public sealed partial class Camera
{
    private bool seesVolume;

    /// <summary>
    /// Draws <see cref="MeshView"/>s on its way to the window. Such cameras that follow one another share one picture with depth (see
    /// <see cref="Screen.VolumeWidth"/>); each begins with a clear depth. With a target, it counts whether that has depth.
    /// </summary>
    [Set] public bool SeesVolume { get => seesVolume; set => Change(ref seesVolume, value); }

    /// <summary>Width by height of what it sees, where that is not the shape of its target.</summary>
    public float? OwnAspect { get; set; }

    /// <summary>Used instead of the place and direction of its object; null for those.</summary>
    public Matrix4x4? OwnWorldToCamera { get; set; }

    /// <summary>Used instead of the projection that follows from its settings; null for that.</summary>
    public Matrix4x4? OwnProjection { get; set; }

    /// <summary>It looks through a mirror: the other side of each triangle counts, meshes are coarse and outlines left out.</summary>
    public bool IsMirrored { get; set; }

    public float Aspect => VisibleSize.X / VisibleSize.Y;

    /// <summary>From the world to its own space: x right, y up, z ahead.</summary>
    public Matrix4x4 WorldToCamera => OwnWorldToCamera ?? Geometry.Invert(Stand);

    internal bool CoversAll => background is not null && viewport == new Rect(0, 0, 1, 1);

    internal bool HasEffects => Object.ComponentList.Exists(static one => one is ImageEffect { Enabled: true });

    /// <summary>Takes over another camera's settings and target, but not its place.</summary>
    public void CopyFrom(Camera other)
    {
        orthographic = other.orthographic;
        orthographicSize = other.orthographicSize;
        fieldOfView = other.fieldOfView;
        near = other.near;
        far = other.far;
        layerMask = other.layerMask;
        viewport = other.viewport;
        background = other.background;
        target = other.target;
        seesVolume = other.seesVolume;
        Depth = other.depth;
    }

    /// <summary>Its lens with another near plane, given in a camera's own space and facing what is to be seen.</summary>
    public Matrix4x4 ObliqueProjection(Vector4 plane)
    {
        var matrix = Projection;
        // The far corner opposite the plane stays where it is.
        var corner = Vector4.Transform(new Vector4(MathF.Sign(plane.X), MathF.Sign(plane.Y), 1, 1), Geometry.Invert(matrix));
        var scaled = plane * (2 / Vector4.Dot(plane, corner));
        matrix.M13 = scaled.X - matrix.M14;
        matrix.M23 = scaled.Y - matrix.M24;
        matrix.M33 = scaled.Z - matrix.M34;
        matrix.M43 = scaled.W - matrix.M44;
        return matrix;
    }
}
