using Concentus;
using Concentus.Enums;

namespace Troupe.Engine;

/// <summary>Writes the sheets that <see cref="CueSheet"/> reads. The same sources give the same bytes.</summary>
public static class CueSheetWriter
{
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

    /// <summary>The Opus packets of a sound, with the coder's lead-in at their start.</summary>
    private static List<byte[]> Encode(CueSource cue)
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
        int count = (cue.Samples.Length + lead + block - 1) / block;
        var packets = new List<byte[]>(count);
        float[] samples = new float[block];
        byte[] packet = new byte[1500];
        for (int i = 0; i < count; i++)
        {
            Array.Clear(samples);
            int at = i * block;
            if (at < cue.Samples.Length) cue.Samples.AsSpan(at, Math.Min(block, cue.Samples.Length - at)).CopyTo(samples);
            int size = encoder.Encode(samples, CueFormat.Frame, packet, packet.Length);
            packets.Add(packet[..size]);
        }
        return packets;
    }
}
