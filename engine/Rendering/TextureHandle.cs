using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Troupe.Engine;

/// <summary>
/// A texture as the graphics hold it. One that nobody destroyed is freed with the next frame after the collector has
/// found it.
/// </summary>
internal sealed unsafe class TextureHandle : IDisposable
{
    private static readonly ConcurrentQueue<uint> Dead = new();
    private static int count;
    private static long size;

    private readonly int width, height, bytes;
    private readonly PixelFormat format;
    private bool repeats, isPointed;

    /// <summary>How many the graphics hold.</summary>
    public static int Count => count;

    /// <summary>In bytes, without the smaller versions.</summary>
    public static long Size => size;

    public uint Id { get; private set; }

    public TextureHandle(int width, int height, bool single)
    {
        this.width = width;
        this.height = height;
        bytes = single ? 1 : 4;
        format = single ? PixelFormat.Red : PixelFormat.Bgra;
        Id = Begin();
        Bind();
        // One level, edges that clamp and blue first: the software renderer has a path for these that takes half the time.
        // It is chosen when the memory is made, so the order of these calls matters, too.
        Set(TextureParameterName.TextureMaxLevel, 0);
        Set(TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        Set(TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        Set(TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        Gpu.Gl.TexImage2D(TextureTarget.Texture2D, 0, single ? InternalFormat.R8 : InternalFormat.Rgba,
            (uint)width, (uint)height, 0, format, PixelType.UnsignedByte, null);
    }

    /// <summary>Room for distances from a camera, which shaders read as red.</summary>
    public TextureHandle(int width, int height)
    {
        this.width = width;
        this.height = height;
        bytes = 4;
        format = PixelFormat.DepthComponent;
        Id = Begin();
        Bind();
        Set(TextureParameterName.TextureMaxLevel, 0);
        Set(TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        Gpu.Gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.DepthComponent32f, (uint)width, (uint)height, 0, format,
            PixelType.Float, null);
    }

    ~TextureHandle() => End();

    public void Dispose()
    {
        if (Id != 0) End();
        Id = 0;
        GC.SuppressFinalize(this);
    }

    private uint Begin()
    {
        Interlocked.Increment(ref count);
        Interlocked.Add(ref size, width * height * bytes);
        return Gpu.Gl.GenTexture();
    }

    private void End()
    {
        Interlocked.Decrement(ref count);
        Interlocked.Add(ref size, -width * height * bytes);
        Dead.Enqueue(Id);
    }

    public static void FreeDead()
    {
        while (Dead.TryDequeue(out uint id)) Gpu.Free(id);
    }

    public void Bind() => Gpu.Bind(Id);

    /// <summary>Says how the bound texture is read.</summary>
    public void Sample(bool repeating, bool pointed)
    {
        if (repeats != repeating)
        {
            int wrap = (int)((repeats = repeating) ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge);
            Set(TextureParameterName.TextureWrapS, wrap);
            Set(TextureParameterName.TextureWrapT, wrap);
        }
        if (isPointed == pointed) return;
        int filter = (int)((isPointed = pointed) ? TextureMagFilter.Nearest : TextureMagFilter.Linear);
        Set(TextureParameterName.TextureMinFilter, filter);
        Set(TextureParameterName.TextureMagFilter, filter);
    }

    /// <summary>
    /// Reads the bound texture from its one nearest smaller version instead of two, which halves the software renderer's work.
    /// </summary>
    public void ReadOneLevel() => Set(TextureParameterName.TextureMinFilter, (int)TextureMinFilter.LinearMipmapNearest);

    public void Fill(ReadOnlySpan<byte> pixels) => Update(0, 0, width, height, pixels);

    public void Update(int x, int y, int partWidth, int partHeight, ReadOnlySpan<byte> pixels)
    {
        if (pixels.Length < partWidth * partHeight * bytes) throw new ArgumentException("too few pixels");
        Bind();
        fixed (byte* at = pixels)
            Gpu.Gl.TexSubImage2D(TextureTarget.Texture2D, 0, x, y, (uint)partWidth, (uint)partHeight, format, PixelType.UnsignedByte, at);
    }

    /// <summary>The same part of the smaller versions, which begins and ends at their pixels; the smallest stay as they are.</summary>
    public void UpdateSmaller(int x, int y, int partWidth, int partHeight, Span<byte> pixels)
    {
        var part = MemoryMarshal.Cast<byte, uint>(pixels);
        for (int level = 1; 1 << level <= PictureCells.Grid; level++)
        {
            Halve(part, partWidth, partHeight, part);
            (x, y, partWidth, partHeight) = (x / 2, y / 2, partWidth / 2, partHeight / 2);
            fixed (uint* at = part)
                Gpu.Gl.TexSubImage2D(TextureTarget.Texture2D, level, x, y, (uint)partWidth, (uint)partHeight, format,
                    PixelType.UnsignedByte, at);
        }
    }

    /// <summary>
    /// Adds the smaller versions from which a shrunk picture is drawn without flicker. They are worked out here, which takes
    /// a millisecond for a large picture; the software renderer needs a hundred.
    /// </summary>
    public void MakeSmaller(ReadOnlySpan<byte> rows)
    {
        var from = MemoryMarshal.Cast<byte, uint>(rows);
        uint[] room = new uint[from.Length / 4 + 1];
        int level = 0;
        for (int w = width, h = height; w > 1 && h > 1; w /= 2, h /= 2)
        {
            // From the second level on in place: what is written was read before.
            Halve(from, w, h, room);
            fixed (uint* at = room)
                Gpu.Gl.TexImage2D(TextureTarget.Texture2D, ++level, InternalFormat.Rgba, (uint)w / 2, (uint)h / 2, 0,
                    format, PixelType.UnsignedByte, at);
            from = room;
        }
        Set(TextureParameterName.TextureMaxLevel, level);
        Set(TextureParameterName.TextureMinFilter, (int)TextureMinFilter.LinearMipmapLinear);
        Gpu.Gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureLodBias, -0.5f);
    }

    /// <summary>Each pixel becomes the average of four; two parts of a colour are added at once.</summary>
    private static void Halve(ReadOnlySpan<uint> from, int width, int height, Span<uint> to)
    {
        const uint even = 0x00FF00FF, half = 0x00020002;
        int next = 0;
        for (int y = 0; y + 1 < height; y += 2)
        {
            ReadOnlySpan<uint> low = from.Slice(y * width, width), high = from.Slice((y + 1) * width, width);
            for (int x = 0; x + 1 < width; x += 2)
            {
                uint a = low[x], b = low[x + 1], c = high[x], d = high[x + 1];
                uint first = (a & even) + (b & even) + (c & even) + (d & even) + half;
                uint second = (a >> 8 & even) + (b >> 8 & even) + (c >> 8 & even) + (d >> 8 & even) + half;
                to[next++] = first >> 2 & even | (second >> 2 & even) << 8;
            }
        }
    }

    public byte[] Read()
    {
        byte[] rows = new byte[width * height * 4];
        Bind();
        fixed (byte* at = rows) Gpu.Gl.GetTexImage(TextureTarget.Texture2D, 0, PixelFormat.Bgra, PixelType.UnsignedByte, at);
        return rows;
    }

    private static void Set(TextureParameterName name, int value) => Gpu.Gl.TexParameter(TextureTarget.Texture2D, name, value);
}
