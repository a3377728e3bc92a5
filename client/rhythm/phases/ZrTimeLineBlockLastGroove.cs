/*
 * Tells from the sample position of the song which part of a groove is running. The constructor
 * turns seconds into samples once, and CheckState only compares, so it can be asked for any
 * position.
 */
namespace Troupe.Client;

/// <summary>A phase in which notes are played.</summary>
public class ZrTimeLineBlockLastGroove : ZrTimeLineBlock
{
    public const float c_fTimingStart = 1.2f;

    public long lTimingStart;
    public bool bStarted, bFirstBlock;
    public int sGrooveIndex;

    public ZrTimeLineBlockLastGroove(float fTimingNotice, float fTimingBlockTail, int sGrooveIndex = 2)
    {
        lTimingNotice = ZrDef.SamplesIn(fTimingNotice);
        lTimingStart = ZrDef.SamplesIn(fTimingNotice + c_fTimingStart);
        lTimingBlockTail = ZrDef.SamplesIn(fTimingBlockTail);
        this.sGrooveIndex = sGrooveIndex;
    }

    public override void Reset()
    {
        base.Reset();
        bStarted = false;
    }

    /// <summary>
    /// Each limit belongs to the later state. Notice 10 and tail 40 give WAIT before 10,
    /// PerformanceStart until 11.2, RhythmGame until 40, then END.
    /// </summary>
    public override ZrDef.TimelineBlockType CheckState(long lNowSample) =>
        lNowSample < lTimingNotice ? ZrDef.TimelineBlockType.WAIT
        : lNowSample < lTimingStart ? ZrDef.TimelineBlockType.PerformanceStart
        : lNowSample < lTimingBlockTail ? ZrDef.TimelineBlockType.RhythmGame
        : ZrDef.TimelineBlockType.END;

    public override ZrDef.TimeLineBlockType GetTimeLineBlockType() => ZrDef.TimeLineBlockType.LastGroove;
}
