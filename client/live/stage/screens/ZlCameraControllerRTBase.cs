/*
 * Drives a camera that stands still before an effect or follows a rig through the show. A subclass
 * calls Bind first, which sets the camera and its brightness effect, and then SetMode, which needs
 * both. From then on OnFrame places the camera in each frame. Tweens of the angle and offsets are
 * stored when they are asked for, and reach the rig in the frames of the dance.
 */
using static Troupe.Client.ZlCameraControllerRT;

namespace Troupe.Client;

/// <summary>A camera that films for a big screen: an effect, straight on, or the show itself from a rig.</summary>
[FrameOrder(ZlStageControllerBase.c_sFRAME_ORDER)]
public abstract class ZlCameraControllerRTBase : Component, ICameraControllerRTOffset
{
    /// <summary>The layers of effects and of the screens' grid, which only these cameras see.</summary>
    public const int c_sLAYERS = 1 << Layer.RenderTarget | 1 << Layer.RenderFilter;

    protected Camera m_pRenderCamera = null!;
    protected ZlCameraCommon? m_pAnimatedCamera;
    protected Vector3 staticModePosition;
    private readonly ZlTweenedValue currentCameraPers = new(ZlDef.s_CAMERAPERS);
    private ScreenBrightness screenBrightness = null!;
    private (bool Allows, Vector3 CharaPos, float HeightScale) m_Offset = (false, default, 1);

    public eMODE Mode { get; private set; }

    private static bool IsDance => ZethLiveManager.GetPerformState() == ZlDef.PerformanceState.Dance;

    public Camera GetRenderCamera() => m_pRenderCamera;

    public ZlAnimationDigital? GetCameraAnimDigital() => m_pAnimatedCamera?.GetCameraAnimDigital();

    public virtual void SetMode(eMODE eMode)
    {
        // MAX is noted as the mode, but the camera keeps its settings.
        if ((Mode = eMode) == eMODE.MAX) return;
        bool isStatic = eMode == eMODE.STATIC;
        var planes = isStatic ? ZlDef.s_CAMERA_ORTHO_NEARFAR : ZlDef.s_CAMERA_PERS_NEARFAR;
        var camera = m_pRenderCamera;
        camera.Orthographic = isStatic;
        camera.OrthographicSize = ZlDef.s_CAMERA_ORTHO_SIZE;
        camera.FieldOfView = ZlDef.s_CAMERAPERS;
        camera.Near = planes.X;
        camera.Far = planes.Y;
        // The two views are opposites: the still camera sees nothing but these layers, the rig's
        // camera all others.
        camera.LayerMask = isStatic ? c_sLAYERS : ~c_sLAYERS;
        screenBrightness.Enabled = !isStatic;
        m_pAnimatedCamera?.EnableCamUpdate(!isStatic);
        // PERS_ANIMATED begins again at the default angle, while ANIMATED leaves the stored one
        // alone.
        if (eMode != eMODE.ANIMATED) currentCameraPers.Value = isStatic ? currentCameraPers.Value : ZlDef.s_CAMERAPERS;
        // Places the camera at once, by the mode set above, instead of waiting for the next frame.
        Follow();
    }

    /// <summary>It shows in the mode PERS_ANIMATED.</summary>
    public void TweenPers(float fDstPers, ZlTween tween)
    {
        currentCameraPers.Tween(fDstPers, tween);
        if (IsDance) SetCameraPerspective(currentCameraPers.Value);
    }

    public void SetCameraPerspective(float fPers) => m_pAnimatedCamera?.SetCameraFieldOfView(fPers);

    /// <summary>
    /// Only stored here; OnFrame hands it on in the mode PERS_ANIMATED, during the dance.
    /// </summary>
    public void SetCameraOffsetParam(bool enabled, Vector3 charaPos, float charaHeightScale) =>
        m_Offset = (enabled, charaPos, charaHeightScale);

    protected void Bind(Camera pCamera, ClipPlayer? pRig, string pBoneName)
    {
        m_pRenderCamera = pCamera;
        (screenBrightness = pCamera.Object.GetOrAdd<ScreenBrightness>()).Enabled = false;
        pCamera.FieldOfView = ZlDef.s_CAMERAPERS;
        // Without a rig there is no animated camera, and the modes other than STATIC leave the
        // camera where it stands.
        if (pRig is not null) (m_pAnimatedCamera = new()).Init_TypePos(pCamera, pRig, pBoneName, ZlCameraCommon.eANIMTYPE.DIGITAL_LIVE);
    }

    protected override void OnFrame()
    {
        if (ZethLiveManager.IsHardwareSpec_LOW()) return;
        if (Mode == eMODE.PERS_ANIMATED)
        {
            // Step comes first in the condition, so the tween goes on outside the dance, too; only
            // its effect on the camera waits.
            if (currentCameraPers.Step() && IsDance) SetCameraPerspective(currentCameraPers.Value);
            if (IsDance) m_pAnimatedCamera?.SetCameraOffsetParam(m_Offset.Allows, m_Offset.CharaPos, m_Offset.HeightScale);
        }
        // Comes last, so that the rig moves with this frame's angle and offset.
        Follow();
    }

    private void Follow()
    {
        if (Mode == eMODE.STATIC)
        {
            // Set anew in each frame, so a change of staticModePosition is picked up without
            // another SetMode.
            m_pRenderCamera.Object.Position = staticModePosition;
            m_pRenderCamera.Object.Angles = default;
        }
        else m_pAnimatedCamera?.MainUpdate();
    }
}
