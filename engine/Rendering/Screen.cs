using SkiaSharp;

namespace Troupe.Engine;

/// <summary>
/// The picture as the game sees it, whatever the window's size: 750 reference pixels high, up to 1624 wide, or 1334 wide on
/// screens that are taller than 1334 x 750, up to 1000 high. That is how far backgrounds reach; other windows get black bars.
/// </summary>
public static class Screen
{
    /// <summary>What everything is laid out for.</summary>
    public static readonly Vector2 Reference = new(1334, 750);

    private const float Tallest = 1000, Widest = 1624;

    /// <summary>In reference pixels.</summary>
    public static Vector2 Size { get; private set; } = Reference;

    /// <summary>The part of the window that is drawn to, in its own pixels from the lower left.</summary>
    internal static Rect Area { get; private set; } = new(Vector2.Zero, Reference);

    /// <summary>The window's height in its own pixels.</summary>
    internal static int WindowHeight { get; private set; } = 750;

    /// <summary>Pixels of the window for each reference pixel.</summary>
    public static float Scale => Area.Height / Size.Y;

    /// <summary>
    /// How many pixels wide the picture is that the cameras with <see cref="Camera.SeesVolume"/> share; 0 for as many as the window
    /// has. Its shape is the window's.
    /// </summary>
    public static int VolumeWidth { get; set { field = value; Renderer.Touch(); } }

    /// <summary>Follows a window of so many pixels.</summary>
    internal static void Fit(int width, int height)
    {
        if (width <= 0 || height <= 0) return;
        float aspect = (float)width / height;
        Size = aspect > Reference.X / Reference.Y
            ? new Vector2(MathF.Min(Widest, Reference.Y * aspect), Reference.Y)
            : new Vector2(Reference.X, MathF.Min(Tallest, Reference.X / aspect));
        float scale = MathF.Min(width / Size.X, height / Size.Y);
        float drawnWidth = MathF.Min(width, MathF.Round(Size.X * scale)), drawnHeight = MathF.Min(height, MathF.Round(Size.Y * scale));
        Area = new Rect(MathF.Floor((width - drawnWidth) / 2), MathF.Floor((height - drawnHeight) / 2), drawnWidth, drawnHeight);
        WindowHeight = height;
        Renderer.Touch();
        Canvas.FitAll();
        GlyphAtlas.BuildTextsAgain();
    }

    /// <summary>From the window's pixels, top left first, to reference pixels.</summary>
    internal static Vector2 FromWindow(float x, float y) => (new Vector2(x, WindowHeight - y) - Area.Min) / Scale;

    /// <summary>The way back.</summary>
    internal static Vector2 ToWindow(Vector2 screen)
    {
        var at = screen * Scale + Area.Min;
        return new Vector2(at.X, WindowHeight - at.Y);
    }

    /// <summary>Reads what was drawn last; call it at the end of a frame.</summary>
    /// <param name="shrink">Makes it so many times smaller each way.</param>
    public static Texture Read(int shrink = 1)
    {
        var picture = new RenderTexture((int)Area.Width / shrink, (int)Area.Height / shrink) { Name = "Screen" };
        Renderer.DrawAgain(picture);
        return picture;
    }

    /// <summary>A texture's pixels, four bytes each, top row first.</summary>
    public static byte[] Read(Texture texture)
    {
        byte[] rows = texture.ReadRows();
        Texture.Flip(rows, texture.Width * 4);
        Texture.Unmultiply(rows);
        Texture.SwapColors(rows);
        return rows;
    }

    public static unsafe byte[] ToPng(Texture texture)
    {
        var info = new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        fixed (byte* at = Read(texture))
        {
            using var pixels = new SKPixmap(info, (nint)at);
            using var file = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 5));
            return file!.ToArray();
        }
    }
}
