/*
 * Turns the raw numbers of a chart into notes, for the binary and the text readers alike. A reader
 * makes one builder from the header, which fills the reader's own list with empty lanes, and then
 * adds notes in file order. Links are only gathered on the way, by lane and tick; Connect joins
 * them at the end, since a link may name a note that comes later in the file.
 */
namespace Troupe.Client;

/// <summary>Gathers the notes and links of a chart while it is read, and refuses values that no chart can have.</summary>
internal sealed class ZrNotesBuilder
{
    private const int MostLanes = 64, MostTicks = 100_000;
    private const float FastestTempo = 10_000;

    private readonly List<Dictionary<int, ZrNote>> maps = [];
    private readonly List<ZrFlickChainData> chains = [];
    private readonly List<ZrSameNoteData> partners = [];
    private readonly List<List<ZrNote>> lanes;
    private readonly float tempo;
    private readonly int ticksPerBeat;

    public ZrNotesBuilder(List<List<ZrNote>> pLanes, float fBpm, int sTickPerBeat, int sLaneCount)
    {
        // Written as a pattern so that NaN, which fails both comparisons, is refused too.
        if (fBpm is not (> 0 and <= FastestTempo)) throw new InvalidDataException($"a chart of {fBpm} beats a minute");
        if (sTickPerBeat is <= 0 or > MostTicks) throw new InvalidDataException($"a chart of {sTickPerBeat} ticks a beat");
        if (sLaneCount > MostLanes) throw new InvalidDataException($"a chart of {sLaneCount} lanes");
        lanes = pLanes;
        tempo = fBpm;
        ticksPerBeat = sTickPerBeat;
        for (int i = 0; i < sLaneCount; i++)
        {
            lanes.Add([]);
            maps.Add([]);
        }
    }

    /// <param name="sGenerate">The number of the path, from 1.</param>
    public ZrNote Add(int sLane, int sTick, int sLength, int sGenerate, int sType)
    {
        // The subtraction cannot overflow, and the check keeps tick plus length within an int.
        if (sTick < 0 || sLength < 0 || sTick > int.MaxValue - sLength)
            throw new InvalidDataException($"a note at {sTick}, {sLength} long");
        // A chart names only kinds below the offset of the long ones; its length makes a note a
        // held one.
        if (sType is < 0 or >= ZrDef.c_sLongKindOffset) throw new InvalidDataException($"a note of kind {sType}");
        var note = ZrDef.MakeNote(sLane, sTick, sLength, sGenerate - 1, (ZrDef.eNOTE_TYPE)sType, ticksPerBeat, tempo);
        lanes[sLane].Add(note);
        return note;
    }

    /// <summary>A note that links may name; two of them cannot share a tick.</summary>
    public ZrNote AddNamed(int sLane, int sTick, int sLength, int sGenerate, int sType)
    {
        var note = Add(sLane, sTick, sLength, sGenerate, sType);
        maps[sLane].Add(sTick, note);
        return note;
    }

    public void Chain(ZrNote pNote, int sTick, int sFlag, int sToLane, int sToTick)
    {
        // The tick is passed beside the note, which holds its times in samples. The flag stays on
        // the note even when no link comes of it.
        pNote.eFlickChain = (ZrDef.eFLICKCHAINFLAG)sFlag;
        if (ZrDef.TryToMakeChainData(pNote.eFlickChain, pNote.sLaneId, sTick, sToLane, sToTick, out var link)) chains.Add(link!);
    }

    public void Partner(ZrNote pNote, int sTick, int sTiming, int sToLane, int sToTick)
    {
        var timing = (ZrDef.eSAME_NOTE_TIMING)sTiming;
        if (ZrDef.TryToMakeSameNoteData(timing, pNote.sLaneId, sTick, sToLane, sToTick, out var link)) partners.Add(link!);
    }

    public void Connect()
    {
        ZrDef.ConnectFlickChains(maps, chains);
        ZrDef.ConnectSameNotes(maps, partners);
    }
}
