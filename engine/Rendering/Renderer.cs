using Silk.NET.OpenGL;

namespace Troupe.Engine;

/// <summary>
/// Draws a frame: per camera culling, meshes, batches, effects. Does nothing without a window, and leaves the last
/// picture standing when nothing has changed.
/// </summary>
public static partial class Renderer
{
    private static readonly List<Camera> Cameras = [];
    private static readonly View View = new();
    private static Batcher? batcher;
    private static int touched;
    private static (int, int, int) shown;

    /// <summary>Says that the next frame looks different, for changes that neither move nor switch anything.</summary>
    internal static void Touch() => touched++;

    /// <summary>No graphics card helps: the processor draws. False while there are no graphics.</summary>
    public static bool IsSoftware => Gpu.IsSoftware;

    /// <summary>Counts the pictures that the window has shown.</summary>
    internal static int Pictures { get; private set; }

    /// <summary>How many calls the last camera took.</summary>
    internal static int Calls => batcher?.Calls ?? 0;

    internal static void DrawFrame()
    {
        if (!Window.IsOpen) return;
        Camera.Collect(Cameras);
        foreach (var camera in Cameras) camera.TellPreCull();
        var state = (touched, Scene.TreeChanged, Scene.PlacesChanged);
        if (shown == state) return;
        // Before the drawing: what moves by itself asks for the next one meanwhile.
        shown = state;
        TextureHandle.FreeDead();
        MeshHandle.FreeDead();
        Pictures++;
        DrawAll(null);
        Window.Show();
    }

    /// <summary>Shows the last picture anew, also of a page at rest or a game that is put away.</summary>
    internal static void ShowAgain()
    {
        Touch();
        if (Window.IsMinimised) DrawFrame();
    }

    /// <summary>Draws what the window shows into a texture.</summary>
    internal static void DrawAgain(RenderTexture into)
    {
        if (!Gpu.IsReady) return;
        Camera.Collect(Cameras);
        // Behind a closed window no frame has done this.
        if (!Window.IsOpen)
        {
            foreach (var camera in Cameras) camera.TellPreCull();
            TextureHandle.FreeDead();
            MeshHandle.FreeDead();
        }
        DrawAll(into);
    }

    internal static void DrawOnce(Camera camera)
    {
        if (!Gpu.IsReady) return;
        camera.TellPreCull();
        Layout.Settle();
        DrawToTarget(camera);
    }

    /// <summary>See <see cref="RenderTexture.Fill"/>.</summary>
    internal static void Fill(RenderTexture target, Texture picture, Material? material, int pass)
    {
        if (!Gpu.IsReady) return;
        if (material is not null && ShaderFile.Find(material.Shader) is { } file) FillThrough(target, picture, material, file, pass);
        else Lay(picture, material, target, Whole(target), covers: true);
        Touch();
    }

    private static void Lay(Texture picture, Material? material, RenderTexture? target, Rect area, bool covers)
    {
        View.Begin(Matrix4x4.Identity, area, 0);
        batcher ??= new Batcher();
        batcher.Add(picture, material, View, covers);
        batcher.DrawSheets(View);
        BindTarget(target);
        batcher.DrawTarget(View);
    }

    private static Rect Whole(RenderTexture? target) => target is null ? Screen.Area : new Rect(0, 0, target.Width, target.Height);

    /// <param name="instead">Stands in for the window.</param>
    private static void DrawAll(RenderTexture? instead)
    {
        var gl = Gpu.Gl;
        PictureCells.LookAgain();
        BindTarget(instead);
        gl.ClearColor(0, 0, 0, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        // First, so that screens within the scene show this frame.
        foreach (var camera in Cameras)
            if (camera.Target is not null) DrawToTarget(camera);
        foreach (var camera in Cameras)
        {
            if (camera.Target is not null) continue;
            if (camera.SeesVolume || camera.HasEffects) DrawToShared(camera, instead);
            else
            {
                ShowShared(instead);
                Draw(camera, instead, withVolume: false);
            }
        }
        ShowShared(instead);
        RenderTexture.DropUnborrowed();
    }

    private static void BindTarget(RenderTexture? target)
    {
        if (target is null) Gpu.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        else target.BindAsTarget();
    }

    private static Rect AreaOf(Camera camera, RenderTexture? target)
    {
        var whole = Whole(target);
        return new Rect(whole.Min + camera.Viewport.Min * whole.Size, camera.Viewport.Size * whole.Size);
    }

    private static void Draw(Camera camera, RenderTexture? target, bool withVolume)
    {
        // Before anything is begun: what is about to be drawn may draw another camera first.
        var meshes = withVolume ? MeshPass.Gather(camera) : null;
        View.Begin(camera.ViewMatrix, AreaOf(camera, target), camera.LayerMask);
        batcher ??= new Batcher();
        foreach (var section in DrawOrder.Sections)
            if (section.Canvas is null || ReferenceEquals(section.Camera, camera)) batcher.Add(section, View);
        batcher.DrawSheets(View);
        BindTarget(target);
        if (camera.Background is not null || meshes is { IsEmpty: false }) Gpu.Clear(View.Area, camera.Background);
        meshes?.Draw(camera, View);
        batcher.DrawTarget(View);
    }
}
