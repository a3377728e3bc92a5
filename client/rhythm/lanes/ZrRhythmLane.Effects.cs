/*
 * Shows what a judgement looks like in this lane: a flash on the touch target, a homing effect,
 * and the note's picture fading out. _CallNoteEff reads the lane's current judgement and note and
 * hands them to ShowHit and ShowFadeOut, which take objects from pools through Show.
 * CreateEffectPools has to make those pools first.
 */
namespace Troupe.Client;

/// <content>The light of a hit.</content>
public partial class ZrRhythmLane
{
    /// <summary>Three states for each judgement from GOOD on, of which chance takes one, then the same for fever.</summary>
    private static readonly string[] EFFECT_ANIMATION_STATE_TABLE =
    [
        "good1", "good2", "good3", "great1", "great2", "great3", "perfect1", "perfect2", "perfect3",
        "fever_good1", "fever_good2", "fever_good3", "fever_great1", "fever_great2", "fever_great3",
        "fever_perfect1", "fever_perfect2", "fever_perfect3",
    ];

    private const int c_sSTATES_EACH = 3, c_sFEVER_STATES = 9;

    private ZrEffectPool m_pNoteEffPool, m_pNoteSpawnEff;

    /// <summary>Up, down, left, right; for what was lost and for what was hit; any.</summary>
    private List<ZrEffectPool> m_pNoteFlickEff = [], m_pNoteFadeOutEff = [], m_pNoteHomingEff = [];
    private ZrUiNoteTexBundler? m_pVisualNoteTexBundler;

    private void CreateEffectPools(ZrRhythmNotesModel pModel)
    {
        int count = pModel.effectPoolCount;
        m_pNoteEffPool = Pool(pModel.srcNoteEff, pModel.noteEffRoot);
        m_pNoteFlickEff = pModel.srcNoteFlickEff.ConvertAll(source => Pool(source, pModel.noteEffRoot));
        m_pNoteFadeOutEff = pModel.srcNoteFadeOutEff.ConvertAll(source => Pool(source, pModel.noteEffRoot));
        m_pNoteHomingEff = pModel.srcNoteHomingEff.ConvertAll(source => Pool(source, pModel.noteHomingEffRoot));
        m_pNoteSpawnEff = CreatePool($"spawn_{m_sLaneId}_", pModel.srcNoteSpawnEff, count, pModel.noteEffRoot);

        ZrEffectPool Pool(SceneObject pSource, SceneObject pRoot) => CreatePool($"{pSource.Name}_{m_sLaneId}_", pSource, count, pRoot);
    }

    private void _CallNoteEff()
    {
        // With effects off the holding effect is not switched either.
        if (!ZethRhythmManager.GetRhythmEffectFlag()) return;
        var model = ZethRhythmManager.I!.pTheModel;
        ZrDef.GoSetActive(m_pHoldingEffect, model.GetNowHoldingNote(m_sLaneId) is not null);
        var judge = model.GetNowJudge(m_sLaneId);
        var note = ZethRhythmManager.GetTargetNote(m_sLaneId);
        // A hit is shown even without a note, by the plain flash. The fade-out needs the note for
        // its picture, and also runs for judgements below GOOD.
        if (judge >= ZrDef.eNOTE_JUDGE_TYPE.GOOD) ShowHit(judge, note, model.GetNowNoteType(m_sLaneId));
        if (judge != ZrDef.eNOTE_JUDGE_TYPE.NONE && note is not null) ShowFadeOut(judge, note);
    }

