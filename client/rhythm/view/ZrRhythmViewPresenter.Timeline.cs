/*
 * Drives the screen from the block of the timeline that the song is in. UpdateTimelineBlock asks
 * the model for the block and hands it to the method for its kind, which compares the current
 * sample with the block's states. Flags on the blocks and picks record which steps have run, so a
 * call in each frame performs a step once; a replay needs those flags cleared. When the notes are
 * over the full chain is celebrated, and when the live is over the result block takes its turn.
 */
namespace Troupe.Client;

/// <content>The phases of the song: grooves, performances and the closing scene.</content>
public partial class ZrRhythmViewPresenter
{
    /// <summary>The closing scene by rank.</summary>
    private const int OutroIndexForCB = 0, OutroIndexForAS = 1, OutroIndexForSS = 2;
    /// <summary>
    /// Seconds. The first is a fallback for a centre without a usable wait time and not a cap: a
    /// listed wait of 12 is returned as 12.
    /// </summary>
    private const float c_fLONGEST_OUTRO = 10, c_fQTE_DELAY = 0.3f;

    /// <summary>The pick of the bonded pair that performs.</summary>
    private int kizunaQteId;

    private void UpdateTimelineBlock()
    {
        var block = rhythmModel.GetNowBlock();
        // Set before the block is processed, so whatever runs below already sees the right mode.
        rhythmModel.bPerformanceMode = block is ZrTimeLineBlockPerformance;
        switch (block)
        {
            case ZrTimeLineBlockPerformance performance: ProcessPerformance(performance); break;
            // A groove also passes as a last groove, so its case must stand first, or its score
            // feedback would never be reached.
            case ZrTimeLineBlockGroove groove: ProcessGroove(groove); break;
            case ZrTimeLineBlockLastGroove groove: ProcessLastGroove(groove); break;
        }
        if (ZethRhythmManager.IsNotesEnd() && !IsPracticeOrTrimCheckLive()) CelebrateFullChain();
        if (IsLiveEnd() && rhythmModel.GetResultBlock() is ZrTimeLineBlockResult result) ProcessResult(result);
    }

    /// <summary>
    /// Without the 3D show the game's own end counts; with it, the show decides when the result may
    /// begin.
    /// </summary>
    private bool IsLiveEnd() => isOmit3D ? ZethRhythmManager.IsGameEnd() : ZethLiveManager.IsEnd();

    /// <summary>
    /// Called in each frame after the last note. The first call only sets the delay, and later ones
    /// count it down: with a delay of 1 second and frames of 0.25, the fifth call shows the result.
    /// </summary>
    private void CelebrateFullChain()
    {
        if (!notesModel.FullComboDelayTrgd)
        {
            notesModel.FullComboDelay = notesView.showFullComboDelay;
            notesModel.FullComboDelayTrgd = true;
            return;
        }
        notesModel.FullComboDelay -= Time.Delta;
        if (notesModel.FullComboDelay > 0 || notesModel.FullComboShowTrgd) return;
        notesModel.FullComboShowTrgd = true;
        ZrRhythmPlayData.Serialize(rhythmModel, true);
        // Perfect is tested first, so a chain that meets both tests shows only the higher one. The
        // combo counter is hidden even when neither holds.
        if (rhythmModel.IsPerfectCombo) Show(view.pPerfectCombo, "ui_live_combo_perfect");
        else if (rhythmModel.IsFullCombo) Show(view.pFullCombo, "ui_live_combo_full");
        notesView.HideCombo();

        static void Show(SceneObject pDisplay, string pSound)
        {
            pDisplay.Active = true;
            PlaySE(pSound);
        }
    }

    // ---- grooves -------------------------------------------------------------------------------------------

    private void ProcessLastGroove(ZrTimeLineBlockLastGroove block)
    {
        var state = block.CheckState(rhythmModel.lNowSample);
        if (state == ZrDef.TimelineBlockType.PerformanceStart && !block.didPerformanceNoticed)
        {
            block.didPerformanceNoticed = true;
            view.SwitchRhythmNotesUI();
            // Practice and trim checks get the groove display but no notice, no sound and no
            // stopping of a performance.
            if (IsPracticeOrTrimCheckLive()) return;
            view.ShowNotice(block.sGrooveIndex);
            if (!block.bFirstBlock) PlaySE("ui_live_groove_restart");
            StopPerformance();
        }
        if (state != ZrDef.TimelineBlockType.RhythmGame || block.bStarted) return;
        block.bStarted = true;
        view.HideNotice();
    }

    private void ProcessGroove(ZrTimeLineBlockGroove block)
    {
        ProcessLastGroove(block);
        if (block.CheckState(rhythmModel.lNowSample) != ZrDef.TimelineBlockType.SCORE_FEEDBACK || block.bScoreFeedBacked) return;
        block.bScoreFeedBacked = true;
        if (!IsPracticeOrTrimCheckLive())
        {
            view.ShowScoreFb((int)CheckGrooveResult(), rhythmModel.sTotalScore);
            PlaySE("ui_live_cutin_groove_score_feedback");
        }
        notesView.HideCombo();
    }

