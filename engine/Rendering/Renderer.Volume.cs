using Silk.NET.OpenGL;

namespace Troupe.Engine;

/// <summary>The picture with depth that cameras share on their way to the window, and the effects over a camera's picture.</summary>
public static partial class Renderer
{
    private static RenderTexture? shared;
    private static bool sharedCovers;
    private static uint noVertices;

    private static void DrawToTarget(Camera camera)
    {
        var target = camera.Target!;
        if (!camera.HasEffects)
        {
            Draw(camera, target, target.HasDepth);
            return;
        }
        var plain = RenderTexture.Borrow(target.Width, target.Height, target.HasDepth);
        // A borrowed picture shows anything, so what the target already holds must come first
        // unless the camera paints over it all.
        if (!camera.CoversAll) plain.Fill(target);
        Draw(camera, plain, target.HasDepth);
        RunEffects(camera, plain, target);
        plain.GiveBack();
    }

    private static void DrawToShared(Camera camera, RenderTexture? instead)
    {
        if (shared is null)
        {
            var whole = Whole(instead);
            int width = Screen.VolumeWidth > 0 ? Screen.VolumeWidth : (int)whole.Width;
            // Keeps the shape: a width of 667 for an area of 1334 x 750 gives a height of 375.
            shared = RenderTexture.Borrow(width, (int)MathF.Round(width * whole.Height / whole.Width), depth: true);
            sharedCovers = false;
            shared.BindAsTarget();
            if (!camera.CoversAll) Gpu.Clear(new Bounds(0, 0, shared.Width, shared.Height), Color.Clear);
        }
        sharedCovers |= camera.CoversAll && camera.Background is { A: >= 1 };
        Draw(camera, shared, camera.SeesVolume);
        if (!camera.HasEffects) return;
        var changed = RenderTexture.Borrow(shared.Width, shared.Height, depth: true);
        RunEffects(camera, shared, changed);
        // Swapping spares a copy; GiveBack below then returns the old picture. A partial viewport
        // copies just its own area, leaving other cameras' pixels alone.
        if (camera.Viewport == new Rect(0, 0, 1, 1)) (shared, changed) = (changed, shared);
        else shared.CopyPart(changed, AreaOf(camera, shared));
        changed.GiveBack();
    }

    private static void ShowShared(RenderTexture? instead)
    {
        if (shared is null) return;
        Lay(shared, null, instead, Whole(instead), sharedCovers);
        shared.GiveBack();
        shared = null;
    }

    private static void RunEffects(Camera camera, RenderTexture source, RenderTexture destination)
    {
        var components = camera.Object.ComponentList;
        // The last enabled effect writes to the destination, so three go source, borrowed,
        // borrowed, destination. With none, the destination stays untouched.
        int last = components.FindLastIndex(static one => one is ImageEffect { Enabled: true });
        var from = source;
        for (int i = 0; i <= last; i++)
        {
            if (components[i] is not ImageEffect { Enabled: true } effect) continue;
            var to = i == last ? destination : RenderTexture.Borrow(source.Width, source.Height);
            effect.Run(from, to, source.Depth);
            // The source belongs to the caller; only pictures borrowed in here go back, once read.
            if (!ReferenceEquals(from, source)) from.GiveBack();
            from = to;
        }
    }

    private static void FillThrough(RenderTexture target, Texture picture, Material material, ShaderFile file, int pass)
    {
        if (file.Passes[pass].ShaderFor(skinned: false) is not { } shader)
        {
            Lay(picture, null, target, Whole(target), covers: true);
            return;
        }
        var gl = Gpu.Gl;
        target.BindAsTarget();
        gl.Viewport(0, 0, (uint)target.Width, (uint)target.Height);
        Gpu.Use(shader.Program);
        Gpu.Blend(file.Passes[pass].Blends);
        shader.Take(material, file);
        shader.Set("pixel", new Vector4(1f / picture.Width, 1f / picture.Height, 0, 0));
        Light.Give(shader);
        picture.Bind(false);
        // The core profile draws nothing without a bound vertex array, even an empty one.
        gl.BindVertexArray(noVertices != 0 ? noVertices : noVertices = gl.GenVertexArray());
        gl.DrawArrays(PrimitiveType.TriangleStrip, 0, 4);
    }
}
