namespace Troupe.Client;

/// <summary>
/// The binary charts. A new one begins with its mark and version; an old one has one lane and only tempo and notes. What
/// cannot be read throws, and the file is closed.
/// </summary>
public static class ZrNotesReaderBinary
{
    private const float c_fDefaultBpm = 120;

    /// <summary>False when the file is not in this format.</summary>
    public static bool TryToReadAsNewFormat(string pPath, out List<List<ZrNote>> pLanes, out float fBpm)
    {
        pLanes = [];
        fBpm = c_fDefaultBpm;
        using var from = new BinaryReader(File.OpenRead(pPath));
        if (Read7BitEncodedInt(from) != ZrDef.c_pBntFormatId.Length) return false;
        from.BaseStream.Position = 0;
        if (from.ReadString() != ZrDef.c_pBntFormatId) return false;
        int version = from.ReadInt32();
        if (version is < 1 or > 3) return false;
        fBpm = from.ReadSingle();
        var notes = new ZrNotesBuilder(pLanes, fBpm, from.ReadInt32(), from.ReadInt32());
        while (from.BaseStream.Position < from.BaseStream.Length)
        {
            int lane = from.ReadInt32(), tick = from.ReadInt32(), length = from.ReadInt32();
            byte generate = from.ReadByte(), type = from.ReadByte();
            if (version == 1)
            {
                notes.Add(lane, tick, length, generate, type);
                continue;
            }
            var note = notes.AddNamed(lane, tick, length, generate, type);
            notes.Chain(note, tick, from.ReadByte(), from.ReadInt32(), from.ReadInt32());
            if (version == 2) continue;
            for (int left = from.ReadInt32(); left > 0; left--)
                notes.Partner(note, tick, from.ReadByte(), from.ReadInt32(), from.ReadInt32());
        }
        notes.Connect();
        return true;
    }

    public static bool TryToReadAsOldFormat(string pPath, out List<List<ZrNote>> pLanes, out float fBpm)
    {
        pLanes = [];
        fBpm = c_fDefaultBpm;
        using var from = new BinaryReader(File.OpenRead(pPath));
        fBpm = from.ReadSingle();
        var notes = new ZrNotesBuilder(pLanes, fBpm, from.ReadInt32(), 1);
        while (from.BaseStream.Position < from.BaseStream.Length)
            notes.Add(0, from.ReadInt32(), from.ReadInt32(), from.ReadByte(), from.ReadByte());
        return true;
    }

    /// <summary>Seven bits a byte, lowest first; the high bit says that more follow.</summary>
    public static int Read7BitEncodedInt(BinaryReader pReader) => pReader.Read7BitEncodedInt();
}
