namespace Troupe.Client;

/// <content>Who is performing, and what her cut hides meanwhile.</content>
public partial class ZethLiveManager
{
    /// <summary>Of all that goes out of sight with the stage.</summary>
    private readonly List<ZlMover> m_pStageMovers = [];
    private ZlDef.PerformanceState m_ePerformStateNow = ZlDef.PerformanceState.Dance, m_ePerformStatePrev = ZlDef.PerformanceState.Max;
    private ZlModelController? m_pPerforming;

    /// <summary>The cut for which things are hidden now.</summary>
    private ZlCut? m_pHiding;

    private bool IsDance => m_ePerformStateNow == ZlDef.PerformanceState.Dance;

    /// <summary>The dance, unless somebody's cut plays.</summary>
    public static ZlDef.PerformanceState GetPerformState() => I?.m_ePerformStateNow ?? ZlDef.PerformanceState.Dance;

    public static ZlKizunaCut? GetKizunaCut() => I?.initParam.charaPerformance_KIZUNA;

    /// <summary>
    /// Plays a cut of the idol in a slot, in the place of any other. The dance comes back after it, unless the live has ended.
    /// </summary>
    public static void PlayPerformance(int sCharaId, ZlDef.PerformanceState eState, int sRankOrId)
    {
        if (I is not { m_bIsInitialized: true } live) return;
        foreach (var idol in live.m_pControlModels) idol?.StopPerformance(true);
        live._ProcessPerformance();
        live.m_pControlModels.ElementAtOrDefault(sCharaId)?.PlayPerformance(eState, sRankOrId, live.m_eFlow == eFLOW.MAIN);
        live._ProcessPerformance();
    }

    public static void StopPerformance()
    {
        if (I is not { m_pPerforming: { } idol } live) return;
        idol.StopPerformance(true);
        live._ProcessPerformance();
    }

    public ZlDef.PerformanceState InternalGetPerformState() => m_ePerformStateNow;

    public ZlDef.PerformanceState InternalGetPerformStatePrev() => m_ePerformStatePrev;

    private void _ProcessPerformance()
    {
        m_pPerforming = m_pControlModels.FindLast(idol => idol?.GetPerformState() > ZlDef.PerformanceState.Dance);
        m_ePerformStateNow = m_pPerforming?.GetPerformState() ?? ZlDef.PerformanceState.Dance;
        foreach (var slice in m_sliceViewCameraItems) slice.MainUpdate();
        m_pControlCamera?.MainUpdate();
        _ProcessImageEffects();

        var cut = m_pPerforming?.GetActiveCut();
        if (cut != m_pHiding)
        {
            if (m_pHiding is not null) _Hide(m_pHiding, false);
            if ((m_pHiding = cut) is not null) _Hide(cut!, true);
        }
        m_pPerforming?.GetActiveKizunaCut()?.MainUpdate();
        m_ePerformStatePrev = m_ePerformStateNow;
    }

    /// <summary>The stage is moved away and not switched off, so that its clips and effects run on.</summary>
    private void _Hide(ZlCut pCut, bool bHidden)
    {
        if (pCut.bHideStagesEtc)
            foreach (var mover in m_pStageMovers)
            {
                if (bHidden) mover.SetPos(ZlDef.s_PERFORMANCE_POS, true, false);
                else mover.ResetPos();
            }
        if (!pCut.bHideOtherCharas) return;
        foreach (var idol in m_pControlModels)
            if (idol != m_pPerforming) idol?.SetMaterialVisibility(!bHidden);
    }
}
