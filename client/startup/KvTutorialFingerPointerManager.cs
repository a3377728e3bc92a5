namespace Troupe.Client;

/// <summary>Points a finger at what the player is to press or drag. There is no finger yet.</summary>
public class KvTutorialFingerPointerManager : Component
{
    public void CreateFingerPointerOjbect() { }

    public void ShowFocusPointer(Vector3 targetPosition, Vector3 pointerDirections) { }

    public void ShowDragDropAnimation(Vector3 positionFrom, Vector3 positionTo) { }

    public void HidePointer() { }
}
