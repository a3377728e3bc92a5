using Silk.NET.OpenGL;

namespace Troupe.Engine;

/// <summary>
/// Draws a frame: per camera culling, meshes, batches, effects. Does nothing without a window, and leaves the last
/// picture standing when nothing has changed.
/// </summary>
public static class Renderer
{
    private static readonly List<Camera> Cameras = [];
    private static readonly View View = new();
    private static Batcher? batcher;
    private static MeshPass? meshes;
    private static int touched;
    private static (int, int, int) shown;

    /// <summary>Says that the next frame looks different, for changes that neither move nor switch anything.</summary>
    internal static void Touch() => touched++;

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
        DrawAll(null);
        Window.Show();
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
        Draw(camera, null);
    }

    /// <summary>See <see cref="RenderTexture.Fill"/>.</summary>
    internal static void Fill(RenderTexture target, Texture picture, Material? material)
    {
        if (!Gpu.IsReady) return;
        View.Begin(Matrix4x4.Identity, new Rect(0, 0, target.Width, target.Height), 0);
        batcher ??= new Batcher();
        batcher.Add(picture, material, View);
        batcher.DrawSheets(View);
        target.BindAsTarget();
        batcher.DrawTarget(View);
        Touch();
    }

    /// <param name="instead">Stands in for the window.</param>
    private static void DrawAll(RenderTexture? instead)
    {
        var gl = Gpu.Gl;
        BindTarget(instead);
        gl.ClearColor(0, 0, 0, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        foreach (var camera in Cameras) Draw(camera, instead);
    }

    private static void BindTarget(RenderTexture? target)
    {
        if (target is null) Gpu.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        else target.BindAsTarget();
    }

    private static void Draw(Camera camera, RenderTexture? instead)
    {
        var target = camera.Target ?? instead;
        var whole = target is null ? Screen.Area : new Rect(0, 0, target.Width, target.Height);
        var area = new Rect(whole.Min + camera.Viewport.Min * whole.Size, camera.Viewport.Size * whole.Size);
        View.Begin(camera.ViewMatrix, area, camera.LayerMask);
        batcher ??= new Batcher();
        foreach (var section in DrawOrder.Sections)
            if (section.Canvas is null || ReferenceEquals(section.Camera, camera)) batcher.Add(section, View);
        batcher.DrawSheets(View);
        BindTarget(target);
        Gpu.Clear(View.Area, camera.Background);
        if (target is { HasDepth: true }) (meshes ??= new MeshPass()).Draw(View);
        batcher.DrawTarget(View);
    }
}
