namespace Troupe.Client;

/// <summary>
/// Shows a latency of the notes to be changed, tried in a short live or measured anew. It stores nothing: its caller's callbacks,
/// which count for one opening, say what each way out means.
/// </summary>
public class KvDialogSetTiming : Component
{
    private const int c_LONGEST = 1000;

    private static readonly KvHandover<(Action<int>? OnOK, Action? OnEnd, Action<int>? BeforeTestLive, Action? BeforeAdjust)> s_callbacks =
        new();

    private static readonly KvHandover<int?> s_firstLatency = new();

    [Set] public KvDialog thisDialog;
    [Set] public KvButtonFast btnReflect, btnToLive, btnToAdjust, btnToInit, btnClose;
    [Set] public KvStepButtons stepButtons;
    [Set] public Slider sliderTiming;
    [Set] public Text txtTiming;

    /// <summary>Milliseconds of one step.</summary>
    public int latencyUnit = 1;

    private (Action<int>? OnOK, Action? OnEnd, Action<int>? BeforeTestLive, Action? BeforeAdjust) callbacks;
    private int noteLatency;

    /// <param name="pOnEnd">After OK, Close and the back key; not when the dialog goes with its screen.</param>
    public static void SetCallback(Action<int>? pOnOK, Action? pOnEnd, Action<int>? pBeforeTestLive, Action? pBeforeAdjust) =>
        s_callbacks.Leave((pOnOK, pOnEnd, pBeforeTestLive, pBeforeAdjust));

    /// <summary>What the next opening shows in place of the stored latency.</summary>
    public static void SetInitialNoteLatency(int sNoteLatency) => s_firstLatency.Leave(sNoteLatency);

    protected override void OnCreated()
    {
        callbacks = s_callbacks.Take();
        noteLatency = s_firstLatency.Take() ?? KvLocalDataLiveSetting.LoadLiveSetting().noteLatency;
    }

    protected override void OnStarted()
    {
        KvDef.SetButtonEnabled(Object, true, true);
        thisDialog.SetOnPopDownEnd(callbacks.OnEnd);
        btnClose.OnClickUp(thisDialog.CloseDialog);
        btnToInit.OnClickUp(() => UpdateNoteLatency(0));
        stepButtons.Stepped += way => UpdateNoteLatency(noteLatency + way * latencyUnit);
        sliderTiming.Changed += shown => UpdateNoteLatency(KvLocalDataLiveSetting.ConvertNoteLatencyOutToIn((int)shown));
        btnReflect.OnClickUp(() =>
        {
            callbacks.OnOK?.Invoke(noteLatency);
            thisDialog.CloseDialog();
        });
        btnToLive.OnClickUp(() =>
        {
            callbacks.BeforeTestLive?.Invoke(noteLatency);
            Leave(KvScreenDef.eSCREENPATHTYPE.TRIM_CHECK_LIVE);
        });
        btnToAdjust.OnClickUp(() =>
        {
            callbacks.BeforeAdjust?.Invoke();
            SetInitialNoteLatency(noteLatency);
            Leave(KvScreenDef.eSCREENPATHTYPE.RHYTHM_TRIM);
        });
        UpdateNoteLatency(noteLatency);
    }

    /// <summary>Moving the slider comes back here, so a latency snaps to the shown value whenever that changes.</summary>
    private void UpdateNoteLatency(int sLatency)
    {
        noteLatency = Math.Clamp(sLatency, -c_LONGEST, c_LONGEST);
        int shown = KvLocalDataLiveSetting.ConvertNoteLatencyInToOut(noteLatency);
        txtTiming.ShowPlain(shown);
        sliderTiming.Value = shown;
    }

    private void Leave(KvScreenDef.eSCREENPATHTYPE eScreen)
    {
        thisDialog.SetOnPopDownEnd(null);
        KvUIManager.ReqScreen(eScreen);
    }
}
