namespace Troupe.Client;

/// <summary>
/// A motion that repeats: its segments one after another, then a rest. What a frame overshoots goes into the next segment, so a cycle
/// keeps its exact length at any frame rate.
/// </summary>
public abstract class ZtCharaAction_Base(SceneObject pTheSprite, float fInterTime)
{
    protected readonly SceneObject m_pTheSprite = pTheSprite;

    private readonly ZlValueAnimator m_pValueAnim = new();
    private readonly List<Segment> m_pSegments = [];

    /// <summary>Seconds since the cycle began.</summary>
    private float m_fTotalTimeCounter;
    private float m_fActionDuration;
    private bool m_bPlays;

    private readonly record struct Segment(Vector2 From, Vector2 To, float Start, float Duration, ZlValueAnimator.eEASETYPE Ease,
        float Power);

    public void Play()
    {
        m_fTotalTimeCounter = 0;
        m_bPlays = true;
        _ResetSprite();
    }

    public void Stop()
    {
        m_bPlays = false;
        _ResetSprite();
    }

    public void MainUpdate()
    {
        if (!m_bPlays) return;
        float cycle = m_fActionDuration + fInterTime;
        m_fTotalTimeCounter = cycle > 0 ? (m_fTotalTimeCounter + Time.Delta) % cycle : 0;
        int now = m_pSegments.Count - 1;
        while (now > 0 && m_pSegments[now].Start > m_fTotalTimeCounter) now--;
        var segment = m_pSegments[now];
        m_pValueAnim.AnimateVec2(segment.From, segment.To, segment.Duration, segment.Ease, segment.Power);
        m_pValueAnim.SetTimeNow(m_fTotalTimeCounter - segment.Start);
        Show(m_pValueAnim.GetResultVec2());
    }

    /// <summary>Adds a segment; the rest holds the end of the last one.</summary>
    protected void Then(Vector2 vFrom, Vector2 vTo, float fDuration, bool bEaseIn, float fEase)
    {
        var ease = bEaseIn ? ZlValueAnimator.eEASETYPE.EASE_IN : ZlValueAnimator.eEASETYPE.EASE_OUT;
        m_pSegments.Add(new(vFrom, vTo, m_fActionDuration, fDuration, ease, fEase));
        m_fActionDuration += fDuration;
    }

    protected abstract void Show(Vector2 vValue);

    protected abstract void _ResetSprite();
}
