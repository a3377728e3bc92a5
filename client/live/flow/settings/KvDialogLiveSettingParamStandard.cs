namespace Troupe.Client;

/// <summary>
/// Leads from the live settings through a measurement, a check or a practice, back to the screen on which they were opened, and has
/// that screen open the right dialog again. Each such screen has a class of its own.
/// </summary>
public abstract class KvDialogLiveSettingParamStandard(KvScreenDef.eSCREENPATHTYPE eBaseScreen) : KvDialogLiveSettingParam
{
    private KvLocalDataLiveSetting? liveSetting;

    /// <summary>What the timing dialog is to show next.</summary>
    private int temporaryNoteLatency;

    /// <summary>What that screen needs first, to be as it is now.</summary>
    public Action? ComeBack { get; init; }

    public KvLocalDataLiveSetting GetLiveSetting() => liveSetting ??= KvLocalDataLiveSetting.LoadLiveSetting();

    public void cbOnReqRhythmTrim()
    {
        temporaryNoteLatency = GetLiveSetting().noteLatency;
        KvScreenRhythmTrim.SetCallback(latency => temporaryNoteLatency = latency);
        KvScreenRhythmTrim.SetPrevScreen(eBaseScreen);
        PrepareReturn(ReqSetTimingDialog);
    }

    public void cbOnReqPracticeLive()
    {
        KvScreenPracticeLive.SetLiveSetting(GetLiveSetting());
        KvScreenPracticeLive.SetCustomCallbackOnLiveEnd(cbOnPracticeLiveEnd);
        KvScreenPracticeLive.SetCallBackOnLiveExit(cbOnPracticeLiveEnd);
    }

    /// <summary>Gives the screen what it needs to open, and what to do once it has.</summary>
    protected abstract void PrepareBaseScreen(Action cbOnStart);

    private void PrepareReturn(Action cbOnStart)
    {
        ComeBack?.Invoke();
        PrepareBaseScreen(cbOnStart);
    }

    private void ReturnToBaseScreen(Action cbOnStart)
    {
        PrepareReturn(cbOnStart);
        KvUIManager.ReqScreen(eBaseScreen);
    }

    private void ReqSettingDialog() => KvDialogLiveSetting.Open(this);

    private void ReqSetTimingDialog()
    {
        KvDialogSetTiming.SetInitialNoteLatency(temporaryNoteLatency);
        KvDialogSetTiming.SetCallback(latency => GetLiveSetting().noteLatency = latency, ReqSettingDialog, cbOnReqTestLiveBySetTiming,
            cbOnReqRhythmTrim);
        KvUIManager.ReqDialog(KvDialogDef.eDIALOGPATHTYPE.SET_TIMING);
    }

    private void cbOnReqTestLiveBySetTiming(int noteLatency)
    {
        var tried = GetLiveSetting().Copy();
        temporaryNoteLatency = tried.noteLatency = noteLatency;
        KvScreenTrimCheckLive.SetInputParam(tried, () => ReturnToBaseScreen(ReqSetTimingDialog));
    }

    private void cbOnPracticeLiveEnd() => ReturnToBaseScreen(ReqSettingDialog);
}
