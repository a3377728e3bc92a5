using static Troupe.Client.KvTutorialManager;

namespace Troupe.Client;

/// <summary>The tutorial's two guides at home: to the first work, and to the name with which the tutorial ends.</summary>
public class KvScreenTutorialMypage : KvScreenTutorialBase
{
    private const int c_MYPAGE_TUTORIAL_EXPLANATION_SET_ID = 5, c_MYPAGE_REGISTER_USER_DATA_SET_ID = 22,
        c_MYPAGE_FINISH_TUTORIAL_SET_ID = 23, c_MYPAGE_MOVE_SCREEN_EXPLANATION_SET_ID = 26;
    private const float c_ENTER_TIME = 0.3f, c_POP_DOWN_TIME = 0.28f;

    [Set] public KvButtonFast produceButton;

    /// <summary>Runs with the next touch of the screen.</summary>
    private Action? mbrTapDisplayAction;

    public void TutorialCheck()
    {
        if (!IsInTutorial()) return;
        // Happens in every tutorial state, also in those for which home has no guide; GuideToWork
        // later leads to the one button it needs.
        KvDef.SetButtonEnabled(Object, false, false);
        tutorialActionQueue.Clear();
        if (I!.GetTutorialState() == eTUTORIAL.SP_LESSON_SECOND) GuideToName();
        else if (I.GetTutorialState() == eTUTORIAL.UNIT_EDIT) GuideToWork();
    }

    protected override void OnFrame()
    {
        // The action is taken out before it runs, so one touch uses it up.
        if (IsInTutorial() && Input.PointerPressed()) Interlocked.Exchange(ref mbrTapDisplayAction, null)?.Invoke();
    }

    private void GuideToWork()
    {
        tutorialActionQueue.Enqueue(next => KvWait.WaitSeconds(c_ENTER_TIME, next));
        tutorialActionQueue.Enqueue(next => ShowTutorialExplanation(c_MYPAGE_TUTORIAL_EXPLANATION_SET_ID, next));
        tutorialActionQueue.Enqueue(LetIdolSpeak);
        tutorialActionQueue.Enqueue(next => ShowTutorialExplanation(c_MYPAGE_MOVE_SCREEN_EXPLANATION_SET_ID, next));
        // Leaves its callback unused: the way on is the button, whose request reports the new
        // status. The queue does not run out, and PlayTutorial gets no end action.
        tutorialActionQueue.Enqueue(_ =>
        {
            LeadTo(produceButton);
            produceButton.OnClickUp(() => KvAPIManager.ReqAPI<KvResponseTutorial>(KvAPIDef.eAPITYPE.TUTORIAL_PUT,
                I!.UpdateTutorialStatus, new KvRequestTutorialUpdate { status = (int)eTUTORIAL.MYPAGE }));
        });
        PlayTutorial(null);
    }

    /// <summary>Goes on when she has said her line or when the player touches the screen, whichever comes first.</summary>
    private void LetIdolSpeak(Action next)
    {
        // With no idol there is no voice to wait for, and the step ends at once so that the guide
        // does not stall.
        if (KvScreenMyPage.I!.GetItem() is not { } idol)
        {
            next();
            return;
        }
        idol.SetOnPlayingVoiceFinished(() =>
        {
            // Each of the two ways out takes the other away first; otherwise next could run twice
            // and skip a step.
            mbrTapDisplayAction = null;
            next();
        });
        mbrTapDisplayAction = () =>
        {
            // Taken off before the voice is stopped, so that the stopping cannot count as the end
            // of the talk as well.
            idol.SetOnPlayingVoiceFinished(null);
            KvUIAudioPlayer.StopVoice(0);
            next();
        };
        // Comes last, when both ways out are set. In the tutorial the idol stays silent after her
        // bubbles pop up until this state is given.
        idol.SetCutInProcess(KvScreenMyPageCharaItem.eCUTIN_PROCESS.PROCESS_PLAY_VOICE);
    }

    private void GuideToName()
    {
        tutorialActionQueue.Enqueue(next => KvWait.WaitSeconds(c_ENTER_TIME, next));
        tutorialActionQueue.Enqueue(next => ShowTutorialExplanation(c_MYPAGE_REGISTER_USER_DATA_SET_ID, next));
        tutorialActionQueue.Enqueue(next =>
        {
            // The step ends with a successful registration, not with the opening of the window.
            KvDialogProducerRegist.SetProducerRegistrationSucceededCallback(next);
            KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.PRODUCER_REGIST);
        });
        tutorialActionQueue.Enqueue(next => KvWait.WaitSeconds(c_POP_DOWN_TIME, next));
        tutorialActionQueue.Enqueue(next => ShowTutorialExplanation(c_MYPAGE_FINISH_TUTORIAL_SET_ID, () =>
        {
            // Runs once the last explanation is over and before next, so the status is updated
            // ahead of the end action below.
            I!.UpdateTutorialStatue(false, (int)I.GetTutorialState());
            next();
        }));
        PlayTutorial(() =>
        {
            KvAttributionManager.SendTutorialFinishEvent();
            ResetChangedParameters();
            KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.INITIAL_LOADING);
        });
    }
}
