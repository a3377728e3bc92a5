/*
 * Prepares a song's files, notes and phases, and then starts play. PreLoad has to come first: it
 * stores the parameters and judgement windows, reads the notes and turns slides into flick chains.
 * Initialize then sets clock, score and lane indices to their start and sets the flag that lets
 * OnFrame work. If a stored song exists and its place is to be kept, TakeUp replaces those
 * starting values with the stored ones and asks for a pause.
 */
namespace Troupe.Client;

/// <content>Getting a song ready, and starting it.</content>
public partial class ZethRhythmManager
{
    /// <summary>
    /// Set by PreLoad and held until OnDestroyed unloads it.
    /// </summary>
    private KvAudioAcb? m_pAcbData;

    private string SongPath(string pEnding) => $"{ZrDef.s_pSONG_DATA_PATH_PERSISTANT}/{m_pMusicName}{pEnding}";

    /// <summary>
    /// Writes the song into its folder and reads it from there. What cannot be written is the result; what cannot be read
    /// throws.
    /// </summary>
    public KvErrorResult PreLoad(ZethRhythmParam pParam)
    {
        // Judgement windows, voltage steps and rank thresholds are read from this object during
        // play; Initialize does not replace it.
        m_pParam = pParam;
        m_lMiss = Samples(pParam.sJudgeMiss);
        m_lGood = Samples(pParam.sJudgeGood);
        m_lGreat = Samples(pParam.sJudgeGreat);
        m_lPerfect = Samples(pParam.sJudgePerfect);
        m_lMulTap = Samples(pParam.sJudgeMulTap);

        (string Path, byte[]? Bytes)[] files =
            [(SongPath(".acb"), pParam.pAcbData), (SongPath(".awb"), pParam.pAwbData), (SongPath(".bnt"), pParam.pBntData)];
        // Stops at the first file that fails, with the bytes still in pParam. Missing bytes are
        // written as an empty file.
        foreach (var (path, bytes) in files)
            if (!KvFile.WriteAllBytes(path, bytes ?? [], true))
                return KvErrorResult.Create(KvErrorCode.Failed, "ファイルの書き込みに失敗しました. -> " + path);
        // The bytes are let go once they are on disk. Another PreLoad with the same object needs
        // them filled in again, or it would write empty files.
        pParam.pAcbData = pParam.pAwbData = pParam.pBntData = null;

        m_pAcbData = KvAudioManager.LoadStreamingCueSheet(m_pMusicName);
        ZrNotesReader.Read(SongPath(".bnt"), out List<ZrNote> notes, out pTheModel.fBPM);
        // The song is played on a single lane; the lists per lane below each get one entry for it.
        pTheModel.pNotes = [notes];
        pTheModel.InitParams4Multi();
        inputModel.Initialize(pParam.fFlickThreshold, pTheModel.pNotes.Count);
        m_pTapCache4Flick.Clear();
        foreach (var lane in pTheModel.pNotes)
        {
            m_pTapCache4Flick.Add(0);
            ConvertSlides(lane);
        }
        pTheModel.pBlockList = MakeBlocks(pParam);
        return KvErrorResult.SUCCESS;

        // Multiplies before dividing, so that only the final fraction of a sample is dropped: 50
        // ms at a rate of 48000 gives 2400.
        static long Samples(int sMilliseconds) => sMilliseconds * ZrDef.s_sSampleRate / 1000;
    }

