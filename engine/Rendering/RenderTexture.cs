using Silk.NET.OpenGL;

namespace Troupe.Engine;

/// <summary>A texture that cameras draw into.</summary>
public sealed class RenderTexture : Texture
{
    private uint frame, depthBuffer;

    public RenderTexture(int width, int height, bool depth = false)
    {
        Width = width;
        Height = height;
        HasDepth = depth;
    }

    public bool HasDepth { get; }

    /// <summary>Draws another picture over the whole of this one, through a shader if one is given: blurs, filters, mixes.</summary>
    public void Fill(Texture picture, Material? material = null) => Renderer.Fill(this, picture, material);

    /// <summary>Makes it what drawing goes to.</summary>
    internal void BindAsTarget()
    {
        if (frame == 0) MakeFrame();
        HasSmaller = false;
        Gpu.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
    }

    private void MakeFrame()
    {
        Bind(false);
        frame = Gpu.Gl.GenFramebuffer();
        Gpu.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        Gpu.Gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0,
            TextureTarget.Texture2D, Gpu.Bound, 0);
        if (!HasDepth) return;
        depthBuffer = Gpu.Gl.GenRenderbuffer();
        Gpu.Gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, depthBuffer);
        Gpu.Gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.DepthComponent24, (uint)Width, (uint)Height);
        Gpu.Gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment,
            RenderbufferTarget.Renderbuffer, depthBuffer);
    }

    protected override void Release()
    {
        base.Release();
        if (frame == 0) return;
        Gpu.Gl.DeleteFramebuffer(frame);
        if (depthBuffer != 0) Gpu.Gl.DeleteRenderbuffer(depthBuffer);
        frame = 0;
    }
}
