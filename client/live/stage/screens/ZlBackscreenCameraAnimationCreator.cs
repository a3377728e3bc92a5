namespace Troupe.Client;

/// <summary>On a big screen with a picture of its own: the rig from which that can be filmed.</summary>
public class ZlBackscreenCameraAnimationCreator : Component
{
    public SceneObject? animationTemplate;
    public string boneNameForPos = "";

    public SceneObject? InstantiateTemplate(SceneObject? parent) => animationTemplate?.Copy(parent);

    public string GetBoneName() => boneNameForPos;
}
