using Silk.NET.OpenGL;

namespace Troupe.Engine;

/// <summary>The graphics library of the open window, with what is bound there remembered.</summary>
internal static class Gpu
{
    private static uint program;
    private static bool blends;

    public static GL Gl { get; private set; } = null!;

    public static bool IsReady { get; private set; }

    /// <summary>The processor does the drawing.</summary>
    public static bool IsSoftware { get; private set; }

    /// <summary>The texture that is bound now.</summary>
    public static uint Bound { get; private set; }

    public static void Start(Func<string, nint> find)
    {
        Gl = GL.GetApi(find);
        program = 0;
        Bound = 0;
        Gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        Gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        Gl.Enable(EnableCap.Blend);
        blends = true;
        Gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        Gl.DepthFunc(DepthFunction.Lequal);
        string name = Gl.GetStringS(StringName.Renderer) ?? "";
        IsSoftware = name.Contains("llvmpipe") || name.Contains("softpipe") || name.Contains("Software");
        Log.Plain($"{name} draws");
        IsReady = true;
    }

    public static void Bind(uint texture)
    {
        if (Bound == texture) return;
        Bound = texture;
        Gl.BindTexture(TextureTarget.Texture2D, texture);
    }

    /// <summary>Chooses where the next texture is bound. Whoever leaves unit 0 comes back to it.</summary>
    public static void Unit(int unit)
    {
        Gl.ActiveTexture(TextureUnit.Texture0 + unit);
        Bound = 0;
    }

    public static void Blend(bool wanted)
    {
        if (blends == wanted) return;
        blends = wanted;
        if (wanted) Gl.Enable(EnableCap.Blend);
        else Gl.Disable(EnableCap.Blend);
    }

    public static void Free(uint texture)
    {
        if (!IsReady) return;
        if (Bound == texture) Bound = 0;
        Gl.DeleteTexture(texture);
    }

    public static void Use(uint wanted)
    {
        if (program == wanted) return;
        program = wanted;
        Gl.UseProgram(wanted);
    }

    /// <summary>Fills a part of the bound target; null keeps the colours and clears only the depth.</summary>
    public static void Clear(Bounds area, Color? background)
    {
        Gl.Enable(EnableCap.ScissorTest);
        Gl.Scissor((int)area.Left, (int)area.Bottom, (uint)(area.Right - area.Left), (uint)(area.Top - area.Bottom));
        if (background is { } color)
        {
            Gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
            Gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        }
        else Gl.Clear(ClearBufferMask.DepthBufferBit);
        Gl.Disable(EnableCap.ScissorTest);
    }
}
