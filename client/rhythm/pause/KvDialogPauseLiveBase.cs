namespace Troupe.Client;

/// <summary>A pause dialog that can be hidden to see the stage, and is left by going on.</summary>
public abstract class KvDialogPauseLiveBase : Component
{
    private static readonly Color dialogHideColor = new(0, 0, 0, 0);

    [Set] public KvDialog selfDialog;
    [Set] public KvButtonFast btnRetire, btnClose, btnFullScreen, btnHideDialog;

    /// <summary>All that shows of the dialog.</summary>
    [Set] public SceneObject backGround;
    [Set] public Text pSongTitleText;

    private Color? dialogBarrierColor;

    /// <summary>The question whether to retire lies over it.</summary>
    private protected static bool IsAsking => KvDialogPauseLiveExitConfirm.I != null;

    private protected void Begin(string? pSongTitle)
    {
        btnRetire.SetEnabled(true);
        btnClose.SetEnabled(true);
        pSongTitleText.Content = Text.Plain(pSongTitle ?? "");
        btnRetire.OnClickUp(Retire);
        btnClose.OnClickUp(OnClose);
        btnFullScreen.OnClickUp(Toggle);
        btnHideDialog.OnClickUp(Toggle);
        btnFullScreen.Object.Active = false;
        Input.MultiTouch = false;
    }

    private protected abstract void Retire();

    public void OnClose()
    {
        if (IsAsking) return;
        // While it pops down the back key is the presenter's again, which answers it with a new pause.
        Enabled = false;
        Input.MultiTouch = true;
        ZrRhythmViewPresenter.Resume();
        selfDialog.CloseDialog();
    }

    /// <summary>Hides the dialog and its barrier, or brings them back.</summary>
    private protected void Toggle()
    {
        if (IsAsking) return;
        bool shows = !backGround.Active;
        backGround.Active = shows;
        btnFullScreen.Object.Active = !shows;
        if (selfDialog.GetDialogBarrier() is not { } barrier) return;
        dialogBarrierColor ??= barrier.Color;
        barrier.Color = shows ? dialogBarrierColor.Value : dialogHideColor;
    }
}
