namespace Troupe.Client;

/// <summary>The camera of a further <see cref="ZlBackscreenItem"/>. Without a rig it can only film effects.</summary>
[FrameOrder(ZlStageControllerBase.c_sFRAME_ORDER)]
public class ZlCameraControllerRTSub : ZlCameraControllerRTBase
{
    public void Initialize(Camera camera, SceneObject? animationObjectRoot, string boneNameForPos)
    {
        staticModePosition = Object.Position;
        Bind(camera, animationObjectRoot?.Get<ClipPlayer>(), boneNameForPos);
        SetMode(ZlCameraControllerRT.eMODE.STATIC);
    }

    public override void SetMode(ZlCameraControllerRT.eMODE nextMode)
    {
        if (nextMode == ZlCameraControllerRT.eMODE.STATIC || m_pAnimatedCamera is not null) base.SetMode(nextMode);
    }

    /// <summary>Where it stands in the mode STATIC, from its next frame on.</summary>
    public void SetPosition(Vector3 position) => staticModePosition = position;

    public void ChangeTargetRenderTexture(RenderTexture texture) => m_pRenderCamera.Target = texture;

    public void SetCameraActive(bool active) => m_pRenderCamera.Enabled = active;
}
