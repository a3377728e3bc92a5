namespace Troupe.Client;

/// <summary>When a pick of a performance is charged.</summary>
public class ZrQteData(int sIndex_, float fTimingQte)
{
    public const float c_fTimingQteFeedbackOut = 4.5f, c_fTimingFeedbackAddForSP = 3;

    /// <summary>Which pick.</summary>
    public int sIndex = sIndex_;
    public long lTimingQte = ZrDef.SamplesIn(fTimingQte);

    /// <summary>When prompt and skill go, and how much later after a special performance.</summary>
    public long lTimingQteFeedbackOut = ZrDef.SamplesIn(fTimingQte) + ZrDef.SamplesIn(c_fTimingQteFeedbackOut);
    public long lQTEfeedbackAddTiming = ZrDef.SamplesIn(c_fTimingFeedbackAddForSP);

    /// <summary>The performance has begun, its result was applied, it was hidden.</summary>
    public bool bPerformanceTrgd, bQteFeedbackTrigd, bQteFeedbackOutTrigd;

    public void Reset() => bPerformanceTrgd = bQteFeedbackTrigd = bQteFeedbackOutTrigd = false;
}
