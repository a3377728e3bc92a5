using Silk.NET.OpenGL;

namespace Troupe.Engine;

/// <summary>Draws everything with volume that a camera sees. The graphics bend the meshes by their bones.</summary>
internal sealed unsafe class MeshPass
{
    /// <summary>As many as the shaders have room for.</summary>
    private const int MostBones = 256;

    private readonly uint boneBuffer = Gpu.Gl.GenBuffer();
    private readonly Matrix4x4[] bones = new Matrix4x4[MostBones];
    private static readonly Material Plain = new("Solid");
    private static readonly Texture White = Texture.FromPixels(1, 1, [255, 255, 255, 255], "white");

    public MeshPass()
    {
        Gpu.Gl.BindBuffer(BufferTargetARB.UniformBuffer, boneBuffer);
        Gpu.Gl.BufferData(BufferTargetARB.UniformBuffer, MostBones * 64, null, BufferUsageARB.StreamDraw);
    }

    public void Draw(View view)
    {
        if (MeshView.Shown.Count == 0) return;
        var gl = Gpu.Gl;
        view.Apply();
        View.Clip(view.Area);
        gl.Enable(EnableCap.DepthTest);
        gl.Enable(EnableCap.CullFace);
        gl.BindBufferBase(BufferTargetARB.UniformBuffer, 0, boneBuffer);
        foreach (var shown in MeshView.Shown)
            if (shown.Mesh != null && view.Shows(shown.Object)) Draw(shown, view);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
    }

    private void Draw(MeshView shown, View view)
    {
        var pose = shown.Pose(bones);
        Gpu.Gl.BufferSubData(BufferTargetARB.UniformBuffer, 0, pose);
        var material = shown.Material != null ? shown.Material! : Plain;
        var shader = Shader.Get(material.Shader);
        Gpu.Use(shader.Program);
        Gpu.Blend(false);
        shader.Take(material);
        shader.Set("view", view.WideMatrix);
        if (Light.First is { } light)
        {
            shader.Set("lightWay", new Vector4(light.Way, 0));
            shader.Set("lightColor", light.Color);
            shader.Set("shadeColor", light.Shade);
        }
        (material.TextureOf("picture") ?? White).Bind(true);
        shown.Mesh!.Draw();
    }
}
