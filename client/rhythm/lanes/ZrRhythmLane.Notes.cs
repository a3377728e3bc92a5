/*
 * Moves the lane's notes along their paths. _UpdateVisualizedNotes asks each note's path where it
 * is at the current sample; Place and DrawBelt then borrow objects from the pools and move them,
 * and the release methods give them back. The note holds what it has borrowed, so a null field
 * means that nothing is lent to it. CreateNotePools has to run before the first update.
 */
namespace Troupe.Client;

/// <content>Drawing the notes.</content>
public partial class ZrRhythmLane
{
    /// <summary>The numbers of the pictures of held notes, and of those held by two fingers.</summary>
    private const int c_sLONG = 5, c_sLONG_DOUBLE = 8;
    private const float c_fLINE_WIDTH = 35, c_fLINE_WIDTH_DOUBLE = 45;

    /// <summary>In the order of the pictures.</summary>
    private static readonly string[] NotePoolNames =
    [
        "note_normal_", "note_flick_up_", "note_flick_down_", "note_flick_left_", "note_flick_right_",
        "note_long_", "note_double_", "note_triple_", "note_double_long_", "note_up_double_", "note_left_right_",
    ];

    /// <summary>
    /// CreatePool enters each pool it makes, those for effects included.
    /// </summary>
    private readonly List<ZrEffectPool> AllPools = [];
    /// <summary>
    /// Indexed by picture number, in the order of NotePoolNames.
    /// </summary>
    private readonly ZrEffectPool[] m_pVisualNotesPools = new ZrEffectPool[NotePoolNames.Length];
    private ZrEffectPool m_pVisualLongNotesPool, m_pVisualLongNotesOutlinePool;
    private SceneObject m_pVisualNotesRoot, m_pVisualLongNotesRoot;

    /// <summary>The stretch of the long note in hand.</summary>
    private readonly List<Vector3> linePoints = [], lineTangents = [];
    /// <summary>
    /// Refilled by GetLine for each long note, like the two lists above, so DrawBelt has to use
    /// them before the next note's turn.
    /// </summary>
    private readonly List<float> lineScales = [];

    private void CreateNotePools(ZrRhythmNotesModel pModel)
    {
        m_pVisualNotesRoot = pModel.visualNotes.root;
        m_pVisualLongNotesRoot = pModel.visualLongNotes.root;
        var picture = pModel.visualNotes.source.Get<Image>()!;
        for (int i = 0; i < NotePoolNames.Length; i++)
        {
            // One source object serves all these pools, so its picture is changed before each is
            // made. Without a texture for a number it keeps the one it had.
            if (m_pVisualNoteTexBundler is { } pictures && i < pictures.noteTexList.Count) picture.Sprite = pictures.noteTexList[i];
            m_pVisualNotesPools[i] = CreatePool(NotePoolNames[i] + m_sLaneId + "_", pModel.visualNotes.source,
                i == 0 ? pModel.normalNotesPoolCount : pModel.otherNotesPoolCount, m_pVisualNotesRoot);
        }
        m_pVisualLongNotesPool =
            CreatePool($"belt_{m_sLaneId}_", pModel.visualLongNotes.source, pModel.otherNotesPoolCount, m_pVisualLongNotesRoot);
        m_pVisualLongNotesOutlinePool =
            CreatePool($"outline_{m_sLaneId}_", pModel.visualLongNotes.outlone, pModel.otherNotesPoolCount, m_pVisualLongNotesRoot);
    }

    private ZrEffectPool CreatePool(string pName, SceneObject pSource, int sCount, SceneObject pRoot)
    {
        var pool = new ZrEffectPool();
        pool.CreatePool(pName, pSource, sCount, pRoot);
        AllPools.Add(pool);
        return pool;
    }

