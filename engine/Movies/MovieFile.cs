/*
 * Opens a movie, checks its head and decodes its pictures by number. The constructor works out
 * where each picture lies, loads the sound and allocates the buffers that all decoding reuses.
 * Decode queues this very object on the thread pool, where Execute runs DecodeNow and then raises
 * IsDecoded for the owner to poll. Because the buffers and the picture number are shared, only one
 * decoding may run at a time, and Rows should be read only while IsDecoded is true.
 */
using Microsoft.Win32.SafeHandles;
using SkiaSharp;

namespace Troupe.Engine;

/// <summary>An open movie. It decodes one picture at a time on a pool thread; its sound is all in memory.</summary>
internal sealed class MovieFile : IThreadPoolWorkItem, IDisposable
{
    /// <summary>
    /// With both sides at most 8192, the rows need at most 268,435,456 bytes, which fits an int.
    /// </summary>
    private const int Largest = 8192;

    private readonly SafeFileHandle file;
    private readonly string path;
    private readonly int[] sizes;
    private readonly long[] offsets;
    private readonly byte[] packet;
    /// <summary>
    /// Stays 0 until Decode is called, so DecodeNow right after construction yields the first
    /// picture.
    /// </summary>
    private int next;

    /// <summary>Throws an <see cref="IOException"/> when the file is missing, cut or damaged.</summary>
    public MovieFile(string path)
    {
        this.path = path;
        file = File.OpenHandle(path, share: FileShare.ReadWrite | FileShare.Delete);
        try
        {
            Span<byte> start = stackalloc byte[MovieFormat.Start];
            long length = RandomAccess.GetLength(file);
            if (RandomAccess.Read(file, start, 0) < start.Length || !start.StartsWith(MovieFormat.Mark))
                throw new InvalidDataException("is no movie");
            int headLength = BitConverter.ToInt32(start[12..]);
            // Checked before the head is read, so that a damaged length can't ask for an array
            // larger than the file.
            if (headLength < 0 || headLength > length - start.Length) throw new InvalidDataException("is damaged");
            byte[] bytes = Read(start.Length, headLength);
            // The checksum covers the head alone, not the sound or the pictures.
            if (CueFormat.Checksum(bytes) != BitConverter.ToUInt32(start[8..])) throw new InvalidDataException("is damaged");

            var head = new BinaryReader(new MemoryStream(bytes));
            Rate = head.ReadSingle();
            Width = head.ReadInt32();
            Height = head.ReadInt32();
            int soundLength = head.ReadInt32(), count = head.ReadInt32();
            // Each picture takes four bytes of the head, which bounds the count before the arrays
            // are made. The negated comparison also refuses a rate that is NaN.
            if (count <= 0 || count > headLength / 4 || !(Rate > 0) || Width is <= 0 or > Largest || Height is <= 0 or > Largest)
                throw new InvalidDataException("is damaged");
            sizes = new int[count];
            offsets = new long[count];
            // The pictures follow the sound without gaps. With 2 pictures the head has 20 + 8 = 28
            // bytes; after 100 bytes of sound the first picture begins at 16 + 28 + 100 = 144, and
            // if it has 50 bytes, the second at 194.
            long end = start.Length + headLength + (long)soundLength;
            for (int i = 0; i < sizes.Length; i++)
            {
                offsets[i] = end;
                end += sizes[i] = head.ReadInt32();
            }
            if (end != length) throw new InvalidDataException("is not complete");
            if (soundLength > 0) Sound = CueSheet.Load(path, Read(start.Length + headLength, soundLength));
            packet = new byte[sizes.Max()];
            Rows = new byte[Width * Height * 4];
        }
        catch
        {
            // The caller gets no object to dispose when a constructor throws, so the handle is
            // closed here.
            file.Dispose();
            throw;
        }
    }

    public float Rate { get; }
    public int Width { get; }
    public int Height { get; }
    public int Count => sizes.Length;
    public CueSheet? Sound { get; }

    /// <summary>The picture decoded last: four bytes a pixel, blue first, lowest row first.</summary>
    public byte[] Rows { get; }

    /// <summary>Whether <see cref="Rows"/> are whole.</summary>
    public volatile bool IsDecoded;

    /// <summary>Begins to decode a picture; the one before must be done.</summary>
    public void Decode(int index)
    {
        next = index;
        // Must come before the queueing, or a quick decoding could raise the flag first and have
        // it lowered again.
        IsDecoded = false;
        Background.Begin();
        ThreadPool.UnsafeQueueUserWorkItem(this, false);
    }

    public void Execute()
    {
        try { DecodeNow(); }
        catch (ObjectDisposedException) { /* Closed meanwhile. */ }
        catch (Exception e) { Log.Warning($"movie {path}, picture {next}: {e.Message}"); }
        // Also set after a failure, or the player would wait for this picture forever. Rows then
        // still hold what they held before.
        IsDecoded = true;
        Background.End();
    }

    /// <summary>Decodes row by row, since the lowest comes first in a texture.</summary>
    public unsafe void DecodeNow()
    {
        int size = sizes[next];
        if (RandomAccess.Read(file, packet.AsSpan(0, size), offsets[next]) < size) throw new InvalidDataException("is not complete");
        fixed (byte* source = packet, target = Rows)
        {
            // This wraps the pinned bytes without copying them, so data and codec must be gone
            // before the arrays are released.
            using var data = SKData.Create((nint)source, size);
            using var codec = SKCodec.Create(data);
            var info = new SKImageInfo(Width, Height, SKColorType.Bgra8888, SKAlphaType.Opaque);
            // Rows has room for just the size in the head, so a picture of another size is
            // refused.
            if (codec is null || codec.Info.Size != info.Size || codec.StartScanlineDecode(info) != SKCodecResult.Success)
                throw new InvalidDataException("is damaged");
            // The codec gives the top row first, and it goes to the end of the buffer. If the
            // picture breaks off, the rows not reached keep their earlier contents.
            for (int row = Height - 1; row >= 0; row--)
                if (codec.GetScanlines((nint)(target + row * info.RowBytes), 1, info.RowBytes) != 1) break;
        }
        // The volatile write comes after the rows, so a thread that sees true sees the finished
        // picture.
        IsDecoded = true;
    }

    private byte[] Read(long offset, int length)
    {
        byte[] bytes = new byte[length];
        if (RandomAccess.Read(file, bytes, offset) < length) throw new InvalidDataException("is not complete");
        return bytes;
    }

    public void Dispose()
    {
        // A decoding that finds the handle closed throws ObjectDisposedException, which Execute
        // swallows.
        file.Dispose();
        EngineObject.DestroyNow(Sound);
    }
}
