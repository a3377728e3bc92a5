using Concentus;

namespace Troupe.Engine;

/// <summary>Turns the packets of a cue into samples in two channels, from any place on.</summary>
internal sealed class CueDecoder(CueSheet sheet, CueEntry entry)
{
    /// <summary>Packets decoded and thrown away before a place, until the coder has settled.</summary>
    private const int RunUp = 10;

    private readonly IOpusDecoder decoder = Create();
    private readonly short[] samples = new short[CueFormat.Frame * 2];
    private readonly byte[] packet = new byte[entry.Sizes.DefaultIfEmpty().Max()];
    private int next, skip;
    private long offset;

    private static IOpusDecoder Create()
    {
        OpusCodecFactory.AttemptToUseNativeLibrary = false;
        return OpusCodecFactory.CreateDecoder(CueFormat.Rate, 2);
    }

    public void Seek(int to)
    {
        decoder.ResetState();
        int inStream = to + CueFormat.LeadIn;
        next = Math.Max(0, inStream / CueFormat.Frame - RunUp);
        skip = inStream - next * CueFormat.Frame;
        offset = 0;
        for (int i = 0; i < next; i++) offset += entry.Sizes[i];
    }

    /// <summary>The next samples, two for each moment; the last packet may hold more than the cue.</summary>
    public ReadOnlySpan<short> Next()
    {
        while (true)
        {
            if (next >= entry.Sizes.Length) throw new InvalidDataException("ends too early");
            var bytes = packet.AsSpan(0, entry.Sizes[next]);
            sheet.Read(entry.Offset + offset, bytes);
            offset += entry.Sizes[next++];
            if (decoder.Decode(bytes, samples, CueFormat.Frame, false) != CueFormat.Frame) throw new InvalidDataException("is damaged");
            if (skip < CueFormat.Frame) break;
            skip -= CueFormat.Frame;
        }
        var part = samples.AsSpan(skip * 2);
        skip = 0;
        return part;
    }
}
