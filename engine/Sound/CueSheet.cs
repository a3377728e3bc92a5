using Microsoft.Win32.SafeHandles;

namespace Troupe.Engine;

/// <summary>
/// A loaded file of sounds. The container is our own: cue table and Opus streams, the long ones in a bank beside it.
/// Destroying a sheet ends what still sounds from it.
/// </summary>
public sealed class CueSheet : EngineObject
{
    private readonly List<CueEntry> entries = [];
    private readonly byte[] bytes;
    private readonly int streamStart;
    private readonly SafeFileHandle? bank;

    private CueSheet(string name, byte[] bytes, string? bankPath)
    {
        Name = name;
        this.bytes = bytes;
        var from = new BinaryReader(new MemoryStream(bytes, false));
        if (!from.ReadBytes(8).AsSpan().SequenceEqual(CueFormat.SheetMark)) throw new InvalidDataException("is no cue sheet");
        uint sum = from.ReadUInt32();
        int length = from.ReadInt32(), start = 16;
        if (length < 0 || length > bytes.Length - start || CueFormat.Checksum(bytes.AsSpan(start, length)) != sum)
            throw new InvalidDataException("is damaged");
        bool hasBank = from.ReadBoolean();
        uint stamp = from.ReadUInt32();
        long size = ReadTable(from);
        Cues = entries.ConvertAll(e => e.Cue);
        streamStart = hasBank ? CueFormat.BankMark.Length + 4 : start + length;
        if (hasBank) bank = OpenBank(bankPath, stamp, size);
        else if (bytes.Length - streamStart != size || CueFormat.Checksum(bytes.AsSpan(streamStart)) != stamp)
            throw new InvalidDataException("is damaged");
    }

    /// <summary>In the order of the file, which is an index that the game relies on.</summary>
    public IReadOnlyList<Cue> Cues { get; }

    /// <summary>Loads a sheet; throws an <see cref="IOException"/> that names the file when it is missing or damaged.</summary>
    public static CueSheet Load(string path, string? bankPath = null)
    {
        byte[] bytes;
        try { bytes = File.ReadAllBytes(path); }
        catch (Exception e) when (e is not OutOfMemoryException) { throw new IOException($"cue sheet {path}: {e.Message}", e); }
        return Load(path, bytes, bankPath);
    }

    /// <summary>Loads a sheet from its bytes; its name is the file's without folder and ending.</summary>
    public static CueSheet Load(string name, byte[] bytes, string? bankPath = null)
    {
        try
        {
            return new CueSheet(Path.GetFileNameWithoutExtension(name), bytes, string.IsNullOrEmpty(bankPath) ? null : bankPath);
        }
        catch (Exception e) when (e is not OutOfMemoryException) { throw new IOException($"cue sheet {name}: {e.Message}", e); }
    }

    /// <summary>Decodes its short cues beside the frames, so that none of them has to be at its first play.</summary>
    public void Preload()
    {
        Sound.Open();
        if (Sound.HasDevice) entries.ForEach(entry => entry.Preload(this));
    }

    public Cue? Find(string name) => Entry(name)?.Cue;

    public Cue? Find(int id)
    {
        foreach (var cue in Cues)
            if (cue.Id == id) return cue;
        return null;
    }

    internal IReadOnlyList<CueEntry> Entries => entries;

    internal CueEntry? Entry(string name)
    {
        foreach (var entry in entries)
            if (entry.Cue.Name == name) return entry;
        return null;
    }

    /// <summary>Reads packets; any thread may call. Throws once the sheet is destroyed or its bank was cut.</summary>
    internal void Read(long offset, Span<byte> to)
    {
        if (bank is null) bytes.AsSpan((int)(streamStart + offset), to.Length).CopyTo(to);
        else if (RandomAccess.Read(bank, to, streamStart + offset) != to.Length) throw new IOException("the bank ends too early");
    }

    private long ReadTable(BinaryReader from)
    {
        long offset = 0;
        for (int left = from.ReadInt32(); left > 0; left--)
        {
            string name = from.ReadString();
            int id = from.ReadInt32(), samples = from.ReadInt32(), loopStart = from.ReadInt32();
            int packets = from.ReadInt32();
            if (packets < 0 || packets > from.BaseStream.Length / 2 || samples < 0 || samples > (long)packets * CueFormat.Frame
                || loopStart < 0 || loopStart > samples) throw new InvalidDataException("is damaged");
            ushort[] sizes = new ushort[packets];
            long size = 0;
            for (int i = 0; i < sizes.Length; i++) size += sizes[i] = from.ReadUInt16();
            var cue = new Cue(name, id, samples * 1000L / CueFormat.Rate);
            entries.Add(new CueEntry(cue, samples, loopStart, sizes, offset));
            offset += size;
        }
        return offset;
    }

    private static SafeFileHandle OpenBank(string? path, uint stamp, long size)
    {
        if (path is null) throw new IOException("needs its bank");
        // Kept open, so that the file may be replaced while it plays.
        var file = File.OpenHandle(path, share: FileShare.ReadWrite | FileShare.Delete);
        Span<byte> head = stackalloc byte[12];
        bool fits = RandomAccess.Read(file, head, 0) == 12 && head.StartsWith(CueFormat.BankMark)
            && BitConverter.ToUInt32(head[8..]) == stamp && RandomAccess.GetLength(file) == size + 12;
        if (fits) return file;
        file.Dispose();
        throw new InvalidDataException($"the bank {path} is damaged or belongs to another sheet");
    }

    protected override void Release()
    {
        Sound.StopAll(this);
        bank?.Dispose();
    }
}
