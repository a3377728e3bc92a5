/*
 * Writes version 3 of the binary form, field by field in the order in which ZrNotesReaderBinary
 * takes them, so the two must change together. No count of notes is written, as the reader goes on
 * to the end of the file.
 */
namespace Troupe.Client;

/// <summary>Makes a binary chart that <see cref="ZrNotesReader"/> reads. Within a lane each note needs a tick of its own.</summary>
public static class ZrNotesWriter
{
    private const int c_sVersion = 3;

    public static byte[] Write(float fBpm, int sTickPerBeat, IEnumerable<ZrChartNote> pNotes, int sLaneCount = 1)
    {
        var bytes = new MemoryStream();
        var to = new BinaryWriter(bytes);
        to.Write(ZrDef.c_pBntFormatId);
        to.Write(c_sVersion);
        to.Write(fBpm);
        to.Write(sTickPerBeat);
        to.Write(sLaneCount);
        foreach (var note in pNotes)
        {
            to.Write(note.sLane);
            to.Write(note.sTick);
            to.Write(note.sLength);
            // Paths count from 1 in the file; the builder takes the 1 off again.
            to.Write((byte)(note.sPath + 1));
            to.Write((byte)note.eType);
            to.Write((byte)note.eFlickChain);
            // Without a next note the lane is -1 too, since its default of 0 would name a real
            // lane.
            to.Write(note.sNextTick < 0 ? -1 : note.sNextLane);
            to.Write(note.sNextTick);
            to.Write(note.pPartners.Count);
            foreach (var partner in note.pPartners)
            {
                to.Write((byte)partner.eSameTiming);
                to.Write(partner.sToLaneNumber);
                to.Write(partner.sToTickNumber);
            }
        }
        return bytes.ToArray();
    }
}
