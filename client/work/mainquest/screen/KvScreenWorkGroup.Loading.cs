/*
 * Takes the work screen from opening to its first display, as a state machine that OnLoading
 * drives. The check by KvWorkProgressChecker decides between resuming the save, starting on the
 * server and failing. A start builds and saves the data store, then goes on to the story or to
 * Initialize; a resumed run goes to Initialize, or to QUIT_WORK if it is completed. Initialize
 * settles a challenge stage that was left open, prepares gauges and sub-screens, and leads to END,
 * which lifts the loading screen.
 */
namespace Troupe.Client;

/// <content>Before the screen shows: the run is resumed, or started on the server and perhaps preceded by its story.</content>
public partial class KvScreenWorkGroup
{
    public enum eLOADING_STATE
    {
        WAIT, CHECK_IS_IN_PROGRESS, QUIT_WORK, REQUEST_API_WORK_START, REQUEST_CHARAGEKI_SCREEN, INITIALIZE, REQUEST_CHALLENGE_STAGE, END,
        ERROR,
    }

    /// <summary>What the idol gains who has carried a cleared stage.</summary>
    private const int c_STAGE_BONUS = 5;

    private eLOADING_STATE mbrLoadingState = eLOADING_STATE.CHECK_IS_IN_PROGRESS;
    /// <summary>
    /// Set when the check reports. Initialize and the handling of challenge stages rely on it, so
    /// they must not run before that.
    /// </summary>
    private KvResponseWorkConfirm mbrResponseWorkConfirm;

    private void OnLoading()
    {
        var state = mbrLoadingState;
        bool leaves = state is eLOADING_STATE.QUIT_WORK or eLOADING_STATE.REQUEST_CHARAGEKI_SCREEN or eLOADING_STATE.REQUEST_CHALLENGE_STAGE
            or eLOADING_STATE.END;
        // Returns with the state unchanged, so the next call tries again. Steps that leave the
        // screen or end the loading need an idle UI manager, and END also needs the loads to be
        // complete.
        if (leaves && !KvUIManager.I!.InternalIsIdle() || state == eLOADING_STATE.END && !mbrAsyncLoadHelper.CheckIsCompleted()) return;
        // Set before the step runs, so that a step waiting for an answer is not started twice. The
        // step or its callback then names the next state.
        mbrLoadingState = eLOADING_STATE.WAIT;
        switch (state)
        {
            case eLOADING_STATE.CHECK_IS_IN_PROGRESS: KvWorkProgressChecker.Check(CbOnProgressChecked); break;
            case eLOADING_STATE.QUIT_WORK: InternalQuitWork(); break;
            case eLOADING_STATE.REQUEST_API_WORK_START:
                KvAPIManager.ReqAPI<KvResponseWorkStart>(workParam!.questType.GetStartAPI(), CbOnWorkStarted,
                    workParam.CreateStartRequest(), CbOnStartRefused);
                break;
            case eLOADING_STATE.REQUEST_CHARAGEKI_SCREEN: RequestCharageki(); break;
            case eLOADING_STATE.INITIALIZE: mbrLoadingState = Initialize(); break;
            case eLOADING_STATE.REQUEST_CHALLENGE_STAGE: ResumeChallengeStage(); break;
            case eLOADING_STATE.END: KvDef.GetMypageSprite(imageBgOffice.Expect(true, KvLoadingManager.EndLoading)); break;
            case eLOADING_STATE.ERROR: throw new InvalidOperationException("the saved run and the server's do not agree");
        }
    }

    private void CbOnProgressChecked(KvWorkPartProgressInfo progress, KvWorkPartQuestInfo quest, KvResponseWorkConfirm answer)
    {
        if (IsDestroyed) return;
        mbrResponseWorkConfirm = answer;
        // The default for every combination that no case below moves on, such as a run known to
        // the server alone, outside the tutorial, that the check did not accept.
        mbrLoadingState = eLOADING_STATE.ERROR;
        switch (progress)
        {
            case { isInPogress: true, isInPogressByLocal: true, isInPogressByServer: true }:
                Resume();
                break;
            // Reached when a save exists but the case above did not match, so the server has no
            // run or a different one. The save is removed, and the state stays ERROR.
            case { isInPogressByLocal: true }:
                DeleteOnlyOnLocal();
                break;
            case { isInPogress: true, isInPogressByServer: true }:
                // The game was killed between the start and the first save.
                workParam = KvWorkPartInputParam.Create(quest, answer.deckId);
                // The server's answer gives quest and deck but the cleared missions come from the
                // quest cache; without cached quests the list is empty.
                workParam.clearedMissionIdsCondition =
                    [.. KvAPICacheData.GetQuestsCache().GetQuests()?.quest.clearedConditionMissionIds ?? []];
                mbrLoadingState = eLOADING_STATE.REQUEST_API_WORK_START;
                break;
            // No save can exist here, as the cases above have caught it. This is the ordinary new
            // start, with the parameters the page before has left.
            case { isInPogressByServer: false } when workParam?.Validate() == true:
                mbrLoadingState = eLOADING_STATE.REQUEST_API_WORK_START;
                break;
            case { isInPogressByServer: true } when KvTutorialManager.IsInTutorial():
                mbrLoadingState = eLOADING_STATE.WAIT;
                // ERROR follows once the server has dropped the run; DeleteOnlyOnServer has by
                // then set the tutorial back to its return point.
                DeleteOnlyOnServer(quest, () => mbrLoadingState = eLOADING_STATE.ERROR);
                break;
        }
    }

