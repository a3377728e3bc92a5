/*
 * Chooses and plays the sounds of this lane. _CallSE first starts slide notes that are due, then
 * lets the current judgement act on a slide, then starts or stops the hold loop, and last sounds
 * the hit itself. Cue names are built once into tables and picked by sound type and judgement.
 * Between calls it relies on the loop in hand and on the marks set on the notes.
 */
namespace Troupe.Client;

/// <content>The sound of a hit.</content>
public partial class ZrRhythmLane
{
    /// <summary>For each judgement from MISS on, then for GREAT and PERFECT in fever.</summary>
    private static readonly string[] Grades = ["miss", "good", "great", "perfect", "great_fever", "perfect_fever"];

    /// <summary>
    /// Must stay below Grades, which CuesOf reads while the class is set up. Sound type 0 with a
    /// perfect tap gives "ui_live_01_stap_perfect".
    /// </summary>
    private static readonly string[][] FlickCues = CuesOf("flick"), DoubleCues = CuesOf("dtap"), TapCues = CuesOf("stap");

    /// <summary>
    /// Does not grow with the enum as the tables above do: a further sound type needs its own
    /// entry.
    /// </summary>
    private static readonly string[] HoldLoops = ["ui_live_01_longtap_st_loop", "ui_live_02_longtap_st_loop"];

    private KvAudioSource? m_pHoldLoopSE;

    /// <summary>What sounds while a finger stays on a note.</summary>
    internal static string HoldLoop => HoldLoops[(int)ZethRhythmManager.GetNoteSoundType()];

    /// <summary>A tap that could not be better.</summary>
    public static string SampleOf(ZrDef.eNOTE_SOUND_TYPE eSound) => TapCues[(int)eSound][3];

    /// <summary>By the sound that the player has chosen, then by <see cref="Grades"/>.</summary>
    private static string[][] CuesOf(string hit) => [.. Enum.GetValues<ZrDef.eNOTE_SOUND_TYPE>()
        .Select(sound => Grades.Select(grade => $"ui_live_0{(int)sound + 1}_{hit}_{grade}").ToArray())];

    /// <summary>Empty for what makes no sound.</summary>
    internal static string _GetSECueName(ZrDef.eNOTE_JUDGE_TYPE eJudge, bool bFlick, bool bDouble, bool bFever)
    {
        if (eJudge < ZrDef.eNOTE_JUDGE_TYPE.MISS) return "";
        // Fever moves "great" from 2 to 4, "great_fever", and "perfect" from 3 to 5,
        // "perfect_fever".
        int cue = eJudge - ZrDef.eNOTE_JUDGE_TYPE.MISS;
        if (bFever && eJudge >= ZrDef.eNOTE_JUDGE_TYPE.GREAT) cue += 2;
        return (bFlick ? FlickCues : bDouble ? DoubleCues : TapCues)[(int)ZethRhythmManager.GetNoteSoundType()][cue];
    }

    private void _CallSE(KvAudioAcb? pAcb)
    {
        if (pAcb is null || !ZethRhythmManager.GetRhythmSeFlag()) return;
        var model = ZethRhythmManager.I!.pTheModel;
        var judge = model.GetNowJudge(m_sLaneId);
        var note = ZethRhythmManager.GetTargetNote(m_sLaneId);
        StartSlides(pAcb, model.lNowSample);
        if (note is not null && judge != ZrDef.eNOTE_JUDGE_TYPE.NONE) GoOnSliding(pAcb, judge, note);
        // The loop starts once and runs on over later calls until no note is held.
        if (model.GetNowHoldingNote(m_sLaneId) is null) StopHoldLoop();
        else if (m_pHoldLoopSE == null) m_pHoldLoopSE = KvAudioManager.PlayHit(pAcb, HoldLoop, true);

        if (note is null || judge < ZrDef.eNOTE_JUDGE_TYPE.MISS || note.IsSlideNote(true)) return;
        // A held flick sounds like a tap at its head and like a flick once its end is judged.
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
            // A note judged early waits for the perfect range, and one past the good range stays
            // silent: with ranges of 30 and 100, 80 left waits, 29 sounds and -101 does not.
            if (left < -ZethRhythmManager.GetJudgeRangeGood() || left >= ZethRhythmManager.GetJudgeRangePerfect()) continue;
            // Keeps later calls within the range from sounding it again.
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
        // The stop is booked one note ahead: if the next note ends the slide, its mark makes its
        // own judgement silence the sound.
        if (pNote.IsSlideTail) Play(pAcb, pNote.eJudgeKeyOff);
        else if (pNote.IsSlideNote(false) && pNote.pNextNote_SLIDE is { } next)
            next.bStopSlideSE |= next.IsSlideTail || !next.IsSlideNote(true);
    }

    /// <summary>
    /// Also runs while no loop sounds, so StopSe is then given null.
    /// </summary>
    private void StopHoldLoop()
    {
        KvAudioManager.StopSe(m_pHoldLoopSE, 0);
        m_pHoldLoopSE = null;
    }
}