    /// <summary>Slides are played as chains of flicks.</summary>
    private static void ConvertSlides(List<ZrNote> pLane)
    {
        const ZrDef.eNOTE_TYPE left = ZrDef.eNOTE_TYPE.FLICK_LEFT, right = ZrDef.eNOTE_TYPE.FLICK_RIGHT;
        const ZrDef.eFLICKCHAINFLAG goesOn = ZrDef.eFLICKCHAINFLAG.TRUE, turns = ZrDef.eFLICKCHAINFLAG.ZIGZAG;
        foreach (var note in pLane)
        {
            var next = note.pNextNote_SLIDE;
            bool climbs = next is not null && note.sLaneId < next.sLaneId;
            // The tail takes its direction from the note before it, so this must run before the
            // switch below overwrites that note's flag. A head on lane 2 with its tail on lane 4
            // makes the tail a right flick; a SLIDE_TAIL_FLICK_REV tail becomes a left flick
            // marked ZIGZAG.
            if (next is { IsSlideTail: true } && note.IsSlideNote(false))
            {
                var way = note.eFlickChain switch
                {
                    ZrDef.eFLICKCHAINFLAG.SLIDE_NEXT_RIGHT or ZrDef.eFLICKCHAINFLAG.SLIDE_LEFT_RIGHT => right,
                    ZrDef.eFLICKCHAINFLAG.SLIDE_HEAD when climbs => right,
                    _ => left,
                };
                bool reverses = next.eFlickChain == ZrDef.eFLICKCHAINFLAG.SLIDE_TAIL_FLICK_REV;
                if (reverses) Chain(next, way == left ? right : left, turns);
                else Chain(next, way, goesOn);
            }
            switch (note.eFlickChain)
            {
                // A head has no direction of its own and points to where the next note lies.
                // Without a next note it keeps its type.
                case ZrDef.eFLICKCHAINFLAG.SLIDE_HEAD:
                    if (next is not null) note.eType = climbs ? right : left;
                    note.eFlickChain = ZrDef.eFLICKCHAINFLAG.HEAD;
                    break;
                case ZrDef.eFLICKCHAINFLAG.SLIDE_NEXT_LEFT: Chain(note, left, goesOn); break;
                case ZrDef.eFLICKCHAINFLAG.SLIDE_NEXT_RIGHT: Chain(note, right, goesOn); break;
                case ZrDef.eFLICKCHAINFLAG.SLIDE_LEFT_RIGHT: Chain(note, right, turns); break;
                case ZrDef.eFLICKCHAINFLAG.SLIDE_RIGHT_LEFT: Chain(note, left, turns); break;
            }
        }
        // The first pass reads pNextNote_SLIDE, so the links are moved only when it has finished.
        // Afterwards the notes of a slide are joined by pNextNote_CHAIN alone.
        foreach (var note in pLane)
            if (note.pNextNote_SLIDE is { } next)
            {
                note.pNextNote_CHAIN = next;
                note.pNextNote_SLIDE = null;
            }

        static void Chain(ZrNote note, ZrDef.eNOTE_TYPE way, ZrDef.eFLICKCHAINFLAG flag)
        {
            note.eType = way;
            note.eFlickChain = flag;
        }
    }

    /// <summary>The phases of the song; a song without times is one long groove.</summary>
    private static List<ZrTimeLineBlock> MakeBlocks(ZethRhythmParam pParam)
    {
        // Seconds by which a groove ends ahead of the performance after it: one that starts at 40
        // closes the groove at 39.9.
        const float before = 0.1f;
        float groove1 = pParam.fGroove1StartSec, perform1 = pParam.fPerform1StartSec, perform2 = pParam.fPerform2StartSec;
        List<ZrTimeLineBlock> blocks;
        if (pParam.bTrimCheck)
            blocks =
            [
                new ZrTimeLineBlockLastGroove(1, 90)
                {
                    // These two are in samples, a twentieth and a tenth of a second, while the
                    // constructor takes seconds.
                    lTimingNotice = ZrDef.s_sSampleRate / 20, lTimingStart = ZrDef.s_sSampleRate / 10,
                },
            ];
        else if (pParam.bPracticeLive)
            blocks =
            [
                new ZrTimeLineBlockGroove(groove1, perform1 - before, 0), new ZrTimeLineBlockPerformance(perform1, 0),
                new ZrTimeLineBlockLastGroove(pParam.fGroove2StartSec, pParam.fGroove2StartSec + 300),
            ];
        else if (groove1 < float.MaxValue)
            blocks =
            [
                new ZrTimeLineBlockGroove(groove1, perform1 - before, 0), new ZrTimeLineBlockPerformance(perform1, 0),
                new ZrTimeLineBlockGroove(pParam.fGroove2StartSec, perform2 - before, 1), new ZrTimeLineBlockPerformance(perform2, 1),
                new ZrTimeLineBlockLastGroove(pParam.fGroove3StartSec, pParam.fGroove3EndSec),
            ];
        else blocks = [new ZrTimeLineBlockLastGroove(4, 131)];
        ((ZrTimeLineBlockLastGroove)blocks[0]).bFirstBlock = true;
        // Added after the choice above, so that each plan ends with the result.
        blocks.Add(new ZrTimeLineBlockResult());
        return blocks;
    }

