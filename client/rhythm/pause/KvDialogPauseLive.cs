/*
 * Fills the pause dialog from two static fields and answers Escape by its state: shown, it resumes
 * the live; hidden, it comes back.
 */
namespace Troupe.Client;

/// <summary>The pause of a live.</summary>
public class KvDialogPauseLive : KvDialogPauseLiveBase
{
    /// <summary>Set before it opens.</summary>
    public static string? pSongTitleStr;
    public static ZrDef.eDIFFICULTY eSongDifficulty;

    /// <summary>By difficulty.</summary>
    public List<SceneObject> pDifficultyLabelList = [];

    protected override void OnStarted()
    {
        Begin(pSongTitleStr);
        for (int i = 0; i < pDifficultyLabelList.Count; i++) pDifficultyLabelList[i].Active = i == (int)eSongDifficulty;
        // OnFrame handles the key, so the dialog's own handler does nothing.
        selfDialog.OnBackKeyPressed(() => { });
    }

    protected override void OnFrame()
    {
        if (!Input.KeyPressed(Key.Escape)) return;
        // Both return early while the exit question is open.
        if (backGround.Active) OnClose();
        else Toggle();
    }

    private protected override void Retire() =>
        ZrRhythmViewPresenter.ReqDialog("Dialog/DialogPauseLiveExitConfirmNew", new Color(0, 0, 0, 0));
}
