/*
 * Joins a rig-driven camera to the state of the show. The two factory methods put the controller
 * on the rig's object and bind the camera, and must come before anything else is called. Script
 * calls then change the clip, the angle of view or the switch, and MainUpdate, called by the
 * owner, moves the tween on, settles who may move the camera and asks the driver for a placement.
 * Outside the dance the tween and the switch still keep their values, but these reach the camera
 * only when the dance returns.
 */
namespace Troupe.Client;

/// <summary>
/// The main camera of the dance, or one of a split screen; it stands on its rig. While a cut plays it lets go of the camera, and what the
/// script says meanwhile shows when the dance is back.
/// </summary>
public class ZlCameraControllerEx : Component
{
    private readonly ZlCameraCommon m_pCameraCommon = new();
    private readonly ZlTweenedValue m_fCamPersNow = new(ZlDef.s_CAMERAPERS);
    private bool cameraEnabled;

    /// <summary>
    /// Null until a factory method has bound the camera, hence the need to create controllers
    /// through those.
    /// </summary>
    public Camera theActualCamera => m_pCameraCommon.GetCamera()!;

    /// <summary>Whether the camera draws while the idols dance.</summary>
    public bool CameraEnabled
    {
        get => cameraEnabled;
        set
        {
            cameraEnabled = value;
            // During a cut only the wish is stored; MainUpdate applies it once the dance is back.
            if (IsDance) theActualCamera.Enabled = value;
        }
    }

    private static bool IsDance => ZethLiveManager.GetPerformState() == ZlDef.PerformanceState.Dance;

    public static ZlCameraControllerEx CreateCameraController_ByCamPosOnly(Camera pCamera, ClipPlayer pRig, string pBoneNamePos)
    {
        var controller = InternalCreateCameraController(pCamera, pRig);
        controller.m_pCameraCommon.Init_TypePos(pCamera, pRig, pBoneNamePos, ZlCameraCommon.eANIMTYPE.DIGITAL_LIVE);
        return controller;
    }

    public static ZlCameraControllerEx CreateCameraController_ByCamPosTarget(Camera pCamera, ClipPlayer pRig, string pBoneNamePos,
        string pBoneNameTarget)
    {
        var controller = InternalCreateCameraController(pCamera, pRig);
        controller.m_pCameraCommon.Init_TypePosTarget(pCamera, pRig, pBoneNamePos, pBoneNameTarget, ZlCameraCommon.eANIMTYPE.DIGITAL_LIVE);
        return controller;
    }

    public ZlAnimationDigital GetCameraAnimDigital() => m_pCameraCommon.GetCameraAnimDigital()!;

    public bool IsAnimEnd() => GetCameraAnimDigital().IsActiveClipEnd();

    /// <summary>
    /// Holds only until the next MainUpdate, which sets it again from the perform state.
    /// </summary>
    public void EnableCamUpdate(bool bON) => m_pCameraCommon.EnableCamUpdate(bON);

    /// <summary>Until the next tween or cut.</summary>
    public void SetCameraPerspective(float fPers) => m_pCameraCommon.SetCameraFieldOfView(fPers);

    public void TweenPers(float fDstPers, ZlTween tween)
    {
        m_fCamPersNow.Tween(fDstPers, tween);
        TakePers();
    }

    /// <inheritdoc cref="ZlCameraCommon.SetCameraOffsetParam"/>
    public void SetCamOffsetParam(bool bON, Vector3 vCharaPos, float fCharaHeightScale) =>
        m_pCameraCommon.SetCameraOffsetParam(bON, vCharaPos, fCharaHeightScale);

    /// <summary>A name that the rig lacks keeps its clip.</summary>
    public void SwitchAnimationClip(string clipName)
    {
        GetCameraAnimDigital().SetActiveClip(clipName);
        // Choosing a clip that was played before resumes it at its own old time, so it is played
        // again at the live's time to keep in step. This also happens during a cut.
        m_pCameraCommon.PlayAnim(ZethLiveManager.GetLiveTime());
    }

    /// <summary>Nothing during a cut.</summary>
    public void PlayDanceAnim(float fStartTime)
    {
        if (!IsDance) return;
        m_pCameraCommon.PlayAnim(fStartTime);
        // Writes the pose now instead of at the rig's next step, so a jump does not draw one frame
        // from the old place.
        GetCameraAnimDigital().ForceUpdateAnim();
    }

    public void MainUpdate()
    {
        if (theActualCamera.FieldOfView <= 0) theActualCamera.FieldOfView = ZlDef.s_CAMERAPERS;
        var live = ZethLiveManager.I;
        // The value is also handed over when the previous state was not the dance, since a tween
        // that ended during a cut would otherwise never reach the driver.
        if (m_fCamPersNow.Step() || live?.InternalGetPerformStatePrev() != ZlDef.PerformanceState.Dance) TakePers();
        m_pCameraCommon.EnableCamUpdate(IsDance);
        // In a cut the live's main camera stays on for others to move, while the cameras of a
        // split screen go dark.
        theActualCamera.Enabled = IsDance ? cameraEnabled : live?.InternalGetCameraControllerEx() == this;
        m_pCameraCommon.MainUpdate();
    }

    private static ZlCameraControllerEx InternalCreateCameraController(Camera pCamera, ClipPlayer pRig)
    {
        // Has to be set before the driver is initialised, because binding takes over the camera's
        // current angle of view as its own.
        pCamera.FieldOfView = ZlDef.s_CAMERAPERS;
        pCamera.Near = ZlDef.s_CAMERA_PERS_NEARFAR.X;
        pCamera.Far = ZlDef.s_CAMERA_PERS_NEARFAR.Y;
        return pRig.Object.GetOrAdd<ZlCameraControllerEx>();
    }

    private void TakePers()
    {
        if (IsDance) SetCameraPerspective(m_fCamPersNow.Value);
    }
}
