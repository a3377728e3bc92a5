/*
 * Builds a movie in memory, in the order in which MovieFile reads it: mark, checksum, head length,
 * head, sound, pictures. The head is written to a stream of its own first, since its checksum and
 * length stand before it.
 */
using SkiaSharp;

namespace Troupe.Engine;

/// <summary>Writes the movies that <see cref="MoviePlayer"/> plays.</summary>
public static class MovieWriter
{
    /// <param name="jpegs">All of one size.</param>
    /// <param name="rate">Pictures a second.</param>
    /// <param name="sound">Cut, or filled with silence, to the length of the pictures.</param>
    public static byte[] Write(IReadOnlyList<byte[]> jpegs, float rate, CueSource? sound)
    {
        // The list must hold at least one picture; the first sets the size for all.
        var size = SizeOf(jpegs[0]);
        for (int i = 1; i < jpegs.Count; i++)
            if (SizeOf(jpegs[i]) != size) throw new ArgumentException($"picture {i} has another size than the first");
        // 50 pictures at 25 a second make 2 seconds of sound. Without sound the length in the head
        // is 0, which the reader takes as silent.
        byte[] sheet = sound is null ? [] : CueSheetWriter.Write([Fit(sound, jpegs.Count / rate)], false).Sheet;

        var head = new MemoryStream();
        var to = new BinaryWriter(head);
        to.Write(rate);
        to.Write(size.Width);
        to.Write(size.Height);
        to.Write(sheet.Length);
        to.Write(jpegs.Count);
        foreach (byte[] jpeg in jpegs) to.Write(jpeg.Length);

        var movie = new MemoryStream();
        to = new BinaryWriter(movie);
        to.Write(MovieFormat.Mark);
        // GetBuffer returns the whole buffer, spare room included, so it is cut to the bytes
        // written.
        to.Write(CueFormat.Checksum(head.GetBuffer().AsSpan(0, (int)head.Length)));
        to.Write((int)head.Length);
        head.WriteTo(movie);
        movie.Write(sheet);
        foreach (byte[] jpeg in jpegs) movie.Write(jpeg);
        return movie.ToArray();
    }

    private static SKSizeI SizeOf(byte[] jpeg)
    {
        using var data = SKData.CreateCopy(jpeg);
        using var codec = SKCodec.Create(data) ?? throw new ArgumentException("that is no picture");
        return codec.Info.Size;
    }

    private static CueSource Fit(CueSource sound, double seconds)
    {
        float[] samples = sound.Samples;
        // Rounded before multiplying, so that each channel gets the same number of samples. Resize
        // fills added room with zeros, which are silence, and leaves the caller's array as it was.
        Array.Resize(ref samples, (int)Math.Round(seconds * CueFormat.Rate) * sound.Channels);
        return sound with { Samples = samples, LoopStart = 0 };
    }
}
