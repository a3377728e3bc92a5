/*
 * Lays out a performance on the clock of the song, from the notice through the choice of cards and
 * the charging to the tail. The constructor fixes all limits in samples, and CheckState finds the
 * state by comparing them in rising order. The flags and the charges in pQTE are run state, which
 * Reset clears for another run.
 */
namespace Troupe.Client;

/// <summary>A phase in which the player picks idols and charges their performances: two in the first one, one in the second.</summary>
public class ZrTimeLineBlockPerformance : ZrTimeLineBlock
{
    /// <summary>
    /// Seconds after the notice, not after the start of the song.
    /// </summary>
    public const float c_fTimingSelectCard = 0.8f, c_fTimingShowSelectedCard = 4.8f, c_fTimingQTE_A = 5, c_fTimingQTE_B = 10.6f;
    public const float c_fTimingStopPerformanceFirst = 16.2f, c_fTimingBlockTailFirst = 16.4f;
    public const float c_fTimingStopPerformanceSecond = 13.6f, c_fTimingBlockTailSecond = 13.8f;

    public int sIndex;
    public long lTimingSelectCard, lTimingShowSelectedCard, lTimingStopPerformance;
    public bool bSelectCardTrigd, bPerformanceStoped;
    public List<ZrQteData> pQTE = [];

    public ZrTimeLineBlockPerformance(float fTimingNotice, int sIndex)
    {
        // Index 0 is the longer form with two charges; any other index gives the short one. With a
        // notice at 30 the first stops at 46.2 and ends at 46.4, the second at 43.6 and 43.8.
        bool first = sIndex == 0;
        this.sIndex = sIndex;
        lTimingNotice = ZrDef.SamplesIn(fTimingNotice);
        lTimingSelectCard = ZrDef.SamplesIn(fTimingNotice + c_fTimingSelectCard);
        lTimingShowSelectedCard = ZrDef.SamplesIn(fTimingNotice + c_fTimingShowSelectedCard);
        lTimingStopPerformance = ZrDef.SamplesIn(fTimingNotice + (first ? c_fTimingStopPerformanceFirst : c_fTimingStopPerformanceSecond));
        lTimingBlockTail = ZrDef.SamplesIn(fTimingNotice + (first ? c_fTimingBlockTailFirst : c_fTimingBlockTailSecond));
        pQTE.Add(new ZrQteData(0, fTimingNotice + c_fTimingQTE_A));
        if (first) pQTE.Add(new ZrQteData(1, fTimingNotice + c_fTimingQTE_B));
    }

    public override void Reset()
    {
        base.Reset();
        bSelectCardTrigd = bPerformanceStoped = false;
        foreach (var qte in pQTE) qte.Reset();
    }

    /// <summary>
    /// Reads pQTE[0], so the list may not be empty. The second charge has no state of its own:
    /// IN_QTE lasts from the first charge until the stop.
    /// </summary>
    public override ZrDef.TimelineBlockType CheckState(long lNowSample) =>
        lNowSample < lTimingNotice ? ZrDef.TimelineBlockType.WAIT
        : lNowSample < lTimingSelectCard ? ZrDef.TimelineBlockType.PerformanceStart
        : lNowSample < lTimingShowSelectedCard ? ZrDef.TimelineBlockType.SELECTING_CARD
        : lNowSample < pQTE[0].lTimingQte ? ZrDef.TimelineBlockType.SHOW_SELECTED_CARD
        : lNowSample < lTimingStopPerformance ? ZrDef.TimelineBlockType.IN_QTE
        : lNowSample < lTimingBlockTail ? ZrDef.TimelineBlockType.STOP_PERFORMANCE
        : ZrDef.TimelineBlockType.END;

    public override ZrDef.TimeLineBlockType GetTimeLineBlockType() => ZrDef.TimeLineBlockType.Performance;
}