    /// <summary>The number of the picture that a short note has, or the tail of a long one.</summary>
    private static int PictureOf(ZrDef.eNOTE_TYPE eType) => eType switch
    {
        ZrDef.eNOTE_TYPE.FLICK_UP_DOUBLE => 9,
        ZrDef.eNOTE_TYPE.FLICK_LEFT_RIGHT => 10,
        ZrDef.eNOTE_TYPE.DOUBLE => 6,
        ZrDef.eNOTE_TYPE.TRIPLE => 7,
        ZrDef.eNOTE_TYPE.LONG_NORMAL => c_sLONG,
        ZrDef.eNOTE_TYPE.LONG_DOUBLE => c_sLONG_DOUBLE,
        >= ZrDef.eNOTE_TYPE.LONG_FLICK_UP and <= ZrDef.eNOTE_TYPE.LONG_FLICK_RIGHT => eType - ZrDef.eNOTE_TYPE.LONG_NORMAL,
        _ => (int)eType,
    };

    private void _UpdateVisualizedNotes()
    {
        var model = ZethRhythmManager.I!.pTheModel;
        ZrDef.GoSetActive(m_pVisualNotesRoot, !model.bPerformanceMode);
        ZrDef.GoSetActive(m_pVisualLongNotesRoot, !model.bPerformanceMode);
        // In performance mode lent objects stay with their notes, hidden only by the roots.
        if (model.bPerformanceMode || model.lNowSample <= 0) return;
        long travel = model.GetTraceLengthInSampleScale(m_fTraceLineLength);
        foreach (var note in m_pTheNotes)
        {
            var path = ZrNotesTraceLinearCache.GetTracerByGenerateId(note.sGenerateIndex);
            if (note.IsLongNote) _ProcessLongNote(note, path, model.lNowSample, travel);
            else _ProcessOneShotNote(note, path, model.lNowSample, travel);
        }
    }

    private void _ProcessOneShotNote(ZrNote pNote, ZrNotesTraceInterface pPath, long lNow, long lTravel)
    {
        // Where IsFlickChainFalse holds, any judgement of the end takes the note away; otherwise
        // only LOST does, or a path that has no place for it.
        bool shows = pPath.GetPosition(pNote.lKeyOn, lNow, lTravel, out var place, out float scale, m_sNoteStayTime)
            && (pNote.IsFlickChainFalse ? pNote.eJudgeKeyOff == ZrDef.eNOTE_JUDGE_TYPE.NONE
                : pNote.eJudgeKeyOff != ZrDef.eNOTE_JUDGE_TYPE.LOST);
        Place(ref pNote.pGo, ref pNote.bSpawnKeyOn, shows, PictureOf(pNote.eType), place, scale, pPath);
    }

    private void _ProcessLongNote(ZrNote pNote, ZrNotesTraceInterface pPath, long lNow, long lTravel)
    {
        if (pNote.eType is ZrDef.eNOTE_TYPE.LONG_FLICK_UP_DOUBLE or ZrDef.eNOTE_TYPE.LONG_FLICK_LEFT_RIGHT
            or ZrDef.eNOTE_TYPE.LONG_TRIPLE) return;
        // With now at 1000 and a travel of 500, a head due at 1501 has yet to spawn and a tail due
        // at 999 is past. The stay time does not count here, so a head does not wait at the spawn
        // point.
        if (pNote.lKeyOn > lNow + lTravel || pNote.lKeyOff < lNow)
        {
            Release(ref pNote.pGoKeyOn);
            Release(ref pNote.pGoKeyOff);
            ReleaseBelt(pNote);
            return;
        }
        // No judgement takes the head away; it rests at the hit point until the path gives it up.
        bool head = pPath.GetPosition(pNote.lKeyOn, lNow, lTravel, out var place, out float scale, m_sNoteStayTime);
        int picture = pNote.GetVisualKeyOnNoteType() == ZrDef.eNOTE_TYPE.LONG_DOUBLE ? c_sLONG_DOUBLE : c_sLONG;
        Place(ref pNote.pGoKeyOn, ref pNote.bSpawnKeyOn, head, picture, place, scale, pPath);

        // This overwrites place and scale, so the head has to be placed before.
        bool tail = pPath.GetPosition(pNote.lKeyOff, lNow, lTravel, out place, out scale, m_sNoteStayTime)
            && pNote.eJudgeKeyOff == ZrDef.eNOTE_JUDGE_TYPE.NONE;
        Place(ref pNote.pGoKeyOff, ref pNote.bSpawnKeyOff, tail, PictureOf(pNote.eType), place, scale, pPath);

        // The belt is cut to what is on the way, since GetLine refuses a stretch beyond either
        // end: with now at 1000 and a travel of 500, a note from 900 to 1700 gives 1000 to 1500. A
        // missed or lost end takes the whole belt away.
        if (!IsBroken(pNote.eJudgeKeyOn) && !IsBroken(pNote.eJudgeKeyOff) && pPath.GetLine(Math.Max(pNote.lKeyOn, lNow),
            Math.Min(lNow + lTravel, pNote.lKeyOff), lNow, lTravel, true, linePoints, lineTangents, lineScales)) DrawBelt(pNote);
        else ReleaseBelt(pNote);

        static bool IsBroken(ZrDef.eNOTE_JUDGE_TYPE eJudge) => eJudge is ZrDef.eNOTE_JUDGE_TYPE.LOST or ZrDef.eNOTE_JUDGE_TYPE.MISS;
    }

