/*
 * Drives the reward page as a state machine that OnFrame advances, from the end of the switch-in
 * to the active OK button. Counting and opening are done by inherited steps that report when they
 * have finished, and the skip button jumps over what is left of both. The input and the OK
 * callback must be left through the static setters before the page is created, because OnCreated
 * takes them. OK then offers the friendship and goes on through the callback.
 */
using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>
/// The last page of a result: the player's experience and points count up, the rewards open one by one, and then come the dialogs
/// of what was gained: a level, songs, a video, missions. Its screen hands the input over first.
/// </summary>
public class KvScreenRhythmResultGetReward : KvRhythmResultRewardBoard
{
    /// <summary>
    /// The order counts, because the skip button compares with ACTIVATE_OK: a tap during COUNTING
    /// (2) is below ACTIVATE_OK (6) and leads to SKIP_ANIMATION (5), while one during OK_ACTIVATED
    /// (7) changes nothing.
    /// </summary>
    public enum eState { WAIT_SWITCH, STATE_INIT, COUNTING, SKIP_COUNT, OPEN_THUMBNAIL, SKIP_ANIMATION, ACTIVATE_OK, OK_ACTIVATED }

    private const int c_TUTORIAL_EVENT_ID = 3, c_LIVE_END_TUTORIAL_SET_ID = 25;

    private static readonly KvHandover<KvRhythmResultInput> s_input = new();
    private static readonly KvHandover<Action?> s_onOk = new();

    private Action? onOk;
    private eState nowState;
    private bool isAPIError;

    public static KvScreenRhythmResultGetReward? I { get; private set; }

    public static void SetInputParam(KvResponseLiveEnding pLiveEnding, KvResponseClearedMissions pClearedMissions,
        KvRhythmResultLiveParams pLiveParams, KvRhythmResultExpParams pExpParams) =>
        s_input.Leave(new(pLiveEnding, pClearedMissions, pLiveParams, pExpParams));

    /// <summary>Runs after OK, and after the offer to befriend the guest where there is one.</summary>
    public static void SetOkButtonCallback(Action? cbOkButton) => s_onOk.Leave(cbOkButton);

    protected override void OnCreated()
    {
        I = this;
        input = s_input.Take();
        onOk = s_onOk.Take();
    }

    protected override void OnDestroyed() => I = null;

    protected override void OnStarted()
    {
        if (KvTutorialManager.IsInTutorial()) onOk = ContinueTutorial;
        buttonOK.OnClickUp(CbOK);
        KvRhythmResultEffects.TakeAnyTap(buttonOK);
        buttonSkip.OnClickUp(() => nowState = nowState < eState.ACTIVATE_OK ? eState.SKIP_ANIMATION : nowState);
        rewardLabel.Content =
            KvLocalizeManager.Format(input.LiveParams.IsStandardLive() ? c_RHYTHMRESULT__PRODUCE_REWARD : c_RHYTHMRESULT__LIVE_REWARD);
        Init();
        // Starts the count only from WAIT_SWITCH. A player who taps skip during the switch-in has
        // already moved the state on, and the end of the switch must not set it back.
        Get<KvSwitchListItem>()!.OnSwitchInEnd = () => nowState = nowState == eState.WAIT_SWITCH ? eState.STATE_INIT : nowState;
    }

    protected override void OnFrame()
    {
        switch (nowState)
        {
            case eState.STATE_INIT: nowState = eState.COUNTING; break;
            case eState.COUNTING:
                if (StepCounters()) nowState = eState.SKIP_COUNT;
                break;
            case eState.SKIP_COUNT:
                SkipCounters();
                nowState = eState.OPEN_THUMBNAIL;
                break;
            case eState.OPEN_THUMBNAIL:
                if (StepReveal()) nowState = eState.ACTIVATE_OK;
                break;
            case eState.SKIP_ANIMATION:
                SkipCounters();
                SkipReveal();
                nowState = eState.ACTIVATE_OK;
                break;
            // Lasts a single frame, so the gains are applied once, whether the animations ran out
            // or were skipped.
            case eState.ACTIVATE_OK:
                KvRhythmResultEffects.OfferOk(buttonSkip, buttonOK);
                ApplyToPlayer(input.ClearedMissions.RequestMissionAchieveDialogs);
                nowState = eState.OK_ACTIVATED;
                break;
        }
    }

    private void CbOK()
    {
        KvWorkAutoMode.DisableAuto();
        buttonOK.Object.Active = false;
        // A failed offer brings the OK button back and sets the flag, so the next tap goes
        // straight to onOk and an error cannot hold the player on this page.
        if (isAPIError) onOk?.Invoke();
        else OfferFriendship(() => onOk?.Invoke(), () => isAPIError = buttonOK.Object.Active = true);
    }

    private static void ContinueTutorial() => KvScreenTutorialBase.ShowDescription(c_TUTORIAL_EVENT_ID, () =>
        KvTutorialManager.I!.ShowTutorialExplanation(c_LIVE_END_TUTORIAL_SET_ID, () =>
            KvTutorialManager.PutTutorialState(KvTutorialManager.eTUTORIAL.IDOL_STORY, KvTutorialManager.I.ReqNextScreen)));
}
