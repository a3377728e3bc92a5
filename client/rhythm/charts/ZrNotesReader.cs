namespace Troupe.Client;

/// <summary>Reads a chart from a file, whichever binary format it has. A damaged one throws.</summary>
public static class ZrNotesReader
{
    /// <summary>All lanes.</summary>
    public static void Read(string pPath, out List<List<ZrNote>> pLanes, out float fBpm)
    {
        if (!ZrNotesReaderBinary.TryToReadAsNewFormat(pPath, out pLanes, out fBpm))
            ZrNotesReaderBinary.TryToReadAsOldFormat(pPath, out pLanes, out fBpm);
    }

    /// <summary>The first lane, which is the one that is played.</summary>
    public static void Read(string pPath, out List<ZrNote> pNotes, out float fBpm)
    {
        Read(pPath, out List<List<ZrNote>> lanes, out fBpm);
        pNotes = lanes.Count > 0 ? lanes[0] : throw new InvalidDataException("the chart has no lane");
    }
}
