namespace Troupe.Client;

/// <content>The sound of a hit.</content>
public partial class ZrRhythmLane
{
    private const string c_pHOLD_LOOP = "ui_live_01_longtap_st_loop";

    /// <summary>For each judgement from MISS on, then for GREAT and PERFECT in fever.</summary>
    private static readonly string[]
        FlickCues =
        [
            "ui_live_01_flick_miss", "ui_live_01_flick_good", "ui_live_01_flick_great", "ui_live_01_flick_perfect",
            "ui_live_01_flick_great_fever", "ui_live_01_flick_perfect_fever",
        ],
        DoubleCues =
        [
            "ui_live_01_dtap_miss", "ui_live_01_dtap_good", "ui_live_01_dtap_great", "ui_live_01_dtap_perfect",
            "ui_live_01_dtap_great_fever", "ui_live_01_dtap_perfect_fever",
        ],
        TapCues =
        [
            "ui_live_01_stap_miss", "ui_live_01_stap_good", "ui_live_01_stap_great", "ui_live_01_stap_perfect",
            "ui_live_01_stap_great_fever", "ui_live_01_stap_perfect_fever",
        ];

    private KvAudioSource? m_pHoldLoopSE;

    /// <summary>Empty for what makes no sound.</summary>
    internal static string _GetSECueName(ZrDef.eNOTE_JUDGE_TYPE eJudge, bool bFlick, bool bDouble, bool bFever)
    {
        if (eJudge < ZrDef.eNOTE_JUDGE_TYPE.MISS) return "";
        int cue = eJudge - ZrDef.eNOTE_JUDGE_TYPE.MISS;
        if (bFever && eJudge >= ZrDef.eNOTE_JUDGE_TYPE.GREAT) cue += 2;
        return (bFlick ? FlickCues : bDouble ? DoubleCues : TapCues)[cue];
    }

    private void _CallSE(KvAudioAcb? pAcb)
    {
        if (pAcb is null || !ZethRhythmManager.GetRhythmSeFlag()) return;
        var model = ZethRhythmManager.I!.pTheModel;
        var judge = model.GetNowJudge(m_sLaneId);
        var note = ZethRhythmManager.GetTargetNote(m_sLaneId);
        StartSlides(pAcb, model.lNowSample);
        if (note is not null && judge != ZrDef.eNOTE_JUDGE_TYPE.NONE) GoOnSliding(pAcb, judge, note);
        if (model.GetNowHoldingNote(m_sLaneId) is null) StopHoldLoop();
        else if (m_pHoldLoopSE == null) m_pHoldLoopSE = KvAudioManager.PlayHit(pAcb, c_pHOLD_LOOP, true);

        if (note is null || judge < ZrDef.eNOTE_JUDGE_TYPE.MISS || note.IsSlideNote(true)) return;
        bool flicked = ZrDef.IsFlickNote(note.eType) && (!note.IsLongNote || note.eJudgeKeyOff != ZrDef.eNOTE_JUDGE_TYPE.NONE);
        Play(pAcb, judge, flicked, note.eType is ZrDef.eNOTE_TYPE.DOUBLE or ZrDef.eNOTE_TYPE.LONG_DOUBLE);
    }

    private static void Play(KvAudioAcb pAcb, ZrDef.eNOTE_JUDGE_TYPE eJudge, bool bFlick = false, bool bDouble = false)
    {
        string cue = _GetSECueName(eJudge, bFlick, bDouble, ZethRhythmManager.IsFever());
        if (cue.Length > 0) KvAudioManager.PlayHit(pAcb, cue);
    }

    /// <summary>A slide note sounds when it is due, though it may have been judged before.</summary>
    private void StartSlides(KvAudioAcb pAcb, long lNow)
    {
        foreach (var note in m_pTheNotes)
        {
            if (!note.IsSlideNote(false) || note.bPlayedSlideSE
                || note.eJudgeKeyOff is ZrDef.eNOTE_JUDGE_TYPE.NONE or ZrDef.eNOTE_JUDGE_TYPE.LOST) continue;
            long left = note.lKeyOn - lNow;
            if (left < -ZethRhythmManager.GetJudgeRangeGood() || left >= ZethRhythmManager.GetJudgeRangePerfect()) continue;
            note.bPlayedSlideSE = true;
            Play(pAcb, note.eJudgeKeyOff);
            ZrRhythmViewPresenter.RegisterAndPlaySE_ForSLIDE(note);
        }
    }

    private static void GoOnSliding(KvAudioAcb pAcb, ZrDef.eNOTE_JUDGE_TYPE eJudge, ZrNote pNote)
    {
        if (eJudge == ZrDef.eNOTE_JUDGE_TYPE.LOST)
        {
            if (pNote.IsSlideNote(true)) ZrRhythmViewPresenter.StopSE_ForSLIDE(pNote);
            return;
        }
        if (pNote.bStopSlideSE) ZrRhythmViewPresenter.StopSE_ForSLIDE(pNote);
        if (pNote.IsSlideTail) Play(pAcb, pNote.eJudgeKeyOff);
        else if (pNote.IsSlideNote(false) && pNote.pNextNote_SLIDE is { } next)
            next.bStopSlideSE |= next.IsSlideTail || !next.IsSlideNote(true);
    }

    private void StopHoldLoop()
    {
        KvAudioManager.StopSe(m_pHoldLoopSE, 0);
        m_pHoldLoopSE = null;
    }
}
