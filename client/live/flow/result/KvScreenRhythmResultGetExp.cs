/*
 * Counts up the idols' experience first and their fans second, in a state machine that OnFrame
 * steps. The static setters leave the input, the event stage's flag and the callback for the next
 * instance, which takes them in OnCreated, before OnStarted builds the idols' entries. Counting
 * waits for the screen to have switched in. Whether by tap or by time, the path ends in
 * ACTIVATE_OK, which applies the gains and offers the button.
 */
namespace Troupe.Client;

/// <summary>
/// The page on which the five idols' experience and fans count up. Their gains are taken over before its button can be pressed.
/// Its screen hands the input over first.
/// </summary>
public class KvScreenRhythmResultGetExp : Component
{
    public enum eState
    {
        /// <summary>
        /// The order matters: the skip button compares with ACTIVATE_OK, so every state that may
        /// still be skipped has to stand before it.
        /// </summary>
        WAIT_SWITCH, STATE_INIT, COUNTING_EXP, SKIP_COUNT_EXP, COUNTING_FANS, SKIP_COUNT_FANS, SKIP_COUNT_ALL, ACTIVATE_OK, OK_ACTIVATED,
    }

    private static readonly KvHandover<KvRhythmResultInput> s_input = new();
    private static readonly KvHandover<bool> s_isEventStage = new();
    private static readonly KvHandover<Action?> s_onOk = new();

    [Set] public KvSwitchListItem switchListItem;
    [Set] public KvButtonFast buttonOK, buttonSkip;
    [Set] public KvCenteredList idolList;

    private KvRhythmResultInput input = null!;
    private bool isEventStage;
    private Action? onOk;
    private List<KvRhythmResultIdol> idols = [];
    private eState mbrNowState;

    public static KvScreenRhythmResultGetExp? I { get; private set; }

    public static void SetInputParam(KvResponseLiveEnding pLiveEnding, KvResponseClearedMissions pClearedMissions,
        KvRhythmResultLiveParams pLiveParams, KvRhythmResultExpParams pExpParams) =>
        s_input.Leave(new(pLiveEnding, pClearedMissions, pLiveParams, pExpParams));

    /// <summary>An event's stage tells of achieved missions on a later page.</summary>
    public static void SetEventStageFlag(bool bIsEventStage) => s_isEventStage.Leave(bIsEventStage);

    /// <summary>Runs at most once.</summary>
    public static void SetOkButtonCallback(Action? cbPush) => s_onOk.Leave(cbPush);

    protected override void OnCreated()
    {
        I = this;
        input = s_input.Take();
        isEventStage = s_isEventStage.Take();
        onOk = s_onOk.Take();
    }

    protected override void OnDestroyed() => I = null;

    protected override void OnStarted()
    {
        buttonOK.OnClickUp(_OnPushOk);
        KvRhythmResultEffects.TakeAnyTap(buttonOK);
        // Works even before the screen has switched in, and jumps over both counts at once. From
        // ACTIVATE_OK on a tap changes nothing, so the gains are not applied again.
        buttonSkip.OnClickUp(() => mbrNowState = mbrNowState < eState.ACTIVATE_OK ? eState.SKIP_COUNT_ALL : mbrNowState);
        idols = input.ShowIdols(idolList);
        // A tap may have moved the state on during the switch; it must not be thrown back to the
        // start.
        switchListItem.OnSwitchInEnd = () => mbrNowState = mbrNowState == eState.WAIT_SWITCH ? eState.STATE_INIT : mbrNowState;
    }

    protected override void OnFrame()
    {
        switch (mbrNowState)
        {
            case eState.STATE_INIT: mbrNowState = eState.COUNTING_EXP; break;
            case eState.COUNTING_EXP:
                idols.ForEach(idol => idol.UpdateExpValue());
                // The idols count side by side, and the slowest decides when the fans' turn comes.
                if (idols.TrueForAll(idol => idol.IsEndExpCount())) mbrNowState = eState.SKIP_COUNT_EXP;
                break;
            case eState.SKIP_COUNT_EXP:
                idols.ForEach(idol => idol.SkipCountExp());
                mbrNowState = eState.COUNTING_FANS;
                break;
            case eState.COUNTING_FANS:
                idols.ForEach(idol => idol.UpdateFansValue());
                if (idols.TrueForAll(idol => idol.IsEndFansCount())) mbrNowState = eState.SKIP_COUNT_FANS;
                break;
            case eState.SKIP_COUNT_FANS or eState.SKIP_COUNT_ALL:
                // SKIP_COUNT_ALL can come from any earlier state, so the experience is brought to
                // its end here too, not just the fans.
                idols.ForEach(idol => idol.SkipCountExp());
                idols.ForEach(idol => idol.SkipCountFans());
                mbrNowState = eState.ACTIVATE_OK;
                break;
            case eState.ACTIVATE_OK:
                input.ApplyToIdols();
                if (input.LiveParams.IsEventLive() && !isEventStage) input.ClearedMissions.RequestMissionAchieveDialogs();
                KvRhythmResultEffects.OfferOk(buttonSkip, buttonOK);
                // Left within the same frame, so the gains, the dialogs and the button each come
                // once.
                mbrNowState = eState.OK_ACTIVATED;
                break;
        }
    }

    private void _OnPushOk()
    {
        var callback = onOk;
        // Emptied before the call, so a further press finds nothing to run, even from within the
        // callback.
        onOk = null;
        callback?.Invoke();
    }
}
