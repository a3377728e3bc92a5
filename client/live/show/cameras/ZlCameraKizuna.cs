/*
 * Keeps a place together with a target or a turn, and writes them to the camera when the driver
 * calls Place. The Init chosen decides which of the two counts. The setters only store values, so
 * a change shows at the next placement that MainUpdate has asked for.
 */
namespace Troupe.Client;

/// <summary>Holds a camera at given values, where <see cref="ZlCameraCommon"/> follows a rig. Turns are in degrees.</summary>
public class ZlCameraKizuna : ZlCameraDriver
{
    private Vector3 m_vCacheCamPos, m_vCacheCamTarget, m_vCacheCamRot;

    public void Init_TypePosTarget(Camera pCam, Vector3 vCamPos, Vector3 vCamTarget)
    {
        m_vCacheCamPos = vCamPos;
        m_vCacheCamTarget = vCamTarget;
        Bind(pCam, eUPDATETYPE.POS_TARGET);
    }

    public void Init_TypePos(Camera pCam, Vector3 vCamPos, Vector3 vCamRot)
    {
        m_vCacheCamPos = vCamPos;
        m_vCacheCamRot = vCamRot;
        Bind(pCam, eUPDATETYPE.POS_ROTATION);
    }

    public void SetCameraPosition(Vector3 vPos) => m_vCacheCamPos = vPos;

    public void SetCameraTarget(Vector3 vTarget) => m_vCacheCamTarget = vTarget;

    public void SetCameraRotation(Vector3 vRot) => m_vCacheCamRot = vRot;

    protected override void Place(SceneObject pCamera)
    {
        pCamera.Position = m_vCacheCamPos;
        // The quaternion needs radians: 90 degrees become about 1.571. Y is the yaw, X the pitch
        // and Z the roll.
        var turn = m_vCacheCamRot * (MathF.PI / 180);
        if (GetUpdateType() == eUPDATETYPE.POS_TARGET) LookAt(pCamera, m_vCacheCamTarget);
        else pCamera.Rotation = Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
    }
}