    private void Resume()
    {
        workParam = Store.Link().GetWorkParam();
        // A completed run has already been accepted by the server, so no week is left to play and
        // the screen is quit.
        mbrLoadingState = GetQuestModel().GetIsCompleted() ? eLOADING_STATE.QUIT_WORK : eLOADING_STATE.INITIALIZE;
        // After the last week the player's trust may include this run's already: the server has granted it, but its answer was lost.
        if (GetQuestModel().IsFinished()) return;
        foreach (var idol in GetIdolModels()) idol.SyncTrustExp(idol.GetUserCard().GetUserCharacter()!.GetTrustExp());
    }

    private void CbOnWorkStarted(KvResponseWorkStart pResponse)
    {
        KvUserData.GetUserDataCommon().SetStatusPoints(pResponse.user);
        if (pResponse.isTutee) KvTutorialManager.I!.SetTutorialState((KvTutorialManager.eTUTORIAL)pResponse.status);
        s_DATA_STORE = KvWorkPartDataStore.Create(workParam!, pResponse, [.. colorsWorkMain.Zip(colorsWorkOutline)]);
        // Saved before the story is shown: the story leads back to a new check, which needs this
        // save to resume the run.
        Store.Save();
        mbrLoadingState = workParam!.charagekiParam is { isNewCharageki: true }
            ? eLOADING_STATE.REQUEST_CHARAGEKI_SCREEN : eLOADING_STATE.INITIALIZE;
    }

    private bool CbOnStartRefused(KvAPIError pError)
    {
        // False leaves other errors unhandled here; true means that the dialog below has taken
        // over.
        if (pError.action != KvAPIManager.c_ERROR_ACTION_FORCE_RELOAD_SCREEN) return false;
        KvLoadingManager.InternalPause();
        KvDialogErrorMessageWindow.SetTexts(pError.message);
        // The back key does nothing, because closing the dialog without the button would leave the
        // loading paused.
        KvDialogCommonWindowBase.SetOnPressBackKey(() => { });
        KvDialogCommonWindowBase.AddButton(false, KvLocalizeCode.c_COMMON__OK_BUTTON, () =>
        {
            KvScreenProduceSelectGroup.SetStartIndex(KvScreenProduceSelectGroup.eSCREEN_INDEX.CONFIRM_PREPARE, workParam!.questId);
            KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.PRODUCE_SELECT);
            KvLoadingManager.InternalResume();
        });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.ERROR_MESSAGE_WINDOW, bUpdateLoadingScreen: false);
        return true;
    }

    /// <summary>The story leads back to this screen, which then finds the run saved.</summary>
    private void RequestCharageki()
    {
        var story = workParam!.charagekiParam!;
        story.checkIsNew = false;
        story.endLoadingType = KvLoadingManager.eLOADTYPE.SCREEN_PRODUCE;
        workParam.charagekiParam = null;
        KvScreenCharageki.SetInputParam(story);
        KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.CHARAGEKI, KvLoadingManager.eLOADTYPE.SCREEN_PRODUCE);
    }

    private eLOADING_STATE Initialize()
    {
        if (GetQuestModel().GetIsChallenging())
        {
            // No result in hand while the server still has the stage open means that the stage was
            // interrupted, so it is played first. Otherwise the stage is over, its result is taken
            // and the week moves on.
            if (challengeResult is null && mbrResponseWorkConfirm.IsChallenging()) return eLOADING_STATE.REQUEST_CHALLENGE_STAGE;
            TakeStageResult();
            GetQuestModel().SetIsChallenging(false);
            Store.SetScreen(AdvanceWeek());
        }
        // One gauge for each idol, in the same order, so that an index fits both arrays.
        mbrMotivationGauges = Array.ConvertAll(GetIdolModels(), _ => KvMotivationGauge.Load(Object));
        foreach (var gauge in mbrMotivationGauges)
        {
            gauge.Initialize();
            gauge.Object.Active = false;
        }
        foreach (var screen in workScreens) screen.Initialize();
        return eLOADING_STATE.END;
    }

    private void TakeStageResult()
    {
        // A result in hand already holds the motivations, matched to the idols by position.
        // Without one, the server's record of the latest stage is used below.
        if (challengeResult is { } result)
        {
            foreach (var (idol, motivation) in GetIdolModels().Zip(result.motivaions)) idol.GetMotivation().Set(motivation.Get(false));
            return;
        }
        var stage = GetQuestModel().GetRecentStageType() switch
        {
            KvDef.eEVENT_STAGE_TYPE.ENCORE_STAGE => mbrResponseWorkConfirm.GetStageInfoEncore(),
            KvDef.eEVENT_STAGE_TYPE.CHALLENGE_STAGE => mbrResponseWorkConfirm.GetStageInfoChallenge(),
            _ => null,
        };
        // With a cleared stage performed by card 12, the idol of card 12 gains 5. If it was not
        // cleared, or no idol has that card, nothing changes.
        if (stage?.IsCleared() == true)
            Array.Find(GetIdolModels(), idol => idol.GetUserCard().id == stage.performanceUserCardId)?.GetMotivation().Add(c_STAGE_BONUS);
    }

    private void ResumeChallengeStage()
    {
        // Resuming needs a marathon run whose save still holds the stage's response. Its challenge
        // and encore are then replaced by the server's current ones, so that the stage goes on
        // from there and not from the older save.
        if (!GetWorkParam().IsMarathon() || GetQuestModel().GetResponseChallengeStageMarathon()?.user is not { } user)
        {
            mbrLoadingState = eLOADING_STATE.ERROR;
            return;
        }
        user.marathon.challenge = mbrResponseWorkConfirm.GetStageInfoChallenge()!;
        user.marathon.encore = mbrResponseWorkConfirm.GetStageInfoEncore()!;
        StartChallengeStage(user, false);
    }
}
