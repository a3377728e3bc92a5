using Silk.NET.OpenGL;

namespace Troupe.Engine;

/// <summary>A texture that cameras draw into.</summary>
public sealed class RenderTexture : Texture
{
    /// <summary>For so many drawings of the screen a borrowed one is kept after it was given back.</summary>
    private const int Patience = 300;

    private static readonly List<RenderTexture> Spare = [];
    private uint frame;
    private int idle;

    public RenderTexture(int width, int height, bool depth = false)
    {
        Width = width;
        Height = height;
        Filter = TextureFilter.Linear;
        if (depth) Depth = new DepthTexture(width, height);
    }

    public bool HasDepth => Depth is not null;

    internal Texture? Depth { get; }

    /// <summary>One for the moment, showing anything; <see cref="GiveBack"/> lets the next caller have it.</summary>
    public static RenderTexture Borrow(int width, int height, bool depth = false)
    {
        width = Math.Max(1, width);
        height = Math.Max(1, height);
        for (int i = Spare.Count - 1; i >= 0; i--)
        {
            var one = Spare[i];
            if (one.Width != width || one.Height != height || one.HasDepth != depth) continue;
            Spare.RemoveAt(i);
            return one;
        }
        return new RenderTexture(width, height, depth) { Name = "Borrowed" };
    }

    public void GiveBack()
    {
        idle = 0;
        Spare.Add(this);
    }

    internal static void DropUnborrowed()
    {
        for (int i = Spare.Count - 1; i >= 0; i--)
        {
            if (++Spare[i].idle < Patience) continue;
            DestroyNow(Spare[i]);
            Spare.RemoveAt(i);
        }
    }

    /// <summary>Draws another picture over the whole of this one, through a shader if one is given: blurs, filters, mixes.</summary>
    /// <param name="pass">Which one of a <see cref="ShaderFile"/>.</param>
    public void Fill(Texture picture, Material? material = null, int pass = 0) => Renderer.Fill(this, picture, material, pass);

    /// <summary>Takes some pixels from one of the same size.</summary>
    internal void CopyPart(RenderTexture from, Rect part)
    {
        from.BindAsTarget();
        BindAsTarget();
        Gpu.Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from.frame);
        int left = (int)part.X, bottom = (int)part.Y, right = (int)part.Right, top = (int)part.Top;
        Gpu.Gl.BlitFramebuffer(left, bottom, right, top, left, bottom, right, top, ClearBufferMask.ColorBufferBit,
            BlitFramebufferFilter.Nearest);
    }

    /// <summary>Makes it what drawing goes to.</summary>
    internal void BindAsTarget()
    {
        if (frame == 0) MakeFrame();
        HasSmaller = false;
        Gpu.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
    }

    private void MakeFrame()
    {
        frame = Gpu.Gl.GenFramebuffer();
        Gpu.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        Attach(this, FramebufferAttachment.ColorAttachment0);
        if (Depth is not null) Attach(Depth, FramebufferAttachment.DepthAttachment);

        static void Attach(Texture texture, FramebufferAttachment place)
        {
            texture.Bind(false);
            Gpu.Gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, place, TextureTarget.Texture2D, Gpu.Bound, 0);
        }
    }

    protected override void Release()
    {
        base.Release();
        DestroyNow(Depth);
        if (frame == 0) return;
        Gpu.Gl.DeleteFramebuffer(frame);
        frame = 0;
    }

    private sealed class DepthTexture : Texture
    {
        public DepthTexture(int width, int height)
        {
            Width = width;
            Height = height;
            Filter = TextureFilter.Point;
        }

        private protected override TextureHandle MakeHandle() => new(Width, Height);
    }
}
