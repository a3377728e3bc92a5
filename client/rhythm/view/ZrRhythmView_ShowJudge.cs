/*
 * Shows one judgement image and starts its pop animation; OnFrame counts the time down and hides
 * the object, unless HideJudge does so earlier.
 */
namespace Troupe.Client;

/// <summary>The word for the last judgement of a lane, for a moment.</summary>
public class ZrRhythmView_ShowJudge : Component
{
    /// <summary>From LOST to PERFECT.</summary>
    public List<Graphic> pJudgeImages = [];

    /// <summary>Seconds.</summary>
    public float fDefaultShowTime = 1;

    private StatePlayer? m_pAnimator;
    private float m_fShowLimitTime;

    protected override void OnCreated() => m_pAnimator = Get<StatePlayer>();

    public void ShowJudge(ZrDef.eNOTE_JUDGE_TYPE eType)
    {
        // A new judgement restarts the full time, even while the last word is still up.
        m_fShowLimitTime = fDefaultShowTime;
        Object.Active = true;
        // Image i belongs to enum value i + 1, so value 3 lights index 2; LOST lights none.
        for (int i = 0; i < pJudgeImages.Count; i++)
            pJudgeImages[i].Object.Active = eType != ZrDef.eNOTE_JUDGE_TYPE.LOST && (int)eType == i + 1;
        m_pAnimator?.Play("judgePopAnim");
    }

    public void HideJudge()
    {
        if (m_pAnimator is not null) m_pAnimator.Enabled = false;
        Object.Active = false;
    }

    protected override void OnFrame()
    {
        m_fShowLimitTime -= Time.Delta;
        if (m_fShowLimitTime > 0) return;
        m_fShowLimitTime = 0;
        Object.Active = false;
    }
}
