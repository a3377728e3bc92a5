namespace Troupe.Client;

/// <summary>
/// The tutorial's side of a screen. A guide is a queue of actions; each gets the way on as its argument and calls it when
/// its part is done. One that does not call it ends the guide there, waiting for a button that the player presses.
/// </summary>
public abstract class KvScreenTutorialBase : Component
{
    public const string c_TUTORIAL_DESCRIPTION_TYPE = "Tutorial";

    protected readonly Queue<Action<Action>> tutorialActionQueue = [];
    protected Action? onTutorialPlayFinish;

    private static KvTutorialManager Manager => KvTutorialManager.I!;

    /// <summary>Shows the rule pages of one subject; the player has to read them all. A subject without any goes on at once.</summary>
    public static void ShowDescription(int eventId, Action? onFinish)
    {
        if (KvDialogImageDescription.IsExsitDescription(c_TUTORIAL_DESCRIPTION_TYPE, eventId))
            KvDialogImageDescription.Open(c_TUTORIAL_DESCRIPTION_TYPE, eventId, pOnEnd: onFinish);
        else onFinish?.Invoke();
    }

    protected static void ShowTutorialExplanation(int setId, Action onFinishExplanation) =>
        Manager.ShowTutorialExplanation(setId, onFinishExplanation);

    protected static void ShowFocusingPointer(SceneObject target, Vector3 pointerDirection) =>
        Manager.ShowFocusingPointer(target, pointerDirection);

    protected static void ShowFocusingPointer(Vector3 target, Vector3 pointerDirection) =>
        Manager.ShowFocusingPointer(target, pointerDirection);

    protected static void ShowDragDropAnimation(Vector3 positionFrom, Vector3 positionTo) =>
        Manager.ShowDragDropAnimation(positionFrom, positionTo);

    protected static void HideFingerPointer() => Manager.HidePointer();

    /// <summary>Wakes a button and points at it. The finger goes when it is pressed.</summary>
    /// <param name="side">Where the finger stands, seen from the button; above it unless given.</param>
    protected static void LeadTo(KvButtonFast button, Vector3? side = null)
    {
        button.SetEnabled(true);
        button.OnClickUp(HideFingerPointer);
        ShowFocusingPointer(button.Object, side ?? Vector3.UnitY);
    }

    /// <summary>Runs the queued actions one after another.</summary>
    protected void PlayTutorial(Action? onFinish)
    {
        onTutorialPlayFinish = onFinish;
        CheckNextTutorialAction();
    }

    /// <summary>A guide ends with its screen, whatever it was waiting for.</summary>
    protected void CheckNextTutorialAction()
    {
        if (IsDestroyed) return;
        if (tutorialActionQueue.TryDequeue(out var action)) action(CheckNextTutorialAction);
        else onTutorialPlayFinish?.Invoke();
    }
}