    /// <summary>Starts the prepared song; where a broken-off one is stored, it waits there, paused.</summary>
    public void Initialize(ZethRhythmParam pParam)
    {
        bMovieMode = pParam.bMovieMode;
        bShowLyrics = pParam.bShowLyrics;
        sLatency = pParam.sLatency;
        m_lPrevSyncedSample = 0;
        int lanes = pTheModel.pNotes!.Count;
        // One index per lane, all at the first note.
        pNowNoteIndex = [.. new int[lanes]];
        ClearTargets(lanes);

        var model = pTheModel;
        model.sBaseScore = pParam.sBaseScore;
        model.pLyricsData = pParam.pLyrics;
        model.sInitialTotalScore = pParam.sInitialScore;
        model.sInitialVoltageGauge = pParam.sInitialVoltage;
        model.Reset(-1, true);
        model.ResetScore();
        // _ProcessJudge stays idle until the clock has reached 1.
        model.lNowSample = -1;
        model.eDifficulty = pParam.eDifficulty;
        model.eLiveType = (ZrDef.eLIVE_TYPE)pParam.sLiveType;
        model.pCardParamList = pParam.pCardParamList;

        if (ZrRhythmViewPresenter.I is { } presenter)
        {
            presenter.SetTraceLineLength(pParam.fTraceLineLength);
            presenter.cbOnExit = pParam.cbOnExit;
            presenter.SetIntroData(pParam.pIntroObj, pParam.fIntroStartTime, pParam.fIntroEndTime);
            presenter.Init(bMovieMode, bShowLyrics);
            presenter.Reset(null);
        }
        ZrRhythmViewPresenter.SetBGOnOff(pParam.bOmit3D);
        ZrRhythmViewPresenter.SetLive2D(pParam.bLive2D);
        if (pParam.bOmit3D && ZethLiveManager.I != null) DestroyNow(ZethLiveManager.I!.GetBelow<Zl2DManager>(true));

        m_fPlayTime = 0;
        m_eMusicState = eMUSIC_STATE.STOP;
        _PrepareMusic(-1);
        // OnFrame returns at once until this is set, so it comes after the model, view and music
        // are set up. TakeUp follows because it overwrites the clock and indices set above.
        m_bIsStarted = true;
        if (pParam.KeepsPlace && File.Exists(ZrDef.GetSerializePath())) TakeUp();
    }

    /// <summary>Goes to where the stored song was broken off.</summary>
    private void TakeUp()
    {
        pTheModel.bDeserializing = true;
        float time = ZrRhythmPlayData.Deserialize(pTheModel);
        // Reset answers with the next note of each lane at that time, which replaces the zeros
        // from Initialize.
        pNowNoteIndex = pTheModel.Reset(time, false);
        ClearTargets(pNowNoteIndex.Count);
        // Clock, last synced sample, play time and stage must all stand at the same moment, or the
        // song would go on out of step.
        pTheModel.lNowSample = m_lPrevSyncedSample = ZrDef.SamplesIn(time);
        m_fPlayTime = time;
        if (ZethLiveManager.I != null) ZethLiveManager.ForceSetLiveTime(time);
        AskForPause();
    }

    /// <summary>
    /// Credit and GetTargetNote index this list by lane without a check, so it needs an entry for
    /// each lane even when no note was judged.
    /// </summary>
    private void ClearTargets(int sLanes)
    {
        m_pTargetNotes.Clear();
        for (int i = 0; i < sLanes; i++) m_pTargetNotes.Add(null);
    }

    /// <summary>Every lane of a chart, for callers that play none.</summary>
    public void _LoadNotesData_Multi(string pPath)
    {
        // Replaces only the tempo and the notes. Slides stay unconverted and the lists per lane
        // are not set up, so Initialize should not follow this without a PreLoad.
        ZrNotesReader.Read(pPath, out List<List<ZrNote>> lanes, out pTheModel.fBPM);
        pTheModel.pNotes = lanes;
    }
}
