namespace Troupe.Client;

/// <summary>Lets the picture of a gauge flow by a step each frame.</summary>
public class ZrUiUVscroll : Component
{
    [Set] public ZrUiGauge pGauge;
    public float fStepU;
    private float m_fStartU;

    protected override void OnStarted() => m_fStartU = 0;

    protected override void OnFrame()
    {
        m_fStartU += fStepU;
        if (m_fStartU > 1) m_fStartU--;
        pGauge.SetStartU(m_fStartU);
    }
}
