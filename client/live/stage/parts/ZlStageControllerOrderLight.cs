namespace Troupe.Client;

/// <summary>Lamps that go through a list of colours, round and round.</summary>
[FrameOrder(c_sFRAME_ORDER)]
public class ZlStageControllerOrderLight : ZlStageControllerBase
{
    private Color[] m_pTargetColors = [];
    private ZlTween m_Tween = new(0, EaseVal: 1);
    private int m_sNowColorIndex;
    private float m_fElapsed;

    public override ZlDef.eSTAGETYPE GetStageType() => ZlDef.eSTAGETYPE.ORDER_LIGHT;

    public IReadOnlyList<Color> GetTargetColors() => m_pTargetColors;

    public float GetDuration() => m_Tween.Duration;

    public bool GetEaseInOut() => m_Tween.EaseIn;

    public float GetEaseValue() => m_Tween.EaseVal;

    public void Init(SceneObject pStageObject) => InitBase(pStageObject, enableSharedMaterials: false);

    /// <summary>The tween is that of each step, and nothing is caught up. On a single colour it stays; none changes nothing.</summary>
    public void SetTargetColors(IReadOnlyList<Color> colors, ZlTween tween)
    {
        if (colors.Count == 0) return;
        m_pTargetColors = [.. colors];
        m_Tween = tween with { Elapsed = 0 };
        m_sNowColorIndex = 0;
        m_fElapsed = 0;
        TweenColor(colors[0], m_Tween);
    }

    public override void MainUpdate()
    {
        base.MainUpdate();
        // Steps without a duration would flicker with the frames.
        if (m_pTargetColors.Length < 2 || m_Tween.Duration <= 0 || (m_fElapsed += Time.Delta) < m_Tween.Duration) return;
        // What is left of the frame belongs to the next step, or the lamps would fall behind the beat.
        m_fElapsed %= m_Tween.Duration;
        m_ColorNow.Color = m_pTargetColors[m_sNowColorIndex];
        m_sNowColorIndex = (m_sNowColorIndex + 1) % m_pTargetColors.Length;
        TweenColor(m_pTargetColors[m_sNowColorIndex], m_Tween with { Elapsed = m_fElapsed });
    }
}
