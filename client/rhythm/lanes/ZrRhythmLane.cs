namespace Troupe.Client;

/// <summary>
/// One lane on the screen: its notes on their way, the light and sound of each hit, and the ring where they are hit. All
/// it shows is made when the song begins and only lent out while it plays.
/// </summary>
public partial class ZrRhythmLane : Component
{
    private const float MarkerShowDelay = 0.8f, MarkerHideDelay = 1.7f;

    public ZrRhythmView_ShowJudge? m_pShowJudge;
    [Set] public SceneObject m_pNotesTouchTarget, m_pHoldingEffect;

    private int m_sLaneId;
    private List<ZrNote> m_pTheNotes = [];
    private string m_pNotesTouchAnimNow = "";
    private float m_fTraceLineLength;
    private int m_sNoteStayTime;

    /// <summary>Fills the pools and takes the lane's notes.</summary>
    public void Init(ZrRhythmNotesModel pModel, int sLaneId, List<ZrNote> pNotes)
    {
        m_sLaneId = sLaneId;
        m_pTheNotes = pNotes;
        m_fTraceLineLength = pModel.TraceLineLength;
        m_sNoteStayTime = pModel.NoteStayTime;
        m_pNotesTouchAnimNow = "";
        m_pVisualNoteTexBundler = pModel.VisualNoteTexBundler;
        CreateNotePools(pModel);
        CreateEffectPools(pModel);
        ShowNotesTouchTarget(false);
        ZrDef.GoSetActive(m_pHoldingEffect, false);
    }

    /// <summary>Once a frame, after <see cref="UpdateTouchTarget"/>; the sheet holds the sounds of the game.</summary>
    public void MainUpdate(KvAudioAcb? pAcbDataSE)
    {
        _CallNoteEff();
        _CallSE(pAcbDataSE);
        _UpdateVisualizedNotes();
    }

    public void ShowJudge(ZrDef.eNOTE_JUDGE_TYPE eJudge)
    {
        if (m_pShowJudge != null) m_pShowJudge.ShowJudge(eJudge);
    }

    public void HideJudge()
    {
        if (m_pShowJudge != null) m_pShowJudge.HideJudge();
    }

    public void ShowNotesTouchTarget(bool bActive) => ZrDef.GoSetActive(m_pNotesTouchTarget, bActive);

    public void HidePools()
    {
        foreach (var pool in AllPools) pool.HideAll();
    }

    /// <summary>Gives up everything that was made for it.</summary>
    public void Destroy()
    {
        foreach (var pool in AllPools) pool.DestroyAll();
        AllPools.Clear();
        StopHoldLoop();
    }

    protected override void OnDestroyed() => Destroy();

    public Vector2 GetLaneUIPos() => Object.AnchoredPosition;

    public void SetLaneUIPos(Vector3 vPosInCanvasSpace) => Object.AnchoredPosition = new Vector2(vPosInCanvasSpace.X, vPosInCanvasSpace.Y);

    /// <summary>Where the notes are hit.</summary>
    public Vector2 GetGoalUIPos() => GetLaneUIPos() + m_pNotesTouchTarget.AnchoredPosition;

    public int GetLaneId() => m_sLaneId;

    public List<ZrNote> GetNotes() => m_pTheNotes;

    /// <summary>Shows the ring while notes are played, with the look of fever or without.</summary>
    public void UpdateTouchTarget(bool bTrimCheckLiveFlg)
    {
        if (ZethRhythmManager.I is not { } manager) return;
        if (manager.bMovieMode || bTrimCheckLiveFlg)
        {
            ShowNotesTouchTarget(!manager.bMovieMode);
            return;
        }
        long now = manager.pTheModel.lNowSample;
        switch (manager.pTheModel.GetNowBlock())
        {
            case ZrTimeLineBlockGroove block:
                ShowNotesTouchTarget(block.lTimingNotice + ZrDef.SamplesIn(MarkerShowDelay) <= now
                    && now <= block.lTimingBlockTail - ZrDef.SamplesIn(MarkerHideDelay));
                break;
            case ZrTimeLineBlockLastGroove block:
                if (block.lTimingNotice + ZrDef.SamplesIn(MarkerShowDelay) <= now) ShowNotesTouchTarget(true);
                break;
            default:
                ShowNotesTouchTarget(false);
                break;
        }
        if (!m_pNotesTouchTarget.Active) return;
        string wanted = ZethRhythmManager.IsFever() ? "notes_touch_target_fever_anm" : "notes_touch_target_normal_anm";
        if (wanted == m_pNotesTouchAnimNow) return;
        m_pNotesTouchAnimNow = wanted;
        m_pNotesTouchTarget.Get<ClipPlayer>()?.Play(wanted);
    }
}
