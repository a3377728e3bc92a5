namespace Troupe.Client;

/// <summary>In the tutorial, the vocal lesson is the one to begin.</summary>
public class KvDialogSpecialLessonStartConfirmTutorial : KvScreenTutorialBase
{
    protected override void OnStarted()
    {
        if (KvTutorialManager.IsInTutorial()) LeadTo(KvDialogSpecialLessonStartConfirm.I!.GetTutorialTargetLessonButton());
    }
}
