/*
 * Leads the player through a chain of states, each showing a text or a dialog whose callback plays
 * the next. Play stores the state in s_STATE before it acts, and TutorialCheck replays that state
 * when the screen starts again. AskForTiming is the one fork: it leads into the timing dialog or
 * straight on to SECOND.
 */
namespace Troupe.Client;

/// <summary>
/// The tutorial's guide before the first live: timing, show, start. Measuring and checking the timing lead away from the screen and
/// back; the guide then goes on where it was left.
/// </summary>
public class KvScreenTutorialLiveTop : KvScreenTutorialBase
{
    /// <summary>
    /// FIRST has to stay the zero value, since an unset s_STATE starts there.
    /// </summary>
    public enum eSTATE { FIRST, SET_TIMING, SECOND, SET_OPE_TYPE, START_LIVE }

    private const int c_MESSAGE_SET_ID_AT_FIRST = 17, c_MESSAGE_SET_ID_SELECT_SONG = 18, c_MESSAGE_SET_ID_AT_SECOND = 27;

    [OfPlayer] private static eSTATE s_STATE;

    [Set] public KvButtonFast btnStartLive;

    private KvLocalDataLiveSetting? mbrLiveSetting;

    /// <summary>
    /// Loaded at first use and then kept, so the callbacks of the timing dialog change and save the
    /// same object.
    /// </summary>
    private KvLocalDataLiveSetting LiveSetting => mbrLiveSetting ??= KvLocalDataLiveSetting.LoadLiveSetting();

    public void TutorialCheck()
    {
        if (KvTutorialManager.IsInTutorial()) Play(s_STATE);
    }

    private void Play(eSTATE eState)
    {
        s_STATE = eState;
        switch (eState)
        {
            case eSTATE.FIRST: ShowTutorialExplanation(c_MESSAGE_SET_ID_AT_FIRST, AskForTiming); break;
            case eSTATE.SET_TIMING: OpenTiming(); break;
            case eSTATE.SECOND: ShowTutorialExplanation(c_MESSAGE_SET_ID_AT_SECOND, () => Play(eSTATE.SET_OPE_TYPE)); break;
            case eSTATE.SET_OPE_TYPE: ChooseShow(); break;
            // The last state: the guide ends at the button, and no callback plays another.
            case eSTATE.START_LIVE: ShowTutorialExplanation(c_MESSAGE_SET_ID_SELECT_SONG, () => LeadTo(btnStartLive)); break;
        }
    }

    private void AskForTiming()
    {
        KvDialogConfirmToLiveSetting.SetCallbackActions(() => Play(eSTATE.SET_TIMING), () => Play(eSTATE.SECOND));
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.CONFIRM_TO_LIVE_SETTING);
    }

    private void OpenTiming()
    {
        // The state stays SET_TIMING meanwhile, so coming back from the check or the measuring
        // opens this dialog again; only the second callback goes on.
        KvDialogSetTiming.SetCallback(latency =>
        {
            LiveSetting.noteLatency = latency;
            KvLocalDataLiveSetting.SaveLiveSetting(LiveSetting);
        }, () => Play(eSTATE.SECOND), latency =>
        {
            // Not saved at this point, unlike above: the value goes to the check within the
            // setting, and back to the dialog as its initial latency.
            LiveSetting.noteLatency = latency;
            KvDialogSetTiming.SetInitialNoteLatency(latency);
            KvScreenTrimCheckLive.SetInputParam(LiveSetting, () =>
                KvUIManager.ReqScreen(KvScreenDef.eSCREENPATHTYPE.LIVE_TOP));
        }, () =>
        {
            KvScreenRhythmTrim.SetCallback(KvDialogSetTiming.SetInitialNoteLatency);
            KvScreenRhythmTrim.SetPrevScreen(KvScreenDef.eSCREENPATHTYPE.LIVE_TOP);
        });
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.SET_TIMING);
    }

    /// <summary>A weak machine is warned first.</summary>
    private void ChooseShow()
    {
        if (KvLocalDataLiveSetting.LoadDefaultLiveSetting().liveOperationType != KvScreenZethLive.eLIVE_OPERATION_TYPE.LIGHTWEIGHT_2D)
        {
            OpenShows();
            return;
        }
        KvDialogMessageWindow.SetCodes(KvLocalizeCode.c_COMMON__NULL, KvLocalizeCode.c_COMMON__OPERATION_ENVIRONMENT_CAUTION);
        KvDialogCommonWindowBase.AddButton(true, KvLocalizeCode.c_COMMON__OK_BUTTON, KvDialogCommonWindowBase.Close);
        KvDialogCommonWindowBase.SetOnPopUpEnd(KvTutorialManager.ActivateTopDialogButtons);
        // The choice opens only once the warning has closed, so the two dialogs follow each other.
        KvDialogCommonWindowBase.SetOnPopDownEnd(OpenShows);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.MESSAGE_WINDOW_SM);
    }

    private void OpenShows()
    {
        KvDialogSetOperationType.SetCallbackOnEnd(() => Play(eSTATE.START_LIVE));
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.SET_OPERATION_TYPE);
    }
}
