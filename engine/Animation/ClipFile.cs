namespace Troupe.Engine;

/// <summary>
/// A clip as a compact file, ending in .clip, for those with thousands of keys. A turn takes 16 bits for each of its four parts, and
/// keys in the middle of a standstill are left out. It needs no scene, and any thread may call.
/// </summary>
public static class ClipFile
{
    private const uint Mark = 0x31504C43; // "CLP1"
    private const float Whole = short.MaxValue;

    public static byte[] Write(Clip clip)
    {
        using var bytes = new MemoryStream();
        using var to = new BinaryWriter(bytes);
        to.Write(Mark);
        to.Write(clip.Length);
        to.Write(clip.Rate);
        to.Write((byte)clip.Wrap);
        to.Write(clip.Tracks.Count);
        foreach (var track in clip.Tracks) Write(to, track);
        to.Write(clip.Events.Count);
        foreach (var one in clip.Events)
        {
            to.Write(one.Time);
            to.Write(one.Call);
            to.Write(one.With is not null);
            to.Write(one.With ?? "");
        }
        return bytes.ToArray();
    }

    private static void Write(BinaryWriter to, ClipTrack track)
    {
        to.Write(track.Path);
        to.Write(track.Property);
        to.Write(track.Jumps);
        to.Write(track.Keys);
        if (track.Keys.Length > 0) return;
        var (times, values) = track.Numbers;
        if (times.Length == 0) throw new ArgumentException($"the track {track.Path} {track.Property} has no keys");
        int[] kept = [.. Enumerable.Range(0, times.Length).Where(i =>
            i == 0 || values[i] != values[i - 1] || !track.Jumps && i + 1 < times.Length && values[i] != values[i + 1])];
        bool turns = IsTurn(track);
        to.Write((byte)track.Width);
        to.Write(kept.Length);
        // All times, then all of each part: like stands by like, which packs well.
        foreach (int key in kept) to.Write(times[key]);
        for (int part = 0; part < track.Width; part++)
        {
            foreach (int key in kept)
            {
                if (turns) to.Write((short)MathF.Round(Vector4.Normalize(values[key])[part] * Whole));
                else to.Write(values[key][part]);
            }
        }
    }

    /// <summary>Throws an <see cref="InvalidDataException"/> or an <see cref="IOException"/> for what is no whole clip.</summary>
    public static Clip Read(byte[] file, string name)
    {
        using var from = new BinaryReader(new MemoryStream(file));
        if (from.ReadUInt32() != Mark) throw new InvalidDataException("it is no clip");
        var clip = new Clip { Name = name, Length = from.ReadSingle(), Rate = from.ReadSingle(), Wrap = (ClipWrap)from.ReadByte() };
        for (int left = Count(from); left > 0; left--) clip.Tracks.Add(ReadTrack(from));
        for (int left = Count(from); left > 0; left--)
        {
            float time = from.ReadSingle();
            string call = from.ReadString();
            bool hasArgument = from.ReadBoolean();
            string with = from.ReadString();
            clip.Events.Add(new ClipEvent { Time = time, Call = call, With = hasArgument ? with : null });
        }
        return clip;
    }

    private static ClipTrack ReadTrack(BinaryReader from)
    {
        var track = new ClipTrack
        {
            Path = from.ReadString(), Property = from.ReadString(), Jumps = from.ReadBoolean(), Keys = from.ReadString(),
        };
        if (track.Keys.Length > 0) return track;
        int width = from.ReadByte(), count = Count(from);
        if (width is < 1 or > 4 || count == 0) throw new InvalidDataException($"the track {track.Path} is damaged");
        float[] times = new float[count];
        var values = new Vector4[count];
        bool turns = IsTurn(track);
        for (int key = 0; key < count; key++) times[key] = from.ReadSingle();
        for (int part = 0; part < width; part++)
            for (int key = 0; key < count; key++) values[key][part] = turns ? from.ReadInt16() / Whole : from.ReadSingle();
        if (turns)
            foreach (ref var value in values.AsSpan()) value = Vector4.Normalize(value);
        track.SetKeys(times, values, width);
        return track;
    }

    /// <summary>Of things that each take at least a byte of what is left.</summary>
    private static int Count(BinaryReader from)
    {
        int count = from.ReadInt32();
        if (count < 0 || count > from.BaseStream.Length - from.BaseStream.Position) throw new InvalidDataException("the clip is damaged");
        return count;
    }

    private static bool IsTurn(ClipTrack track) => track.Property == "turn";
}
