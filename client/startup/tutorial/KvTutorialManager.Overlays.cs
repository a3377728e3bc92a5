namespace Troupe.Client;

/// <content>The character who explains and the finger that points, above all screens.</content>
public partial class KvTutorialManager
{
    public KvTutorialExplanationManager? tutorialExplanationManager;
    public KvTutorialFingerPointerManager? tutorialFingerPointerManager;

    private bool mbrAreOverlaysCreated;

    /// <summary>Plays a set of talks and calls back at its end.</summary>
    public void ShowTutorialExplanation(int setId, Action? onExplanationEnd) =>
        tutorialExplanationManager!.ShowExplanation(setId, onExplanationEnd);

    /// <summary>Ends the talk at once; its callback will not run.</summary>
    public void ForceQuitTutorialExplanation() => tutorialExplanationManager?.ForceQuitExplanation();

    /// <param name="pointerDirection">Where the finger stands, seen from its target.</param>
    public void ShowFocusingPointer(SceneObject target, Vector3 pointerDirection) =>
        tutorialFingerPointerManager!.ShowFocusPointer(target, pointerDirection);

    public void ShowFocusingPointer(Vector3 target, Vector3 pointerDirection) =>
        tutorialFingerPointerManager!.ShowFocusPointer(target, pointerDirection);

    /// <summary>Shows a drag, again and again; the places are local to <see cref="KvTutorialContainer"/>.</summary>
    public void ShowDragDropAnimation(Vector3 positionFrom, Vector3 positionTo) =>
        tutorialFingerPointerManager!.ShowDragDropAnimation(positionFrom, positionTo);

    public void HidePointer() => tutorialFingerPointerManager?.HidePointer();

    /// <summary>Forgets the step and sends guide and finger away. The title asks where the player stands.</summary>
    public void Leave()
    {
        UpdateTutorialStatue(false, 0);
        HidePointer();
        ForceQuitTutorialExplanation();
    }

    /// <summary>Once, when the first tutorial of this run begins.</summary>
    private void CreateOverlays()
    {
        if (mbrAreOverlaysCreated) return;
        mbrAreOverlaysCreated = true;
        tutorialExplanationManager?.CreateNavitagionCharacterObject();
        tutorialFingerPointerManager?.CreateFingerPointerOjbect();
    }
}
