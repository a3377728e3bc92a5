namespace Troupe.Engine;

/// <summary>
/// Draws what its mask holds, looking along its z axis. An orthographic camera shows 750 units from bottom to top
/// unless told otherwise, and on a taller screen so much more that a unit stays a reference pixel.
/// </summary>
public sealed partial class Camera : Component
{
    private static readonly List<Camera> Live = [];
    private bool orthographic = true;
    private float orthographicSize = 375, fieldOfView = 60, near = 0.3f, far = 3000, depth;
    private int layerMask = -1;
    private Rect viewport = new(0, 0, 1, 1);
    private Color? background = Color.Black;
    private RenderTexture? target;

    /// <summary>The camera that draws the scene; the first enabled one.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in Live)
                if (camera.IsActiveAndEnabled && camera.target is null) return camera;
            return null;
        }
    }

    [Set] public bool Orthographic { get => orthographic; set => Change(ref orthographic, value); }

    /// <summary>Half the height that an orthographic camera sees, in units, on a screen 750 high.</summary>
    [Set] public float OrthographicSize { get => orthographicSize; set => Change(ref orthographicSize, value); }

    /// <summary>Vertical, in degrees, on a screen 750 high; a taller one shows more above and below, and as much at the sides.</summary>
    [Set] public float FieldOfView { get => fieldOfView; set => Change(ref fieldOfView, value); }
    [Set] public float Near { get => near; set => Change(ref near, value); }
    [Set] public float Far { get => far; set => Change(ref far, value); }

    /// <summary>One bit for each <see cref="Engine.Layer"/>.</summary>
    [Set] public int LayerMask { get => layerMask; set => Change(ref layerMask, value); }

    /// <summary>Cameras draw from the lowest to the highest.</summary>
    [Set] public float Depth { get => depth; set { Change(ref depth, value); Scene.TreeChanged++; } }

    /// <summary>The part of the target that is drawn to, from 0 to 1.</summary>
    [Set] public Rect Viewport { get => viewport; set => Change(ref viewport, value); }

    /// <summary>Null leaves what was drawn before.</summary>
    [Set] public Color? Background { get => background; set => Change(ref background, value); }

    /// <summary>Null for the window.</summary>
    [Set] public RenderTexture? Target { get => target != null ? target : null; set => Change(ref target, value); }

    /// <summary>The drawn area in reference pixels, or in those of the target.</summary>
    public Rect PixelRect
    {
        get
        {
            var whole = Target is { } to ? new Vector2(to.Width, to.Height) : Screen.Size;
            return new Rect(viewport.Min * whole, viewport.Size * whole);
        }
    }

    /// <summary>Before culling, for this camera alone.</summary>
    public event Action<Camera>? PreCull;

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Renderer.Touch();
        Canvas.FitAll();
    }

    protected override void OnCreated()
    {
        Live.Add(this);
        Canvas.FitAll();
    }

    protected override void OnDestroyed() => Live.Remove(this);

    /// <summary>Those that draw, lowest depth first.</summary>
    internal static void Collect(List<Camera> found)
    {
        found.Clear();
        foreach (var camera in Live)
        {
            if (!camera.IsActiveAndEnabled) continue;
            int at = found.Count;
            while (at > 0 && found[at - 1].depth > camera.depth) at--;
            found.Insert(at, camera);
        }
    }

    internal void TellPreCull()
    {
        try { PreCull?.Invoke(this); }
        catch (Exception e) { Log.Exception(e, this); }
    }

    // ---- places ------------------------------------------------------------------------------------------

    /// <summary>What it sees, in units; with perspective, at the distance 1.</summary>
    internal Vector2 VisibleSize
    {
        get
        {
            float height = 2 * (orthographic ? orthographicSize : MathF.Tan(fieldOfView * MathF.PI / 360))
                * (Target is null ? Screen.Size.Y / Screen.Reference.Y : 1);
            var shape = OwnAspect is { } aspect ? new Vector2(aspect, 1) : PixelRect.Size;
            return new Vector2(shape.Y > 0 ? height * shape.X / shape.Y : height, height);
        }
    }

    /// <summary>From the camera's own space to the world, without any scale.</summary>
    private Matrix4x4 Stand => Matrix4x4.CreateFromQuaternion(Object.Rotation) * Matrix4x4.CreateTranslation(Object.Position);

    /// <summary>From the world to the target, where -1 and 1 are its edges.</summary>
    internal Matrix4x4 ViewMatrix => WorldToCamera * (OwnProjection ?? Projection);

    private Matrix4x4 Projection
    {
        get
        {
            var half = VisibleSize / 2;
            var matrix = Matrix4x4.Identity;
            matrix.M11 = 1 / half.X;
            matrix.M22 = 1 / half.Y;
            if (orthographic)
            {
                matrix.M33 = 2 / (far - near);
                matrix.M43 = -(far + near) / (far - near);
                return matrix;
            }
            matrix.M33 = (far + near) / (far - near);
            matrix.M34 = 1;
            matrix.M43 = -2 * far * near / (far - near);
            matrix.M44 = 0;
            return matrix;
        }
    }

    /// <summary>In reference pixels; z is the distance from the camera.</summary>
    public Vector3 WorldToScreen(Vector3 world)
    {
        var seen = WorldToViewport(world);
        var pixels = PixelRect;
        return new Vector3(pixels.Min + seen.XY() * pixels.Size, seen.Z);
    }

    /// <summary>The point of the world at so many reference pixels and, as z, the distance from the camera.</summary>
    public Vector3 ScreenToWorld(Vector3 screen)
    {
        var pixels = PixelRect;
        return ViewportToWorld(new Vector3((screen.XY() - pixels.Min) / pixels.Size, screen.Z));
    }

    /// <summary>From 0 to 1 across what it sees; z is the distance from the camera.</summary>
    public Vector3 WorldToViewport(Vector3 world)
    {
        var own = Vector3.Transform(world, Geometry.Invert(Stand));
        var size = VisibleSize * (orthographic ? 1 : own.Z);
        return new Vector3(own.XY() / size + new Vector2(0.5f), own.Z);
    }

    /// <inheritdoc cref="ScreenToWorld"/>
    public Vector3 ViewportToWorld(Vector3 viewport)
    {
        var size = VisibleSize * (orthographic ? 1 : viewport.Z);
        return Vector3.Transform(new Vector3((viewport.XY() - new Vector2(0.5f)) * size, viewport.Z), Stand);
    }

    /// <summary>Draws once, now, into its target.</summary>
    public void Draw()
    {
        if (Target is null) throw new InvalidOperationException($"{this} has no target to draw into");
        Renderer.DrawOnce(this);
    }
}
