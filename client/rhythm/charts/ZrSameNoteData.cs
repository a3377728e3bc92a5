namespace Troupe.Client;

/// <summary>Two notes on one moment, as a chart names them.</summary>
public class ZrSameNoteData
{
    public ZrDef.eSAME_NOTE_TIMING eSameTiming = ZrDef.eSAME_NOTE_TIMING.MAX;
    public int sFromLaneNumber = -1, sFromTickNumber = -1, sToLaneNumber = -1, sToTickNumber = -1;
}
