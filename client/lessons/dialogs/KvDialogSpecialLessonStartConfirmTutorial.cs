namespace Troupe.Client;

/// <summary>In the tutorial, the vocal lesson can be pressed, and its press ends the pointing.</summary>
public class KvDialogSpecialLessonStartConfirmTutorial : KvScreenTutorialBase
{
    protected override void OnStarted()
    {
        if (!KvTutorialManager.IsInTutorial()) return;
        var button = KvDialogSpecialLessonStartConfirm.I!.GetTutorialTargetLessonButton();
        button.SetEnabled(true);
        button.OnClickUp(HideFingerPointer);
    }
}