    /// <summary>
    /// Rates the song up to now, not just this groove, by adding the chain counts of the notes each
    /// lane has passed. With 40 played, 40 perfects give PERFECT_COMBO; 38 perfects and a current
    /// chain of 40 give FULL_COMBO; a chain of 12 gives GREAT, or NO_SCORE if the score is still 0.
    /// </summary>
    private eGROOVE_FB_TYPE CheckGrooveResult()
    {
        int played = 0;
        for (int lane = 0; lane < rhythmModel.pNotes!.Count; lane++)
            for (int i = 0; i < ZethRhythmManager.I!.pNowNoteIndex[lane]; i++) played += rhythmModel.pNotes[lane][i].GetChainCount();
        return rhythmModel.sPerfectCount >= played ? eGROOVE_FB_TYPE.PERFECT_COMBO
            : rhythmModel.NowChainCount.Value >= played ? eGROOVE_FB_TYPE.FULL_COMBO
            : rhythmModel.sTotalScore < 1 ? eGROOVE_FB_TYPE.NO_SCORE
            : eGROOVE_FB_TYPE.GREAT;
    }

    // ---- performances --------------------------------------------------------------------------------------

    private void ProcessPerformance(ZrTimeLineBlockPerformance block)
    {
        // The first performance of a song never uses a special one; StartSolo enforces this.
        bool first = block.sIndex == 0;
        switch (block.CheckState(rhythmModel.lNowSample))
        {
            case ZrDef.TimelineBlockType.PerformanceStart when !block.didPerformanceNoticed:
                block.didPerformanceNoticed = true;
                view.SetUpSelectCard(rhythmModel.pCardParamList ?? [], first);
                view.SwitchPerformanceUI();
                view.ShowPerformanceStartCutin();
                notesView.HideCombo();
                PlaySE("ui_live_cutin_performance_start");
                ZrRhythmPlayData.Serialize(rhythmModel, true);
                break;
            case ZrDef.TimelineBlockType.SELECTING_CARD when !block.bSelectCardTrigd:
                block.bSelectCardTrigd = true;
                view.HidePerformanceStartCutin();
                view.ShowSelectCard();
                break;
            // Has no flag of its own, since the picks must be checked in each frame;
            // ProcessQTEdata keeps flags for each of them.
            case ZrDef.TimelineBlockType.IN_QTE:
                view.HideSelectCard();
                foreach (var qte in block.pQTE) ProcessQTEdata(qte, first);
                break;
            case ZrDef.TimelineBlockType.STOP_PERFORMANCE when !block.bPerformanceStoped:
                block.bPerformanceStoped = true;
                StopPerformance();
                break;
        }
    }

    private void ProcessQTEdata(ZrQteData qte, bool first)
    {
        var panel = view.pSelectCard;
        // A pick without a selection, or a live without cards, is passed over, as the lookups
        // below would fail.
        if (panel.pSelectedCardId.Count <= qte.sIndex || rhythmModel.pCardParamList is not { } cards) return;
        view.UpdateQTE(ZethRhythmManager.GetTapInputDataRaw_InCurrentFrame());
        var pick = panel.pSelectedCardId[qte.sIndex];
        var card = cards[pick[0]];
        var partner = pick.Count > 1 ? cards[pick[1]] : null;
        long now = rhythmModel.lNowSample;
        if (!qte.bPerformanceTrgd && qte.lTimingQte < now)
        {
            qte.bPerformanceTrgd = true;
            // From samples to seconds, with the prompt a little behind the performance: a pick at
            // 60 seconds starts its prompt at 60.3.
            view.ShowQTE(qte.lTimingQte / (float)ZrDef.s_sSampleRate + c_fQTE_DELAY);
            if (partner is null) StartSolo(pick[0], card, first);
            else StartPair(qte.sIndex, card, partner);
        }
        // Waits until the prompt's value is settled, since the info is worked out from it. A
        // solo's info appears only now, while a pair's has been up since StartPair and just gains
        // its skill value.
        if (qte.bPerformanceTrgd && !qte.bQteFeedbackTrigd && view.IsQTEValueFix())
        {
            qte.bQteFeedbackTrigd = true;
            if (partner is null) view.ShowPerformanceInfo(card, view.GetQTEValue());
            else view.AddKizunaSkillValue(card, partner, view.GetQTEValue());
            PlaySE("ui_live_performance_result");
        }
        // A pick at 60 seconds is cleared once 64.5 has passed, or 67.5 when the panel is marked
        // as playing a special performance.
        long end = qte.lTimingQteFeedbackOut + (panel.bPlaySpPerformance ? qte.lQTEfeedbackAddTiming : 0);
        if (qte.bQteFeedbackOutTrigd || end >= now) return;
        qte.bQteFeedbackOutTrigd = true;
        view.HideQTE();
    }

