/*
 * Adds a stretch for the word on the score to the end of a groove. The base class finds the state,
 * and only its RhythmGame is replaced once the feedback time is reached.
 */
namespace Troupe.Client;

/// <summary>A phase in which notes are played, with a word on how it went at its end.</summary>
public class ZrTimeLineBlockGroove(float fTimingNotice, float fTimingBlockTail, int sIndex)
    : ZrTimeLineBlockLastGroove(fTimingNotice, fTimingBlockTail, sIndex)
{
    public const float c_fTimingScoreFB = -2;

    /// <summary>
    /// Two seconds before the tail: a tail at 60 gives the feedback from 58 until 60.
    /// </summary>
    public long lTimingScoreFeedback = ZrDef.SamplesIn(fTimingBlockTail + c_fTimingScoreFB);
    public bool bScoreFeedBacked;

    public override void Reset()
    {
        base.Reset();
        bScoreFeedBacked = false;
    }

    public override ZrDef.TimelineBlockType CheckState(long lNowSample)
    {
        var state = base.CheckState(lNowSample);
        return state == ZrDef.TimelineBlockType.RhythmGame && lNowSample >= lTimingScoreFeedback
            ? ZrDef.TimelineBlockType.SCORE_FEEDBACK : state;
    }

    public override ZrDef.TimeLineBlockType GetTimeLineBlockType() => ZrDef.TimeLineBlockType.Groove;
}
