/*
 * Runs the bars the editor shows when no other menu is open. Buttons for history act on
 * KvCustomMemorialDomain, whose change notice brings Refresh back to set which buttons are usable.
 * Buttons that lead to another menu close this one with a reason, and the screen's handler chooses
 * by that reason what opens next.
 */
using static Troupe.Client.KvScreenDef;

namespace Troupe.Client;

/// <summary>The editor's home: leaving, history, adding and the camera.</summary>
public class KvCustomMemorialMainMenu : KvCustomMemorialMenu
{
    public enum CloseReason { OpenAddMenuButtonClickUp, CaptureButtonClickUp, DraggableImageClickDown }

    private const float c_SIDE_OUT = 400;

    [Set] public SceneObject topArea, bottomArea, rightArea;
    [Set] public KvButtonFast backButton, resetButton, helpButton, exitUIObjsButton, enterUIObjsButton;
    [Set] public KvButtonFast openAddMenuButton, captureButton, undoButton, redoButton;

    private Action<CloseReason>? onCloseStart;

    public void OnCloseStart(Action<CloseReason> handler) => onCloseStart = handler;

    /// <summary>
    /// The base runs the handler only if the menu was open, so a second call opens nothing twice.
    /// CloseTime is 0 here, so the bars vanish at once.
    /// </summary>
    public void Close(CloseReason reason) => Close(() => onCloseStart?.Invoke(reason));

    protected override void OnStarted()
    {
        // Undo, redo and reset change the layout without closing the menu. Changes made before
        // this registration are caught by the Refresh in OnOpening.
        KvCustomMemorialDomain.AddLayoutChangedAction(_ => Refresh());
        backButton.OnClickUp(OnBackKey);
        resetButton.OnClickUp(KvCustomMemorialDomain.ResetLayout);
        undoButton.OnClickUp(KvCustomMemorialDomain.Undo);
        redoButton.OnClickUp(KvCustomMemorialDomain.Redo);
        openAddMenuButton.OnClickUp(() => Close(CloseReason.OpenAddMenuButtonClickUp));
        captureButton.OnClickUp(() => Close(CloseReason.CaptureButtonClickUp));
        exitUIObjsButton.OnClickUp(() =>
        {
            // Only the bars leave. Close would mark the menu as closed and make the screen open
            // another one.
            Place(1);
            enterUIObjsButton.Object.Active = true;
        });
        enterUIObjsButton.OnClickUp(() =>
        {
            enterUIObjsButton.Object.Active = false;
            Slide(1, 0, c_SLIDE_TIME, () => canvasGroup.TakesPointer = true);
        });
        helpButton.OnClickUp(() => KvDialogImageDescription.Open(KvScreenCustomMemorial.c_DESCRIPTION_KEY, 0));
    }

    protected override void OnOpening()
    {
        enterUIObjsButton.Object.Active = false;
        Refresh();
    }

    /// <summary>Unsaved work stays in the backup.</summary>
    protected override void OnBackKey() => KvUIManager.ReqScreen(eSCREENPATHTYPE.BIRTHDAY_SUGOROKU_TOP);

    protected override void Place(float away)
    {
        // At 0.5 the top bar is 100 up, the bottom bar 100 down and the right one 200 to the side.
        // The areas are switched off only on reaching 1.
        topArea.LocalPosition = new(0, c_BAR_OUT * away, 0);
        bottomArea.LocalPosition = new(0, -c_BAR_OUT * away, 0);
        rightArea.LocalPosition = new(c_SIDE_OUT * away, 0, 0);
        topArea.Active = bottomArea.Active = rightArea.Active = away < 1;
    }

    private void Refresh()
    {
        resetButton.SetUsable(KvCustomMemorialDomain.CanResetLayout());
        undoButton.SetUsable(KvCustomMemorialDomain.CanUndoMore());
        redoButton.SetUsable(KvCustomMemorialDomain.CanRedoMore());
        openAddMenuButton.SetUsable(KvCustomMemorialDomain.Layout.GetItemPlacementCount() < KvCustomMemorialDomain.MaxPlaceableNum);
    }
}
