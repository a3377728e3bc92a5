using static Troupe.Client.KvLocalizeCode;

namespace Troupe.Client;

/// <summary>Asks whether to leave the live; the song stays paused meanwhile.</summary>
public class KvDialogPauseLiveExitConfirm : Component
{
    /// <summary>The open one.</summary>
    public static KvDialogPauseLiveExitConfirm? I { get; private set; }

    [Set] public KvDialog selfDialog;
    [Set] public KvButtonFast btnRetire, btnNo;
    [Set] public Text textMessage;

    protected override void OnCreated() => I = this;

    protected override void OnDestroyed()
    {
        if (I == this) I = null;
    }

    protected override void OnStarted()
    {
        SetUpButtons();
        // Without a manager the value is null and the standard question is used.
        string code = ZethRhythmManager.I?.pTheModel.eLiveType switch
        {
            null or ZrDef.eLIVE_TYPE.STANDARD => c_INGAME__RETIRE_DIALOG__STANDARD,
            ZrDef.eLIVE_TYPE.CYCLE_EVENT => c_INGAME__RETIRE_DIALOG__CYCLE,
            _ => c_INGAME__RETIRE_DIALOG__ZORVI_LIVE_AND_EVENT,
        };
        // If no message is found, the text already in the field stays.
        if (KvLocalizeManager.GetMessage(code) is { } text) textMessage.Content = text.message;
    }

    protected void SetUpButtons()
    {
        btnRetire.SetEnabled(true);
        btnNo.SetEnabled(true);
        btnRetire.OnClickUp(ZrRhythmViewPresenter.Exit);
        btnNo.OnClickUp(OnClose);
        selfDialog.OnBackKeyPressed(() => { });
    }

    protected override void OnFrame()
    {
        if (Input.KeyPressed(Key.Escape)) OnClose();
    }

    public virtual void OnClose() => selfDialog.CloseDialog();
}
