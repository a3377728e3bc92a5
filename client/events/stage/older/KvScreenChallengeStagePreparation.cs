/*
 * Lets the player set up an attempt on a stage sheet and then start, cancel or run out of time.
 * The data set waits in a static handover and is loaded into the sheet before the start. From then
 * on WaitForPlay repeats a wait for a press or auto mode, while the buttons work through
 * callbacks. Both the loop and the callbacks look at the sheet's time limit, and isLeaving tells
 * the loop that a way out has been taken.
 */
using static Troupe.Client.KvDef;
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The choices before an attempt, as a screen of their own.</summary>
public class KvScreenChallengeStagePreparation : Component
{
    private const float c_AUTO_PLAY_TIME = 5, c_AUTO_CLOSE_TIME = 4;

    /// <summary>Stays, since the shop comes back to this screen.</summary>
    private static readonly KvHandover<KvChallengeStageDataSet> s_dataSet = new();

    [Set] public KvScreen thisScreen;
    [Set] public KvStageSheet sheet;
    [Set] public SceneObject bonusTimeWindowParent;

    private KvChallengeStageDataSet dataSet;
    private Sprite? background;
    /// <summary>
    /// Set when an attempt starts or the time has run out; it ends the loop in WaitForPlay. Opening
    /// the cancel dialog leaves it false.
    /// </summary>
    private bool isLeaving;

    public static void SetInputParam(KvResponseMarathonUserData pUserData, int sDeckIndex, List<KvMotivation> pMotivations,
        eEVENT_STAGE_TYPE eStageType) =>
            SetInputParam(new KvMarathonChallengeStageDataSet(pUserData, eStageType, sDeckIndex, pMotivations));

    public static void SetInputParam(KvChallengeStageDataSet pStageDataSet) => s_dataSet.Leave(pStageDataSet);

    protected override void OnCreated() => KvStage.LoadOnAwake(this, async ct =>
    {
        // Peek leaves the data set in place for another creation of this screen.
        dataSet = s_dataSet.Peek();
        sheet.Get<KvScreenAnimMaker>()!.SetToScreen(thisScreen);
        // The third argument is true only before the first play: a playsCount of 0 gives true, 1
        // gives false.
        await sheet.SetUpAsync(dataSet, KvStage.DeckAt(dataSet.deckIndex), dataSet.stageData.playsCount < 1, ct);
        background = await KvStage.LoadPicture(dataSet.bgPath, Object.Name, ct);
    });

    protected override void OnStarted()
    {
        KvOlderStage.ShowBackground(this, background);
        KvStage.PlayStageBgm(Object.Name);
        dataSet.CreateAppealTimeWindow(bonusTimeWindowParent);
        thisScreen.OnBackKeyPressed(KvCallbackStack.EmptyCallback);
        KvUIScreenTitle.Load(Object, KvStage.RequestCodeOf(dataSet.stageType), null, eSCREEN_TITLE_TYPE.TITLE_AND_HELP);
        KvUIScreenHeader.Load(Object, eHEADER_TYPE.EVENT, goOn =>
        {
            KvWorkAutoMode.DisableAuto();
            goOn();
        });
        KvGlobalMenu.Load(Object, null, KvWorkAutoMode.DisableAuto);
        sheet.cancelButton.OnClickUp(CbConfirmCancel);
        sheet.helpButton.OnClickUp(CbDescription);
        if (sheet.IsTimeOver) KvAwait.Start(ReqTimeOutStage());
        else if (dataSet is { isRuleExplanation: true, stageType: eEVENT_STAGE_TYPE.CHALLENGE_STAGE }) CbDescription();
        // An async method runs at once up to its first await, so when the time is over isLeaving
        // is already true here and the loop ends without waiting.
        KvAwait.Start(WaitForPlay(Lifetime));
    }

    private async Task WaitForPlay(CancellationToken ct)
    {
        while (!isLeaving)
        {
            await KvOlderStage.PressOrAuto(sheet.appealButton, c_AUTO_PLAY_TIME, ct);
            // Checked again because a time-out may have been handled during the wait. Without
            // this, a press or auto mode could start an attempt while the screen is leaving.
            if (!isLeaving) CbPlayChallengeStage();
        }
    }

    private void CbPlayChallengeStage()
    {
        KvUIAudioPlayer.PlaySe(SeCueType.UI_PUSH_004);
        if (sheet.IsTimeOver) KvAwait.Start(ReqTimeOutStage());
        else if (sheet.HasEnoughAp)
        {
            isLeaving = true;
            sheet.PlayVoice();
            KvScreenChallengeStageLive.SetInputParam(dataSet, sheet.ApBoost!, sheet.PerformanceIndex);
            KvUIManager.ReqScreen(eSCREENPATHTYPE.EVENT_CHALLENGE_STAGE);
        }
        else
        {
            // Auto mode goes off and isLeaving stays false, so the loop goes round again and waits
            // for a press after the recovery.
            KvWorkAutoMode.DisableAuto();
            KvStageSheet.ReqRecovery();
        }
    }

    private void CbConfirmCancel()
    {
        KvWorkAutoMode.DisableAuto();
        if (sheet.IsTimeOver)
        {
            KvAwait.Start(ReqTimeOutStage());
            return;
        }
        KvDialogChallengeStageCancelConfirm.SetInputParameter(dataSet);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.EVENT_CHALLENGE_STAGE_CANCEL_CONFIRM);
    }

    private void CbDescription()
    {
        KvWorkAutoMode.DisableAuto();
        sheet.ReqDescription();
    }

    private async Task ReqTimeOutStage()
    {
        isLeaving = true;
        // Auto mode is read at the call. From OnStarted it may still be on, which passes 4
        // seconds; CbConfirmCancel has just turned it off, which passes null.
        await sheet.TellTimeoutAsync(KvWorkAutoMode.IsAuto ? c_AUTO_CLOSE_TIME : null, Lifetime);
        KvOlderStage.LeaveWithoutResult();
    }

    protected override void OnPaused(bool paused)
    {
        if (!paused) KvStage.CheckServer(KvWorkAutoMode.DisableAuto);
    }
}
