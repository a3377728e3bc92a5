/*
 * Owns the tutorial's one finger and passes requests on to it; CreateFingerPointerOjbect must run
 * before anything can be shown.
 */
namespace Troupe.Client;

/// <summary>Points a finger at what the player is to press or drag.</summary>
public class KvTutorialFingerPointerManager : Component
{
    [Set] public SceneObject fingerTemplate;

    private KvTutorialFinger? mbrFingerPointerManager;

    public void CreateFingerPointerOjbect() => mbrFingerPointerManager = KvTutorialContainer.Add<KvTutorialFinger>(fingerTemplate);

    /// <summary>
    /// The finger follows this object and hides when it is no longer active.
    /// </summary>
    public void ShowFocusPointer(SceneObject target, Vector3 pointerDirections) =>
        mbrFingerPointerManager!.ShowFocusingAnimatin(target, pointerDirections);

    /// <summary>
    /// With a bare position there is nothing to follow, so the finger stays until it is hidden or
    /// shown elsewhere.
    /// </summary>
    public void ShowFocusPointer(Vector3 targetPosition, Vector3 pointerDirections) =>
        mbrFingerPointerManager!.ShowFocusingAnimatin(targetPosition, pointerDirections);

    public void ShowDragDropAnimation(Vector3 positionFrom, Vector3 positionTo) =>
        mbrFingerPointerManager!.ShowDragDropAnimation(positionFrom, positionTo);

    /// <summary>Before there is a finger, nothing happens.</summary>
    public void HidePointer()
    {
        if (mbrFingerPointerManager != null) mbrFingerPointerManager.Hide();
    }
}
