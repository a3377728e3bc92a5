/*
 * Holds the song, shows the dialog that fits the kind of live, and lets the song go on after a
 * countdown. CbPause sets isPause, and it stays set through the countdown until ResumeDo clears
 * it. Resume only starts the countdown, except for a video; UpdateResumeCountDown then advances it
 * and calls ResumeDo at its end. The dialogs opened on the way are kept in dialogList so that Exit
 * can close them.
 */
namespace Troupe.Client;

/// <content>Pausing, going on and leaving.</content>
public partial class ZrRhythmViewPresenter
{
    private readonly List<KvDialog> dialogList = [];
    private double resumeCountDownStartTime;

    /// <summary>Pauses the song and opens the dialog for it; during the countdown the dialog comes back.</summary>
    public void CbPause()
    {
        // A running countdown still counts as paused, so isPause alone would refuse the button
        // here; this lets the dialog come back.
        bool counts = view.pResumeCountDownAnim.Active;
        if (!ZethRhythmManager.GetStartedFlag() || isPause && !counts) return;
        ReqDialog(StagePauseDialog());
        isPause = true;
        // During the countdown the song is still held and its state was saved by the first pause,
        // so neither is done again.
        if (!counts)
        {
            ZethRhythmManager.Pause();
            ZrRhythmPlayData.Serialize(rhythmModel, false);
        }
        view.pResumeCountDownAnim.Active = false;
    }

    /// <summary>
    /// Fills the static fields of the dialog before it is created and returns its path. The order
    /// of the tests decides: a video in a practice live gets the video's dialog.
    /// </summary>
    private string StagePauseDialog()
    {
        if (ZethRhythmManager.I!.bMovieMode)
        {
            KvDialogPauseLiveMovieMode.pSongTitleStr = ZethRhythmManager.GetSongTitle();
            return "Dialog/DialogPauseLiveMovieMode";
        }
        if (isPracticeLive) return "Dialog/DialogPauseLivePracticeExitConfirm";
        if (isTrimCheckLive) return "Dialog/DialogPauseLiveTrimExitConfirm";
        if (KvTutorialManager.IsInTutorial())
        {
            KvDialogPauseLiveTutorial.pSongTitleStr = ZethRhythmManager.GetSongTitle();
            KvDialogPauseLiveTutorial.eSongDifficulty = rhythmModel.eDifficulty;
            return "Dialog/DialogPauseLiveTutorial";
        }
        KvDialogPauseLive.pSongTitleStr = ZethRhythmManager.GetSongTitle();
        KvDialogPauseLive.eSongDifficulty = rhythmModel.eDifficulty;
        return "Dialog/DialogPauseLiveNew";
    }

    public void Pause_VandrelPractice()
    {
        isPause = true;
        ZethRhythmManager.Pause();
    }

    /// <summary>Seconds of the song.</summary>
    public void Resume_VandrelPractice(float fTime)
    {
        isPause = false;
        ZethRhythmManager.Resume_VandrelPractice(fTime);
    }

    /// <summary>Counts down and lets the song go on; a video goes on at once.</summary>
    public static void Resume()
    {
        if (I == null) return;
        if (ZethRhythmManager.I is { bMovieMode: true })
        {
            I.ResumeDo();
            return;
        }
        I.view.pResumeCountDownAnim.Active = true;
        I.resumeCountDownStartTime = Time.Real;
    }

    private void UpdateResumeCountDown()
    {
        if (!view.pResumeCountDownAnim.Active || view.pResumeCountDownAnim.Get<ClipPlayer>() is not { Default: { } clip } player) return;
        // The song is held, and with it the game's time.
        float passed = (float)(Time.Real - resumeCountDownStartTime);
        // The clip is placed by hand from real time: 1.2 seconds after Resume it stands at 1.2,
        // and once its length is passed the song goes on.
        player[clip.Name]!.Time = passed;
        player.ApplyNow();
        if (passed > clip.Length) ResumeDo();
    }

    private void ResumeDo()
    {
        isPause = false;
        ZethRhythmManager.Resume(-1);
        view.pResumeCountDownAnim.Active = false;
    }

    /// <summary>Leaves the live.</summary>
    public static void Exit()
    {
        if (I == null) return;
        I.CloseAllDialogs();
        // The hold is lifted before the callback runs, so isPause is already false and the
        // countdown hidden when the owner hears of the exit.
        I.ResumeDo();
        I.cbOnExit?.Invoke();
    }

    /// <summary>Opens a dialog within the live, over a barrier of its own.</summary>
    public static void ReqDialog(string pDialogPath, Color? pBarrierColor = null)
    {
        // Without a live or a template under that path nothing opens, and the caller is not told.
        if (I == null || Resources.Load<SceneObject>(pDialogPath) is not { } template) return;
        var dialog = template.Copy(I!.Object).Get<KvDialog>()!;
        var barrier = Copy(I.dialogBarrier, I.Object);
        barrier.Object.Name = "Barrier-" + dialog.Object.Name;
        barrier.Color = pBarrierColor ?? I.DialogBarrierColor;
        dialog.InternalSetBarrier(barrier);
        I.dialogList.Add(dialog);
    }

    private void CloseAllDialogs()
    {
        // Dialogs are only ever added until this clears the list, so entries whose dialog is
        // already gone are skipped.
        for (int i = dialogList.Count - 1; i >= 0; i--)
            if (dialogList[i] != null) dialogList[i].CloseDialog();
        dialogList.Clear();
    }
}
