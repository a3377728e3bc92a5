namespace Troupe.Client;

/// <summary>The pause of the practice, which asks whether to leave it.</summary>
public class KvDialogPauseLivePracticeExitConfirm : KvDialogPauseLiveExitConfirm
{
    protected override void OnStarted()
    {
        SetUpButtons();
        Input.MultiTouch = false;
    }

    /// <summary>Goes on playing.</summary>
    public override void OnClose()
    {
        // While it pops down the back key is the presenter's again, which answers it with a new pause.
        Enabled = false;
        Input.MultiTouch = true;
        ZrRhythmViewPresenter.Resume();
        selfDialog.CloseDialog();
    }
}