    private void DrawBelt(ZrNote pNote)
    {
        // Goes by the order of the enum: types after LONG_FLICK_RIGHT get the wide belt.
        float width = pNote.eType > ZrDef.eNOTE_TYPE.LONG_FLICK_RIGHT ? c_fLINE_WIDTH_DOUBLE : c_fLINE_WIDTH;
        // A band is borrowed once and kept over frames. If the pool has none, the field stays null
        // and the next frame tries again.
        pNote.pLongNote ??= m_pVisualLongNotesPool.FindObject()?.Get<ZrVisualizedLongNote>();
        pNote.pLongNoteOutline ??= m_pVisualLongNotesOutlinePool.FindObject()?.Get<ZrVisualizedLongNoteOutline>();
        Draw(pNote.pLongNote);
        Draw(pNote.pLongNoteOutline);

        void Draw(ZrVisualizedBand? pBand)
        {
            if (pBand is null) return;
            pBand.fLineWidth = width;
            pBand.SetLine(linePoints, lineTangents, lineScales);
        }
    }

    /// <summary>
    /// Switching off and forgetting belong together: with a reference left, the note would go on
    /// drawing with a band that may serve another.
    /// </summary>
    private static void ReleaseBelt(ZrNote pNote)
    {
        if (pNote.pLongNote is not null) pNote.pLongNote.Object.Active = false;
        if (pNote.pLongNoteOutline is not null) pNote.pLongNoteOutline.Object.Active = false;
        pNote.pLongNote = null;
        pNote.pLongNoteOutline = null;
    }

    /// <summary>
    /// Puts a note's object where it belongs, or gives it back. While its pool is empty nothing is shown, and the next frame
    /// tries again.
    /// </summary>
    private void Place(ref SceneObject? pObject, ref bool bSpawned, bool bShows, int sPicture, Vector3 vPlace, float fScale,
        ZrNotesTraceInterface pPath)
    {
        if (!bShows)
        {
            Release(ref pObject);
            return;
        }
        // The picture number counts only when an object is taken; a note that has one keeps it.
        pObject ??= m_pVisualNotesPools[sPicture].FindObject();
        if (pObject is null) return;
        pObject.AnchoredPosition = new Vector2(vPlace.X, vPlace.Y);
        pObject.Scale = new Vector3(fScale);
        // The spawn effect comes once, with the first showing. The mark is set before the effect
        // is sought, so an empty effect pool drops it rather than showing it late.
        if (bSpawned) return;
        bSpawned = true;
        if (m_pNoteSpawnEff.FindObject() is not { } effect) return;
        var spawn = pPath.GetEndPointPos();
        effect.AnchoredPosition = new Vector2(spawn.X, spawn.Y);
    }

    /// <summary>
    /// Clears the caller's own field through ref, so the next showing borrows anew. Null is
    /// accepted, as Place comes here in each frame for a hidden note.
    /// </summary>
    private static void Release(ref SceneObject? pObject)
    {
        if (pObject is null) return;
        pObject.Active = false;
        pObject = null;
    }
}
