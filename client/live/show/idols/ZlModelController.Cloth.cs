namespace Troupe.Client;

/// <content>Puts hair and skirt at rest when she comes back into view, so that they do not fly after her.</content>
public partial class ZlModelController
{
    private List<ZlClothManager> m_pClothManagers = [];
    private bool m_bWasAway, m_bShown, m_bOnVisibleCalled, m_bClothFixedOnShow;

    private void _FixCloth()
    {
        bool isAway = MathF.Round(Object.Position.Y) == ZlDef.s_PERFORMANCE_HEIGHT, fixes = m_bWasAway && !isAway;
        m_bWasAway = isAway;
        if (m_pRendererList is [var first, ..])
        {
            if (first.Enabled && !m_bShown) fixes = m_bClothFixedOnShow = true;
            if (first.IsVisible && !m_bOnVisibleCalled) (fixes, m_bClothFixedOnShow) = (fixes || !m_bClothFixedOnShow, false);
            m_bShown = first.Enabled;
            m_bOnVisibleCalled = first.IsVisible;
        }
        if (fixes) _ForceUpdateClothSimulation();
    }

    private void _ForceUpdateClothSimulation()
    {
        m_pAnimation?.ForceUpdateAnim();
        foreach (var cloth in m_pClothManagers) cloth.ForceFixClothBonePos();
    }
}
