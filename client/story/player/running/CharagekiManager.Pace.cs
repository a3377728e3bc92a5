namespace Kv;

/// <content>When the story goes on: taps, waits, the auto mode and skips.</content>
public partial class CharagekiManager
{
    private const float NotRegistered = -1;

    private bool param_AutoTap, bWaitTrigger, bSkipAll, bSkipSingle, bInputPrev, bAutoTapPressed, bSingleTapped;
    private float param_AutoTapTime, fWaitCounter, fSkipAllCounter, fAutoTapCounter, fTappedTimeCount;
    private float fTimeDisplayText = NotRegistered, fTimePlayVoice = NotRegistered;

    /// <summary>For how long the line will still be spoken. The auto mode waits for that, whenever it is switched on.</summary>
    private float fVoiceCounter;

    protected override void OnFrame()
    {
        if (vmState is not { } state || hasEnded) return;
        if (bSingleTapped && (fTappedTimeCount += Time.Delta) >= argument!.DoubleTapDuration) bSingleTapped = false;
        if (bSkipAll && !state.Pause)
        {
            if (fSkipAllCounter > 0)
            {
                fSkipAllCounter -= Time.Delta;
                return;
            }
            fSkipAllCounter = 0;
            state.Input = false;
        }
        bSkipSingle &= state.AllowSkipInput;

        bool isTapped = InputHandler.GetMouseButtonUp();
        state.Exec(bSkipAll || bSkipSingle);
        CountAutoTap(state);
        CountWait();

        if (state.Error) Fail(state.ErrorDetail);
        else if (state.End) End();
        else if (!state.Lock) Answer(state, isTapped);
    }

    protected override void OnLateFrame() => vmState?.Lock = false;

    private void Answer(VMState state, bool isTapped)
    {
        if (state.Wait)
        {
            if (isTapped) DoSkipSingleExceptInput();
        }
        else if (state.Pause) return;
        else if (state.SkipInput)
        {
            bSkipSingle = false;
            state.SkipInput = !isTapped;
        }
        else if (state.Input)
        {
            bSkipSingle = false;
            if (!isTapped && !bAutoTapPressed) return;
            state.Input = bInputPrev = false;
            fVoiceCounter = 0;
            InternalAudioStop(CommonDef.eSOUNDTYPE.VOICE, 0);
            cbAudioOnTap?.Invoke();
        }
        else if (isTapped) DoSkipSingle();
    }

    // ---- waiting -----------------------------------------------------------------------------------------

    public void WaitUntilInput()
    {
        vmState?.Input = true;
        bInputPrev = false;
        if (bSkipAll) fSkipAllCounter = argument!.SkipAllInterval;
    }

    /// <summary>Starts the timer of a wait, or lengthens it.</summary>
    public void TriggerWaitCounter(float fDuration)
    {
        bWaitTrigger = true;
        fWaitCounter += fDuration;
    }

    public void WaitCharageki(float fDuration)
    {
        vmState?.Wait = true;
        TriggerWaitCounter(fDuration);
    }

    public void StopWaitCounter()
    {
        bWaitTrigger = false;
        fWaitCounter = 0;
        vmState?.Wait = false;
        fTimeDisplayText = fTimePlayVoice = NotRegistered;
    }

    private void CountWait()
    {
        fVoiceCounter = Math.Max(0, fVoiceCounter - Time.Delta);
        if (bWaitTrigger && (fWaitCounter -= Time.Delta) <= 0 && !(param_AutoTap && fVoiceCounter > 0)) StopWaitCounter();
    }

    public void RegisterTimeOfDisplayText(float fDuration) => WaitForMessage(fDuration, fTimePlayVoice);

    public void RegisterTimeOfPlayVoice(float fDuration) => WaitForMessage(fTimeDisplayText, fDuration);

    /// <summary>Once both are known, a line holds the story while it is typed, and in the auto mode also while it is spoken.</summary>
    private void WaitForMessage(float text, float voice)
    {
        fTimeDisplayText = text;
        fTimePlayVoice = voice;
        if (text < 0 || voice < 0) return;
        fVoiceCounter = voice;
        WaitCharageki(text);
        fTimeDisplayText = fTimePlayVoice = NotRegistered;
    }

    /// <summary>Stops the machine for the rest of the frame. Letting go changes nothing: the frame's end does that.</summary>
    public void SetLockState(bool bON) => vmState?.Lock |= bON;

    public void SetAllowSkipState(bool bON) => vmState?.AllowSkipInput = bON;

    public void InternalPause(bool bON) => vmState?.Pause = bON;

    // ---- the auto mode -----------------------------------------------------------------------------------

    public static void SetAutoTapSettings(bool bIsEnabled, float fAutoTapTime)
    {
        if (I is { } manager)
        {
            manager.param_AutoTap = bIsEnabled;
            manager.param_AutoTapTime = fAutoTapTime;
        }
    }

    public static bool IsAutoTapEnabled() => I is { param_AutoTap: true };

    private void CountAutoTap(VMState state)
    {
        if (bSkipAll || !param_AutoTap)
        {
            bAutoTapPressed = false;
            return;
        }
        if (state is { Input: true, Wait: false, Pause: false })
        {
            if (!bInputPrev)
            {
                fAutoTapCounter = param_AutoTapTime;
                bAutoTapPressed = false;
            }
            else if (fVoiceCounter == 0 && !TweenManager.IsTweening(false) && (fAutoTapCounter -= Time.Delta) <= 0)
                bAutoTapPressed = true;
        }
        bInputPrev = state.Input;
    }

    // ---- skipping ----------------------------------------------------------------------------------------

    /// <summary>The next tap, if it comes soon, is the second of a double tap.</summary>
    public static void EnableSingleTap()
    {
        if (I is { } manager)
        {
            manager.bSingleTapped = true;
            manager.fTappedTimeCount = 0;
        }
    }

    /// <summary>A tap while something goes on: the second one finishes it and hurries to the next wait for a tap.</summary>
    public static void DoSkipSingle()
    {
        if (I is not { vmState: { AllowSkipInput: true, Pause: false } state } manager) return;
        if (!manager.bSingleTapped && manager.argument!.DoubleTapDuration > 0)
        {
            EnableSingleTap();
            return;
        }
        manager.bSingleTapped = false;
        manager.bSkipSingle = true;
        if (TweenManager.IsTweening(true)) TweenManager.SkipsAllTweenMonitors();
        else state.Input = false;
        if (!manager.param_AutoTap) manager.StopWaitCounter();
    }

    public static void DoSkipSingleExceptInput()
    {
        if (I is { vmState.Input: false }) DoSkipSingle();
    }

    public static void DoSkipAll(bool bON)
    {
        if (I is not { vmState: { Pause: false } state } manager) return;
        manager.bSkipAll = bON;
        if (!bON) return;
        DoSkipSingle();
        state.Input = false;
    }

    public static bool IsSkipAll() => I is { bSkipAll: true };
}
