namespace Troupe.Client;

/// <summary>Objects that are all corrected by the same amount on a screen with a notch.</summary>
public class UIAdjustmentData
{
    public List<SceneObject> uiList = [];
    public Vector3 adjustmentValue;
}