    private void ShowHit(ZrDef.eNOTE_JUDGE_TYPE eJudge, ZrNote? pNote, ZrDef.eNOTE_TYPE eType)
    {
        var place = m_pNotesTouchTarget.Position;
        // A held flick note gets its flick effect only once its end is judged; until then its head
        // flashes like a tap. The flick pictures start at 1 and the list at 0, hence the step
        // down.
        if (ZrDef.IsFlickNote(eType) && pNote is not null && pNote.eJudgeKeyOff != ZrDef.eNOTE_JUDGE_TYPE.NONE)
            Show(m_pNoteFlickEff[PictureOf(eType) - 1], place);
        else if (Show(m_pNoteEffPool, place) is { } hit)
        {
            // Three states in a row: one judgement above GOOD with chance 1 gives 4, "great2", and
            // in fever 13, "fever_great2".
            int state = (eJudge - ZrDef.eNOTE_JUDGE_TYPE.GOOD) * c_sSTATES_EACH + Loop.Random.Next(c_sSTATES_EACH);
            hit.Get<StatePlayer>()?.Play(EFFECT_ANIMATION_STATE_TABLE[ZethRhythmManager.IsFever() ? state + c_sFEVER_STATES : state]);
        }
        if (m_pNoteHomingEff.Count > 0) Show(m_pNoteHomingEff[Loop.Random.Next(m_pNoteHomingEff.Count)], Object.Position);
    }

    /// <summary>
    /// An empty pool gives null, and the effect is left out.
    /// </summary>
    private static SceneObject? Show(ZrEffectPool pPool, Vector3 vPlace)
    {
        if (pPool.FindObject() is not { } effect) return null;
        effect.Position = vPlace;
        return effect;
    }

    /// <summary>The note itself fades where it was; exact hits and lost notes do so on the ring.</summary>
    private void ShowFadeOut(ZrDef.eNOTE_JUDGE_TYPE eJudge, ZrNote pNote)
    {
        // The first judgement of a note counts as its head, or as the whole of a short note, and a
        // later one as its tail. The flags are set before an effect is sought, so an empty pool
        // cannot make the tail pass for a head.
        var from = pNote.pGoKeyOff;
        if (!pNote.bKeyOnFadeoutTrgd)
        {
            pNote.bKeyOnFadeoutTrgd = true;
            from = pNote.pGo ?? pNote.pGoKeyOn;
        }
        else pNote.bKeyOffFadeoutTrgd = true;
        bool onRing = from is null || eJudge is ZrDef.eNOTE_JUDGE_TYPE.LOST or ZrDef.eNOTE_JUDGE_TYPE.PERFECT;
        var place = onRing ? m_pNotesTouchTarget.Position : from!.Position;
        if (Show(m_pNoteFadeOutEff[eJudge >= ZrDef.eNOTE_JUDGE_TYPE.GOOD ? 1 : 0], place) is not { } effect) return;

        // The picture is read from an object the note still has; only without one is it looked up
        // by type.
        var sprite = (pNote.pGo ?? pNote.pGoKeyOn ?? pNote.pGoKeyOff)?.Get<Image>()?.Sprite ?? PictureWithoutObject(pNote.eType);
        if (sprite is null) return;
        for (int i = 0; i < effect.Children.Count; i++)
            if (effect.Children[i].Name == "icon" && effect.Children[i].Get<Image>() is { } icon) icon.Sprite = sprite;
    }

    /// <summary>
    /// Long notes take the picture of the short kind here, 0 or 6, unlike in PictureOf. Other
    /// types, and a number beyond the bundle, give null.
    /// </summary>
    private Sprite? PictureWithoutObject(ZrDef.eNOTE_TYPE eType)
    {
        int picture = eType switch
        {
            ZrDef.eNOTE_TYPE.NORMAL or ZrDef.eNOTE_TYPE.LONG_NORMAL => 0,
            ZrDef.eNOTE_TYPE.DOUBLE or ZrDef.eNOTE_TYPE.LONG_DOUBLE => 6,
            _ when ZrDef.IsFlickNote(eType) => PictureOf(eType),
            _ => -1,
        };
        return picture >= 0 && m_pVisualNoteTexBundler is { } pictures && picture < pictures.noteTexList.Count
            ? pictures.noteTexList[picture] : null;
    }
}
