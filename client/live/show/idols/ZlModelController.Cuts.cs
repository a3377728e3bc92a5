namespace Troupe.Client;

/// <content>Her cuts, which play in her place. The last one stays readable after its end, for what it had hidden.</content>
public partial class ZlModelController
{
    private List<ZlPerformanceCut> m_pPerfomOUTRO = [], m_pPerformSKILL = [];
    private ZlKizunaCut? m_pPerformKIZUNA;
    private ZlCut? m_pActiveCut;
    private ZlDef.PerformanceState m_eState;
    private bool m_bAutoResetState = true;

    public ZlDef.PerformanceState GetPerformState() => m_eState;

    public ZlCut? GetActiveCut() => m_pActiveCut;

    public ZlPerformanceCut? GetActivePerformanceCut() => m_pActiveCut as ZlPerformanceCut;

    public ZlKizunaCut? GetActiveKizunaCut() => m_pActiveCut as ZlKizunaCut;

    public ZlKizunaCut? GetKizunaCut() => m_pPerformKIZUNA;

    /// <param name="pOutros">By rank.</param>
    public void SetPerformances(List<ZlPerformanceCut> pOutros, List<ZlPerformanceCut> pSkills)
    {
        m_pPerfomOUTRO = pOutros;
        m_pPerformSKILL = pSkills;
        foreach (var cut in pOutros.Concat(pSkills)) cut.SetActive(false);
    }

    public void SetPerformanceKIZUNA(ZlKizunaCut? pCut) => (m_pPerformKIZUNA = pCut)?.SetActive(false);

    public void InternalSetAutoResetState(bool bAutoResetState) => m_bAutoResetState = bAutoResetState;

    /// <summary>False while she is not dancing, and for a cut that she does not have.</summary>
    /// <param name="bAutoResetState">She goes back to the dance when the cut has ended.</param>
    public bool PlayPerformance(ZlDef.PerformanceState eState, int sRankOrId, bool bAutoResetState)
    {
        if (m_eState != ZlDef.PerformanceState.Dance) return false;
        m_bAutoResetState = bAutoResetState;
        m_pActiveCut = eState switch
        {
            ZlDef.PerformanceState.Kizuna => m_pPerformKIZUNA,
            ZlDef.PerformanceState.Performance => m_pPerformSKILL.ElementAtOrDefault(sRankOrId),
            ZlDef.PerformanceState.Outro => m_pPerfomOUTRO.ElementAtOrDefault(sRankOrId),
            _ => null,
        };
        if (m_pActiveCut is null) return false;
        m_pActiveCut.SetActive(true);
        m_eState = eState;
        SetMaterialVisibility(false);
        return true;
    }

    public void StopPerformance(bool bUpdatePerformanceImmediate)
    {
        // If her own cut is over, she must not show again: another idol's cut may be hiding her.
        if (m_pActiveCut == null || m_eState == ZlDef.PerformanceState.Dance) return;
        m_pActiveCut.SetActive(false);
        if (bUpdatePerformanceImmediate) m_pActiveCut.MainUpdate();
        m_eState = ZlDef.PerformanceState.Dance;
        _UpdateModelShader(m_ColorNow.Color);
        SetMaterialVisibility(true);
    }

    private void _ProcessAnimationState()
    {
        if (m_bAutoResetState && m_pActiveCut?.IsEnd() == true) StopPerformance(false);
    }

    /// <summary>The bond's cut is everybody's, so the manager steps that one.</summary>
    private void _UpdatePerformanceCut() => GetActivePerformanceCut()?.MainUpdate();
}
