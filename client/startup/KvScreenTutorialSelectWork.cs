namespace Troupe.Client;

/// <summary>The tutorial's guide to the board of works.</summary>
public class KvScreenTutorialSelectWork : KvScreenTutorialWorkGroupBase
{
    public void SetCenterIdolButton(KvButtonFast pButton) { }

    public void SetWorkSheetPositions(Vector3[] pPositions) { }

    public void SetTraFrom(SceneObject pMagnet) { }

    public void PlayFocusing() { }
}
