namespace Troupe.Client;

/// <summary>In the tutorial, the vocal lesson is the one to begin. Who goes back is shown the way in again.</summary>
public class KvDialogSpecialLessonStartConfirmTutorial : KvScreenTutorialBase
{
    protected override void OnStarted()
    {
        if (!KvTutorialManager.IsInTutorial()) return;
        var dialog = KvDialogSpecialLessonStartConfirm.I!;
        var screen = KvScreenSpecialLesson.I!;
        LeadTo(dialog.GetTutorialTargetLessonButton());
        dialog.thisDialog.OnBackKeyPressed(() =>
        {
            dialog.thisDialog.CloseDialog();
            ShowFocusingPointer(screen.GetTutorialTargetLessonButton().Object, Vector3.UnitY);
        });
    }
}
