using System.Runtime.InteropServices;
using SkiaSharp;

namespace Troupe.Engine;

/// <summary>A picture for drawing. It can be made without graphics; the first drawing uploads it.</summary>
public class Texture : EngineObject
{
    /// <summary>Blue first, premultiplied, lowest row first; dropped once the graphics have them.</summary>
    private byte[]? pixels;
    private TextureHandle? handle;
    private bool isSingle;
    private byte[]? alphas;

    /// <summary>For games that nobody sees: of pictures from files only the size is read. They count as filled everywhere.</summary>
    public static bool SizesOnly { get; set; }

    public int Width { get; protected set; }
    public int Height { get; protected set; }

    /// <summary>Beyond its edges it begins again; otherwise the edge goes on.</summary>
    public bool Repeats { get; set; }

    /// <summary>Choose before it is first drawn.</summary>
    public TextureFilter Filter { get; set; }

    /// <summary>The smaller versions, for drawing it shrunk, are up to date.</summary>
    private protected bool HasSmaller { get; set; }

    /// <summary>What it can show otherwise in places; null for most.</summary>
    public PictureCells? Cells { get; private init; }

    /// <summary>Nothing can be seen through it.</summary>
    internal bool IsOpaque { get; private protected set; }

    /// <summary>Decodes a PNG, JPEG or WebP; what cannot be read becomes a picture of 8 x 8 pixels. Any thread may call.</summary>
    public static Texture Decode(byte[] file, string name = "")
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec is not null)
        {
            var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Bgra8888, SKAlphaType.Premul);
            if (SizesOnly) return new Texture { Width = info.Width, Height = info.Height, Name = name };
            byte[] rows = new byte[info.BytesSize];
            SKCodecResult result;
            unsafe { fixed (byte* at = rows) result = codec.GetPixels(info, (nint)at); }
            // What is there of a cut-off file is shown.
            if (result is SKCodecResult.Success or SKCodecResult.IncompleteInput)
            {
                if (result != SKCodecResult.Success) Log.Warning($"the picture '{name}' ends too early");
                Flip(rows, info.RowBytes);
                return new Texture
                {
                    Width = info.Width, Height = info.Height, Name = name, pixels = rows, IsOpaque = HidesAll(rows),
                    Cells = PictureCells.Read(file, rows, info.Width, info.Height, name),
                };
            }
        }
        Log.Warning($"'{name}' is no picture that can be read");
        return StandIn(name);
    }

    /// <summary>From pixels of four bytes, not premultiplied, top row first.</summary>
    public static Texture FromPixels(int width, int height, ReadOnlySpan<byte> rgba, string name = "")
    {
        if (rgba.Length != width * height * 4) throw new ArgumentException($"{width} x {height} pixels are not {rgba.Length} bytes");
        byte[] rows = rgba.ToArray();
        SwapColors(rows);
        Premultiply(rows);
        Flip(rows, width * 4);
        return new Texture { Width = width, Height = height, Name = name, pixels = rows, IsOpaque = HidesAll(rows) };
    }

    /// <summary>An empty picture of one byte a pixel, for <see cref="Update"/>; shaders read it as red.</summary>
    public static Texture Single(int width, int height, string name = "") =>
        new() { Width = width, Height = height, Name = name, pixels = new byte[width * height], isSingle = true };

    /// <summary>A picture of its own that looks the same.</summary>
    public Texture Copy() => new() { Width = Width, Height = Height, Name = Name, pixels = ReadRows() };

    /// <summary>Replaces a part of a picture from <see cref="Single"/>, lowest row first. Only that part is uploaded.</summary>
    public void Update(int x, int y, int width, int height, ReadOnlySpan<byte> part)
    {
        if (!isSingle) throw new InvalidOperationException($"{this} has colours");
        if (x < 0 || y < 0 || width < 0 || height < 0 || x + width > Width || y + height > Height || part.Length < width * height)
            throw new ArgumentException($"{width} x {height} pixels at {x}, {y} do not fit {this}");
        Renderer.Touch();
        if (pixels is null) handle!.Update(x, y, width, height, part);
        else
            for (int row = 0; row < height; row++)
                part.Slice(row * width, width).CopyTo(pixels.AsSpan((y + row) * Width + x));
    }

    /// <summary>Replaces the whole of a picture with colours, lowest row first.</summary>
    public void SetPixels(ReadOnlySpan<Color> colors)
    {
        var rows = colors.Length <= 256 ? stackalloc uint[colors.Length] : new uint[colors.Length];
        for (int i = 0; i < rows.Length; i++) rows[i] = colors[i].Packed;
        var bytes = MemoryMarshal.AsBytes(rows);
        SwapColors(bytes);
        Replace(bytes);
        IsOpaque = HidesAll(bytes);
    }

    /// <summary>From pixels as <see cref="Replace"/> takes them.</summary>
    internal static Texture FromRows(int width, int height, ReadOnlySpan<byte> rows, string name) =>
        new() { Width = width, Height = height, Name = name, pixels = rows.ToArray(), IsOpaque = true };

    /// <summary>Replaces the whole picture, which keeps its size: four bytes a pixel, blue first, opaque, lowest row first.</summary>
    internal void Replace(ReadOnlySpan<byte> rows)
    {
        if (isSingle || rows.Length != Width * Height * 4) throw new ArgumentException($"{rows.Length} bytes do not fill {this}");
        Renderer.Touch();
        HasSmaller = false;
        if (pixels is null) handle!.Fill(rows);
        else rows.CopyTo(pixels);
    }

    /// <summary>Chequered, so that a missing picture is seen.</summary>
    internal static Texture StandIn(string name)
    {
        byte[] rows = new byte[8 * 8 * 4];
        var squares = MemoryMarshal.Cast<byte, uint>(rows.AsSpan());
        for (int i = 0; i < 64; i++)
        {
            bool dark = (i % 8 / 4 + i / 32) % 2 == 0;
            squares[i] = dark ? 0xFFA99BE6 : 0xFFFFFFFF;
        }
        return new Texture { Width = 8, Height = 8, Name = name, pixels = rows };
    }

    // ---- graphics ----------------------------------------------------------------------------------------

    /// <summary>Binds it for drawing and brings it there first if need be.</summary>
    internal void Bind(bool shrunk)
    {
        byte[]? rows = pixels;
        if (rows is not null)
        {
            handle ??= new TextureHandle(Width, Height, isSingle);
            handle.Fill(rows);
            HasSmaller = false;
            pixels = null;
        }
        handle ??= MakeHandle();
        handle.Bind();
        handle.Sample(Repeats, Filter == TextureFilter.Point);
        if (shrunk && !HasSmaller && !isSingle)
        {
            handle.MakeSmaller(rows ?? handle.Read());
            HasSmaller = true;
        }
        Cells?.Draw(handle, HasSmaller);
    }

    /// <summary>Binds it for a mesh, on which it may be seen from any distance.</summary>
    internal void BindForMesh()
    {
        bool isNew = !HasSmaller, shrinks = Filter == TextureFilter.Smooth;
        Bind(shrinks);
        if (isNew && shrinks && Gpu.IsSoftware) handle!.ReadOneLevel();
    }

    private protected virtual TextureHandle MakeHandle() => new(Width, Height, isSingle);

    /// <summary>Four bytes each, blue first, premultiplied, lowest row first.</summary>
    internal byte[] ReadRows()
    {
        if (pixels is null && (Gpu.IsReady || handle is not null)) return (handle ??= MakeHandle()).Read();
        if (pixels is null) return new byte[Width * Height * 4];
        if (!isSingle) return (byte[])pixels.Clone();
        byte[] rows = new byte[pixels.Length * 4];
        for (int i = 0; i < pixels.Length; i++)
        {
            rows[i * 4 + 2] = pixels[i];
            rows[i * 4 + 3] = 255;
        }
        return rows;
    }

    /// <summary>From 0 to 1, at a pixel counted from the lower left. The first question reads the picture, and that copy stays.</summary>
    internal float AlphaAt(Vector2 pixel)
    {
        if (SizesOnly) return 1;
        alphas ??= [.. ReadRows().Where((_, i) => i % 4 == 3)];
        return alphas[Math.Clamp((int)pixel.Y, 0, Height - 1) * Width + Math.Clamp((int)pixel.X, 0, Width - 1)] / 255f;
    }

    protected override void Release()
    {
        handle?.Dispose();
        handle = null;
        pixels = null;
    }

    // ---- rows of pixels ----------------------------------------------------------------------------------

    internal static void Flip(Span<byte> rows, int length)
    {
        byte[] kept = new byte[length];
        for (int low = 0, high = rows.Length - length; low < high; low += length, high -= length)
        {
            rows.Slice(low, length).CopyTo(kept);
            rows.Slice(high, length).CopyTo(rows[low..]);
            kept.CopyTo(rows[high..]);
        }
    }

    /// <summary>Between red first and blue first.</summary>
    internal static void SwapColors(Span<byte> pixels)
    {
        foreach (ref uint pixel in MemoryMarshal.Cast<byte, uint>(pixels))
            pixel = pixel & 0xFF00FF00 | pixel >> 16 & 0xFF | (pixel & 0xFF) << 16;
    }

    private static bool HidesAll(ReadOnlySpan<byte> pixels)
    {
        foreach (uint pixel in MemoryMarshal.Cast<byte, uint>(pixels))
            if (pixel < 0xFF000000) return false;
        return true;
    }

    private static void Premultiply(Span<byte> rgba)
    {
        for (int i = 0; i < rgba.Length; i += 4)
        {
            int alpha = rgba[i + 3];
            if (alpha == 255) continue;
            for (int part = i; part < i + 3; part++) rgba[part] = (byte)((rgba[part] * alpha + 127) / 255);
        }
    }

    internal static void Unmultiply(Span<byte> rgba)
    {
        for (int i = 0; i < rgba.Length; i += 4)
        {
            int alpha = rgba[i + 3];
            if (alpha is 0 or 255) continue;
            for (int part = i; part < i + 3; part++) rgba[part] = (byte)Math.Min(255, (rgba[part] * 255 + alpha / 2) / alpha);
        }
    }
}
