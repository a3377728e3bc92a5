using Concentus;
using Concentus.Enums;

namespace Troupe.Engine;

/// <summary>Writes the sheets that <see cref="CueSheet"/> reads. The same sources give the same bytes.</summary>
public static class CueSheetWriter
{
    /// <summary>What a decoded peak may reach, so that it stays half a decibel below full scale between the samples, too.</summary>
    private const float Highest = 0.88f;

    /// <summary>Moments before and after a peak in which the sound sinks and rises: 5 ms.</summary>
    private const int Near = CueFormat.Rate / 200;

    /// <summary>With a bank the sheet holds the table alone and the bank the streams.</summary>
    public static (byte[] Sheet, byte[]? Bank) Write(IReadOnlyList<CueSource> cues, bool withBank)
    {
        var encoded = new List<byte[]>[cues.Count];
        Parallel.For(0, cues.Count, i => encoded[i] = Encode(cues[i]));
        return Write(cues, encoded, withBank);
    }

    private static (byte[] Sheet, byte[]? Bank) Write(IReadOnlyList<CueSource> cues, List<byte[]>[] encoded, bool withBank)
    {
        var streams = new MemoryStream();
        foreach (var packets in encoded)
            foreach (byte[] packet in packets) streams.Write(packet);
        byte[] packed = streams.ToArray();
        uint stamp = CueFormat.Checksum(packed);

        var table = new MemoryStream();
        var to = new BinaryWriter(table);
        to.Write(withBank);
        to.Write(stamp);
        to.Write(cues.Count);
        for (int i = 0; i < cues.Count; i++)
        {
            var cue = cues[i];
            to.Write(cue.Name);
            to.Write(cue.Id);
            to.Write(cue.Samples.Length / cue.Channels);
            to.Write(cue.LoopStart);
            to.Write(encoded[i].Count);
            foreach (byte[] packet in encoded[i]) to.Write((ushort)packet.Length);
        }
        var sheet = new MemoryStream();
        to = new BinaryWriter(sheet);
        to.Write(CueFormat.SheetMark);
        to.Write(CueFormat.Checksum(table.GetBuffer().AsSpan(0, (int)table.Length)));
        to.Write((int)table.Length);
        table.WriteTo(sheet);
        if (!withBank)
        {
            sheet.Write(packed);
            return (sheet.ToArray(), null);
        }
        return (sheet.ToArray(), [.. CueFormat.BankMark, .. BitConverter.GetBytes(stamp), .. packed]);
    }

    /// <summary>
    /// The Opus packets of a sound. The coder shifts its waves against each other, so that a peak may come out over the top: there the
    /// sound sinks for some milliseconds, and is coded again.
    /// </summary>
    private static List<byte[]> Encode(CueSource cue)
    {
        var packets = Pack(cue, cue.Samples);
        float[] samples = cue.Samples;
        for (int turn = 0; turn < 3 && FindPeaks(packets, cue.Channels) is { Count: > 0 } peaks; turn++)
        {
            if (turn == 0) samples = [.. samples];
            foreach (var (at, height) in peaks) Sink(samples, cue.Channels, at, Highest / height);
            packets = Pack(cue, samples);
        }
        return packets;
    }

    /// <summary>Where the decoded sound rises above <see cref="Highest"/>, between two samples too.</summary>
    private static List<(int At, float Height)> FindPeaks(List<byte[]> packets, int channels)
    {
        using var decoder = OpusCodecFactory.CreateDecoder(CueFormat.Rate, channels);
        var peaks = new List<(int At, float Height)>();
        // The last three moments of the packet before stand in front.
        int before = 3 * channels;
        float[] samples = new float[before + CueFormat.Frame * channels];
        for (int packet = 0; packet < packets.Count; packet++)
        {
            samples.AsSpan(^before..).CopyTo(samples);
            decoder.Decode(packets[packet], samples.AsSpan(before), CueFormat.Frame, false);
            for (int i = before; i < samples.Length; i++)
            {
                float here = samples[i - channels], earlier = samples[i - 2 * channels];
                float between = (9 * (earlier + here) - samples[i - 3 * channels] - samples[i]) / 16;
                float height = Math.Max(Math.Abs(here), Math.Abs(between));
                if (height <= Highest) continue;
                int at = packet * CueFormat.Frame + i / channels - 4 - CueFormat.LeadIn;
                if (peaks.Count == 0 || at - peaks[^1].At > Near) peaks.Add((at, height));
                else if (height > peaks[^1].Height) peaks[^1] = (at, height);
            }
        }
        return peaks;
    }

    private static void Sink(float[] samples, int channels, int at, float gain)
    {
        for (int i = Math.Max(0, at - Near); i < Math.Min(samples.Length / channels, at + Near); i++)
        {
            float change = 1 - (1 - gain) * (0.5f + 0.5f * MathF.Cos(MathF.PI * (i - at) / Near));
            for (int channel = 0; channel < channels; channel++) samples[i * channels + channel] *= change;
        }
    }

    /// <summary>The packets of these samples, with the coder's lead-in at their start.</summary>
    private static List<byte[]> Pack(CueSource cue, float[] source)
    {
        // The managed coder only: a native one, where installed, would write other bytes.
        OpusCodecFactory.AttemptToUseNativeLibrary = false;
        using var encoder = OpusCodecFactory.CreateEncoder(CueFormat.Rate, cue.Channels, OpusApplication.OPUS_APPLICATION_AUDIO);
        encoder.Bitrate = cue.BitRate;
        encoder.ForceMode = OpusMode.MODE_CELT_ONLY;
        encoder.UseVBR = true;
        // More effort takes twice the time and sounds the same.
        encoder.Complexity = 1;
        int block = CueFormat.Frame * cue.Channels, lead = CueFormat.LeadIn * cue.Channels;
        int count = (source.Length + lead + block - 1) / block;
        var packets = new List<byte[]>(count);
        float[] samples = new float[block];
        byte[] packet = new byte[1500];
        for (int i = 0; i < count; i++)
        {
            Array.Clear(samples);
            int at = i * block;
            if (at < source.Length) source.AsSpan(at, Math.Min(block, source.Length - at)).CopyTo(samples);
            int size = encoder.Encode(samples, CueFormat.Frame, packet, packet.Length);
            packets.Add(packet[..size]);
        }
        return packets;
    }
}