    private void StartSolo(int sSlot, ZethRhythmCardParam pCard, bool bFirst)
    {
        // Having a special performance and playing it are kept apart: the scene follows the
        // second, the flat stage's cut-in the first.
        bool has = !bFirst && pCard.bHasSpPfm, plays = has && pCard.bPlaySpPfm;
        int performance = plays ? pCard.sSpecialPerformanceIndex : pCard.sSoloPerformanceIndex;
        view.pSelectCard.bSpPerformance = has;
        view.pSelectCard.bPlaySpPerformance = plays;
        CallVoice(eVOICE_TYPE.PERFORM_START, pCard);
        if (!isOmit3D) ZethLiveManager.PlayPerformance(pCard.sAssetInBytesIndex, ZlDef.PerformanceState.Performance, performance);
        else if (is2DLive)
        {
            ZethLiveManager2D.PlayPerformance(sSlot, ZtDef.ePERFORMSTATE.PERFORMANCE, performance);
            view.Show2DPerformanceCutin(has);
        }
    }

    private void StartPair(int sPick, ZethRhythmCardParam pCard, ZethRhythmCardParam pPartner)
    {
        // Kept for CallKizunaVoice, which looks up from it the two cards that call each other.
        kizunaQteId = sPick;
        // In the show the first of the pair stands on the left; on the flat stage both stay in their places.
        bool crosses = isOmit3D && rhythmModel.pCardParamList!.IndexOf(pCard) > rhythmModel.pCardParamList.IndexOf(pPartner);
        var (left, right) = crosses ? (pPartner, pCard) : (pCard, pPartner);
        view.ShowKizunaPerformanceInfo(left, right, view.GetQTEValue());
        if (!isOmit3D) ZethLiveManager.PlayPerformance(0, ZlDef.PerformanceState.Kizuna, 0);
        else if (is2DLive)
        {
            ZethLiveManager2D.PlayPerformance(0, ZtDef.ePERFORMSTATE.KIZUNA, 0);
            view.ShowKizunaPerformanceCutin();
        }
    }

    /// <summary>
    /// With neither the 3D show nor the flat stage there is nothing to stop, and the call does
    /// nothing.
    /// </summary>
    public void StopPerformance()
    {
        if (!isOmit3D) ZethLiveManager.StopPerformance();
        else if (is2DLive) ZethLiveManager2D.StopPerformance();
    }

    // ---- the end -------------------------------------------------------------------------------------------

    private void ProcessResult(ZrTimeLineBlockResult block)
    {
        if (!block.didPerformanceNoticed)
        {
            block.didPerformanceNoticed = true;
            view.SwitchResultUI();
            // The length comes from the closing scene, so it must be set before the block is
            // processed and asked for its end.
            block.fBlockLength = StartOutro();
        }
        block.Process();
        if (!block.bStartRankTrgd && block.CheckStartRank())
        {
            block.bStartRankTrgd = true;
            if (!IsPracticeOrTrimCheckLive()) view.ShowLiveSuccess();
        }
        // A trim check does not wait for the closing scene and ends in the first frame of the
        // result.
        if (block.IsBlockEnd() || isTrimCheckLive) isResultBlockEnd = true;
    }

    /// <summary>Plays the centre's closing scene for the rank and returns how long it takes.</summary>
    private float StartOutro()
    {
        int outro = rhythmModel.RankType.Value switch
        {
            ZrDef.eRANK_TYPE.RANK_C or ZrDef.eRANK_TYPE.RANK_B => OutroIndexForCB,
            ZrDef.eRANK_TYPE.RANK_A or ZrDef.eRANK_TYPE.RANK_S => OutroIndexForAS,
            _ => OutroIndexForSS,
        };
        // Without a centre card no scene, voice or sound is started, and the result still lasts
        // the fallback time.
        if (rhythmModel.pCardParamList is not { } cards || cards.Count <= ZrDef.c_sCenterIdolID) return c_fLONGEST_OUTRO;
        var centre = cards[ZrDef.c_sCenterIdolID];
        if (!isOmit3D) ZethLiveManager.PlayPerformance(centre.sAssetInBytesIndex, ZlDef.PerformanceState.Outro, outro);
        else if (is2DLive) ZethLiveManager2D.PlayPerformance(ZrDef.c_sCenterIdolID, ZtDef.ePERFORMSTATE.OUTRO, outro);
        if (!IsPracticeOrTrimCheckLive())
        {
            CallVoice(eVOICE_TYPE.FINAL_APPEAL, centre, null, outro);
            PlaySE("ui_live_live_end", false, true);
        }
        // For rank A the index is 1, so waits of 8 and 9 seconds give 9. A rank above S asks for
        // index 2, which that list lacks, and gets 10, as does a wait of 0.
        return centre.pOutroWaitTimeList is { } waits && outro < waits.Count && waits[outro] > 0 ? waits[outro] : c_fLONGEST_OUTRO;
    }
}
